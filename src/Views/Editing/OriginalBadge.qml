import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** Says that the photo is shown without its edit, and leads back to it. */
T.AbstractButton {
    id: badge

    readonly property bool held: PhotoEditor.originalHeld    // only as long as H is down
    readonly property Tones tones: Theme.night

    visible: PhotoEditor.edit.isEdited && (held || PhotoEditor.showOriginal)
    implicitWidth: implicitContentWidth
    implicitHeight: Theme.control
    enabled: !held
    hoverEnabled: true
    text: qsTr("Original")
    onClicked: PhotoEditor.showOriginal = false
    contentItem: Row {
        spacing: Theme.iconGap
        leftPadding: Theme.m
        rightPadding: Theme.m
        Icon { anchors.verticalCenter: parent.verticalCenter; name: "original" }
        Label { anchors.verticalCenter: parent.verticalCenter; text: badge.text; font: Theme.label }
        Label {
            visible: !badge.held
            anchors.verticalCenter: parent.verticalCenter
            text: "· " + qsTr("Show Edit")
            font: Theme.value
            color: badge.tones.accent
        }
    }
    background: Rectangle {
        radius: height / 2
        color: Theme.glass
        border { width: Theme.hair; color: Theme.glassLine }
        FocusRing { control: badge }
    }
    Tip {
        control: badge
        text: badge.held ? qsTr("Showing the original while H is held")
            : qsTr("Showing the original, not the edit: click to show the edit")
    }
}
