import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls

/** A year, month or day with photos. */
ListRow {
    id: row

    required property DateTreeRows rows
    property int index: -1
    readonly property var date: (rows.version, rows.row(index))

    depth: date.depth
    symbol: date.symbol
    text: date.title
    note: date.count
    current: date.current && !Library.view.duplicatesOpen
    folds: date.folds
    unfolded: date.unfolded
    tip: date.tip
    onClicked: rows.open(index)
    onFoldClicked: rows.toggle(index)
}
