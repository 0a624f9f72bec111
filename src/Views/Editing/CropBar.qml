import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** While the crop tool is open it stands where the decisions are: turn, proportions, done. */
Rectangle {
    id: bar

    property bool narrow: false
    property real room: Infinity                     // where it is tight, the dial is shorter
    property alias turning: dial.turning
    readonly property Tones tones: Theme.night
    readonly property var crop: PhotoEditor.crop

    implicitWidth: parts.implicitWidth + 2 * Theme.s
    implicitHeight: Theme.toolbar
    radius: Theme.m
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    MouseArea { anchors.fill: parent }               // a click beside a button isn't one on the photo
    Row {
        id: parts
        anchors.centerIn: parent
        spacing: Theme.xs
        AspectMenu {
            id: aspect
            anchors.verticalCenter: parent.verticalCenter
            kind: ActionButton.Quiet
            symbol: "proportions"
            iconOnly: bar.narrow
        }
        ActionButton {
            id: upright
            anchors.verticalCenter: parent.verticalCenter
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "upright"
            text: qsTr("Upright")
            checkable: true
            checked: bar.crop.isUpright
            enabled: PhotoEditor.suggestions.hasUpright || bar.crop.isUpright
            tip: checked ? qsTr("Remove Upright")
                : enabled ? Sliders.uprightHelp(PhotoEditor.suggestions.lean)
                : qsTr("No clear vertical lines to straighten in this photo")
            onClicked: bar.crop.isUpright ? bar.crop.removeUpright() : PhotoEditor.suggestions.applyUpright()
        }
        AngleDial {
            id: dial
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, bar.room - aspect.width - upright.width - reset.width - done.width
                                           - 4 * parts.spacing - 2 * Theme.s)
            angle: bar.crop.angle
            onTurned: angle => bar.crop.setAngle(Math.round(10 * angle) / 10)
            onEnded: PhotoEditor.edit.endGesture(qsTr("Straighten"))
            onResetAsked: bar.crop.straighten(0, false)
        }
        ActionButton {
            id: reset
            anchors.verticalCenter: parent.verticalCenter
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "reset"
            text: qsTr("Reset Crop")
            tip: text
            enabled: bar.crop.hasCrop
            onClicked: bar.crop.resetCrop()
        }
        ActionButton {
            id: done
            anchors.verticalCenter: parent.verticalCenter
            kind: ActionButton.Primary
            text: qsTr("Done")
            key: "↩"
            onClicked: PhotoEditor.crop.active = false
        }
    }
}
