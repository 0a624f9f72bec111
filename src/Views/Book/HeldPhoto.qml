import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Controls

/** A print in the hand: a little askew while it is carried, straight and small over a place that would take it. */
Item {
    id: held

    readonly property real aspect: Hand.photo?.aspect ?? 1.5

    parent: T.Overlay.overlay
    visible: Hand.photo !== null
    x: Hand.at.x - width / 2
    y: Hand.at.y - height / 2
    width: aspect > 1 ? Paper.held : Math.round(Paper.held * 0.73)
    height: Math.round(width / aspect)
    rotation: Hand.welcome ? 0 : -2.5
    scale: Hand.welcome ? 0.5 : 1                     // the page shows already how the photo will lie
    Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Theme.curve } }
    Behavior on rotation { NumberAnimation { duration: Theme.quick; easing.type: Theme.curve } }

    SoftShadow { anchors.fill: parent; reach: Theme.xl; strength: 0.06 }
    Rectangle { anchors { fill: parent; margins: -Theme.thick } color: Paper.sheet; antialiasing: true }
    Loader {
        anchors.fill: parent
        active: Hand.photo !== null
        sourceComponent: CroppedPhoto { photo: Hand.photo }
    }
}
