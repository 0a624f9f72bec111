import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.People
import Quirn.Shared

/** What a right-click on a photo of the grid offers. While a person's photos are on show, it also says whose face it is. */
RotateMenu {
    id: photoMenu

    readonly property bool ofPerson: Library.loading.collectionID.startsWith("person:")
    readonly property string clicked: photo?.id ?? ""
    readonly property int faces: ofPerson && visible ? corrections.count(clicked) : 1

    delegate: MenuLine {
        visible: photoMenu.ofPerson
        enabled: visible && subMenu?.enabled === true
        height: visible ? implicitHeight : 0
        symbol: "person"
    }
    MenuDivider { visible: photoMenu.ofPerson; height: visible ? implicitHeight : 0 }
    ThisIsMenu {
        title: photoMenu.faces < 2 ? qsTr("This Is…") : qsTr("These %1 Are…").arg(Format.number(photoMenu.faces))
        enabled: photoMenu.ofPerson && Library.people.hasFaces
        current: photoMenu.ofPerson ? Number(Library.loading.collectionID.slice(7)) : 0
        faces: visible ? corrections.faces(photoMenu.clicked) : []
        onPicked: (person, name) => corrections.assign(photoMenu.clicked, person, name)
        onNamed: name => corrections.assignToSomeoneNew(photoMenu.clicked, name)
        onDismissed: corrections.markUnknown(photoMenu.clicked)
    }
    readonly property FaceCorrections corrections: FaceCorrections { library: Library }
}
