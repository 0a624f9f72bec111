import QtQuick
import Quirn.Controls

/** The reference card of the keyboard. */
Popover {
    id: help

    readonly property var sections: [
        { title: qsTr("Browse"), rows: [
            ["← → ↑ ↓", qsTr("move between photos")],
            [qsTr("Return"), qsTr("open the photo / back to the grid")],
            ["F", qsTr("filter menu (↑ ↓, Return)")],
            ["G", qsTr("one photo per group")],
            [qsTr("Esc"), qsTr("leave zoom, then the view")]] },
        { title: qsTr("Decide"), rows: [
            ["P / X / U", qsTr("pick / reject / clear flag")],
            ["1–5 · 0", qsTr("stars and next · clear stars")],
            ["V", qsTr("accept the suggested stars and next")],
            [keys("Ctrl+[") + " · " + keys("Ctrl+]"), qsTr("rotate left · right")],
            [keys("Ctrl+Z") + " · " + keys("Ctrl+Shift+Z"), qsTr("undo · redo")]] },
        { title: qsTr("Look closer"), rows: [
            [qsTr("Space / Z"), qsTr("zoom to 100% on faces")],
            [qsTr("Tab / ⇧Tab"), qsTr("next / previous face")],
            ["⇧F", qsTr("outline faces (photo view)")]] },
        { title: qsTr("Folder"), rows: [
            [keys("Ctrl+Alt+H"), qsTr("show / hide suggestions")],
            [keys("Ctrl+S"), qsTr("write to files for Lightroom")],
            [keys("Ctrl+O") + " · " + keys("Ctrl+R"), qsTr("open folder · analyze")]] }
    ]

    property real keyColumn: 0                       // as wide as the widest keys of all sections

    function keys(sequence: string): string { return KeyNames.shown(sequence) }

    contentItem: Column {
        readonly property Tones tones: help.tones
        spacing: Theme.m

        Row {
            spacing: Theme.s
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "keyboard" }
            Label { text: qsTr("Keyboard Shortcuts"); font: Theme.heading }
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
                        model: [].concat(...section.modelData.rows)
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
