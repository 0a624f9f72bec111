import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** A tint as a place on a wheel: its colour by the direction, its strength by the distance. */
Item {
    id: wheel

    property real hue: 0
    property real amount: 0
    readonly property var hues: Array.from({ length: 13 }, (_, i) => PhotoEditor.looks.swatch(30 * i))
    signal moved(real hue, real amount)
    signal ended

    implicitWidth: Theme.colourWheel
    implicitHeight: Theme.colourWheel

    Canvas {
        anchors.fill: parent
        onPaint: {
            const c = getContext("2d"), r = width / 2;
            c.reset();
            const colours = c.createConicalGradient(r, r, 0);
            wheel.hues.forEach((hue, i) => colours.addColorStop(1 - i / 12, hue));    // clockwise
            c.fillStyle = colours;
            c.beginPath();
            c.arc(r, r, r - 0.5, 0, 2 * Math.PI);
            c.fill();
            const grey = c.createRadialGradient(r, r, 0, r, r, r);
            for (const [at, alpha] of [[0, 1], [0.35, 0.8], [1, 0]])
                grey.addColorStop(at, Qt.alpha(Theme.colourless, alpha));
            c.fillStyle = grey;
            c.fill();
        }
    }
    Rectangle {
        readonly property real d: Math.min(1, wheel.amount) * wheel.width / 2
        x: wheel.width / 2 - radius + d * Math.cos(wheel.hue * Math.PI / 180)
        y: wheel.height / 2 - radius + d * Math.sin(wheel.hue * Math.PI / 180)
        width: Theme.m
        height: Theme.m
        radius: width / 2
        color: "transparent"
        border { width: Theme.tiny; color: Theme.onVerdict }
    }
    MouseArea {
        anchors.fill: parent
        preventStealing: true
        function report(x: real, y: real) {
            const dx = x - width / 2, dy = y - height / 2;
            const degrees = Math.atan2(dy, dx) * 180 / Math.PI;
            wheel.moved((degrees + 360) % 360, Math.min(1, Math.hypot(dx, dy) / (width / 2)));
        }
        onPressed: mouse => report(mouse.x, mouse.y)
        onPositionChanged: mouse => report(mouse.x, mouse.y)
        onReleased: wheel.ended()
    }
}
