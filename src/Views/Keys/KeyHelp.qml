import QtQuick
import Quirn.Controls
import Quirn.Keys

/** The reference card of the keyboard. */
Popover {
    id: help

    readonly property var sections: Commands.helpSections()
    // Side by side where the window is too low for all of them.
    readonly property int half: Math.ceil(sections.length / 2)
    readonly property var columns: parent?.Window.height < 130 * sections.length ? [sections.slice(0, half), sections.slice(half)] : [sections]
    readonly property real room: ((parent?.Window.width ?? 0) - 2 * (margins + padding) - (columns.length - 1) * Theme.xl) / columns.length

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
        Row {
            spacing: Theme.xl
            Repeater {
                model: help.columns
                Column {
                    id: column
                    required property var modelData
                    property real keys: 0            // as wide as the widest of all its sections
                    spacing: Theme.m
                    Repeater {
                        model: column.modelData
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
                                        width: names ? column.keys : Math.min(implicitWidth, help.room - column.keys - Theme.m)
                                        onImplicitWidthChanged: if (names) column.keys = Math.max(column.keys, implicitWidth)
                                        text: modelData
                                        wrapMode: names ? Text.NoWrap : Text.Wrap
                                        font: names ? Theme.label : Theme.detail
                                        color: names ? help.tones.text : help.tones.soft
                                    }
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
