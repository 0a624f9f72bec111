import QtQuick
import Quirn.Controls

/** A group of facts under its title; absent without any. */
Column {
    id: block

    required property string title
    required property string symbol
    property var lines: []
    property bool always: false                      // the title heads something else
    property Tones tones: Theme.around(block)

    visible: always || lines.length > 0
    spacing: Theme.xs

    Row {
        spacing: Theme.iconGap
        Icon {
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.iconSmall
            name: block.symbol
            color: block.tones.soft
        }
        Label { text: block.title; font: Theme.caption; color: block.tones.soft }
    }
    Repeater {
        model: block.lines
        CopyText {
            required property int index
            required property string modelData
            width: block.width
            text: modelData
            font: index === 0 ? Theme.body : Theme.detail
            color: index === 0 ? block.tones.text : block.tones.soft
        }
    }
}
