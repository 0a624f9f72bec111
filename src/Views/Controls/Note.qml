import QtQuick

/** Says what just happened and offers the way back. It floats over the photos and leaves by itself. */
Surface {
    id: note

    required property string text
    property string symbol
    property string action: qsTr("Undo")
    property string tip                              // what the action does
    property string key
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
            anchors.verticalCenter: parent.verticalCenter
            visible: name !== ""
            name: note.symbol
            color: note.tones.soft
        }
        Label { anchors.verticalCenter: parent.verticalCenter; text: note.text; rightPadding: Theme.xs }
        ActionButton {
            implicitHeight: Theme.controlSmall
            visible: note.action !== ""
            text: note.action
            tip: note.tip
            key: note.key
            onClicked: note.acted()
        }
        ActionButton {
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
