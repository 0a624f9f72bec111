import QtQuick
import Quirn.Albums
import Quirn.Bridge
import Quirn.Controls

/** An album in the sidebar: how many photos it holds, and what can be done with it. */
ListRow {
    id: row

    property int index: -1
    readonly property var album: Albums.all[index]
    readonly property int photos: album?.count ?? 0

    depth: 1
    symbol: "album"
    text: album?.name ?? ""
    note: Format.number(photos)
    current: !!album && Albums.shown.id === album.id && !Library.view.duplicatesOpen
    tip: qsTr("%1: %Ln photo(s). Right-click to open its book, rename or delete.", "", photos).arg(text)
    onClicked: Albums.open(album.id)

    function showMenu(x: real, y: real) {
        offer.album = album;
        offer.active = true;
        (offer.item as PopMenu).popup(row, x, y);
    }
    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: point => row.showMenu(point.position.x, point.position.y)
    }
    Keys.onMenuPressed: showMenu(Theme.xl, height)
    Loader {
        id: offer
        property var album                           // stays until it is renamed, also when the list gets others
        active: false
        sourceComponent: PopMenu {
            MenuLine { symbol: "book"; text: qsTr("Open Book"); onTriggered: Albums.openBook(offer.album.id) }
            MenuLine { symbol: "edit-text"; text: qsTr("Rename…"); onTriggered: rename.active = true }
            MenuDivider {}
            MenuLine { symbol: "delete"; text: qsTr("Delete Album…"); onTriggered: Albums.remove(offer.album.id) }
        }
    }
    Loader {
        id: rename
        active: false
        anchors.fill: parent
        sourceComponent: RenameAlbum { album: offer.album; onClosed: rename.active = false }
        onLoaded: (item as RenameAlbum).open()
    }
}
