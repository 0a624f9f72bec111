import QtQuick
import QtQuick.Templates as T

/** A task of its own above the window: what it is, the work, and how it ends. */
T.Dialog {
    id: sheet

    property string info
    property Component lead: null                    // stands before the title
    default property alias body: body.data
    property alias actions: foot.data
    property Tones tones: Theme.desktop
    /** Return means the sheet's main button, wherever the focus is, unless the keyboard went to another button. */
    property bool takesReturn: false
    signal returned

    anchors.centerIn: T.Overlay.overlay
    modal: true
    focus: true
    padding: 0
    closePolicy: T.Popup.CloseOnEscape
    T.Overlay.modal: Rectangle { color: Theme.scrim }
    background: Surface { tones: sheet.tones }
    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.quick }
        NumberAnimation { property: "scale"; from: 0.98; to: 1; duration: Theme.quick; easing.type: Theme.curve }
    }
    contentItem: Item {
        readonly property Tones tones: sheet.tones
        Shortcut {
            sequences: ["Return", "Enter"]
            enabled: sheet.takesReturn && sheet.activeFocus
            onActivated: sheet.returned()
        }
        Loader { id: lead; x: Theme.xl; anchors.verticalCenter: head.verticalCenter; sourceComponent: sheet.lead }
        Column {
            id: head
            // A large picture beside few words.
            readonly property real beside: Math.max(0, (lead.height - height) / 2)
            x: Theme.xl + (sheet.lead ? lead.width + Theme.m : 0)
            y: Theme.l + Theme.xs + beside
            width: parent.width - x - Theme.xl
            spacing: Theme.xs
            Label { width: parent.width; text: sheet.title; font: Theme.question; wrapMode: Text.Wrap }
            Label {
                visible: text !== ""
                width: parent.width
                text: sheet.info
                font: Theme.detail
                color: sheet.tones.soft
                wrapMode: Text.Wrap
            }
        }
        Item {
            id: body
            anchors {
                left: parent.left
                right: parent.right
                top: head.bottom; topMargin: Theme.l + head.beside
                bottom: foot.top
            }
        }
        Item {
            id: foot
            anchors {
                left: parent.left; leftMargin: Theme.xl
                right: parent.right; rightMargin: Theme.xl
                bottom: parent.bottom
            }
            height: Theme.answerBar
        }
    }
}
