import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** Turns the photo by tenths of a degree: the scale moves under a fixed mark. */
T.Slider {
    id: dial

    property real angle: 0
    property bool turning: area.pressed
    readonly property Tones tones: Theme.night
    readonly property real degree: 12                // pixels
    signal turned(real angle)
    signal ended
    signal resetAsked

    implicitWidth: 236
    implicitHeight: Theme.controlLarge
    hoverEnabled: true
    focusPolicy: Qt.TabFocus
    from: -45
    to: 45
    value: angle
    Accessible.name: qsTr("Angle")
    Keys.onLeftPressed: event => nudge(event.modifiers & Qt.ShiftModifier ? -1 : -0.1)
    Keys.onRightPressed: event => nudge(event.modifiers & Qt.ShiftModifier ? 1 : 0.1)

    function nudge(by: real) { turned(Math.max(-45, Math.min(45, angle + by))); ended() }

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
                y: 20 - height / 2 + 3
                width: 1
                height: mark === 0 ? 14 : five ? 10 : whole ? 7 : 4
                color: mark === 0 ? dial.tones.accent : dial.tones.text
                opacity: Math.max(0, 1 - Math.abs(at) / (dial.width / 2)) * (whole ? 0.8 : 0.45)
            }
        }
        Rectangle { anchors.horizontalCenter: parent.horizontalCenter; y: 14; width: 3; height: 18; radius: 1.5; color: dial.turning ? dial.tones.accent : dial.tones.text }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            y: -1
            text: dial.angle === 0 ? "0°" : (dial.angle > 0 ? "+ " : "− ") + Math.abs(dial.angle).toLocaleString(Qt.locale(), "f", 1) + "°"
            font: Theme.type(11, Font.DemiBold)
            color: dial.turning ? dial.tones.accent : dial.tones.text
        }
        MouseArea {
            id: area
            property real last
            property real turned                     // before it is rounded
            anchors.fill: parent
            cursorShape: Qt.SizeHorCursor
            preventStealing: true
            onPressed: mouse => { last = mouse.x; turned = dial.angle }
            onPositionChanged: mouse => {
                turned = Math.max(-45, Math.min(45, turned - (mouse.x - last) / dial.degree * (mouse.modifiers & Qt.ControlModifier ? 0.2 : 1)));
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
