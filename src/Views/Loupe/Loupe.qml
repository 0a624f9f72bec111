import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing
import Quirn.Faces
import Quirn.Loupe
import Quirn.Shared

/** One photo, large. Everything else floats or waits in the strip. */
Rectangle {
    id: loupe

    readonly property Tones tones: Theme.night
    readonly property var photo: Library.selection.photo
    readonly property bool hasPhoto: photo.id !== ""
    readonly property bool narrow: width < Theme.stageNarrow

    color: Theme.stage
    clip: true

    NextPictures { library: Library; onExpected: paths => image.prepare(paths) }
    WheelPaging { anchors.fill: parent; onStepped: direction => Library.faceZoom.move(direction) }

    Item {
        id: stage

        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: strip.top }
        visible: loupe.hasPhoto

        LoupeImage {
            id: image
            anchors.fill: parent
            // Every edge can be held, above the bar.
            anchors.bottomMargin: PhotoEditor.crop.active ? Theme.toolbar + Theme.l : 0
            inset: Theme.m
            photo: loupe.photo
            showFaces: Library.view.showFaces
        }
        // The photo is there at once; what floats on it follows within a few frames.
        Loader {
            anchors.fill: parent
            asynchronous: true
            sourceComponent: Item {
                Loader {
                    anchors.fill: parent
                    active: PhotoEditor.enabled
                    sourceComponent: PhotoTools { frame: image.frame; narrow: loupe.narrow }
                }
                // Marks belong to the photo and sit on it. Controls belong to the window and never move.
                CategoryBadge {
                    readonly property bool behindBar: turn.visible && x < turn.x + turn.width && x + width > turn.x
                    visible: !PhotoEditor.crop.active    // the corner is there to be dragged
                    x: Math.max(image.frame.x, 0) + Theme.s
                    y: Math.max(image.frame.y, behindBar ? turn.y + turn.height : 0) + Theme.s
                    photo: loupe.photo
                    showScore: true
                    size: Theme.iconSmall
                }
                RotateSuggestionBar {
                    id: turn
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.l }
                    tight: loupe.width < Theme.stageTight
                    photo: loupe.photo
                }
                DecisionBar {
                    id: decisions
                    readonly property real start: Math.min((parent.width - width) / 2, controls.x - width - Theme.s)
                    readonly property bool beside: start >= Theme.s    // else above the controls
                    visible: !PhotoEditor.crop.active
                    x: beside ? start : (parent.width - width) / 2
                    anchors {
                        bottom: parent.bottom
                        bottomMargin: Theme.l + (beside ? 0 : controls.height + Theme.s)
                    }
                    photo: loupe.photo
                }
                FaceZoomStatus {
                    readonly property bool beside: x + width + Theme.s <= decisions.x
                    x: Theme.l
                    y: decisions.y + (beside ? (decisions.height - height) / 2 : -height - Theme.s)
                }
                FloatingControls {
                    id: controls
                    visible: !PhotoEditor.crop.active
                    narrow: loupe.narrow
                    anchors { right: parent.right; bottom: parent.bottom; margins: Theme.l }
                }
            }
        }
    }
    Label {
        visible: !loupe.hasPhoto
        anchors.centerIn: stage
        text: qsTr("No photo")
        color: loupe.tones.soft
    }
    Loader {
        id: strip
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        active: !Library.view.filmstripHidden && loupe.hasPhoto
        asynchronous: true
        height: active ? Theme.strip : 0
        sourceComponent: Filmstrip {}
    }
}
