import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** Two facing pages, and the edges of those below: more on the right at the beginning, more on the left at the end. */
Item {
    id: book

    required property BookModel model
    required property int spread
    property bool live: false
    readonly property int leftPage: 2 * spread - 1
    readonly property int rightPage: 2 * spread < model.pageCount ? 2 * spread : -1
    readonly property real share: spread / Math.max(1, model.spreadCount - 1)
    readonly property size inches: BookLayouts.size(model.format)
    signal asked(int place, point at)

    /** The place under a point of the book, else one that isn't valid. */
    function placeAt(x: real, y: real): var {
        const side = x < width / 2 ? leftSide : rightSide;
        return side.content.slot(side.placeAt(x - side.x, y));
    }

    implicitHeight: Math.round(width / 2 * inches.height / inches.width)

    SoftShadow {
        x: book.leftPage > 0 ? 0 : book.width / 2
        width: book.width - x - (book.rightPage < 0 ? book.width / 2 : 0)
        height: parent.height
        reach: book.live ? Theme.xl : Theme.s
        strength: book.live ? 0.055 : 0.09
    }
    component Edges: Item {
        id: edges
        property int pages
        property bool onRight: false
        x: onRight ? book.width : 0
        Repeater {
            model: book.live ? edges.pages : 0
            Rectangle {
                required property int index
                x: edges.onRight ? Theme.tiny * index : -Theme.tiny * (index + 1)
                width: Theme.tiny
                height: book.height
                color: Qt.darker(Paper.edge, 1 + 0.1 * index)
                Rectangle { x: edges.onRight ? 0 : 1; width: Theme.hair; height: parent.height; color: Paper.crease }
            }
        }
    }
    Edges { onRight: true; pages: book.rightPage >= 0 ? Math.round(4 * (1 - book.share)) : 0 }
    Edges { pages: book.leftPage > 0 ? Math.round(4 * book.share) : 0 }

    component Side: BookPage {
        width: book.width / 2
        model: book.model
        live: book.live
        z: selected >= 0 || target >= 0 ? 1 : 0
        onAsked: (place, at) => book.asked(place, at)
    }
    Side { id: leftSide; page: book.leftPage }
    Side { id: rightSide; x: parent.width / 2; page: book.rightPage }
}
