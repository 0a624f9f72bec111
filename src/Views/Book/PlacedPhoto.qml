import QtQuick
import Quirn.Book
import Quirn.Controls

/** A photo on a page. One whose file can't be read, or not to its end, says so where it would lie. */
Item {
    id: placed

    required property var photo
    property alias large: picture.large
    property alias original: picture.original
    property bool follows: false                     // each change while it is edited

    Rectangle { anchors.fill: parent; color: Paper.blank }
    CroppedPhoto { id: picture; anchors.fill: parent; visible: !placed.photo.damaged; photo: placed.photo }
    Loader {
        anchors.fill: parent
        active: placed.follows
        sourceComponent: LiveCrop { finished: picture }
    }
    Loader {
        anchors.centerIn: parent
        active: picture.failed || placed.photo.damaged
        sourceComponent: Column {
            readonly property bool hasRoom: placed.width > 4 * Theme.xxl
            spacing: Theme.xs
            Icon { anchors.horizontalCenter: parent.horizontalCenter; name: "warning"; color: Paper.tones.warn }
            Label {
                visible: parent.hasRoom
                width: Math.min(implicitWidth, placed.width - 2 * Theme.s)
                text: placed.photo.name
                font: Theme.caption
                color: Paper.tones.soft
                elide: Text.ElideMiddle
            }
        }
    }
}
