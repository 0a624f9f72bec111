import QtQuick
import QtQuick.Templates as T

/** A question that has to be answered first. The first button is the default, unless it takes something away for good:
    then Return cancels. The question names the thing, the button the act. */
T.Dialog {
    id: dialog

    property string info
    property var details: []                         // lines, perhaps many: they scroll
    property var buttons: []                         // texts, the default first
    property bool cancellable: true
    property bool warning: false
    property bool destructive: false                 // the first button takes something away for good
    property bool late: false                        // comes while the user is at something else
    property bool offerDontAskAgain: false
    property alias dontAskAgain: again.checked
    property Tones tones: Theme.desktop
    signal answered(int choice)                      // -1: cancelled

    property bool waiting: false                     // still without an answer

    // A key that was meant for something else is no answer.
    Timer { id: unseen; interval: Theme.noticing }

    function give(choice: int) {
        if (!waiting || (unseen.running && choice >= 0))
            return;
        waiting = false;
        close();
        answered(choice);
    }

    anchors.centerIn: T.Overlay.overlay
    modal: true
    focus: true
    padding: Theme.xl
    implicitWidth: Math.max(Theme.dialog, choices.implicitWidth + leftPadding + rightPadding)
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    closePolicy: !unseen.running && (cancellable || buttons.length === 1) ? T.Popup.CloseOnEscape
                                                                          : T.Popup.NoAutoClose
    T.Overlay.modal: Rectangle { color: Theme.scrim }
    background: Surface { tones: dialog.tones }
    onAboutToShow: {
        waiting = true;
        if (late)
            unseen.restart();
        again.checked = false;
    }
    onOpened: (destructive ? refuse : answers.itemAt(0)).forceActiveFocus()    // for Return
    onClosed: give(-1)

    contentItem: Column {
        readonly property Tones tones: dialog.tones
        spacing: Theme.s
        Row {
            width: parent.width
            spacing: Theme.s
            Icon { id: mark; visible: dialog.warning; y: 1; name: "warning"; color: dialog.tones.warn }
            Label {
                width: parent.width - (mark.visible ? mark.width + parent.spacing : 0)
                text: dialog.title
                font: Theme.title
                wrapMode: Text.Wrap
            }
        }
        Label {
            visible: text !== ""
            width: parent.width
            text: dialog.info
            color: dialog.tones.soft
            wrapMode: Text.Wrap
        }
        ListView {
            id: lines
            visible: dialog.details.length > 0
            width: parent.width
            height: Math.min(contentHeight, 8 * Theme.controlSmall)
            clip: true
            model: dialog.details
            boundsBehavior: Flickable.StopAtBounds
            T.ScrollBar.vertical: Scroller { lasting: true; tones: dialog.tones }
            delegate: Label {
                required property string modelData
                width: lines.width - Theme.m
                topPadding: Theme.tiny
                bottomPadding: Theme.tiny
                text: modelData
                font: Theme.caption
                color: dialog.tones.text
                wrapMode: Text.Wrap
            }
        }
        CheckMark { id: again; visible: dialog.offerDontAskAgain; text: qsTr("Don't ask again") }
        Item { width: 1; height: Theme.xs }
        Row {
            id: choices
            anchors.right: parent.right
            layoutDirection: Qt.RightToLeft
            spacing: Theme.s
            Repeater {
                id: answers
                model: dialog.buttons
                ActionButton {
                    required property int index
                    required property string modelData
                    readonly property bool takesAway: index === 0 && dialog.destructive
                    kind: index === 0 && !takesAway ? ActionButton.Primary : ActionButton.Plain
                    ink: takesAway ? dialog.tones.reject
                       : kind === ActionButton.Primary ? dialog.tones.onAccent
                       : dialog.tones.text
                    text: modelData
                    onClicked: dialog.give(index)
                }
            }
            ActionButton {
                id: refuse
                visible: dialog.cancellable
                text: qsTr("Cancel")
                onClicked: dialog.give(-1)
            }
        }
    }
}
