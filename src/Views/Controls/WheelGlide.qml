import QtQuick

/** Moves a page by the wheel: by the same way for each notch, however quickly they come; a touchpad moves it directly.
    It stands in the page, and in what lies there and would take the wheel for itself. */
WheelHandler {
    id: wheel

    required property Flickable flickable
    property real goal

    function bounded(y: real): real { return Math.max(0, Math.min(flickable.contentHeight - flickable.height, y)) }

    target: null
    acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad
    onWheel: event => {
        const notches = event.angleDelta.y / 120, pixels = event.pixelDelta.y;
        const direct = pixels !== 0 && pixels !== event.angleDelta.y;    // X11 reports a wheel's angles as pixels, too
        if (direct || notches % 1 !== 0) {
            glide.stop();
            flickable.contentY = bounded(flickable.contentY - (direct ? pixels : notches * Theme.wheel));
        } else if (notches !== 0) {
            goal = bounded((glide.running ? goal : flickable.contentY) - notches * Theme.wheel);
            glide.restart();
        }
    }
    readonly property NumberAnimation glide: NumberAnimation {
        target: wheel.flickable
        property: "contentY"
        to: wheel.goal
        duration: Theme.quick
        easing.type: Theme.curve
    }
}
