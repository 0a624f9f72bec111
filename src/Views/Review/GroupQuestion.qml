import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Faces
import Quirn.Review
import Quirn.Shared

/** A close call: which shot is the best, how many stars it gets, and in a large burst which one comes next. */
Item {
    id: page

    required property ReviewQuestion question
    required property bool asked
    required property real gone
    readonly property bool rating: question.stage === ReviewQuestion.Stars
    readonly property bool asksTwo: question.mayBothBeBest

    readonly property alias sharp: frames.sharp

    opacity: 1 - gone
    QuestionTitle { question: page.question.question; detail: page.question.detail; opacity: 1 - 3 * page.gone }
    Item {
        id: area
        anchors {
            fill: parent
            topMargin: Theme.questionRow
            bottomMargin: Theme.answerBar + 2 * Theme.l
            leftMargin: Theme.l
            rightMargin: Theme.l
        }

        ShotFrames {
            id: frames
            visible: !matrix.visible
            anchors.fill: parent
            question: page.question
            asked: page.asked
        }
        // Many faces are ready before their question comes, like the photos.
        Loader {
            id: matrix
            readonly property int people: faces.names.length
            visible: active && Library.view.faceGrid
            active: people > 0 && (page.asked ? Library.view.faceGrid : page.question.crowded)
            anchors.centerIn: parent
            width: Math.min(implicitWidth, area.width)
            height: Math.min(implicitHeight, area.height)
            sourceComponent: BurstFaceMatrix {
                readonly property size room: Qt.size(area.width, area.height)
                burst: faces
                answers: true
                picked: page.question.bestID
                focused: page.question.markedID
                onPick: id => page.question.choose(id)
                bands: bandsFor(room, Theme.answerFaceLeast, Theme.answerFaceMost)
                cell: Math.max(Theme.answerFaceLeast, Math.min(Theme.answerFaceMost, sideIn(room, bands)))
            }
        }
    }
    BurstFaces { id: faces; library: Library; numbersInOrder: true; photoIDs: page.question.shotIDs }

    // The same height at every stage: the shots stay where they are.
    Item {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.l }
        height: Theme.answerBar

        StarBar {
            visible: page.rating
            anchors.centerIn: parent
            suggested: page.question.suggestedStars
            accept: page.question.acceptText
            onAnswered: stars => Library.groupQuestions.reviewGroupStars(stars)
            onAccepted: Library.review.reviewAccept()
        }
        ActionButton {
            visible: !page.rating && page.question.hasFaces && (Library.view.loupeZoomed || Library.view.faceGrid)
            anchors {
                verticalCenter: parent.verticalCenter
                horizontalCenter: parent.horizontalCenter
                horizontalCenterOffset: Math.min(0, answers.x - Theme.l - (parent.width + width) / 2)
            }
            implicitHeight: Theme.controlLarge
            kind: ActionButton.Quiet
            focusPolicy: Qt.TabFocus
            symbol: "faces-grid"
            text: qsTr("All Faces")
            tip: qsTr("Every shot as its faces, a row per person, to compare them side by side")
            key: "A"
            checkable: true
            checked: Library.view.faceGrid
            onClicked: Library.faceZoom.toggleAllFaces()
        }
        Row {
            id: answers
            visible: !page.rating
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: Theme.s
            ActionButton {
                visible: page.asksTwo
                implicitHeight: Theme.controlLarge
                focusPolicy: Qt.TabFocus
                text: qsTr("Both Are Great")
                key: "B"
                tip: qsTr("Neither is better: both get the same stars")
                onClicked: Library.groupQuestions.reviewBothBest()
            }
            ActionButton {
                implicitHeight: Theme.controlLarge
                focusPolicy: Qt.TabFocus
                kind: ActionButton.Primary
                text: page.question.acceptText
                key: "↩"
                onClicked: Library.review.reviewAccept()
            }
        }
        EarlyPresses { anchors.fill: parent; page: page.question.stage }    // the stars come where other answers were
    }
}
