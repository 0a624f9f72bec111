import QtQuick

/** Buttons beside each other that show their words as long as there is room for all of them. */
Row {
    id: row

    property real room                               // as wide as it may get
    property bool narrow: wordedWidth > room
    readonly property real wordedWidth: {
        let width = 0;
        for (let i = 0; i < children.length; ++i) {
            const own = children[i].wordedWidth ?? children[i].width;
            if (children[i].visible && own > 0)
                width += (width > 0 ? spacing : 0) + own;
        }
        return width;
    }
}
