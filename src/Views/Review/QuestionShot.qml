import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** One shot of a burst in question: its number on it, its rating under it. */
Item {
    id: shot

    required property var photo
    required property int number
    required property bool best
    required property bool marked
    required property bool suggested
    required property int stars
    required property bool byHand
    required property bool choosable
    required property ReviewQuestion question
    required property bool asked
    property real growth: 1
    property point anchor: Qt.point(0.5, 0)
    readonly property Tones tones: Theme.night
    readonly property alias aspect: picture.aspect
    readonly property alias sharp: picture.sharp
    readonly property bool grown: picture.factor > 1
    readonly property bool tight: width < Theme.shotRoom
    readonly property bool rating: question.stage === ReviewQuestion.Stars

    z: grown ? 1 : 0
    opacity: rating && !best ? 0.35 : 1
    Behavior on opacity { NumberAnimation { duration: Theme.move } }
    Accessible.role: Accessible.Button
    Accessible.name: qsTr("Shot %1").arg(number)
    Accessible.onPressAction: question.choose(photo.id)

    GrowingPhoto {
        id: picture
        z: 1
        anchors { fill: parent; bottomMargin: foot.height + Theme.s }
        photo: shot.photo
        asked: shot.asked
        growth: shot.choosable ? shot.growth : 1
        anchor: shot.anchor
        ownClick: true
        sideBySide: true
        onClicked: {
            wish = false;
            shot.question.choose(shot.photo.id);
        }

        Rectangle {
            anchors.fill: parent
            color: "transparent"
            border {
                width: shot.marked || shot.best ? Theme.xs
                    : shot.suggested || (picture.hovered && shot.choosable) ? Theme.tiny : 0
                color: shot.marked ? shot.tones.accent : shot.best ? shot.tones.star : Theme.stageLineLit
            }
        }
        T.Control {
            id: corner
            width: Math.max(Theme.controlSmall, tab.implicitWidth + Theme.m)
            height: Theme.controlSmall
            clip: true
            hoverEnabled: true
            Rectangle {    // round at its free corner only
                anchors { fill: parent; leftMargin: -radius; topMargin: -radius }
                radius: Theme.corner
                color: shot.best ? shot.tones.star : Theme.glass
            }
            Row {
                id: tab
                anchors.centerIn: parent
                spacing: Theme.xs
                Icon {
                    visible: shot.best
                    anchors.verticalCenter: parent.verticalCenter
                    size: Theme.iconSmall
                    name: "best-filled"
                    color: Theme.onMark
                }
                Label { text: shot.number; font: Theme.heading; color: shot.best ? Theme.onMark : Theme.onVerdict }
            }
            Tip {
                control: corner
                text: !shot.choosable ? ""
                    : shot.question.stage === ReviewQuestion.Best ? qsTr("Pick this one as the best")
                    : qsTr("Pick this one as the second best")
                key: shot.number < 10 ? shot.number : ""
            }
        }
    }
    Row {
        id: foot
        anchors.horizontalCenter: parent.horizontalCenter
        y: (picture.height + picture.fittedHeight) / 2 + Theme.s    // close to the photo, however much room there is
        height: Theme.controlSmall
        spacing: shot.tight ? Theme.xs : Theme.s + Theme.tiny
        CategoryBadge {
            anchors.verticalCenter: parent.verticalCenter
            photo: shot.photo
            showScore: !shot.tight
            size: Theme.iconTiny
        }
        StarRow {
            anchors.verticalCenter: parent.verticalCenter
            stars: shot.stars
            suggested: !shot.byHand
            showSuggested: true
            total: 5
            editable: true
            size: shot.tight ? Theme.iconTiny : Theme.icon
            onRated: stars => Library.groupQuestions.reviewRate(shot.photo.id, stars)
        }
        FlagToggles {
            anchors.verticalCenter: parent.verticalCenter
            photo: shot.photo
            showSuggested: true
            size: shot.tight ? Theme.iconTiny : Theme.icon
        }
        Row {
            anchors.verticalCenter: parent.verticalCenter
            visible: shot.suggested && shot.width > Theme.shotRoom + width
            spacing: Theme.xs
            Icon {
                anchors.verticalCenter: parent.verticalCenter
                size: Theme.iconSmall
                name: "suggestion"
                color: shot.tones.soft
            }
            Label { text: qsTr("Suggested"); font: Theme.caption; color: shot.tones.soft }
        }
    }
}
