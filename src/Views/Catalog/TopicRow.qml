import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls

/** A topic with the number of its photos. */
ListRow {
    id: row

    required property TopicRows rows
    property int index: -1
    readonly property var topic: (rows.version, rows.row(index))

    depth: topic.depth
    symbol: topic.symbol
    text: topic.title
    note: topic.count
    current: topic.current && !Library.view.duplicatesOpen
    tip: topic.tip
    onClicked: rows.open(index)
}
