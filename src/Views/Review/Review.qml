import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Faces
import Quirn.Keys
import Quirn.Review
import Quirn.Shared

/** The guided review: one question at a time about the photos that the program isn't sure of. */
Rectangle {
    id: review

    readonly property Tones tones: Theme.night
    readonly property ReviewQuestion asked: pages.asked
    readonly property bool asksOne: asked !== null && !asked.isGroup

    color: Theme.stage
    clip: true
    Accessible.role: Accessible.Pane
    Accessible.name: qsTr("Guided Review")

    ReviewCourse { id: standing; library: Library }
    ReviewPages { id: pages; library: Library }
    RatedBefore {
        id: rated
        library: Library
        photo: review.asksOne && !review.asked.better.id ? review.asked.photo.id : ""
    }
    ReviewKeys {
        id: keys
        library: Library
        rated: rated
        early: early
        unseen: review.asked !== null && early.page !== review.asked
        onPressedAtEnd: key => {
            if (key.endsWith("Tab"))                 // to the buttons, which keep it from then on
                ending.item?.nextItemInFocusChain(key === "Tab")?.forceActiveFocus(Qt.TabFocusReason);
            else
                ending.item?.press(key);
        }
    }
    Connections { target: Commands; function onPressedInReview(key) { keys.press(key) } }

    ReviewHeader { id: header; width: parent.width; course: standing }
    Item {
        id: area

        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        clip: true

        Repeater {
            model: pages
            ReviewPage {
                width: area.width
                height: area.height
                onDeparted: pages.remove(question)
                onShownChanged: early.page = question
            }
        }
        Loader {
            id: ending
            anchors.fill: parent
            asynchronous: true                       // while the last photo leaves
            active: standing.stage !== ReviewCourse.Questions
            visible: status === Loader.Ready         // a page that is being made would take clicks already
            sourceComponent: standing.stage === ReviewCourse.Rest ? rest : finished
            onLoaded: {
                appear.restart();
                early.page = item;
            }
            NumberAnimation { id: appear; target: ending; property: "opacity"; from: 0; to: 1; duration: Theme.move }
        }
        FacesSwitch {
            visible: review.asked !== null
            anchors { right: parent.right; rightMargin: Theme.l; top: parent.top; topMargin: Theme.xs }
            narrow: area.width < (Theme.low ? 3 : 2) * Theme.answers
            faces: review.asked?.hasFaces ?? false
        }
        FaceZoomStatus {
            opacity: review.asked ? 1 : 0
            x: Theme.low ? parent.width - width - Theme.l : Theme.l
            y: Theme.low ? Theme.questionRow : Theme.xs
        }
        // A photo to compare with takes the place of the one in question: the eye goes back and forth between the two.
        RatedLarge {
            anchors { fill: parent; topMargin: Theme.questionRow; bottomMargin: Theme.answerBar + 2 * Theme.l }
            rated: rated
        }
        ComparePanel {
            visible: review.asksOne && rated.count > 0
            anchors { left: parent.left; leftMargin: Theme.l; verticalCenter: parent.verticalCenter }
            rated: rated
            room: area.height - Theme.questionRow - Theme.answerBar - 2 * Theme.l
        }
        // Beside the answers where there is room, if need be without its words; else above them and what is said of the
        // shots.
        AnswerNote {
            readonly property bool zoomed: Library.view.loupeZoomed || Library.view.faceGrid
            readonly property bool facesOffered: zoomed && (review.asked?.hasFaces ?? false)
            readonly property int facts: {
                if (review.asked?.isGroup)
                    return Theme.xxl;
                return review.asked?.better.id ? Theme.questionTitle : 0;
            }
            readonly property real room: {
                if (review.asksOne || review.asked?.stage === ReviewQuestion.Stars)    // answers in the middle
                    return (area.width - Theme.answers) / 2;
                return facesOffered ? area.width / 2 - Theme.questionTitle : area.width - Theme.answers;
            }
            readonly property bool beside: (brief ? briefWidth : wordedWidth) < room - 2 * Theme.l
            brief: wordedWidth >= room - 2 * Theme.l && briefWidth < room - 2 * Theme.l
            x: beside ? Theme.l : (parent.width - width) / 2
            anchors {
                bottom: parent.bottom
                bottomMargin: beside ? Theme.l + (Theme.answerBar - height) / 2
                    : Theme.answerBar + 2 * Theme.l + Theme.s + facts
            }
            course: standing
        }
        EarlyPresses {
            id: early
            anchors.fill: parent
            pause: standing.stage === ReviewCourse.Questions ? 0 : Theme.secondThought
            strict: standing.stage === ReviewCourse.Rest
        }
    }

    Component { id: rest; RestCheck {} }
    Component { id: finished; Finished { course: standing } }
}
