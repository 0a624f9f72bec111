import QtQuick

/** The ground of everything that lies above the window: a lighter tone, a hairline, and a breath of shadow. */
Rectangle {
    id: surface

    property Tones tones: Theme.around(surface)

    color: tones.raised
    radius: Theme.cornerLarge
    border { width: Theme.hair; color: tones.line }

    Repeater {
        model: surface.visible ? 5 : 0               // most menus and panels are never opened
        Rectangle {
            required property int index
            z: -1
            anchors { fill: parent; margins: -2 * index - 1; topMargin: 2 - 2 * index; bottomMargin: -2 * index - 4 }
            radius: surface.radius + 2 * index + 1
            color: Theme.shade
            opacity: surface.tones.shadow
        }
    }
}
