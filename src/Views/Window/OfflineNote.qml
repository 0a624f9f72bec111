import QtQuick
import Quirn.Controls

/** The photos' drive isn't connected. */
Rectangle {
    id: note

    property Tones tones: Theme.around(note)

    implicitHeight: Theme.viewBar
    color: Qt.alpha(tones.warn, 0.15)

    Icon { id: mark; x: Theme.m; anchors.verticalCenter: parent.verticalCenter; name: "drive-away"; color: note.tones.warn }
    Label {
        id: what
        anchors { left: mark.right; leftMargin: Theme.s; verticalCenter: parent.verticalCenter }
        text: qsTr("Drive not connected")
        font: Theme.heading
    }
    Label {
        anchors { left: what.right; leftMargin: Theme.s; right: parent.right; rightMargin: Theme.m; verticalCenter: parent.verticalCenter }
        text: qsTr("Showing the Library's previews. Connect the drive to rate, flag or analyze these photos.")
        color: note.tones.soft
    }
}
