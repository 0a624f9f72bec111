import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** What was searched, which of the two lists is on show, and the way back. */
Item {
    id: header

    property bool edited: false
    readonly property Tones tones: Theme.desktop

    implicitHeight: Theme.toolbar

    ActionButton {
        id: back
        focus: true                                  // from here Tab leads to the copies
        anchors { left: parent.left; leftMargin: Theme.s; verticalCenter: parent.verticalCenter }
        kind: ActionButton.Quiet
        iconOnly: true
        symbol: "back"
        text: qsTr("Back to the photos")
        tip: text
        key: Commands.leaveDuplicates.keyText
        onClicked: Commands.leaveDuplicates.run()
    }
    Column {
        anchors {
            left: back.right
            leftMargin: Theme.s
            right: tools.left
            rightMargin: Theme.m
            verticalCenter: parent.verticalCenter
        }
        Label { width: parent.width; text: qsTr("Duplicates"); font: Theme.heading }
        Label {
            readonly property string found: qsTr("%1 catalogued photos compared in %2 s · "
                                                 + "retouched versions among the %3 analyzed")
                .arg(Format.number(Duplicates.compared))
                .arg(Duplicates.seconds.toLocaleString(Qt.locale(), "f", 1))
                .arg(Format.number(Duplicates.analyzed))
            width: parent.width
            text: Duplicates.running ? Duplicates.status : Duplicates.searched && !Duplicates.unreadable ? found : ""
            font: Theme.caption
            color: header.tones.faint
        }
    }
    FittingRow {
        id: tools
        room: header.width / 2
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        spacing: Theme.s
        ChoicePicker {
            visible: Duplicates.searched
            value: header.edited
            choices: [
                { value: false, title: qsTr("Duplicates (%1)").arg(Format.number(Duplicates.copyCount)) },
                { value: true, title: qsTr("Retouched (%1)").arg(Format.number(Duplicates.versionCount)) }
            ]
            onChosen: value => header.edited = value
        }
        ActionButton {
            kind: ActionButton.Quiet
            symbol: "again"
            iconOnly: tools.narrow
            text: qsTr("Search Again")
            tip: iconOnly ? text : ""
            enabled: !Duplicates.running
            onClicked: Duplicates.run()
        }
    }
}
