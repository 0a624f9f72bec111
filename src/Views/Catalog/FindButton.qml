import QtQuick
import Quirn.Controls

/** What can be found in the Library's photos, and the switch for it. */
Column {
    id: offer

    required property string text
    required property string action
    property Tones tones: Theme.around(offer)
    signal asked

    leftPadding: Theme.l + Theme.xs
    topPadding: Theme.tiny
    bottomPadding: Theme.xs
    spacing: Theme.s

    Label {
        width: offer.width - offer.leftPadding - Theme.s
        text: offer.text
        font: Theme.caption
        color: offer.tones.soft
        wrapMode: Text.Wrap
    }
    ActionButton { implicitHeight: Theme.controlSmall; text: offer.action; onClicked: offer.asked() }
}
