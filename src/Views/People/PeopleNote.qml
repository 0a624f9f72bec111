import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** What a correction of people is doing, then what it did, with the way back and what may come next. */
Surface {
    id: note

    readonly property var people: Library.people
    readonly property bool works: people.working > 0
    readonly property bool wanted: works || people.hasNote
    readonly property bool reviews: !works && people.noteReview !== "" && people.possible !== 0

    tones: Theme.night
    radius: height / 2
    implicitWidth: parts.implicitWidth + Theme.l + Theme.s
    implicitHeight: Theme.rowLarge
    opacity: wanted ? 1 : 0
    visible: opacity > 0
    transform: Translate { y: Theme.l * (1 - note.opacity) }
    Accessible.role: Accessible.Notification
    Accessible.name: words.text
    Behavior on opacity { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }

    function follow() {
        if (!people.hasNote)
            return;
        words.said = people.noteText;
        leaving.interval = people.noteReview !== "" ? Theme.noteAsks : Theme.noteSays;
        leaving.restart();
    }

    Component.onCompleted: follow()                  // the first one is what it was made for
    Connections {
        target: note.people
        function onNoteChanged() { note.follow() }
    }
    Timer { id: leaving; onTriggered: note.people.clearNote() }

    T.Control {
        id: work
        anchors.fill: parent
        visible: note.works
        hoverEnabled: true
        Tip {
            control: work
            text: qsTr("Saving your correction and checking whether other photos look like the same person")
        }
    }
    Row {
        id: parts
        x: Theme.l
        anchors.verticalCenter: parent.verticalCenter
        spacing: Theme.s
        Loader {
            anchors.verticalCenter: parent.verticalCenter
            active: note.works
            visible: active
            sourceComponent: Spinner {}
        }
        Icon {
            anchors.verticalCenter: parent.verticalCenter
            visible: !note.works
            name: "people"
            color: note.tones.soft
        }
        Label {
            id: words
            property string said                     // stays while the note leaves
            anchors.verticalCenter: parent.verticalCenter
            rightPadding: note.works ? Theme.s : Theme.xs
            text: !note.works ? said
                : note.people.workingFor !== "" ? qsTr("Looking for other photos of %1…").arg(note.people.workingFor)
                : qsTr("Updating People…")
        }
        ActionButton {
            implicitHeight: Theme.controlSmall
            visible: note.reviews
            kind: ActionButton.Primary
            text: note.people.possible < 0 ? qsTr("Review Possible Matches…")
                : qsTr("Review %Ln More That May Be %1…", "", note.people.possible).arg(note.people.noteReview)
            tip: qsTr("Faces filed under other people that may be %1: you say which").arg(note.people.noteReview)
            onClicked: note.people.reviewNoted()
        }
        ActionButton {
            implicitHeight: Theme.controlSmall
            visible: !note.works && note.people.canUndoNote
            text: qsTr("Undo")
            onClicked: note.people.undoNote()
        }
        ActionButton {
            implicitHeight: Theme.controlSmall
            visible: !note.works
            kind: ActionButton.Quiet
            symbol: "close"
            iconOnly: true
            text: qsTr("Close")
            ink: note.tones.soft
            onClicked: note.people.clearNote()
        }
    }
}
