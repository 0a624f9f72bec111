import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** One photo that the program is unsure about. */
Item {
    id: page

    required property ReviewQuestion question
    required property bool asked
    required property real gone
    readonly property alias sharp: picture.sharp

    QuestionTitle {
        question: page.question.question
        detail: page.question.detail
        chips: page.question.chips
        opacity: 1 - 3 * page.gone
    }
    Departure {
        question: page.question
        gone: page.gone
        anchors {
            fill: parent
            topMargin: Theme.questionRow
            bottomMargin: Theme.answerBar + 2 * Theme.l
            leftMargin: Theme.l
            rightMargin: Theme.l
        }
        LoupeImage {
            id: picture
            anchors.fill: parent
            photo: page.question.photo
            viewState: page.asked ? Library.view : null
        }
    }
    AnswerRow { question: page.question; opacity: 1 - 3 * page.gone }
}
