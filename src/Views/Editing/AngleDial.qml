import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Editing

/** Turns the photo by tenths of a degree: the scale moves under a fixed mark. */
T.Slider {
    id: dial

    property real angle: 0
    property bool turning: area.pressed
    readonly property Tones tones: Theme.night
    readonly property int degree: Theme.m            // so far the marks of the scale lie apart
    signal turned(real angle)
    signal ended
    signal resetAsked

    implicitWidth: Theme.angleDial
    implicitHeight: Theme.controlLarge
    hoverEnabled: true
    focusPolicy: Qt.TabFocus
    from: -45
    to: 45
    value: angle
    Accessible.name: qsTr("Angle")
    Keys.onLeftPressed: event => nudge(event.modifiers & Qt.ShiftModifier ? -1 : -0.1)
    Keys.onRightPressed: event => nudge(event.modifiers & Qt.ShiftModifier ? 1 : 0.1)

    function within(angle: real): real { return Math.max(from, Math.min(to, angle)) }
    function nudge(by: real) {
        turned(within(angle + by));
        ended();
    }

    contentItem: Item {
        clip: true
        Repeater {
            model: 61                                // as many as the dial shows, half degrees
            Rectangle {
                required property int index
                readonly property int mark: Math.round(2 * dial.angle) + index - 30
                readonly property real at: (mark / 2 - dial.angle) * dial.degree
                readonly property bool whole: mark % 2 === 0
                readonly property bool five: mark % 10 === 0
                visible: Math.abs(mark) <= 90
                x: Math.round(dial.width / 2 + at)
                y: needle.y + (needle.height - height) / 2
                width: 1
                height: Math.round(needle.height * (mark === 0 ? 0.8 : five ? 0.55 : whole ? 0.4 : 0.2))
                color: mark === 0 ? dial.tones.accent : dial.tones.text
                opacity: Math.max(0, 1 - Math.abs(at) / (dial.width / 2)) * (whole ? 0.8 : 0.45)
            }
        }
        Rectangle {
            id: needle
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.xs }
            width: Theme.thick
            height: Theme.controlTiny
            radius: width / 2
            color: dial.turning ? dial.tones.accent : dial.tones.text
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            y: -Theme.hair
            text: (dial.angle === 0 ? "0" : Sliders.signed(dial.angle, 1)) + "°"
            font: Theme.labelSmall
            color: dial.turning ? dial.tones.accent : dial.tones.text
        }
        MouseArea {
            id: area
            property real last
            property real turned                     // before it is rounded
            anchors.fill: parent
            cursorShape: Qt.SizeHorCursor
            preventStealing: true
            onPressed: mouse => {
                last = mouse.x;
                turned = dial.angle;
            }
            onPositionChanged: mouse => {
                const speed = mouse.modifiers & Qt.ControlModifier ? 0.2 : 1;
                turned = dial.within(turned - (mouse.x - last) / dial.degree * speed);
                dial.turned(turned);
                last = mouse.x;
            }
            onReleased: dial.ended()
            onDoubleClicked: dial.resetAsked()
        }
    }
    FocusRing { control: dial }
    Tip { control: dial; text: dial.turning ? "" : qsTr("Drag to turn the photo, double-click for straight") }
}
