import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Shared
import Quirn.Tiles

/** Explains the mark of a tile that the pointer rests on. */
T.Control {
    id: spot

    required property TileView view
    property string tip: ""

    hoverEnabled: true
    visible: tip !== ""

    Connections {
        target: spot.view
        function onPointed(tile: Item, point: point) {
            const mark = (tile as PhotoTileBase).markAt(point);
            spot.tip = mark.tip ?? "";
            if (!mark.tip)
                return;
            const place = spot.view.mapFromItem(tile, mark.rect);
            spot.x = place.x;
            spot.y = place.y;
            spot.width = place.width;
            spot.height = place.height;
        }
        function onHoveredChanged() { if (spot.view.hovered < 0) spot.tip = "" }
        function onPositionChanged() { spot.tip = "" }
    }
    Tip { control: spot; text: spot.tip }
}
