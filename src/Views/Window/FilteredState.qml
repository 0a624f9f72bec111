import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The filter hides every photo. */
EmptyState {
    readonly property var filter: Library.visible.filter

    color: "transparent"
    symbol: "filter"
    title: qsTr("No photos match “%1”").arg(filter.title)
    detail: qsTr("The filter hides every photo of this folder.")
    action: qsTr("Show All Photos")
    onActed: Library.visible.filterKind = Filter.All
}
