import QtQuick

/** How far a long task is, 0 to 1. */
Rectangle {
    id: line

    required property real value
    property Tones tones: Theme.around(line)
    property color ink: tones.accent

    implicitWidth: Theme.progress
    implicitHeight: Theme.track
    radius: height / 2
    color: tones.fillHover
    Accessible.role: Accessible.ProgressBar

    Rectangle {
        width: Math.max(parent.height, Math.round(parent.width * line.value))
        height: parent.height
        radius: parent.radius
        color: line.ink
        visible: line.value > 0
        Behavior on width { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
    }
}
