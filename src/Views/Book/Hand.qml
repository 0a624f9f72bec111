pragma Singleton
import QtQuick
import Quirn.Controls

/** The print that is carried from one place of the screen to another. Whoever can take it looks at where it is. */
QtObject {
    id: hand

    property var photo: null                         // a BookPhoto
    readonly property bool carries: photo !== null && !back.running
    property point at                                // in the window
    property bool overPage: false                    // a place of the book is below it
    readonly property bool welcome: overPage || isOnCover
    property var displaced: null                     // what would go where the print came from
    property Item cover: null                        // the front cover, while it is on show
    readonly property bool isOnCover: carries && cover !== null && cover.contains(cover.mapFromItem(null, at.x, at.y))

    property point origin
    signal letGo

    function take(photo: var, from: point) {
        back.stop();
        at = origin = from;
        hand.photo = photo;
    }
    function carry(to: point) {
        if (carries)
            at = to;
    }
    function release() {
        if (carries)
            letGo();
    }
    function put() { photo = null }
    /** Nothing took it. */
    function giveBack() {
        if (carries)
            back.restart();
    }
    readonly property PropertyAnimation back: PropertyAnimation {
        target: hand
        property: "at"
        to: hand.origin
        duration: Theme.move
        easing.type: Theme.curve
        onFinished: hand.photo = null
    }
}
