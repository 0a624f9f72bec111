import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review

/** Where the review stands, and the ways out of a question. */
Item {
    id: header

    required property ReviewCourse course
    readonly property Tones tones: Theme.night

    implicitHeight: Theme.toolbar + Theme.s

    Row {
        id: name
        anchors { left: parent.left; leftMargin: Theme.l; verticalCenter: parent.verticalCenter }
        spacing: Theme.s
        Icon { anchors.verticalCenter: parent.verticalCenter; name: "review"; color: header.tones.soft }
        Label {
            id: title
            anchors.verticalCenter: parent.verticalCenter
            text: qsTr("Guided Review")
            font: Theme.heading
        }
    }
    Label {
        visible: implicitWidth <= width
        anchors {
            left: name.right
            leftMargin: Theme.m
            right: actions.left
            rightMargin: Theme.m
            verticalCenter: parent.verticalCenter
        }
        text: header.course.section
        font: Theme.label
        color: header.tones.soft
    }
    FittingRow {
        id: actions
        room: header.width - name.width - 2 * Theme.l - Theme.m
        anchors { right: parent.right; rightMargin: Theme.l; verticalCenter: parent.verticalCenter }
        spacing: Theme.s - Theme.tiny

        Column {
            readonly property real wordedWidth: Math.max(remaining.implicitWidth, Theme.progressWide) + rightPadding
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.xs
            rightPadding: Theme.s
            ProgressLine {
                width: Math.max(remaining.implicitWidth, actions.narrow ? Theme.progressWide / 2 : Theme.progressWide)
                value: header.course.progress
            }
            Label {
                id: remaining
                anchors { right: parent.right; rightMargin: Theme.s }
                text: header.course.remaining
                font: Theme.caption
                color: header.tones.soft
            }
        }
        ActionButton {
            symbol: "back"
            iconOnly: actions.narrow
            text: qsTr("Back")
            tip: qsTr("Previous question")
            key: "⇧←"
            showKey: false
            enabled: header.course.canGoBack
            onClicked: Library.review.reviewBack()
        }
        ActionButton {
            text: qsTr("Skip")
            tip: qsTr("Decide later")
            key: "S"
            showKey: false
            enabled: header.course.stage === ReviewCourse.Questions
            onClicked: Library.review.reviewSkip()
        }
        ActionButton {
            text: qsTr("Exit")
            tip: qsTr("Leave the review; it picks up at this question next time")
            key: qsTr("Esc")
            showKey: false
            onClicked: Library.review.exitReview()
        }
        ActionButton {
            id: help
            symbol: "help"
            iconOnly: true
            text: qsTr("Keyboard shortcuts")
            tip: text
            onClicked: list.visible ? list.close() : list.open()
            ReviewKeyList { id: list }
        }
    }
}
