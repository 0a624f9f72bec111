import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** A photo in its own shape that grows while the pointer rests on it, over whatever lies beside it. */
Item {
    id: growing

    required property var photo
    property bool asked: true                        // its question is on show
    property real growth: 1
    property point anchor: Qt.point(0.5, 0.5)        // what stays where it is, as a share of the item
    readonly property bool grown: growth > 1 && wish && !picture.zoomed
    property bool wish: false
    readonly property alias aspect: picture.aspect
    readonly property alias sharp: picture.sharp
    readonly property alias hovered: pointer.hovered
    property alias ownClick: picture.ownClick
    property alias sideBySide: picture.sideBySide
    default property alias marks: over.data          // lie on the photo
    signal clicked

    readonly property real fittedWidth: Math.min(width, height * picture.aspect)
    readonly property real fittedHeight: fittedWidth / picture.aspect
    property real factor: grown ? growth : 1
    Behavior on factor { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }

    Repeater {                                       // a breath of shadow while it is large
        model: growing.factor > 1 ? 6 : 0
        Rectangle {
            required property int index
            anchors { fill: picture; margins: -Theme.xs * index - Theme.tiny }
            radius: Theme.xs * index
            color: Theme.shade
            opacity: 0.1
        }
    }
    LoupeImage {
        id: picture
        readonly property real across: growing.width * growing.anchor.x
        readonly property real down: growing.height * growing.anchor.y
        x: Math.round(across + ((growing.width - growing.fittedWidth) / 2 - across) * growing.factor)
        y: Math.round(down + ((growing.height - growing.fittedHeight) / 2 - down) * growing.factor)
        width: Math.round(growing.fittedWidth * growing.factor)
        height: Math.round(growing.fittedHeight * growing.factor)
        photo: growing.photo
        viewState: growing.asked ? Library.view : null
        onClicked: growing.clicked()

        // Only a pointer that came to the photo: the next photo comes under one that the user has left alone.
        HoverHandler {
            id: pointer
            property point from
            onHoveredChanged: {
                from = point.scenePosition;
                resting.stop();
                growing.wish = false;
                picture.prepare([]);
            }
            onPointChanged: {
                if (!hovered || growing.wish || resting.running || growing.growth <= 1 || point.scenePosition === from)
                    return;
                picture.prepare([growing.photo.path]);
                resting.start();
            }
        }
        Timer { id: resting; interval: Theme.rest; onTriggered: growing.wish = true }
        Item { id: over; anchors.fill: parent }
    }
}
