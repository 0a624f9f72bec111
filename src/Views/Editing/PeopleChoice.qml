import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Everybody on the photo whose face can be retouched alone. */
Flickable {
    id: choice

    property int size: Theme.portrait
    property int part: PhotoEditor.faces.part        // that is meant with a face
    property bool quick: false                       // only says whom a slider means
    // The panel on which this lies.
    readonly property Flickable page: {
        let item = parent;
        while (item && !(item instanceof Flickable))
            item = item.parent;
        return item;
    }
    readonly property int areas: PhotoEditor.areaRevision
    readonly property int revision: PhotoEditor.areas.revision
    readonly property var people: areas >= 0 ? PhotoEditor.faceRects() : []
    readonly property bool isPart: PhotoEditor.faces.part >= 0 && PhotoEditor.faces.face
    readonly property int selected: isPart && areas >= 0 ? PhotoEditor.selectedFace() : -1
    readonly property bool meansAll: selected < 0 && people.length !== 1
    readonly property string name: meansAll ? qsTr("All faces") : nameOf(Math.max(0, selected))

    function nameOf(person: int): string {
        return who.names[person] || qsTr("Person %1").arg(person + 1);
    }

    function choose(face: rect) {
        if (!quick)
            Areas.showPhoto();
        PhotoEditor.faces.select(face, part, true);
    }

    contentWidth: row.width
    implicitHeight: row.height
    clip: true
    boundsBehavior: Flickable.StopAtBounds
    WheelGlide { flickable: choice.page; enabled: flickable !== null }
    FaceNames { id: who; library: Library; faces: choice.people }
    Row {
        id: row
        topPadding: Theme.xs
        bottomPadding: Theme.xs
        spacing: Theme.tiny
        Portrait {
            visible: choice.people.length !== 1
            size: choice.size
            tip: choice.quick ? qsTr("Every face at once (their Smart Filter)") : text
            checked: !PhotoEditor.faces.hasFace
            changed: choice.revision >= 0 && PhotoEditor.faces.hasEdits(Qt.rect(0, 0, 0, 0))
            onClicked: choice.choose(Qt.rect(0, 0, 0, 0))
        }
        Repeater {
            model: choice.people.length
            Portrait {
                required property int index
                readonly property bool alone: choice.people.length === 1
                person: index
                text: choice.nameOf(index)
                face: choice.people[index] ?? Qt.rect(0, 0, 0, 0)
                size: choice.size
                tip: choice.quick && !alone ? qsTr("Only %1's face, added to All").arg(text) : text
                checked: alone || choice.selected === index
                readonly property bool retouched: alone && PhotoEditor.faces.isChanged
                changed: choice.revision >= 0 && (retouched || PhotoEditor.faces.hasEdits(face))
                onClicked: choice.choose(alone ? Qt.rect(0, 0, 0, 0) : face)
            }
        }
    }
}
