import QtQuick
import Quirn.Controls

/** One page of several; the next one comes in from the right while the old one leaves to the left. */
Item {
    id: turner

    required property list<Component> pages
    required property int page

    clip: true
    onPageChanged: turn()
    Component.onCompleted: turn()

    property Item current: null

    function turn() {
        const old = current;
        current = leaf.createObject(turner, { sourceComponent: pages[page], animated: old !== null });
        if (old)
            old.leave();
    }

    Component {
        id: leaf
        Loader {
            id: sheet

            property bool animated: false

            function leave() {
                enabled = false;
                out.start();
            }

            width: turner.width
            height: turner.height
            Component.onCompleted: if (animated) into.start()

            ParallelAnimation {
                id: into
                NumberAnimation {
                    target: sheet
                    property: "x"
                    from: turner.width / 4
                    to: 0
                    duration: Theme.turn
                    easing.type: Theme.curve
                }
                NumberAnimation { target: sheet; property: "opacity"; from: 0; to: 1; duration: Theme.turn }
            }
            ParallelAnimation {
                id: out
                NumberAnimation {
                    target: sheet
                    property: "x"
                    to: -turner.width / 4
                    duration: Theme.turn
                    easing.type: Theme.curve
                }
                NumberAnimation { target: sheet; property: "opacity"; to: 0; duration: Theme.turn / 2 }
                onFinished: sheet.destroy()
            }
        }
    }
}
