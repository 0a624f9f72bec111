import QtQuick
import Quirn.Controls
import Quirn.Shared

/** The measures of a shot: what is clearly better than in the other one is green, what is worse orange. */
Column {
    id: measures

    required property var photo
    required property var scores
    readonly property Tones tones: Theme.night

    component Measure: Column {
        id: measure
        required property string label
        required property string value
        required property int tone                   // 1 better, -1 worse
        width: row.cell
        spacing: Theme.hair
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: measure.value
            font: Theme.heading
            color: measure.tone > 0 ? measures.tones.pick
                : measure.tone < 0 ? measures.tones.warn : measures.tones.text
        }
        Label {
            width: Math.min(implicitWidth, row.cell - Theme.xs)
            anchors.horizontalCenter: parent.horizontalCenter
            text: measure.label
            font: Theme.caption
            color: measures.tones.faint
        }
    }

    spacing: Theme.s

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.s + Theme.tiny
        CategoryBadge {
            anchors.verticalCenter: parent.verticalCenter
            photo: measures.photo
            showScore: true
            size: Theme.iconTiny
        }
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
            Measure {
                required property var modelData
                label: modelData.label
                value: modelData.value
                tone: modelData.tone
            }
        }
    }
}
