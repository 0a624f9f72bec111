import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Review

/** What the last answer did, with the way back. It leaves by itself. */
Note {
    id: note

    required property ReviewCourse course
    readonly property bool wanted: course.answer !== ""

    // The words stay while the note leaves.
    onWantedChanged: if (wanted) text = course.answer
    text: ""
    symbol: "check"
    tip: qsTr("Take this answer back and see the question again")
    key: Commands.undo.keyText
    opacity: wanted ? 1 : 0
    visible: opacity > 0
    transform: Translate { y: Theme.l * (1 - note.opacity) }
    Behavior on opacity { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
    onActed: Library.review.reviewUndoLast()
    onClosed: course.closeAnswer()
    Connections {
        target: note.course
        function onChanged() { if (note.wanted) note.text = note.course.answer }
    }
}
