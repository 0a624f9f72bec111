import QtQuick
import Quirn.Bridge
import Quirn.Compare
import Quirn.Controls
import Quirn.Faces
import Quirn.Keys
import Quirn.Shared

/** The shots of a burst side by side, with everybody's face in each; or the faces alone, with one shot beside them. */
Rectangle {
    id: compare

    readonly property Tones tones: Theme.night
    readonly property bool people: faces.names.length > 0
    readonly property bool facesOnly: Library.view.compareFacesExpanded && people
    property bool photoOpen: false                   // beside the faces
    readonly property int place: faces.photoIDs.indexOf(Library.selection.selectedID)

    color: Theme.stage
    clip: true
    Accessible.role: Accessible.Pane
    Accessible.name: qsTr("Compare")

    Shortcut {
        sequence: "Esc"
        enabled: single.active && !Library.view.loupeZoomed
        onActivated: compare.photoOpen = false
    }
    HoldKey { letter: "h"; active: PhotoEditor.enabled; onHeldChanged: PhotoEditor.originalHeld = held }
    BurstFaces { id: faces; library: Library; photoIDs: Library.selection.burstIDs }
    WheelPaging { anchors.fill: parent; onStepped: direction => Library.faceZoom.move(direction) }
    ShotLayout {
        id: plan
        library: Library
        photos: faces.photos
        room: Qt.size(compare.width, compare.height - panes.foot)
        board: compare.people ? board.wanted : Qt.size(0, 0)
        gap: Theme.s
        zoomed: Library.view.loupeZoomed
    }

    Item {
        id: panes
        readonly property bool isSole: faces.photoIDs.length < 2    // says so below its photo
        readonly property int foot: isSole ? Theme.control + Theme.l : 0
        width: compare.people && plan.beside ? compare.width - board.wanted.width : compare.width
        height: compare.people && !plan.beside ? compare.height - board.wanted.height : compare.height
        visible: !compare.facesOnly

        Repeater {
            model: compare.facesOnly ? null : plan
            ComparePane {
                required property int index
                readonly property rect frame: plan.panes[index] ?? Qt.rect(0, 0, 0, 0)
                x: frame.x
                y: frame.y
                width: frame.width
                height: frame.height
                label: faces.photoIDs.length > 1 ? faces.shots[index]?.label ?? "" : ""
                selected: index === compare.place
            }
        }
        FaceZoomStatus {
            id: zoomed
            // Small shots have no room beside their decisions: then the faces below say it, if there are any.
            readonly property bool tight: (plan.panes[0]?.width ?? 0) < width + Theme.decisions
                                          || (panes.isSole && panes.width < sole.width + 2 * (width + 2 * Theme.l))
            opacity: board.tellsZoom ? 0 : 1
            enabled: !board.tellsZoom
            x: tight ? parent.width - width - Theme.l : Theme.l
            y: tight ? Theme.l : parent.height - height - Theme.l
        }
        Rectangle {
            id: sole
            visible: panes.isSole
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; margins: Theme.s }
            width: alone.implicitWidth + 2 * Theme.m
            height: Theme.control
            radius: height / 2
            color: Theme.glass
            Label {
                id: alone
                anchors.centerIn: parent
                text: qsTr("No similar shots to compare with")
                font: Theme.label
                tones: compare.tones
            }
        }
    }

    FaceBoard {
        id: board
        x: compare.facesOnly || !plan.beside ? 0 : compare.width - width
        y: compare.height - height
        width: {
            if (compare.facesOnly)
                return single.active ? compare.width / 2 : compare.width;
            return plan.beside ? wanted.width : compare.width;
        }
        height: compare.facesOnly || plan.beside ? compare.height : wanted.height
        visible: compare.people
        room: Qt.size(compare.width, compare.height)
        faces: faces
        beside: plan.beside
        alone: compare.facesOnly
        tellsZoom: board.headed && !compare.facesOnly && zoomed.tight
        halved: single.active
        onOpened: compare.photoOpen = true
    }
    Loader {                                         // one shot beside the faces
        id: single
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: compare.width / 2
        active: compare.facesOnly && compare.photoOpen && compare.place >= 0
        sourceComponent: Item {
            ComparePane {
                anchors { fill: parent; margins: Theme.m }
                photo: Library.selection.photo
                label: faces.shots[compare.place]?.label ?? ""
                sideBySide: false
            }
            FaceZoomStatus { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.l } }
            ActionButton {
                anchors { right: parent.right; top: parent.top; margins: Theme.m }
                focusPolicy: Qt.NoFocus
                iconOnly: true
                symbol: "close"
                text: qsTr("Close")
                tip: qsTr("Close the photo")
                key: "Esc"
                onClicked: compare.photoOpen = false
            }
        }
    }
}
