import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** The end of a review: what was done, and what is left. */
Item {
    id: page

    required property ReviewCourse course
    readonly property Tones tones: Theme.night
    readonly property var given: course.given
    readonly property int most: Math.max(1, ...given)
    property real flown: Theme.still ? 1 : 0         // the stars: 0 in the middle, 1 gone

    function press(key: string) {
        if (key === "Return")
            Library.review.endReview();
        else if (key === "S" && course.skipped > 0)
            Library.review.reviewSkippedAgain();
    }

    // Once, each time that the review comes to its end.
    NumberAnimation {
        target: page
        property: "flown"
        from: 0
        to: 1
        duration: 3 * Theme.turn
        easing.type: Easing.OutCubic
        running: !Theme.still
    }

    Column {
        anchors { centerIn: parent; verticalCenterOffset: -Theme.l }
        spacing: Theme.l

        Item {
            id: sky
            anchors.horizontalCenter: parent.horizontalCenter
            width: 2 * Theme.similar + Theme.xxl
            height: Math.max(Theme.questionTitle, Math.min(Theme.similar, page.height / 5))
            Repeater {
                model: 14
                Icon {
                    required property int index
                    readonly property real turn: index / 14 * 2 * Math.PI
                    size: Theme.iconTiny * (1 + index % 3 / 3)
                    x: sky.width / 2 - size / 2 + Math.cos(turn) * Theme.similar * page.flown
                    y: sky.height / 2 - size / 2 + Math.sin(turn) * Theme.similar / 2 * page.flown
                    name: "star-filled"
                    color: index % 3 ? page.tones.star : page.tones.text
                    opacity: 1 - page.flown
                }
            }
            Icon {
                anchors.centerIn: parent
                size: Theme.questionTitle - Theme.xs
                name: page.course.skipped ? "done" : "chosen-filled"
                color: page.tones.accent
                scale: 0.6 + 0.4 * Math.min(1, 2 * page.flown)
            }
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: page.course.skipped ? qsTr("Review done") : qsTr("All unsure ratings are confirmed")
            font: Theme.display
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: qsTr("%1 answered in %2 min")
                  .arg(Format.number(page.course.answered)).arg(Format.number(page.course.minutes))
                  + (page.course.skipped ? " · " + qsTr("%1 skipped").arg(Format.number(page.course.skipped)) : "")
            color: page.tones.soft
        }
        Column {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: page.given.some(count => count > 0)
            topPadding: Theme.s
            spacing: Theme.s
            Repeater {
                model: [5, 4, 3, 2, 1, 0].filter(stars => page.given[stars] > 0)
                Row {
                    id: row
                    required property int modelData
                    readonly property color ink: modelData ? page.tones.star : page.tones.reject
                    spacing: Theme.m
                    Item {
                        width: Math.max(Theme.questionTitle + Theme.l, word.implicitWidth)
                        height: Theme.l
                        StarRow {
                            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                            stars: row.modelData
                            size: Theme.iconSmall
                        }
                        Label {
                            id: word
                            visible: row.modelData === 0
                            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                            text: qsTr("Rejected")
                            font: Theme.label
                            color: row.ink
                        }
                    }
                    Item {
                        width: 1.5 * Theme.similar
                        height: Theme.l
                        Rectangle {
                            anchors.verticalCenter: parent.verticalCenter
                            width: Math.max(height, parent.width * page.given[row.modelData] / page.most)
                            height: Theme.s - Theme.tiny
                            radius: height / 2
                            color: row.ink
                            opacity: 0.8
                        }
                    }
                    Label {
                        width: Theme.xxl
                        text: Format.number(page.given[row.modelData])
                        font: Theme.label
                        color: page.tones.soft
                    }
                }
            }
        }
        Label {
            visible: page.course.answered > 0
            anchors.horizontalCenter: parent.horizontalCenter
            text: qsTr("Your taste model learns from these answers.")
            font: Theme.detail
            color: page.tones.faint
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Theme.s
            ActionButton {
                visible: page.course.skipped > 0
                implicitHeight: Theme.controlLarge
                focusPolicy: Qt.TabFocus
                text: qsTr("Review %1 Skipped").arg(Format.number(page.course.skipped))
                key: "S"
                onClicked: Library.review.reviewSkippedAgain()
            }
            ActionButton {
                implicitHeight: Theme.controlLarge
                focusPolicy: Qt.TabFocus
                kind: ActionButton.Primary
                text: qsTr("Done")
                key: "↩"
                onClicked: Library.review.endReview()
            }
        }
    }
}
