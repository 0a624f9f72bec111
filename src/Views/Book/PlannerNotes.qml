import QtQuick
import Quirn.Controls

/** What the planner of the pages wants to say, until it is read. */
Rectangle {
    id: banner

    property var notes: []
    property bool hasFormerBook: false
    property Tones tones: Theme.around(banner)
    signal closed
    signal formerBookAsked

    implicitHeight: notes.length > 0 ? lines.implicitHeight + 2 * Theme.s : 0
    visible: notes.length > 0
    color: Qt.tint(tones.ground, Qt.alpha(tones.star, 0.12))

    Icon { x: Theme.l; y: Theme.s + 1; name: "info"; color: banner.tones.star }
    Column {
        id: lines
        x: Theme.l + Theme.icon + Theme.s
        y: Theme.s
        width: parent.width - x - 2 * Theme.xxl
        spacing: Theme.tiny
        Repeater {
            model: banner.notes
            Label {
                required property string modelData
                width: lines.width
                text: modelData
                wrapMode: Text.Wrap
                font: Theme.detail
            }
        }
        ActionButton {
            visible: banner.hasFormerBook
            implicitHeight: Theme.controlSmall
            symbol: "undo"
            text: qsTr("Bring Back the Former Book")
            onClicked: banner.formerBookAsked()
        }
    }
    ActionButton {
        anchors { right: parent.right; rightMargin: Theme.s; top: parent.top; topMargin: Theme.xs }
        implicitHeight: Theme.controlSmall
        kind: ActionButton.Quiet
        iconOnly: true
        symbol: "close"
        text: qsTr("Close")
        onClicked: banner.closed()
    }
}
