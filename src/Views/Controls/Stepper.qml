import QtQuick
import QtQuick.Templates as T

/** A number that is changed step by step. */
T.Control {
    id: stepper

    required property int value
    required property string text                    // the number with what it counts
    required property string less                    // what each button does
    required property string more
    property int from: 0
    property int to: 100
    property int step: 1
    property Tones tones: Theme.around(stepper)
    signal chosen(int value)

    implicitWidth: implicitContentWidth
    implicitHeight: Theme.control
    Accessible.role: Accessible.SpinBox
    Accessible.name: text

    contentItem: Row {
        spacing: Theme.hair
        ActionButton {
            iconOnly: true
            autoRepeat: true
            symbol: "less"
            text: stepper.less
            enabled: stepper.value > stepper.from
            onClicked: stepper.chosen(Math.max(stepper.from, stepper.value - stepper.step))
        }
        Rectangle {
            width: Math.max(Theme.stepper, words.implicitWidth + 2 * Theme.m)
            height: Theme.control
            radius: Theme.corner
            color: stepper.tones.fill
            Label { id: words; anchors.centerIn: parent; text: stepper.text; font: Theme.label }
        }
        ActionButton {
            iconOnly: true
            autoRepeat: true
            symbol: "add"
            text: stepper.more
            enabled: stepper.value < stepper.to
            onClicked: stepper.chosen(Math.min(stepper.to, stepper.value + stepper.step))
        }
    }
}
