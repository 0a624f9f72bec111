import QtQuick
import Quirn.Controls

/** A menu of commands, with null for a divider. Its lines are made when it opens for the first time. */
PopMenu {
    id: menu

    required property var commands

    onAboutToShow: {
        for (let i = count; i < commands.length; ++i) {
            if (commands[i])
                addItem(line.createObject(menu.contentItem, { command: commands[i] }));
            else
                addItem(divider.createObject(menu.contentItem));
        }
    }

    Component { id: line; CommandLine {} }
    Component { id: divider; MenuDivider {} }
}
