import QtQuick
import Quirn.Controls
import Quirn.Inspector

/** When the photo was taken. */
Column {
    id: footer

    required property PhotoVerdict verdict
    property Tones tones: Theme.around(footer)

    topPadding: Theme.s
    spacing: Theme.tiny

    Label {
        width: parent.width
        text: footer.verdict.date || qsTr("No capture date")
        font: footer.verdict.date ? Theme.heading : Theme.body
        color: footer.verdict.date ? footer.tones.text : footer.tones.soft
    }
    Label { visible: text !== ""; text: footer.verdict.time; font: Theme.label; color: footer.tones.soft }
}
