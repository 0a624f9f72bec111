import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector
import Quirn.Shared

/** What the analysis suggests for the photo, and why. */
Column {
    id: tab

    required property PhotoVerdict verdict
    property Tones tones: Theme.around(tab)
    readonly property var photo: Library.selection.photo

    spacing: Theme.m

    Loader {
        width: parent.width
        active: !tab.photo.analyzed
        visible: active
        sourceComponent: AnalyzePrompt { verdict: tab.verdict }
    }

    Column {
        visible: tab.photo.analyzed
        width: parent.width
        spacing: Theme.m

        Item {
            width: parent.width
            height: Theme.controlSmall
            CategoryBadge {
                id: badge
                anchors.verticalCenter: parent.verticalCenter
                photo: tab.photo
                showScore: true
                size: Theme.markTiny
            }
            Label {
                anchors {
                    left: badge.right; leftMargin: Theme.iconGap
                    right: best.left
                    verticalCenter: parent.verticalCenter
                }
                text: tab.verdict.rank
                font: Theme.caption
                color: tab.tones.soft
            }
            ActionButton {
                id: best
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: tab.verdict.bestPick !== ""
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                symbol: "best"
                iconOnly: tab.width < Theme.verdictBar
                text: qsTr("Best Pick")
                tip: qsTr("Open the best photo of these similar shots")
                onClicked: Library.selection.selectedID = tab.verdict.bestPick
            }
        }
        Rectangle {
            visible: tab.verdict.title !== ""
            width: parent.width
            height: why.implicitHeight + 2 * Theme.m
            radius: Theme.s
            color: tab.tones.card
            Column {
                id: why
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.m }
                spacing: Theme.xs
                Row {
                    spacing: Theme.iconGap
                    Icon {
                        size: Theme.iconSmall
                        name: tab.verdict.isBest ? "best-filled" : "why"
                        color: tab.verdict.isBest ? tab.tones.star : tab.tones.soft
                    }
                    Label {
                        text: tab.verdict.isBest ? qsTr("Why it's the best") : qsTr("Why")
                        font: Theme.caption
                        color: tab.tones.soft
                    }
                }
                CopyText { width: parent.width; text: tab.verdict.title; font: Theme.heading }
                CopyText { visible: text !== ""; width: parent.width; text: tab.verdict.subtitle; font: Theme.detail }
                Repeater { // by number: a list would make every line anew for each photo
                    model: tab.verdict.lines.length
                    CopyText {
                        required property int index
                        width: why.width
                        text: tab.verdict.lines[index] ?? ""
                        font: Theme.detail
                        color: tab.tones.soft
                    }
                }
            }
        }
        ScoreBar { width: parent.width; label: qsTr("Overall"); value: tab.verdict.overall; emphasized: true }
        Disclosure {
            width: parent.width
            title: qsTr("Score details")
            open: Settings.scoreDetailsOpen
            onOpenChanged: Settings.scoreDetailsOpen = open
            Repeater {
                model: tab.verdict.scores.length
                ScoreBar {
                    required property int index
                    readonly property var score: tab.verdict.scores[index]
                    width: parent?.width ?? 0
                    label: score?.label ?? ""
                    value: score?.value
                    relative: score?.relative ?? false
                    tip: score?.tip ?? ""
                }
            }
            Label {
                visible: text !== ""
                width: parent.width
                text: tab.verdict.learning
                font: Theme.caption
                color: tab.tones.faint
                wrapMode: Text.Wrap
            }
        }
        FacesPanel { measured: tab.verdict.overall !== undefined; width: parent.width }
    }
}
