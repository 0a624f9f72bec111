import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** The photo to compare with, large, in the place of the one in question. */
Rectangle {
    id: large

    required property RatedBefore rated
    readonly property bool wanted: rated.large.path !== ""
    readonly property Tones tones: Theme.night

    color: Theme.stage
    opacity: wanted ? 1 : 0
    visible: opacity > 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    PhotoImage {
        anchors { fill: parent; leftMargin: Theme.l; rightMargin: Theme.l }
        detail: PhotoImage.Screen
        path: large.rated.large.path
        turns: large.rated.large.rotation
    }
    // While the pointer only rests on a thumbnail, it stays free to go on.
    TapHandler { enabled: large.rated.isKept; onTapped: large.rated.close() }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.l
        width: words.implicitWidth + 2 * Theme.l
        height: Theme.controlLarge
        radius: height / 2
        color: Theme.glass
        Row {
            id: words
            readonly property var photo: large.rated.large
            readonly property bool rejected: photo.flag === Flag.Reject
            anchors.centerIn: parent
            spacing: Theme.s
            Label {
                text: words.rejected ? qsTr("You rejected this one") : qsTr("You gave this one")
                font: Theme.label
            }
            StarRow {
                anchors.verticalCenter: parent.verticalCenter
                visible: !words.rejected
                stars: words.photo.rating
                size: Theme.iconSmall
            }
            Label {
                visible: large.rated.largeDetail !== ""
                text: "· " + large.rated.largeDetail
                font: Theme.label
                color: large.tones.soft
            }
            Label {
                text: "· " + (large.rated.isKept ? qsTr("Esc to close") : qsTr("click to keep it open"))
                font: Theme.label
                color: large.tones.faint
            }
        }
    }
}
