import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** Turns a photo that looks sideways with one click. */
T.AbstractButton {
    id: badge

    required property var photo
    property bool tight: false
    readonly property Tones tones: Theme.night

    implicitWidth: parts.implicitWidth + Theme.m
    implicitHeight: Theme.controlTiny
    focusPolicy: Qt.NoFocus
    hoverEnabled: true
    Accessible.name: qsTr("Rotate?")
    onClicked: Library.rotation.acceptSuggestedRotation(photo.id)

    background: Rectangle {
        radius: height / 2
        color: badge.hovered ? Qt.lighter(badge.tones.warn, 1.1) : badge.tones.warn
    }
    contentItem: Item {
        Row {
            id: parts
            anchors.centerIn: parent
            spacing: Theme.xs
            Icon {
                anchors.verticalCenter: parent.verticalCenter
                size: Theme.iconTiny
                name: badge.photo.suggestedTurns === 3 ? "rotate-left" : "rotate-right"
                color: Theme.onMark
            }
            Label { visible: !badge.tight; text: qsTr("Rotate?"); font: Theme.key; color: Theme.onMark }
        }
    }
    Tip {
        control: badge
        text: qsTr("This photo looks sideways: click to turn it upright. Right-click the photo to keep it as it is.")
    }
}
