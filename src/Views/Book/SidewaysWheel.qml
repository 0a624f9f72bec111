import QtQuick
import Quirn.Controls

/** The wheel moves a list that lies on its side. */
WheelHandler {
    id: wheel

    required property ListView list

    acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad
    orientation: Qt.Vertical
    onWheel: event => {
        const by = event.angleDelta.x !== 0 ? event.angleDelta.x : event.angleDelta.y;
        const first = list.originX - list.leftMargin;
        const last = Math.max(first, list.originX + list.contentWidth + list.rightMargin - list.width);
        glide.to = Math.max(first, Math.min(last, (glide.running ? glide.to : list.contentX) - 2 * by));
        glide.restart();
    }
    property NumberAnimation glide: NumberAnimation {
        id: glide
        target: wheel.list
        property: "contentX"
        duration: Theme.move
        easing.type: Theme.curve
    }
}
