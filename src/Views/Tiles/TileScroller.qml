import QtQuick
import Quirn.Controls
import Quirn.Shared
import Quirn.Tiles

/** A tile view with its scroll bar, moved by fingers as well. */
TileView {
    id: view

    readonly property bool vertical: orientation === Qt.Vertical
    readonly property real viewLength: vertical ? height : width

    glide: Theme.quick

    Scroller {
        id: bar
        z: 2
        anchors { right: parent.right; bottom: parent.bottom }
        width: view.vertical ? implicitWidth : parent.width
        height: view.vertical ? parent.height : implicitHeight
        orientation: view.orientation
        tones: Theme.night
        lasting: true
        size: view.contentLength > 0 ? view.viewLength / view.contentLength : 1
        onPositionChanged: if (pressed) view.position = position * view.contentLength
    }
    Binding {
        target: bar
        property: "position"
        value: view.contentLength > 0 ? view.position / view.contentLength : 0
        when: !bar.pressed
        restoreMode: Binding.RestoreNone
    }

    DragHandler {
        property real start
        acceptedDevices: PointerDevice.TouchScreen
        target: null
        xAxis.enabled: !view.vertical
        yAxis.enabled: view.vertical
        onActiveChanged: {
            const speed = view.vertical ? centroid.velocity.y : centroid.velocity.x;
            if (active)
                start = view.position;
            else
                view.fling(-1000 * speed);
        }
        onTranslationChanged: if (active) view.position = start - (view.vertical ? translation.y : translation.x)
    }
}
