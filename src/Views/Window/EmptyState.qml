import QtQuick
import Quirn.Controls

/** Nothing to show: what it means, and the one thing to do about it. */
Rectangle {
    id: state

    required property string symbol
    required property string title
    required property string detail
    required property string action                  // empty when nothing is to be done here
    property Tones tones: Theme.night                // photos come here: their ground is there before them
    signal acted

    color: Theme.stage

    Column {
        anchors.centerIn: parent
        width: Math.min(parent.width - 2 * Theme.xl, Theme.sentence)
        spacing: Theme.s
        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            size: Theme.iconEmpty
            name: state.symbol
            color: state.tones.faint
        }
        Item { width: 1; height: Theme.s }
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: state.title
            font: Theme.title
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: state.detail
            color: state.tones.soft
            wrapMode: Text.Wrap
        }
        Item { width: 1; height: Theme.s }
        ActionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: text !== ""
            implicitHeight: Theme.controlLarge
            kind: ActionButton.Primary
            text: state.action
            key: "↩"
            onClicked: state.acted()
        }
    }
    Shortcut {
        sequences: ["Return", "Enter"]
        autoRepeat: false
        enabled: state.visible && state.action !== "" && !(state.Window.activeFocusItem as TextInput)
        onActivated: state.acted()
    }
}
