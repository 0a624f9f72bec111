import QtQuick
import Quirn.Controls
import Quirn.Keys

/** The keys of the guided review. */
Popover {
    id: list

    readonly property var keys: [
        ["1 – 5", qsTr("stars (1 rejects a borderline reject)")],
        ["P / X / U", qsTr("pick / reject / clear flag (a close call: the shot selected)")],
        ["↩", qsTr("keep the suggested rating")],
        ["S", qsTr("skip, decide later")],
        ["⇧←", qsTr("previous question")],
        ["← →", qsTr("close calls: select a shot (1–5 rate it, ↩ picks it)")],
        [Commands.undo.keyText, qsTr("undo the last answer")],
        ["C", qsTr("compare with photos you've rated")],
        [qsTr("Space"), qsTr("full photos / zoomed faces (100% without faces)")],
        [qsTr("Tab"), qsTr("next face")],
        ["A", qsTr("all faces side by side (close calls)")],
        [qsTr("Esc"), qsTr("leave the zoom, then the review")]
    ]
    property real keyColumn: 0                       // as wide as the widest keys

    tones: Theme.night
    above: false
    contentItem: Column {
        readonly property Tones tones: list.tones
        spacing: Theme.s + Theme.tiny

        Row {
            spacing: Theme.s
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "keyboard" }
            Label { text: qsTr("Keyboard Shortcuts"); font: Theme.heading }
        }
        Grid {
            columns: 2
            columnSpacing: Theme.m
            rowSpacing: Theme.xs
            Repeater {
                model: [].concat(...list.keys)
                Label {
                    required property int index
                    required property string modelData
                    readonly property bool names: index % 2 === 0
                    width: names ? list.keyColumn : Math.min(implicitWidth, 2 * Theme.similar)
                    onImplicitWidthChanged: if (names) list.keyColumn = Math.max(list.keyColumn, implicitWidth)
                    text: modelData
                    font: names ? Theme.label : Theme.detail
                    color: names ? list.tones.text : list.tones.soft
                    wrapMode: names ? Text.NoWrap : Text.Wrap
                }
            }
        }
    }
}
