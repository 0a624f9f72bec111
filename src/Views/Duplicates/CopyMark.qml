import QtQuick
import Quirn.Controls

/** A word on a photo. */
Rectangle {
    id: mark

    required property string symbol
    required property string text
    property color ink: Theme.night.soft
    property real room: Infinity

    x: Theme.s
    y: x
    width: Math.min(words.implicitWidth + words.x + Theme.s, room)
    height: Theme.copyMark
    radius: height / 2
    color: Theme.glass

    Icon {
        x: Theme.s - Theme.tiny
        anchors.verticalCenter: parent.verticalCenter
        size: Theme.m
        name: mark.symbol
        color: mark.ink
    }
    Label {
        id: words
        x: Theme.l + Theme.xs + Theme.tiny
        width: parent.width - x - Theme.s
        anchors.verticalCenter: parent.verticalCenter
        text: mark.text
        font: Theme.key
        color: mark.ink
    }
}
