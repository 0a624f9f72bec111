import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** What is open, and the standing actions. Where it gets narrow, the titles go and the counts stay. */
Item {
    id: toolbar

    property bool panelButton: false
    property Tones tones: Theme.around(toolbar)

    implicitHeight: Theme.toolbar

    Column {
        anchors {
            left: parent.left; leftMargin: Theme.s
            right: actions.left; rightMargin: Theme.m
            verticalCenter: parent.verticalCenter
        }
        Label { width: parent.width; text: WindowTitle.title; font: Theme.heading }
        Label { width: parent.width; text: WindowTitle.subtitle; font: Theme.caption; color: toolbar.tones.faint }
    }
    FittingRow {
        id: actions
        room: toolbar.width - Theme.s - Theme.titles
        objectName: "toolbar"             // which developers ask for by this name
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        spacing: Theme.xs

        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "undo"
            text: qsTr("Undo")
            tip: enabled ? Commands.undo.text : qsTr("Nothing to undo")
            key: enabled ? Commands.undo.keyText : ""
            enabled: Commands.undo.enabled
            onClicked: Commands.undo.run()
        }
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "redo"
            text: qsTr("Redo")
            tip: enabled ? Commands.redo.text : qsTr("Nothing to redo")
            key: enabled ? Commands.redo.keyText : ""
            enabled: Commands.redo.enabled
            onClicked: Commands.redo.run()
        }
        Item { width: Theme.s; height: 1 }
        ReviewButton { iconOnly: actions.narrow }
        WriteButton { iconOnly: actions.narrow }
        AnalyzeButton { iconOnly: actions.narrow }
        ActionButton {
            visible: toolbar.panelButton
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "panel"
            text: qsTr("Inspector")
            tip: qsTr("Show the inspector")
            key: Commands.inspector.keyText
            onClicked: Commands.inspector.run()
        }
    }
}
