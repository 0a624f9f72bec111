import QtQuick
import Quirn.Controls
import Quirn.Review

/** One question: made ready out of sight, comes in from the side, and leaves as it was answered. */
Item {
    id: page

    required property ReviewQuestion question
    readonly property bool asked: question.place === ReviewQuestion.Asked
    readonly property bool leaves: question.place > ReviewQuestion.Asked
    readonly property bool sharp: content.item?.sharp ?? false
    property bool shown: false                       // nobody sees a question whose photos are a blur
    property bool waited: false
    property real gone: 0                            // 1 when it has left
    signal departed

    function come() {
        if (!asked || shown || (!sharp && !waited))
            return;
        shown = true;
        coming.start();
    }

    visible: shown
    enabled: asked
    z: leaves ? 1 : 0
    onAskedChanged: come()
    onSharpChanged: come()
    onLeavesChanged: if (leaves) leaving.start()
    Component.onCompleted: come()

    Timer {
        interval: Theme.patience
        running: page.asked && !page.sharp
        onTriggered: {
            page.waited = true;
            page.come();
        }
    }

    Loader {
        id: content
        anchors.fill: parent
        asynchronous: page.question.place === ReviewQuestion.Ahead    // while the user thinks about the question before
        sourceComponent: page.question.isGroup ? group : page.question.better.id ? pair : single
    }
    Component { id: group; GroupQuestion { question: page.question; asked: page.asked; gone: page.gone } }
    Component { id: pair; RejectQuestion { question: page.question; asked: page.asked; gone: page.gone } }
    Component { id: single; SingleQuestion { question: page.question; asked: page.asked; gone: page.gone } }

    ParallelAnimation {
        id: coming
        NumberAnimation {
            target: page
            property: "x"
            from: Theme.xxl
            to: 0
            duration: Theme.turn
            easing.type: Theme.curve
        }
        NumberAnimation {
            target: page
            property: "opacity"
            from: 0.3
            to: 1
            duration: Theme.move
            easing.type: Theme.curve
        }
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
