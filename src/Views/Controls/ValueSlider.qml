import QtQuick
import QtQuick.Templates as T

/** A value by feel. `origin` is where the coloured part begins: 0 for edits that go both ways. */
T.Slider {
    id: slider

    property real origin: from
    property Tones tones: Theme.around(slider)
    readonly property real originPosition: (origin - from) / (to - from)

    /** Where the middle of the knob lies. */
    function middleAt(position: real): real { return position * (width - Theme.knob) + Theme.knob / 2 }

    implicitWidth: Theme.slider
    implicitHeight: Theme.grip
    hoverEnabled: true
    opacity: enabled ? 1 : 0.4

    background: Rectangle {
        y: (slider.height - height) / 2
        width: slider.width
        height: Theme.track
        radius: height / 2
        color: slider.tones.fillHover
        Rectangle {
            readonly property real a: slider.middleAt(Math.min(slider.originPosition, slider.visualPosition))
            readonly property real b: slider.middleAt(Math.max(slider.originPosition, slider.visualPosition))
            x: slider.originPosition === 0 ? 0 : a
            width: b - x
            height: parent.height
            radius: parent.radius
            color: slider.tones.accent
        }
    }
    handle: Rectangle {
        x: slider.visualPosition * (slider.width - width)
        y: (slider.height - height) / 2
        width: Theme.knob; height: Theme.knob
        radius: height / 2
        color: slider.pressed ? slider.tones.accent : slider.tones.text
        border { width: Theme.thick; color: slider.tones.ground }
        scale: slider.hovered || slider.pressed ? 1.15 : 1
        Behavior on scale { NumberAnimation { duration: Theme.quick } }
        FocusRing { control: slider }
    }
}
