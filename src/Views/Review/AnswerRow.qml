import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** The answers to a question about one photo. */
Item {
    id: row

    required property ReviewQuestion question

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: Theme.l }
    height: Theme.answerBar

    StarBar {
        id: stars
        anchors.centerIn: parent
        suggested: row.question.suggestedStars
        rejectFirst: row.question.mayReject
        accept: row.question.acceptText
        onAnswered: stars => Library.review.reviewAnswer(stars)
        onAccepted: Library.review.reviewAccept()
    }
    FlagToggles {
        anchors { left: stars.right; leftMargin: Theme.m; verticalCenter: parent.verticalCenter }
        photo: row.question.photo
        showSuggested: true
        size: Theme.iconLarge
    }
}
