import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** Somebody in the photo: leads to all photos of them. */
T.AbstractButton {
    id: row

    required property double face
    property bool known: true
    property Tones tones: Theme.around(row)

    implicitHeight: Theme.xxl
    hoverEnabled: true
    Accessible.name: text
    contentItem: Item {
        PersonFace { id: picture; anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26; face: row.face }
        Label {
            anchors { left: picture.right; leftMargin: Theme.s; right: go.left; verticalCenter: parent.verticalCenter }
            text: row.text
            color: row.known ? row.tones.text : row.tones.soft
        }
        Icon { id: go; visible: row.hovered; anchors { right: parent.right; verticalCenter: parent.verticalCenter } size: 12; name: "open"; color: row.tones.soft }
    }
    background: Rectangle {
        anchors { fill: parent; leftMargin: -6; rightMargin: -6 }
        radius: Theme.corner
        color: row.hovered ? row.tones.fill : "transparent"
        FocusRing { control: row }
    }
    Tip { control: row; text: qsTr("Every photo of %1 in the Library").arg(row.text) }
}
