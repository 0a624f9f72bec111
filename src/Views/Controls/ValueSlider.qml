import QtQuick
import QtQuick.Templates as T

/** A value by feel. `origin` is where the coloured part begins: 0 for edits that go both ways. */
T.Slider {
    id: slider

    property real origin: from
    property Tones tones: Theme.around(slider)
    readonly property real originPosition: (origin - from) / (to - from)

    implicitWidth: 160
    implicitHeight: 20
    hoverEnabled: true
    opacity: enabled ? 1 : 0.4

    background: Rectangle {
        y: (slider.height - height) / 2
        width: slider.width
        height: 4
        radius: 2
        color: slider.tones.fillHover
        Rectangle {
            readonly property real a: Math.min(slider.originPosition, slider.visualPosition) * (slider.width - 14) + 7
            readonly property real b: Math.max(slider.originPosition, slider.visualPosition) * (slider.width - 14) + 7
            x: slider.originPosition === 0 ? 0 : a
            width: b - x
            height: parent.height
            radius: 2
            color: slider.tones.accent
        }
    }
    handle: Rectangle {
        x: slider.visualPosition * (slider.width - width)
        y: (slider.height - height) / 2
        width: 14; height: 14
        radius: 7
        color: slider.pressed ? slider.tones.accent : slider.tones.text
        border { width: 3; color: slider.tones.ground }
        scale: slider.hovered || slider.pressed ? 1.15 : 1
        Behavior on scale { NumberAnimation { duration: Theme.quick } }
        FocusRing { control: slider }
    }
}
