import QtQuick

/** Says what just happened and offers the way back. It floats over the photos and leaves by itself. */
Surface {
    id: note

    required property string text
    property string symbol
    property string action: qsTr("Undo")
    property string tip                              // what the action does
    property string key
    property bool brief: false                       // there is room for the way back alone
    // Of either, whichever is shown.
    readonly property real briefWidth: mark.width + undo.width + leave.width + 2 * parts.spacing + Theme.l + Theme.s
    readonly property real wordedWidth: briefWidth + words.implicitWidth + parts.spacing
    signal acted
    signal closed

    tones: Theme.night
    radius: height / 2
    implicitWidth: parts.implicitWidth + Theme.l + Theme.s
    implicitHeight: Theme.rowLarge
    Accessible.role: Accessible.Notification
    Accessible.name: text

    Row {
        id: parts
        x: Theme.l
        anchors.verticalCenter: parent.verticalCenter
        spacing: Theme.s
        Icon {
            id: mark
            anchors.verticalCenter: parent.verticalCenter
            visible: name !== ""
            name: note.symbol
            color: note.tones.soft
        }
        Label {
            id: words
            visible: !note.brief
            anchors.verticalCenter: parent.verticalCenter
            text: note.text
            rightPadding: Theme.xs
        }
        ActionButton {
            id: undo
            implicitHeight: Theme.controlSmall
            visible: note.action !== ""
            text: note.action
            tip: note.tip
            key: note.key
            onClicked: note.acted()
        }
        ActionButton {
            id: leave
            implicitHeight: Theme.controlSmall
            kind: ActionButton.Quiet
            symbol: "close"
            iconOnly: true
            text: qsTr("Close")
            ink: note.tones.soft
            onClicked: note.closed()
        }
    }
}
