import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.People

/** Somebody in the photo: leads to all photos of them. A right-click says who it is instead. */
T.AbstractButton {
    id: row

    required property double face
    property bool known: true
    property Tones tones: Theme.around(row)
    signal asked(real x, real y)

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
        onTapped: point => row.asked(point.position.x, point.position.y)
    }
}
