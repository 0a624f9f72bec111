import QtQuick
import Quirn.Controls

/** One setting: its name, its control, and what it means. */
Column {
    id: card

    required property string title
    property string footer
    property Tones tones: Theme.around(card)
    default property alias control: slot.data

    width: parent.width
    spacing: Theme.xs
    // A switch has no words of its own: who doesn't see the card hears its title.
    Component.onCompleted: {
        for (let i = 0; i < control.length; ++i) {
            const item = control[i] as Item;
            if (item && !item.Accessible.name)
                item.Accessible.name = title;
        }
    }

    Rectangle {
        width: parent.width
        height: Theme.rowLarge
        radius: Theme.s
        color: card.tones.card
        Label {
            anchors {
                left: parent.left; leftMargin: Theme.m
                right: slot.left; rightMargin: Theme.s
                verticalCenter: parent.verticalCenter
            }
            text: card.title
        }
        Row {
            id: slot
            anchors { right: parent.right; rightMargin: Theme.m; verticalCenter: parent.verticalCenter }
            spacing: Theme.s
        }
    }
    Label {
        visible: text !== ""
        x: Theme.m
        width: parent.width - 2 * x
        text: card.footer
        font: Theme.caption
        color: card.tones.faint
        wrapMode: Text.Wrap
    }
}
