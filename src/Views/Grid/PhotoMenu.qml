import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.People
import Quirn.Shared

/** What a right-click on a photo of the grid offers. While a person's photos are on show, it also says whose face
    it is. */
RotateMenu {
    id: photoMenu

    readonly property bool ofPerson: Library.loading.collectionID.startsWith("person:")
    readonly property string clicked: photo?.id ?? ""
    readonly property int faces: ofPerson && visible ? corrections.count(clicked) : 1

    MenuDivider { visible: photoMenu.ofPerson; height: visible ? implicitHeight : 0 }
    ThisIsMenu {
        symbol: "person"
        offered: photoMenu.ofPerson
        title: photoMenu.faces < 2 ? qsTr("This Is…") : qsTr("These %1 Are…").arg(Format.number(photoMenu.faces))
        enabled: photoMenu.ofPerson && Library.people.hasFaces
        current: photoMenu.ofPerson ? Number(Library.loading.collectionID.slice(7)) : 0
        faces: visible ? corrections.faces(photoMenu.clicked) : []
        onPicked: (person, name) => corrections.assign(photoMenu.clicked, person, name)
        onNamed: name => corrections.assignToSomeoneNew(photoMenu.clicked, name)
        onDismissed: corrections.markUnknown(photoMenu.clicked)
    }
    MenuDivider {}
    AlbumMenu { photo: photoMenu.clicked }
    MenuLine {
        visible: Albums.isAlbumShown
        enabled: visible
        height: visible ? implicitHeight : 0
        symbol: "remove"
        text: qsTr("Remove from Album")
        onTriggered: Albums.removeFromAlbum(photoMenu.clicked)
    }
    readonly property FaceCorrections corrections: FaceCorrections { library: Library }
}
