import QtQuick
import QtQuick.Shapes
import Quirn.Controls

/** Turns while something takes a moment. */
Shape {
    id: spinner

    property color color: Theme.night.accent

    implicitWidth: Theme.icon
    implicitHeight: Theme.icon
    // Smooth at every angle.
    layer {
        enabled: true
        smooth: true
        mipmap: true
        textureSize: Qt.size(4 * width, 4 * height)
    }

    ShapePath {
        strokeColor: spinner.color
        strokeWidth: Theme.tiny
        fillColor: "transparent"
        capStyle: ShapePath.RoundCap
        PathAngleArc {
            centerX: spinner.width / 2; centerY: spinner.height / 2
            radiusX: spinner.width / 2 - Theme.tiny; radiusY: radiusX
            startAngle: 0; sweepAngle: 270
        }
    }
    RotationAnimator on rotation {
        from: 0
        to: 360
        duration: Theme.round
        loops: Animation.Infinite
        running: spinner.visible
    }
}
