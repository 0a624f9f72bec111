import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The part of the photo that stays, to drag by its corners, its sides or its middle. */
Item {
    id: cropper

    property alias photo: drag.photo                 // where the whole photo lies
    property bool turning: false                     // the angle changes: finer lines to align with
    readonly property int lines: turning ? 8 : 2
    readonly property bool held: drag.held !== CropDrag.None
    readonly property rect kept: {
        const f = drag.frame;
        return Qt.rect(Math.round(f.x), Math.round(f.y), Math.round(f.width), Math.round(f.height));
    }

    CropDrag { id: drag; crop: PhotoEditor.crop }

    component Shade: Rectangle {
        color: Theme.stage
        opacity: cropper.held || cropper.turning ? 0.5 : 0.78
        Behavior on opacity { NumberAnimation { duration: Theme.move } }
    }
    Shade { width: parent.width; height: Math.max(0, cropper.kept.y) }
    Shade { y: cropper.kept.y + cropper.kept.height; width: parent.width; height: Math.max(0, parent.height - y) }
    Shade { y: cropper.kept.y; width: Math.max(0, cropper.kept.x); height: cropper.kept.height }
    Shade {
        y: cropper.kept.y
        x: cropper.kept.x + cropper.kept.width
        width: Math.max(0, parent.width - x)
        height: cropper.kept.height
    }

    Item {
        id: inside
        x: cropper.kept.x
        y: cropper.kept.y
        width: cropper.kept.width
        height: cropper.kept.height

        Repeater {
            model: 2 * cropper.lines
            Rectangle {
                required property int index
                readonly property bool upright: index < cropper.lines
                readonly property real at: (index % cropper.lines + 1) / (cropper.lines + 1)
                x: upright ? Math.round(inside.width * at) : 0
                y: upright ? 0 : Math.round(inside.height * at)
                width: upright ? 1 : inside.width
                height: upright ? inside.height : 1
                color: Theme.stageLine
                opacity: cropper.turning ? 0.5 : 0.8
            }
        }
        Rectangle {
            anchors.fill: parent
            color: "transparent"
            border { width: Theme.hair; color: Theme.stageLineLit }
        }

        // What can be held looks like a handle. It covers the line and reaches out from it.
        component Handle: Rectangle {
            required property int part
            color: drag.held === part ? Theme.night.accent : Theme.onVerdict
        }
        Repeater {
            model: [CropDrag.TopLeft, CropDrag.TopRight, CropDrag.BottomLeft, CropDrag.BottomRight]
            Item {
                id: corner
                required property int modelData
                readonly property int side: Theme.cropHandle
                readonly property bool atRight: (modelData & CropDrag.Right) !== 0
                readonly property bool atBottom: (modelData & CropDrag.Bottom) !== 0
                x: atRight ? inside.width + Theme.tiny - side : -Theme.tiny
                y: atBottom ? inside.height + Theme.tiny - side : -Theme.tiny
                width: side
                height: side
                Handle {
                    part: corner.modelData
                    width: corner.side
                    height: Theme.thick
                    y: corner.atBottom ? corner.side - height : 0
                }
                Handle {
                    part: corner.modelData
                    width: Theme.thick
                    height: corner.side
                    x: corner.atRight ? corner.side - width : 0
                }
            }
        }
        component Across: Handle {
            width: Theme.cropHandle
            height: Theme.thick
            x: (parent.width - width) / 2
        }
        component Upright: Handle {
            width: Theme.thick
            height: Theme.cropHandle
            y: (parent.height - height) / 2
        }
        Across { part: CropDrag.Top; y: -Theme.tiny }
        Across { part: CropDrag.Bottom; y: parent.height - Theme.hair }
        Upright { part: CropDrag.Left; x: -Theme.tiny }
        Upright { part: CropDrag.Right; x: parent.width - Theme.hair }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        hoverEnabled: true
        preventStealing: true
        cursorShape: {
            switch (pressed ? drag.held : drag.handleAt(Qt.point(mouseX, mouseY))) {
            case CropDrag.Left: case CropDrag.Right: return Qt.SizeHorCursor;
            case CropDrag.Top: case CropDrag.Bottom: return Qt.SizeVerCursor;
            case CropDrag.TopLeft: case CropDrag.BottomRight: return Qt.SizeFDiagCursor;
            case CropDrag.TopRight: case CropDrag.BottomLeft: return Qt.SizeBDiagCursor;
            }
            return pressed ? Qt.ClosedHandCursor : Qt.OpenHandCursor;
        }
        onPressed: mouse => drag.press(Qt.point(mouse.x, mouse.y))
        onPositionChanged: mouse => {
            if (pressed)
                drag.drag(Qt.point(mouse.x, mouse.y));
        }
        onReleased: end()
        onCanceled: end()
        function end() {
            if (drag.release())
                PhotoEditor.edit.endGesture(qsTr("Crop"));
        }
    }
}
