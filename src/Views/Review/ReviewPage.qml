import QtQuick
import Quirn.Controls
import Quirn.Review

/** One question: made ready out of sight, comes in from the side, and leaves as it was answered. */
Item {
    id: page

    required property ReviewQuestion question
    readonly property bool asked: question.place === ReviewQuestion.Asked
    readonly property bool leaves: question.place > ReviewQuestion.Asked
    property real gone: 0                            // 1 when it has left
    signal departed

    visible: asked || leaves
    enabled: asked
    z: leaves ? 1 : 0
    onAskedChanged: if (asked) coming.start()
    onLeavesChanged: if (leaves) leaving.start()
    Component.onCompleted: if (asked) coming.start()

    Loader {
        id: content
        anchors.fill: parent
        asynchronous: !page.visible                  // while the user thinks about the question before
        sourceComponent: page.question.isGroup ? group : page.question.better.id ? pair : single
    }
    Component { id: group; GroupQuestion { question: page.question; asked: page.asked; opacity: 1 - page.gone } }
    Component { id: pair; RejectQuestion { question: page.question; asked: page.asked; gone: page.gone } }
    Component { id: single; SingleQuestion { question: page.question; asked: page.asked; gone: page.gone } }

    ParallelAnimation {
        id: coming
        NumberAnimation { target: page; property: "x"; from: Theme.xxl; to: 0; duration: Theme.turn; easing.type: Theme.curve }
        NumberAnimation { target: page; property: "opacity"; from: 0.3; to: 1; duration: Theme.move; easing.type: Theme.curve }
    }
    NumberAnimation {
        id: leaving
        target: page
        property: "gone"
        to: 1
        duration: page.question.place === ReviewQuestion.Left ? Theme.quick : Theme.turn
        easing.type: Easing.InQuad
        onFinished: page.departed()
    }
}
