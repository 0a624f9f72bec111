import QtQuick
import QtQuick.Templates as T

/** One of a few answers that need a sentence each. */
T.RadioButton {
    id: card

    required property string detail
    required property string symbol
    property Tones tones: Theme.around(card)

    implicitWidth: Theme.column
    implicitHeight: words.implicitHeight + topPadding + bottomPadding
    leftPadding: Theme.l; rightPadding: Theme.l
    topPadding: Theme.m; bottomPadding: Theme.m
    hoverEnabled: true
    opacity: enabled ? 1 : 0.5

    contentItem: Item {
        Icon {
            x: Theme.xs
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.xl
            name: card.symbol
            color: card.checked ? card.tones.accent : card.tones.soft
        }
        Column {
            id: words
            anchors {
                left: parent.left; leftMargin: 2 * Theme.xl
                right: mark.left; rightMargin: Theme.m
                verticalCenter: parent.verticalCenter
            }
            spacing: Theme.xs
            Label { width: parent.width; text: card.text; font: Theme.heading }
            Label {
                width: parent.width
                text: card.detail
                font: Theme.detail
                color: card.tones.soft
                wrapMode: Text.Wrap
            }
        }
        Icon {
            id: mark
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            size: Theme.iconLarge
            name: card.checked ? "chosen-filled" : "unchosen"
            color: card.checked ? card.tones.accent : card.tones.faint
        }
    }
    background: Rectangle {
        radius: Theme.m
        color: card.checked ? card.tones.accentSoft
             : card.enabled && card.hovered ? card.tones.fillHover
             : card.tones.card
        border { width: card.checked ? Theme.tiny : 0; color: card.tones.accent }
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: card }
    }
}
