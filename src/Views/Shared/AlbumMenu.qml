import QtQml.Models
import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The albums that a photo can join, in the menu of the photo. */
PopMenu {
    id: choices

    required property string photo                   // the id of the one that was right-clicked
    readonly property var albums: Albums.all.slice(0, 30)    // more would run off the screen; the newest come first

    title: qsTr("Add to Album")
    symbol: "album"

    Instantiator {
        model: choices.albums.length
        MenuLine {
            required property int index
            symbol: "album"
            text: choices.albums[index]?.name ?? ""
            onTriggered: Albums.addToAlbum(choices.albums[index].id, choices.photo)
        }
        onObjectAdded: (index, object) => choices.insertItem(index, object as Item)
        onObjectRemoved: (index, object) => choices.removeItem(object as Item)
    }
    MenuDivider { visible: choices.albums.length > 0; height: visible ? implicitHeight : 0 }
    MenuLine { symbol: "add"; text: qsTr("New Album"); onTriggered: Albums.addToAlbum(0, choices.photo) }
}
