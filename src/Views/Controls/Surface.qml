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
            readonly property int reach: index * Theme.tiny
            z: -1
            anchors {
                fill: parent
                margins: -reach - Theme.hair
                topMargin: -reach + Theme.tiny       // the light comes from above
                bottomMargin: -reach - Theme.xs
            }
            radius: surface.radius + reach + Theme.hair
            color: Theme.shade
            opacity: surface.tones.shadow
        }
    }
}
