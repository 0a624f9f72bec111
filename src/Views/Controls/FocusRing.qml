import QtQuick
import QtQuick.Templates as T

/** Shows where the keyboard is; only when the keyboard brought it there. */
Rectangle {
    required property T.Control control
    property Tones tones: Theme.around(this)

    anchors { fill: parent; margins: -3 }
    radius: (parent?.radius ?? Theme.corner) + 3
    color: "transparent"
    border { width: 2; color: tones.accent }
    visible: control.visualFocus
}
