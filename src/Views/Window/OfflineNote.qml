import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The photos' drive isn't connected, or their folder has gone. */
Rectangle {
    id: note

    property Tones tones: Theme.around(note)

    implicitHeight: Math.max(Theme.viewBar, words.implicitHeight + 2 * Theme.s)
    color: Qt.alpha(tones.warn, 0.15)

    Icon { id: mark; x: Theme.m; y: (Theme.viewBar - height) / 2; name: "drive-away"; color: note.tones.warn }
    // Beside each other, or one below the other where it gets narrow.
    Flow {
        id: words
        anchors {
            left: mark.right; leftMargin: Theme.s
            right: parent.right; rightMargin: Theme.m
            verticalCenter: parent.verticalCenter
        }
        spacing: Theme.s
        Label {
            id: what
            text: Library.loading.offline ? qsTr("Drive not connected") : qsTr("Folder not found")
            font: Theme.heading
        }
        Label {
            width: Math.min(implicitWidth, words.width)
            text: Library.loading.offline
                  ? qsTr("Showing the Library's previews. Connect the drive to rate, flag or analyze these photos.")
                  : qsTr("It was moved, or its drive isn't connected. The photos stay on show until it is back.")
            color: note.tones.soft
            wrapMode: Text.Wrap
        }
    }
}
