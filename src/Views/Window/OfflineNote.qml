import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The photos' drive isn't connected, or their folder has gone. */
Rectangle {
    id: note

    property Tones tones: Theme.around(note)

    implicitHeight: Theme.viewBar
    color: Qt.alpha(tones.warn, 0.15)

    Icon { id: mark; x: Theme.m; anchors.verticalCenter: parent.verticalCenter; name: "drive-away"; color: note.tones.warn }
    Label {
        id: what
        anchors { left: mark.right; leftMargin: Theme.s; verticalCenter: parent.verticalCenter }
        text: Library.loading.offline ? qsTr("Drive not connected") : qsTr("Folder not found")
        font: Theme.heading
    }
    Label {
        anchors { left: what.right; leftMargin: Theme.s; right: parent.right; rightMargin: Theme.m; verticalCenter: parent.verticalCenter }
        text: Library.loading.offline
              ? qsTr("Showing the Library's previews. Connect the drive to rate, flag or analyze these photos.")
              : qsTr("It was moved, or its drive isn't connected. The photos stay on show until it is back.")
        color: note.tones.soft
    }
}
