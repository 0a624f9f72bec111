import QtQuick
import QtQuick.Templates as T

/** Shows where the keyboard is; only when the keyboard brought it there. */
Rectangle {
    required property T.Control control
    property Tones tones: Theme.around(this)

    anchors { fill: parent; margins: -Theme.thick }
    radius: (parent?.radius ?? Theme.corner) + Theme.thick
    color: "transparent"
    border { width: Theme.tiny; color: tones.accent }
    visible: control.visualFocus
}
