import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** One measure of a photo, 0 to 100. The colour says good, fair or poor; the number says how much. */
T.Control {
    id: bar

    required property string label
    required property var value                      // undefined: not measured
    property bool emphasized: false
    property bool relative: false                    // a rank within the folder
    property string tip
    property Tones tones: Theme.around(bar)
    readonly property bool known: value !== undefined && value !== null
    readonly property color ink: !known ? tones.faint
                               : value >= (relative ? 66 : 65) ? tones.accent
                               : value >= (relative ? 25 : 40) ? tones.faint
                               : relative ? tones.warn : tones.reject

    implicitHeight: name.implicitHeight + Theme.xs + line.height
    hoverEnabled: true
    Accessible.name: bar.label + " " + number.text

    contentItem: Item {
        Label {
            id: name
            text: bar.label
            font: bar.emphasized ? Theme.heading : Theme.label
            color: bar.emphasized ? bar.tones.text : bar.tones.soft
        }
        Label {
            id: number
            anchors { right: parent.right; baseline: name.baseline }
            text: bar.known ? Math.round(bar.value) : "—"
            font: name.font
            color: name.color
        }
        ProgressLine {
            id: line
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: bar.emphasized ? Theme.track + Theme.tiny : Theme.track
            value: bar.known ? bar.value / 100 : 0
            ink: bar.ink
        }
    }
    Tip { control: bar; text: bar.tip }
}
