import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review
import Quirn.Shared

/** One of two shots beside each other, with its measures against those of the other. */
Item {
    id: tile

    required property string title
    required property var photo
    required property var scores
    required property bool asked
    property real growth: 1
    property int towards: 0                          // the side that stays in place: 0 left, 1 right
    readonly property alias sharp: picture.sharp
    readonly property bool grown: picture.factor > 1
    readonly property real widest: Math.ceil(picture.height * (picture.aspect || 1.5))    // that the photo can use

    z: grown ? 1 : 0

    Label {
        id: name
        anchors.horizontalCenter: parent.horizontalCenter
        text: tile.title
        font: Theme.label
        color: Theme.night.soft
    }
    GrowingPhoto {
        id: picture
        z: 1
        anchors {
            left: parent.left
            right: parent.right
            top: name.bottom
            topMargin: Theme.s
            bottom: measures.top
            bottomMargin: Theme.m
        }
        photo: tile.photo
        asked: tile.asked
        growth: tile.growth
        anchor: Qt.point(tile.towards, 0.5)
    }
    ShotScores {
        id: measures
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: parent.width
        photo: tile.photo
        scores: tile.scores
    }
}
