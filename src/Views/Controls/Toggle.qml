import QtQuick
import QtQuick.Templates as T

/** On or off, at once. */
T.Switch {
    id: toggle

    property Tones tones: Theme.around(toggle)

    implicitWidth: 36
    implicitHeight: 20
    opacity: enabled ? 1 : 0.4
    hoverEnabled: true

    indicator: Rectangle {
        width: 36; height: 20
        radius: height / 2
        color: toggle.checked ? toggle.tones.accent : toggle.hovered ? toggle.tones.fillHover : toggle.tones.fill
        border { width: toggle.checked ? 0 : Theme.hair; color: toggle.tones.line }
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: toggle }

        Rectangle {
            x: toggle.checked ? parent.width - width - 3 : 3
            y: 3
            width: 14; height: 14
            radius: 7
            color: toggle.checked ? toggle.tones.onAccent : toggle.tones.soft
            Behavior on x { NumberAnimation { duration: Theme.quick; easing.type: Theme.curve } }
        }
    }
}
