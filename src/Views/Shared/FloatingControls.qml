import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Shared

/** Grouping and filter, over the lower right corner of the photos. */
Row {
    id: controls

    property bool narrow: false
    readonly property var filter: FilterChoice.row(Library.visible.filterKind)
    readonly property bool filtered: filter.kind !== 0
    readonly property bool analyzed: Library.photos.isAnalyzed

    spacing: Theme.s

    Pill {
        id: groups
        iconOnly: controls.narrow
        focusPolicy: Qt.TabFocus
        enabled: controls.analyzed
        symbol: checked ? "burst-filled" : "burst"
        text: checked ? qsTr("One per Group") : qsTr("Grouping")
        checked: Library.visible.onePerGroup && controls.analyzed
        tip: (popover.item as Popover)?.opened ? ""
           : controls.analyzed ? qsTr("How similar photos are grouped")
           : qsTr("Grouping needs the folder analyzed")
        key: controls.analyzed ? Commands.onePerGroup.keyText : ""
        onClicked: {
            popover.source = "GroupingPopover.qml";
            const panel = popover.item as Popover;
            panel.opened ? panel.close() : panel.open();
        }
        Loader { id: popover; anchors.fill: parent }
    }
    Pill {
        iconOnly: controls.narrow && !controls.filtered
        focusPolicy: Qt.TabFocus
        symbol: "filter"
        text: !controls.filtered ? Commands.filter.text : controls.filter.title || "★".repeat(controls.filter.stars)
        note: controls.filtered ? Library.photos.filterCounts[controls.filter.kind] : ""
        checked: controls.filtered
        clearable: controls.filtered
        tip: Library.view.filterPanelOpen ? "" : Commands.filter.tip
        key: Commands.filter.keyText
        onClicked: Commands.filter.run()
        onCleared: FilterChoice.apply(0)
        // Made when it opens for the first time: the window starts sooner.
        Loader {
            property bool wanted: Library.view.filterPanelOpen
            anchors.fill: parent
            onWantedChanged: source = "FilterPanel.qml"
            Component.onCompleted: if (wanted) source = "FilterPanel.qml"
        }
    }
}
