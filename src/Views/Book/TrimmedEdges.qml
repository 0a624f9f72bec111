import QtQuick
import Quirn.Book

/** Dims what the printer cuts off around a photo that runs to the edge of the page. */
Item {
    id: edges

    required property rect area                      // of the photo; this item is what stays
    component Edge: Rectangle { color: Paper.table; opacity: 0.6 }

    Edge { x: edges.area.x; y: edges.area.y; width: edges.area.width; height: -edges.area.y }
    Edge {
        x: edges.area.x
        y: edges.height
        width: edges.area.width
        height: edges.area.y + edges.area.height - edges.height
    }
    Edge { x: edges.area.x; width: -edges.area.x; height: edges.height }
    Edge { x: edges.width; width: edges.area.x + edges.area.width - edges.width; height: edges.height }
}
