import QtQuick
import Quirn.Controls

/** A menu of commands, with null for a divider. Its lines are made when it opens, and anew once they are others. */
PopMenu {
    id: menu

    required property var commands
    property var shown                               // the commands whose lines it has

    onAboutToShow: {
        if (shown === commands)
            return;
        while (count > 0)
            removeItem(itemAt(0));
        for (const command of commands)
            addItem(command ? line.createObject(contentItem, { command }) : divider.createObject(contentItem));
        shown = commands;
    }

    Component { id: line; CommandLine {} }
    Component { id: divider; MenuDivider {} }
}
