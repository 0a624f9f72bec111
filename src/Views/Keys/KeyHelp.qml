import QtQuick
import Quirn.Controls
import Quirn.Keys

/** The reference card of the keyboard. */
Popover {
    id: help

    readonly property var sections: Commands.helpSections()
    property real keyColumn: 0                       // as wide as the widest keys of all sections

    // "P / X / U", "1–5 · 0"
    function keysOf(row: var): string { return row.keys ?? row.commands.map(command => command.keyText).join(row.between ?? " / ") }

    contentItem: Column {
        readonly property Tones tones: help.tones
        spacing: Theme.m

        Row {
            spacing: Theme.s
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "keyboard" }
            Label { text: Commands.keyHelp.text; font: Theme.heading }
        }
        Repeater {
            model: help.sections
            Column {
                id: section
                required property var modelData
                spacing: Theme.xs
                Label { text: section.modelData.title; font: Theme.caption; color: help.tones.faint }
                Grid {
                    columns: 2
                    columnSpacing: Theme.m
                    rowSpacing: 3
                    Repeater {
                        model: [].concat(...section.modelData.rows.map(row => [help.keysOf(row), row.text]))
                        Label {
                            required property int index
                            required property string modelData
                            readonly property bool names: index % 2 === 0
                            width: names ? help.keyColumn : implicitWidth
                            onImplicitWidthChanged: if (names) help.keyColumn = Math.max(help.keyColumn, implicitWidth)
                            text: modelData
                            font: names ? Theme.label : Theme.detail
                            color: names ? help.tones.text : help.tones.soft
                        }
                    }
                }
            }
        }
    }
}
