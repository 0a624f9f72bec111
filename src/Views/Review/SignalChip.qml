import QtQuick
import Quirn.Controls

/** One measurement behind a question. */
Rectangle {
    id: chip

    required property string label
    required property string value
    required property int tone                       // 1 good, -1 bad
    property real most: Infinity                     // wide
    readonly property Tones tones: Theme.night

    implicitWidth: words.implicitWidth + 2 * Theme.m
    implicitHeight: Theme.controlSmall + Theme.tiny
    radius: height / 2
    color: tones.fillHover
    Row {
        id: words
        anchors.centerIn: parent
        spacing: Theme.s - Theme.tiny
        Label {
            width: Math.min(implicitWidth, chip.most - 2 * Theme.m)
            text: chip.label
            font: Theme.label
            elide: Text.ElideRight
        }
        Label {
            visible: text !== ""
            text: chip.value
            font: Theme.value
            color: chip.tone > 0 ? chip.tones.pick : chip.tone < 0 ? chip.tones.warn : chip.tones.text
        }
    }
}
