import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** The front cover as it will be printed: the photo to the edges, the title below it. A photo can be dropped on it. */
Item {
    id: cover

    required property BookModel model
    required property BookDesk desk
    property Tones tones: Theme.around(cover)
    readonly property size inches: BookLayouts.size(model.format)
    readonly property string title: model.title.trim()
    readonly property real band: title !== "" ? 0.16 * height : 0
    readonly property real inch: width / inches.width
    readonly property var photo: Hand.isOnCover ? Hand.photo : desk.cover

    implicitWidth: Paper.cover
    implicitHeight: Math.round(width * inches.height / inches.width)
    Accessible.role: Accessible.Graphic
    Accessible.name: qsTr("Cover")
    Component.onCompleted: Hand.cover = cover
    Component.onDestruction: if (Hand.cover === cover) Hand.cover = null

    SoftShadow { anchors.fill: parent; reach: Theme.s; strength: 0.06 }
    Rectangle {
        anchors.fill: parent
        color: Paper.sheet
        Rectangle { width: parent.width; height: parent.height - cover.band; color: Paper.blank }
        Icon {
            visible: !cover.photo.there
            anchors {
                horizontalCenter: parent.horizontalCenter
                verticalCenter: parent.verticalCenter
                verticalCenterOffset: -cover.band / 2
            }
            size: Theme.xl
            name: "add"
            color: Paper.tones.faint
        }
        Loader {
            width: parent.width
            height: Math.round(parent.height - cover.band)
            active: cover.photo.there
            sourceComponent: PlacedPhoto { photo: cover.photo }
        }
        PrintedText {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: parent.width - 2 * BookLayouts.margin * cover.inch
            height: cover.band
            text: cover.title
            points: Math.min(30, 0.32 * cover.band / cover.inch * 72)
            pixelsPerPoint: cover.inch / 72
        }
        // The joint beside the spine.
        Rectangle { x: Math.round(parent.width * 0.035); width: Theme.hair; height: parent.height; color: Paper.crease }
        Rectangle {
            x: Math.round(parent.width * 0.035) + 1
            width: Theme.hair
            height: parent.height
            color: Paper.gleam
        }
    }
    Rectangle {
        anchors { fill: parent; margins: -Theme.xs }
        visible: Hand.isOnCover
        color: "transparent"
        border { width: Theme.thick; color: cover.tones.accent }
    }
}
