import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** The answer in one click or key: stars, or for a borderline reject “Reject” in the place of one star. */
Rectangle {
    id: bar

    required property int suggested
    property bool rejectFirst: false
    required property string accept
    property int hovered: 0
    readonly property int shown: hovered || suggested
    readonly property Tones tones: Theme.night
    signal answered(int stars)
    signal accepted

    implicitWidth: parts.implicitWidth + 2 * Theme.s
    implicitHeight: Theme.answerBar
    radius: Theme.l
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    Row {
        id: parts
        anchors.centerIn: parent
        spacing: Theme.tiny
        Repeater {
            model: 5
            T.AbstractButton {
                id: choice
                required property int index
                readonly property int n: index + 1
                readonly property bool rejects: n === 1 && bar.rejectFirst
                readonly property string symbol: rejects ? "reject" : "star"
                readonly property bool filled: lit && (rejects || bar.hovered > 0)
                readonly property bool lit: bar.rejectFirst && bar.shown < 2 ? rejects : n <= bar.shown && !rejects

                width: rejects ? Math.max(Theme.answerStar + Theme.m, words.implicitWidth + Theme.m) : Theme.answerStar
                height: Theme.answerStar + Theme.tiny
                hoverEnabled: true
                focusPolicy: Qt.TabFocus
                Accessible.name: rejects ? qsTr("Reject") : qsTr("%n star(s)", "", n)
                onHoveredChanged: bar.hovered = hovered ? n : bar.hovered === n ? 0 : bar.hovered
                onClicked: bar.answered(n)
                contentItem: Item {
                    Icon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: Theme.tiny
                        size: Theme.xl
                        name: choice.symbol + (choice.filled ? "-filled" : "")
                        color: !choice.lit ? bar.tones.faint : choice.rejects ? bar.tones.reject : bar.tones.star
                    }
                    Label {
                        id: words
                        anchors {
                            horizontalCenter: parent.horizontalCenter
                            bottom: parent.bottom
                            bottomMargin: Theme.hair
                        }
                        text: choice.rejects ? qsTr("Reject") : choice.n
                        font: Theme.key
                        color: choice.n === bar.suggested ? bar.tones.text : bar.tones.faint
                    }
                }
                background: Rectangle {
                    radius: Theme.cornerLarge
                    color: choice.hovered ? bar.tones.fillHover
                        : choice.n === bar.suggested ? bar.tones.fill : "transparent"
                    border { width: choice.n === bar.suggested ? Theme.tiny : 0; color: bar.tones.accent }
                    FocusRing { control: choice }
                }
                Tip {
                    control: choice
                    text: choice.rejects ? qsTr("Reject it") : qsTr("%n star(s)", "", choice.n)
                    key: choice.n
                }
            }
        }
        Item { width: Theme.s; height: 1 }
        ActionButton {
            anchors.verticalCenter: parent.verticalCenter
            implicitHeight: Theme.answerStar
            focusPolicy: Qt.TabFocus
            kind: ActionButton.Primary
            text: bar.accept
            key: "↩"
            tip: qsTr("Keep the suggested rating")
            onClicked: bar.accepted()
        }
    }
}
