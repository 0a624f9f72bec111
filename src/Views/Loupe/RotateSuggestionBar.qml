import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Offers to turn a photo that the analysis saw lying down. */
Rectangle {
    id: bar

    required property var photo
    property bool tight: false                       // no room for the sentence
    readonly property Tones tones: Theme.night

    visible: photo.suggestedTurns > 0
    implicitWidth: parts.implicitWidth + Theme.xl
    implicitHeight: Theme.controlLarge + Theme.xs
    radius: height / 2
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    Row {
        id: parts
        anchors.centerIn: parent
        spacing: Theme.m
        Icon {
            anchors.verticalCenter: parent.verticalCenter
            name: bar.photo.suggestedTurns === 3 ? "rotate-left" : "rotate-right"
            color: bar.tones.warn
        }
        Label {
            visible: !bar.tight
            anchors.verticalCenter: parent.verticalCenter
            text: qsTr("This photo looks sideways")
            font: Theme.label
        }
        ActionButton {
            anchors.verticalCenter: parent.verticalCenter
            focusPolicy: Qt.NoFocus
            kind: ActionButton.Primary
            text: qsTr("Turn Upright")
            onClicked: Library.rotation.acceptSuggestedRotation(bar.photo.id)
        }
        ActionButton {
            anchors.verticalCenter: parent.verticalCenter
            focusPolicy: Qt.NoFocus
            text: qsTr("Keep As Is")
            onClicked: Library.rotation.dismissSuggestedRotation(bar.photo.id)
        }
    }
}
