import QtQuick
import Quirn.Controls
import Quirn.Review

/** A borderline reject beside the better shot of the same moment. */
Item {
    id: page

    required property ReviewQuestion question
    required property bool asked
    required property real gone
    readonly property alias sharp: own.sharp
    readonly property real room: width - 2 * Theme.l - Theme.l
    readonly property real share: 0.32               // of the better shot: it is the other one that is asked about
    // Upright photos leave room at the sides, not between them.
    readonly property real ownWidth: Math.min(room * (1 - share), Math.max(2 * Theme.similar, own.widest))
    readonly property real betterWidth: Math.min(room * share, Math.max(2 * Theme.similar, better.widest))
    readonly property real margin: Math.max(0, room - ownWidth - betterWidth) / 2

    QuestionTitle {
        question: page.question.question
        detail: page.question.detail
        chips: page.question.chips.filter(chip => !Theme.low || !chip.value)    // numbers stand below the photo as well
        opacity: 1 - 3 * page.gone
    }
    Item {
        id: shots
        anchors {
            fill: parent
            topMargin: Theme.questionRow
            bottomMargin: Theme.answerBar + 2 * Theme.l
            leftMargin: Theme.l
            rightMargin: Theme.l
        }

        Departure {
            question: page.question
            gone: page.gone
            x: page.margin
            width: page.ownWidth
            height: parent.height
            z: own.grown ? 1 : 0
            ShotTile {
                id: own
                anchors.fill: parent
                title: qsTr("This photo")
                photo: page.question.photo
                scores: page.question.photoScores
                asked: page.asked
                growth: Math.min(1 / (1 - page.share), 1.5)
            }
        }
        ShotTile {
            id: better
            anchors { right: parent.right; rightMargin: page.margin; top: parent.top; bottom: parent.bottom }
            width: page.betterWidth
            opacity: 1 - 3 * page.gone
            title: qsTr("Best similar shot")
            photo: page.question.better
            scores: page.question.betterScores
            asked: page.asked
            growth: Math.min((1 - page.share) / page.share, 2.2)
            towards: 1
        }
    }
    AnswerRow { question: page.question; opacity: 1 - 3 * page.gone }
}
