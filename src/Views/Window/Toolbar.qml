import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What is open, and the standing actions. Where it gets narrow, the titles go and the counts stay. */
Item {
    id: toolbar

    required property Commands commands
    property bool panelButton: false
    property Tones tones: Theme.around(toolbar)
    readonly property bool narrow: width < 760

    implicitHeight: Theme.toolbar

    Column {
        anchors { left: parent.left; leftMargin: Theme.s; right: actions.left; rightMargin: Theme.m; verticalCenter: parent.verticalCenter }
        Label { width: parent.width; text: WindowTitle.title; font: Theme.heading }
        Label { width: parent.width; text: WindowTitle.subtitle; font: Theme.caption; color: toolbar.tones.faint }
    }
    Row {
        id: actions
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        spacing: Theme.xs

        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "undo"
            text: qsTr("Undo")
            tip: enabled ? toolbar.commands.undo.text : qsTr("Nothing to undo")
            key: enabled ? toolbar.commands.undo.nativeText : ""
            enabled: toolbar.commands.undo.enabled
            onClicked: toolbar.commands.undo.activated()
        }
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "redo"
            text: qsTr("Redo")
            tip: enabled ? toolbar.commands.redo.text : qsTr("Nothing to redo")
            key: enabled ? toolbar.commands.redo.nativeText : ""
            enabled: toolbar.commands.redo.enabled
            onClicked: toolbar.commands.redo.activated()
        }
        Item { width: Theme.s; height: 1 }
        WriteButton { commands: toolbar.commands; iconOnly: toolbar.narrow }
        AnalyzeButton { commands: toolbar.commands; iconOnly: toolbar.narrow }
        ActionButton {
            visible: toolbar.panelButton
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "panel"
            text: qsTr("Inspector")
            tip: qsTr("Show the inspector")
            key: toolbar.commands.inspector.nativeText
            onClicked: toolbar.commands.inspector.activated()
        }
    }
}
