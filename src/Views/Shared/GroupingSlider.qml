import QtQuick
import Quirn.Controls

/** A slider with its title, its value in words, and what its ends mean. */
Column {
    id: setting

    required property string title
    required property string shown
    required property string low
    required property string high
    required property real from
    required property real to
    required property real value
    property real step: 0.1                          // with the arrow keys
    required property Tones tones
    signal moved(real value)

    spacing: Theme.xs

    Label {
        width: parent.width
        text: setting.title
        Label { anchors.right: parent.right; text: setting.shown; color: setting.tones.soft }
    }
    ValueSlider {
        width: parent.width
        from: setting.from
        to: setting.to
        value: setting.value
        stepSize: setting.step
        Accessible.name: setting.title
        onMoved: setting.moved(value)
    }
    Label {
        width: parent.width
        text: setting.low
        font: Theme.caption
        color: setting.tones.faint
        Label { anchors.right: parent.right; text: setting.high; font: Theme.caption; color: setting.tones.faint }
    }
}
