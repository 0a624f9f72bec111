import QtQuick
import QtQuick.Templates as T

/** A thin scroll bar over the content; seen while something moves, always with `lasting`. */
T.ScrollBar {
    id: bar

    property bool lasting: false
    property Tones tones: Theme.around(bar)

    implicitWidth: Theme.s
    implicitHeight: Theme.s
    padding: Theme.tiny
    minimumSize: 0.08
    contentItem: Rectangle {
        radius: Theme.tiny
        color: bar.tones.faint
        opacity: bar.size >= 1 ? 0 : bar.pressed || bar.hovered ? 0.8 : bar.active || bar.lasting ? 0.45 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.move } }
    }
}
