import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Faces

/** The photos are shown at 100 %, on whose face, and how to get to the next one. Nothing while they are whole. */
T.AbstractButton {
    id: status

    readonly property Tones tones: Theme.night
    readonly property bool steps: Library.view.zoomTargetCount > 1 && whose.title !== ""

    visible: Library.view.loupeZoomed && !Library.view.faceGrid
    implicitWidth: implicitContentWidth + 2 * Theme.m
    implicitHeight: Theme.control
    leftPadding: Theme.m
    hoverEnabled: true
    focusPolicy: Qt.NoFocus                          // the keys are the photos'
    text: whose.title ? qsTr("100%") + " · " + whose.title : qsTr("100%")
    Accessible.name: text
    onClicked: if (steps) Library.faceZoom.nextFace(1)

    FaceZoomName { id: whose; library: Library }

    contentItem: Row {
        spacing: Theme.s
        Label { anchors.verticalCenter: parent.verticalCenter; text: status.text; font: Theme.label }
        KeyCap {
            visible: status.steps
            anchors.verticalCenter: parent.verticalCenter
            key: qsTr("Tab")
            tones: status.tones
        }
        Icon {
            visible: status.steps
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.iconTiny
            name: "open"
            color: status.tones.soft
        }
    }
    background: Rectangle {
        radius: height / 2
        color: status.hovered && status.steps ? Qt.lighter(Theme.glass, 1.6) : Theme.glass
        border { width: Theme.hair; color: Theme.glassLine }
    }
    Tip { control: status; text: status.steps ? qsTr("Next face (Tab, ⇧Tab for the previous one)") : qsTr("100% Zoom") }
}
