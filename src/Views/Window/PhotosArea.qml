import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared
import Quirn.Window

/** The photos of what is open, as a grid or one at a time, and the keys for them. */
FocusScope {
    id: area

    focus: true
    activeFocusOnTab: true

    PhotoKeys { photos: area; library: Library; columns: grid.columns }

    ViewBar { id: bar; width: parent.width }
    Rectangle {
        anchors { left: parent.left; right: parent.right; top: bar.bottom; bottom: parent.bottom }
        color: Theme.stage

        GridView {
            id: grid
            readonly property int columns: Math.max(1, Math.floor(width / Theme.tileSide))
            anchors { fill: parent; margins: Theme.s }
            visible: !Library.view.loupe
            clip: true
            cellWidth: width / columns
            cellHeight: cellWidth
            model: Library.visible.count
            currentIndex: Library.selection.index
            highlightMoveDuration: 0
            T.ScrollBar.vertical: Scroller { tones: Theme.night }
            delegate: Rectangle {
                id: tile
                required property int index
                readonly property var photo: Library.visible.version >= 0 ? Library.visible.photo(index) : null
                width: grid.cellWidth - Theme.tileGap
                height: width
                color: Theme.tile
                border { width: index === grid.currentIndex ? 3 : 0; color: Theme.night.accent }
                PhotoImage { anchors { fill: parent; margins: Theme.s } path: tile.photo.path; detail: PhotoImage.Screen }
                TapHandler { onTapped: Library.selection.select(tile.photo.id, false, false); onDoubleTapped: Library.view.loupe = true }
            }
        }
        PhotoImage {
            anchors { fill: parent; margins: Theme.l }
            visible: Library.view.loupe
            path: visible ? Library.selection.photo.path : ""
            detail: PhotoImage.Screen
        }
    }
}
