import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** One place on a page that can be worked on, with its photo or waiting for one. */
T.AbstractButton {
    id: place

    required property var photo                      // a BookPhoto; one that isn't there for an empty place
    property bool original: false
    property bool current: false
    property bool target: false                      // a photo is held over it
    property var coming: null                        // what will lie here when the hand lets go
    property bool lifted: false                      // its photo is on the way elsewhere
    property bool filling: false
    property rect area: Qt.rect(0, 0, width, height) // that the photo fills; larger where it is trimmed
    readonly property bool meetsEdge: area.width > width || area.height > height
    readonly property Tones tones: Paper.tones
    readonly property bool filled: photo?.there === true
    signal asked(point at)                           // for its menu

    hoverEnabled: true
    Accessible.name: filled ? photo.name : qsTr("Empty place")

    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: place.asked(point.scenePosition)
    }
    Component.onDestruction: if (drag.active) Hand.giveBack()
    DragHandler {
        id: drag
        target: null
        enabled: place.filled || active
        grabPermissions: PointerHandler.CanTakeOverFromAnything
        onActiveChanged: active ? Hand.take(place.photo.fresh(), centroid.scenePosition) : Hand.release()
        onCentroidChanged: if (active) Hand.carry(centroid.scenePosition)
    }

    // What is cut off shows only while its photo is selected.
    Item {
        anchors.fill: parent
        clip: !place.current
        opacity: place.lifted ? 0.25 : 1
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        Loader {
            x: place.area.x
            y: place.area.y
            width: place.area.width
            height: place.area.height
            active: place.filled
            sourceComponent: PlacedPhoto {
                photo: place.photo
                large: true
                original: place.original
                follows: place.current && PhotoEditor.enabled
            }
        }
    }
    Loader {
        anchors.fill: parent
        active: place.current && place.meetsEdge && place.filled
        sourceComponent: TrimmedEdges { area: place.area }
    }
    Rectangle {
        anchors.fill: parent
        visible: !place.filled
        color: place.hovered || place.target ? place.tones.accentSoft : Paper.blank
        border { width: Theme.hair; color: Paper.blankLine }
        Icon {
            anchors.centerIn: parent
            visible: !place.target && !place.filling
            size: Theme.xl
            name: "add"
            color: place.tones.faint
        }
    }
    // What letting go would do, seen beforehand: also in the place that the photo leaves.
    Loader {
        anchors.fill: parent
        active: place.coming?.there === true
        sourceComponent: Rectangle {
            color: Paper.sheet
            CroppedPhoto { anchors.fill: parent; photo: place.coming; large: true; opacity: place.target ? 1 : 0.7 }
        }
    }
    // The mark lies outside: the crop stays in sight to its last pixel.
    Rectangle {
        readonly property int thick: place.target ? Theme.xs : Theme.tiny
        readonly property rect marked: place.current ? place.area : Qt.rect(0, 0, place.width, place.height)
        x: marked.x - thick - 1
        y: marked.y - thick - 1
        width: marked.width + 2 * (thick + 1)
        height: marked.height + 2 * (thick + 1)
        visible: place.current || place.target || place.visualFocus
        color: "transparent"
        border { width: thick; color: place.meetsEdge ? Theme.night.accent : place.tones.accent }
    }
}
