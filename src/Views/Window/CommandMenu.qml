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

    /** The first line that does something gets the keys: whoever opened the menu with one goes on with them. */
    function begin() {
        for (let i = 0; i < count && currentIndex < 0; ++i) {
            if ((itemAt(i) as CommandLine)?.enabled)
                currentIndex = i;
        }
    }

    Component { id: line; CommandLine {} }
    Component { id: divider; MenuDivider {} }
}
