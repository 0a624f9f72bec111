import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.Window

/** The photos of what is open, as a grid or one at a time, and the keys for them. */
Item {
    id: area

    required property Commands commands
    readonly property bool empty: Library.photos.count === 0 && !Library.loading.isLoadingListing
    readonly property bool filteredOut: Library.visible.filterKind !== Filter.All && Library.visible.count === 0
                                        && !Library.loading.isLoadingListing

    focus: true
    activeFocusOnTab: true
    Accessible.role: Accessible.Pane
    Accessible.name: WindowTitle.title

    PhotoKeys {
        photos: area
        library: Library
        onMovedVertically: direction => grid.moveVertically(direction)
        onPaged: pages => grid.page(pages)
    }

    Column {
        id: bars
        width: parent.width
        ViewBar { width: parent.width }
        OfflineNote {
            visible: Library.loading.offline || (Library.reloading.isUnreadable && !area.empty)
            width: parent.width
        }
    }
    Item {
        id: screen
        anchors { left: parent.left; right: parent.right; top: bars.bottom; bottom: parent.bottom }

        // The grid stays where it is while a photo is looked at.
        Grid { id: grid; anchors.fill: parent; visible: !Library.view.loupe && !area.empty }
        Loader {
            anchors.fill: parent
            active: Library.view.loupe && !area.empty
            source: "qrc:/qml/Quirn/Loupe/Loupe.qml"
        }
        FilteredState { anchors.fill: parent; visible: area.filteredOut && !Library.view.loupe && !area.empty }
        Loader { anchors.fill: parent; active: area.empty; sourceComponent: FolderEmptyState { commands: area.commands } }
    }

    Connections {
        target: Library.view
        function onFocusRequested() { Qt.callLater(area.forceActiveFocus) }
        function onLoupeChanged() { area.forceActiveFocus() }
    }
    Component.onCompleted: forceActiveFocus()
}
