import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Controls

/** A page layout in small, as it falls on this side of the book. */
T.AbstractButton {
    id: button

    required property int layout
    required property int format
    property bool onRight: true
    property bool current: false
    property Tones tones: Theme.around(button)
    readonly property size inches: BookLayouts.size(format)
    readonly property real inch: (width - 2 * Theme.xs) / inches.width
    readonly property var places: BookLayouts.places(layout, format, onRight)

    // In the small picture photos may touch: a hairline parts them then.
    function meetsRight(place: rect, edge: int): bool {
        return places.some(other => other.x > place.x && Math.round(other.x * inch) <= edge
                                    && other.y < place.y + place.height && other.y + other.height > place.y);
    }
    function meetsBelow(place: rect, edge: int): bool {
        return places.some(other => other.y > place.y && Math.round(other.y * inch) <= edge
                                    && other.x < place.x + place.width && other.x + other.width > place.x);
    }

    implicitHeight: Math.round(inch * inches.height) + 2 * Theme.xs
    hoverEnabled: true
    Accessible.name: tip.text

    background: Rectangle {
        radius: Theme.cornerSmall + 1
        color: "transparent"
        border { width: button.current ? Theme.tiny : 0; color: button.tones.accent }
        FocusRing { control: button }
    }
    contentItem: Item {
        Rectangle {
            anchors { fill: parent; margins: Theme.xs }
            color: button.current ? button.tones.accentSoft
                : button.hovered ? button.tones.fillHover : button.tones.fill
            Repeater {
                model: button.places
                Rectangle {
                    required property rect modelData
                    readonly property int toRight: Math.round((modelData.x + modelData.width) * button.inch)
                    readonly property int toBottom: Math.round((modelData.y + modelData.height) * button.inch)
                    x: Math.round(modelData.x * button.inch)
                    y: Math.round(modelData.y * button.inch)
                    width: toRight - x - (button.meetsRight(modelData, toRight) ? 1 : 0)
                    height: toBottom - y - (button.meetsBelow(modelData, toBottom) ? 1 : 0)
                    color: button.current ? button.tones.accent : button.tones.faint
                    opacity: button.current || button.hovered ? 0.9 : 0.6
                }
            }
        }
    }
    Tip { id: tip; control: button; text: BookLayouts.title(button.layout) }
}
