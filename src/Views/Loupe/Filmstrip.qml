import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Loupe
import Quirn.Shared
import Quirn.Tiles

/** The neighbours of the photo on show. A line marks where a burst begins or ends; its lock narrows the strip to it. */
Rectangle {
    id: strip

    readonly property bool narrowed: Library.view.filmstripFocus
    property bool clicked: false                     // the strip stays where it is under a click

    // Has a name: one without would still be called later when the strip has gone meanwhile.
    function center() { view.center(photos.selected) }

    implicitHeight: Theme.strip
    color: Theme.stage
    clip: true

    StripTiles {
        id: photos
        library: Library
        onSelectedChanged: {
            if (!strip.clicked)
                view.center(selected, true);
            strip.clicked = false;
        }
    }
    TileScroller {
        id: view
        anchors.fill: parent
        orientation: Qt.Horizontal
        glide: Theme.still ? 0 : Theme.stripGlide
        model: photos
        tileLayout: StripLayout { separators: photos.edges }
        steady: Library.selection.selectedID
        tile: Component { PhotoTile {} }
        extra: Component {
            BurstLock {
                begins: photos.beginsBurst(index)
                narrowed: strip.narrowed
                shots: begins ? (photos.edges.find(edge => edge > index) ?? photos.rowCount()) - index : 0
                onClicked: photos.toggleBurst(index)
            }
        }
        onClicked: position => {
            strip.clicked = position !== photos.selected;
            photos.select(position);
        }
        Component.onCompleted: strip.center()
        onWidthChanged: Qt.callLater(strip.center)    // once the photos lie in their new room
    }
    onNarrowedChanged: Qt.callLater(center)
}
