import QtQuick
import QtQuick.Templates as T

/** A question that has to be answered first. The first button is the default; the question names the thing, the button the act. */
T.Dialog {
    id: dialog

    property string info
    property var buttons: []                         // texts, the default first
    property bool cancellable: true
    property bool offerDontAskAgain: false
    property alias dontAskAgain: again.checked
    property Tones tones: Theme.desktop
    signal answered(int choice)                      // -1: cancelled

    anchors.centerIn: T.Overlay.overlay
    modal: true
    focus: true
    padding: Theme.xl
    implicitWidth: 420
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    T.Overlay.modal: Rectangle { color: Theme.scrim }
    background: Surface { tones: dialog.tones }

    contentItem: Column {
        readonly property Tones tones: dialog.tones
        spacing: Theme.s
        Label { width: parent.width; text: dialog.title; font: Theme.title; wrapMode: Text.Wrap }
        Label { width: parent.width; text: dialog.info; color: dialog.tones.soft; wrapMode: Text.Wrap }
        CheckMark { id: again; visible: dialog.offerDontAskAgain; text: qsTr("Don't ask again") }
        Item { width: 1; height: Theme.xs }
        Row {
            anchors.right: parent.right
            layoutDirection: Qt.RightToLeft
            spacing: Theme.s
            Repeater {
                model: dialog.buttons
                ActionButton {
                    required property int index
                    required property string modelData
                    kind: index === 0 ? ActionButton.Primary : ActionButton.Plain
                    text: modelData
                    focus: index === 0
                    onClicked: { dialog.answered(index); dialog.close() }
                }
            }
            ActionButton {
                visible: dialog.cancellable
                text: qsTr("Cancel")
                onClicked: { dialog.answered(-1); dialog.close() }
            }
        }
    }
}
