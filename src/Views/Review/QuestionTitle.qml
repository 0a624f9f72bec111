import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Review

/** What is asked, and why: in words, or in the measures behind it. */
Grid {
    id: title

    required property string question
    required property string detail
    property var chips: []
    property int end: Theme.low ? Theme.similar : Theme.l    // free for the switch, which is beside it in low windows
    readonly property real room: parent.width - Theme.l - end - (Theme.low ? asked.width + columnSpacing : 0)
    readonly property Tones tones: Theme.night

    x: Math.max(Theme.l, Math.min((parent.width - width) / 2, parent.width - end - width))
    columns: Theme.low ? 2 : 1
    columnSpacing: Theme.m
    rowSpacing: Theme.s
    horizontalItemAlignment: Grid.AlignHCenter
    verticalItemAlignment: Grid.AlignVCenter

    Label {
        id: asked
        text: title.question
        font: Theme.question
        height: Theme.control
        verticalAlignment: Text.AlignVCenter
    }
    Label {
        visible: title.chips.length === 0
        width: Math.min(implicitWidth, title.room)
        text: title.detail
        maximumLineCount: 2
        elide: Text.ElideRight
        color: title.tones.soft
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Loader {
        active: title.chips.length > 0
        visible: active
        sourceComponent: T.Control {
            id: measures
            implicitWidth: implicitContentWidth
            implicitHeight: implicitContentHeight
            hoverEnabled: true
            contentItem: Row {
                spacing: Theme.s - Theme.tiny
                Repeater {
                    model: title.chips
                    SignalChip {
                        required property var modelData
                        label: modelData.label
                        value: modelData.value
                        tone: modelData.tone
                        most: Theme.low ? title.room / title.chips.length - Theme.s : Infinity
                    }
                }
                Label {
                    visible: !Theme.low
                    anchors.verticalCenter: parent.verticalCenter
                    leftPadding: Theme.xs
                    text: qsTr("You decide")
                    font: Theme.label
                    color: title.tones.soft
                }
            }
            Tip { control: measures; text: title.detail }
        }
    }
}
