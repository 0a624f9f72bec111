import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.Window

/** The photos of what is open, as a grid or large. */
Item {
    id: area

    readonly property bool empty: Library.photos.count === 0 && !Library.loading.isLoadingListing
    readonly property bool filteredOut: Library.visible.filterKind !== Filter.All && Library.visible.count === 0
                                        && !Library.loading.isLoadingListing
    readonly property bool large: Screens.photos.toString() !== ""

    activeFocusOnTab: true
    Accessible.role: Accessible.Pane
    Accessible.name: WindowTitle.title

    Column {
        id: bars
        width: parent.width
        ViewBar {
            width: parent.width
            dates: grid.dates
            facesAlone: photos.item?.facesOnly ?? false
        }
        OfflineNote {
            visible: Library.loading.offline || (Library.reloading.isUnreadable && !area.empty)
            width: parent.width
        }
    }
    Item {
        anchors { left: parent.left; right: parent.right; top: bars.bottom; bottom: parent.bottom }

        // The grid stays where it is while a photo is looked at.
        Grid { id: grid; dates.catalog: Catalog; anchors.fill: parent; visible: !area.large && !area.empty }
        Loader { id: photos; anchors.fill: parent; source: area.empty ? "" : Screens.photos }
        FilteredState { anchors.fill: parent; visible: area.filteredOut && !area.large && !area.empty }
        Loader { anchors.fill: parent; active: area.empty; sourceComponent: FolderEmptyState {} }
    }
}
