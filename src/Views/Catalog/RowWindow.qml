import QtQuick
import Quirn.Controls

/** Rows of one height in a page that scrolls: only those in view are made, and each takes the next that comes into
    view. */
Item {
    id: rows

    required property Flickable page
    required property int count
    required property Component delegate             // gets `index`, or -1 while it isn't needed
    property int rowHeight: Theme.row

    readonly property real offset: {
        let y = 0;
        for (let item = rows; item && item !== page.contentItem; item = item.parent)
            y += item.y;
        return y;
    }
    // In steps, so that a window that is resized doesn't ask for more all the time.
    readonly property int wanted: Math.min(8 * Math.ceil(count / 8), 8 * Math.ceil((page.height / rowHeight + 1) / 8))
    // Those that are made stay: one may have the keyboard, or ask for a name.
    readonly property int slots: made.count
    readonly property int first: Math.max(0, Math.min(count - slots, Math.floor((page.contentY - offset) / rowHeight)))

    implicitHeight: count * rowHeight
    onWantedChanged: {
        while (made.count < wanted)
            made.append({});
    }

    ListModel { id: made }
    Repeater {
        model: made
        Loader {
            id: slot
            required property int index
            readonly property int row: rows.first + ((index - rows.first) % rows.slots + rows.slots) % rows.slots
            width: rows.width
            y: row * rows.rowHeight
            visible: row < rows.count
            sourceComponent: rows.delegate
            Binding { target: slot.item; property: "index"; value: slot.visible ? slot.row : -1 }
        }
    }
}
