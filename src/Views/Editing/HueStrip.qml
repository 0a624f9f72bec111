import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** A tint by pointing: across for the colour, up for more of it. */
T.Control {
    id: strip

    property real hue: 0
    property real amount: 0
    readonly property var hues: Array.from({ length: 13 }, (_, i) => PhotoEditor.looks.swatch(30 * i))
    signal moved(real hue, real amount)
    signal ended

    implicitHeight: Theme.controlSmall
    hoverEnabled: true

    // A thin line until there is a tint, or the pointer asks for room.
    background: Item {
        Rectangle {
            readonly property bool open: strip.hovered || strip.amount > 0
            anchors.centerIn: parent
            width: parent.width
            height: open ? parent.height : Theme.xs
            Behavior on height { NumberAnimation { duration: Theme.quick } }
            radius: open ? Theme.cornerSmall : height / 2
            opacity: open ? 1 : 0.7
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: strip.hues[0] }
                GradientStop { position: 1 / 12; color: strip.hues[1] }
                GradientStop { position: 2 / 12; color: strip.hues[2] }
                GradientStop { position: 3 / 12; color: strip.hues[3] }
                GradientStop { position: 4 / 12; color: strip.hues[4] }
                GradientStop { position: 5 / 12; color: strip.hues[5] }
                GradientStop { position: 6 / 12; color: strip.hues[6] }
                GradientStop { position: 7 / 12; color: strip.hues[7] }
                GradientStop { position: 8 / 12; color: strip.hues[8] }
                GradientStop { position: 9 / 12; color: strip.hues[9] }
                GradientStop { position: 10 / 12; color: strip.hues[10] }
                GradientStop { position: 11 / 12; color: strip.hues[11] }
                GradientStop { position: 1; color: strip.hues[12] }
            }
            Rectangle {
                anchors.fill: parent
                radius: parent.radius
                gradient: Gradient {
                    GradientStop { position: 0; color: Qt.alpha(Theme.colourless, 0) }
                    GradientStop { position: 1; color: Qt.alpha(Theme.colourless, 0.88) }
                }
            }
        }
    }
    contentItem: Item {
        Rectangle {
            visible: strip.amount > 0
            x: parent.width * strip.hue / 360 - radius
            readonly property real lowest: parent.height - height + Theme.tiny
            y: Math.max(-Theme.tiny, Math.min(lowest, parent.height * (1 - strip.amount) - radius))
            width: Theme.m
            height: Theme.m
            radius: width / 2
            color: "transparent"
            border { width: Theme.tiny; color: Theme.onVerdict }
        }
        MouseArea {
            anchors.fill: parent
            preventStealing: true
            function report(x: real, y: real) {
                strip.moved(360 * Math.max(0, Math.min(1, x / width)), Math.max(0.05, Math.min(1, 1 - y / height)));
            }
            onPressed: mouse => report(mouse.x, mouse.y)
            onPositionChanged: mouse => report(mouse.x, mouse.y)
            onReleased: strip.ended()
        }
    }
    Tip { control: strip; text: qsTr("Click or drag across for the colour; up and down for how much") }
}
