import QtQuick
import Quirn.Controls
import Quirn.Shared

/** The measures of a shot: what is clearly better than in the other one is green, what is worse orange. */
Column {
    id: measures

    required property var photo
    required property var scores
    readonly property Tones tones: Theme.night

    spacing: Theme.s

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.s + Theme.tiny
        CategoryBadge { anchors.verticalCenter: parent.verticalCenter; photo: measures.photo; showScore: true }
        StarRow {
            anchors.verticalCenter: parent.verticalCenter
            stars: measures.photo.rating
            suggested: measures.photo.ratingAuto
            showSuggested: true
            total: 5
            size: Theme.iconSmall
        }
    }
    Row {
        id: row
        readonly property real cell: Math.min(Theme.questionTitle, measures.width / measures.scores.length)
        anchors.horizontalCenter: parent.horizontalCenter
        Repeater {
            model: measures.scores
            Column {
                id: measure
                required property var modelData
                width: row.cell
                spacing: Theme.hair
                Label {
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: measure.modelData.value
                    font: Theme.heading
                    color: measure.modelData.tone > 0 ? measures.tones.pick
                        : measure.modelData.tone < 0 ? measures.tones.warn : measures.tones.text
                }
                Label {
                    width: Math.min(implicitWidth, row.cell - Theme.xs)
                    anchors.horizontalCenter: parent.horizontalCenter
                    text: measure.modelData.label
                    font: Theme.caption
                    color: measures.tones.faint
                }
            }
        }
    }
}
