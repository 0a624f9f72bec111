import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.Loupe
import Quirn.Window

/** The photos of what is open, as a grid or one at a time, and the keys for them. */
FocusScope {
    id: area

    focus: true
    activeFocusOnTab: true

    PhotoKeys {
        photos: area
        library: Library
        onMovedVertically: direction => Library.view.loupe ? Library.selection.move(direction) : grid.moveVertically(direction)
    }

    ViewBar { id: bar; width: parent.width }
    Item {
        anchors { left: parent.left; right: parent.right; top: bar.bottom; bottom: parent.bottom }

        // The grid stays where it is while a photo is looked at.
        Grid { id: grid; anchors.fill: parent; visible: !Library.view.loupe }
        Loader {
            anchors.fill: parent
            active: Library.view.loupe
            sourceComponent: Loupe {}
        }
    }
}
