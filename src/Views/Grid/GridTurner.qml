import QtQuick
import Quirn.Controls
import Quirn.Shared
import Quirn.Tiles

/** Lets one folder's photos give way to the next: the old ones wait dimmed, then leave as the new ones arrive. */
Item {
    id: turner

    required property TileView view
    property Item old: null
    property Item fresh: null

    function wait() {
        leave.complete();
        dim.target = view.allTiles();
        dim.restart();
    }
    function turn() {
        dim.stop();
        old = view.turn();
        view.settle();
        fresh = view.allTiles();
        leave.restart();
    }

    NumberAnimation { id: dim; property: "opacity"; to: 0.45; duration: Theme.turnDim; easing.type: Easing.OutQuad }
    ParallelAnimation {
        id: leave
        onFinished: {
            turner.old = null;
            turner.view.release();
        }
        NumberAnimation {
            target: turner.old
            property: "opacity"
            to: 0
            duration: Theme.turnLeave
            easing.type: Easing.InQuad
        }
        NumberAnimation {
            target: turner.old
            property: "x"
            to: Theme.still ? 0 : -0.35 * turner.view.width
            duration: Theme.turnLeave
            easing { type: Easing.BezierSpline; bezierCurve: [0.4, 0, 0.8, 0.6, 1, 1] }
        }
        NumberAnimation {
            target: turner.fresh
            property: "opacity"
            from: 0
            to: 1
            duration: Theme.turnArrive
            easing.type: Easing.OutQuad
        }
        NumberAnimation {
            target: turner.fresh
            property: "x"
            from: Theme.still ? 0 : 0.12 * turner.view.width
            to: 0
            duration: Theme.turnArrive
            easing { type: Easing.BezierSpline; bezierCurve: [0.2, 0.8, 0.2, 1, 1, 1] }
        }
    }
}
