import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The tint of the dark, middle or light tones. */
Item {
    id: row

    required property int range
    required property string title
    property Tones tones: Theme.around(row)
    readonly property real amount: PhotoEditor.looks.tintAmounts[range] ?? 0

    implicitHeight: strip.y + strip.height + Theme.xs

    Label { id: name; text: row.title; font: Theme.label; color: row.amount ? row.tones.text : row.tones.soft }
    Label {
        anchors { right: parent.right; baseline: name.baseline }
        text: row.amount ? Math.round(100 * row.amount) : "–"
        font: row.amount ? Theme.value : Theme.detail
        color: row.amount ? row.tones.text : row.tones.faint
    }
    HueStrip {
        id: strip
        anchors { left: parent.left; right: parent.right; top: name.bottom; topMargin: Theme.xs }
        hue: PhotoEditor.looks.tintHues[row.range] ?? 0
        amount: row.amount
        onMoved: (hue, amount) => PhotoEditor.looks.setTint(row.range, hue, amount)
        onEnded: PhotoEditor.edit.endGesture(row.title)
    }
}
