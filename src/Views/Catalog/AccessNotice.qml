import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Folders of the Library that can't be read any more, and the way back. */
Rectangle {
    id: notice

    property Tones tones: Theme.around(notice)
    signal asked

    visible: Catalog.unreadableCount > 0
    implicitHeight: words.implicitHeight + 2 * Theme.m
    radius: Theme.s
    color: Qt.alpha(tones.warn, 0.13)

    Column {
        id: words
        x: Theme.m; y: Theme.m
        width: parent.width - 2 * x
        spacing: Theme.s
        Row {
            width: parent.width
            spacing: Theme.s
            Icon { name: "warning"; color: notice.tones.warn }
            Label {
                width: parent.width - Theme.icon - Theme.s
                text: qsTr("Quirn can't open %n Library folder(s)", "", Catalog.unreadableCount)
                font: Theme.heading
                wrapMode: Text.Wrap
            }
        }
        Label {
            width: parent.width
            text: qsTr("Its photos and decisions are kept. Quirn shows which right is missing.")
            font: Theme.caption
            color: notice.tones.soft
            wrapMode: Text.Wrap
        }
        ActionButton { implicitHeight: Theme.controlSmall; text: qsTr("Give Access…"); onClicked: notice.asked() }
    }
}
