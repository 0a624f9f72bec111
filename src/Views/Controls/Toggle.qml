import QtQuick
import QtQuick.Templates as T

/** On or off, at once. */
T.Switch {
    id: toggle

    property Tones tones: Theme.around(toggle)

    readonly property int gap: (implicitHeight - Theme.knob) / 2

    implicitWidth: 1.8 * implicitHeight
    implicitHeight: Theme.grip
    opacity: enabled ? 1 : 0.4
    hoverEnabled: true

    indicator: Rectangle {
        width: toggle.implicitWidth; height: toggle.implicitHeight
        radius: height / 2
        color: toggle.checked ? toggle.tones.accent : toggle.hovered ? toggle.tones.fillHover : toggle.tones.fill
        border { width: toggle.checked ? 0 : Theme.hair; color: toggle.tones.line }
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: toggle }

        Rectangle {
            x: toggle.checked ? parent.width - width - toggle.gap : toggle.gap
            y: toggle.gap
            width: Theme.knob; height: Theme.knob
            radius: height / 2
            color: toggle.checked ? toggle.tones.onAccent : toggle.tones.soft
            Behavior on x { NumberAnimation { duration: Theme.quick; easing.type: Theme.curve } }
        }
    }
}
