import QtQuick
import QtQuick.Templates as T

/** A small panel that belongs to the control it hangs on; above it when there is room. */
T.Popup {
    id: popover

    property Tones tones: Theme.around(parent)
    property bool above: true

    x: parent ? Math.round(parent.width - width) : 0
    y: above ? -height - Theme.s : (parent ? parent.height : 0) + Theme.s
    margins: Theme.s
    padding: Theme.l
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    focus: true
    background: Surface { tones: popover.tones }

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.quick }
        NumberAnimation { property: "scale"; from: 0.98; to: 1; duration: Theme.quick; easing.type: Theme.curve }
    }
    exit: Transition { NumberAnimation { property: "opacity"; to: 0; duration: Theme.quick } }
}
