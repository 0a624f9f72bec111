import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.People

/** Somebody in the photo: leads to all photos of them. A right-click says who it is instead. */
T.AbstractButton {
    id: row

    required property double face
    property double current: 0                       // the person that the face belongs to
    property bool known: true
    property Tones tones: Theme.around(row)
    signal picked(double face, double person, string name)
    signal named(double face, string name)
    signal dismissed(double face)

    implicitHeight: Theme.xxl
    hoverEnabled: true
    Accessible.name: text
    contentItem: Item {
        FaceAvatar {
            id: picture
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.controlSmall
            face: row.face
        }
        Label {
            anchors { left: picture.right; leftMargin: Theme.s; right: go.left; verticalCenter: parent.verticalCenter }
            text: row.text
            color: row.known ? row.tones.text : row.tones.soft
        }
        Icon {
            id: go
            visible: row.hovered
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            size: Theme.iconTiny
            name: "open"
            color: row.tones.soft
        }
    }
    background: Rectangle {
        anchors { fill: parent; leftMargin: -Theme.xs; rightMargin: -Theme.xs }
        radius: Theme.corner
        color: row.hovered ? row.tones.fill : "transparent"
        FocusRing { control: row }
    }
    Tip {
        control: row
        text: qsTr("Every photo of %1 in the Library. Right-click if it's someone else.").arg(row.text)
    }

    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: point => {
            asked.face = row.face;                    // the row may be another's when it is answered
            asked.active = true;
            (asked.item as ThisIsMenu).popup(row, point.position.x, point.position.y);
        }
    }
    Loader {
        id: asked
        property double face
        active: false
        sourceComponent: ThisIsMenu {
            current: row.current
            faces: [asked.face]
            onPicked: (person, name) => row.picked(asked.face, person, name)
            onNamed: name => row.named(asked.face, name)
            onDismissed: row.dismissed(asked.face)
        }
    }
}
