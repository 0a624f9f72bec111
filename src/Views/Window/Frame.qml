import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Window

/** The frame that every use passes through: menus, Library, what is open. */
Item {
    id: frame

    // On a screen that is smaller than the window's least size, photos give way: the panel would be cut off.
    readonly property real least: Math.min(Theme.photosLeast,
                                           width - Theme.sidebarLeast - Screens.current.leastPanelWidth)

    AppMenus { id: menus; width: parent.width }

    T.SplitView {
        anchors { left: parent.left; right: parent.right; top: menus.bottom; bottom: parent.bottom }
        handle: Item {
            id: handle
            implicitWidth: 0
            // What lies before it ends in a scroll bar.
            containmentMask: Item {
                width: Theme.s
                height: handle.height
            }
            HoverHandler { cursorShape: Qt.SplitHCursor }
        }

        Sidebar {
            id: sidebar
            readonly property real taken: visible ? width : 0
            visible: !Screens.current.hidesLibrary
            T.SplitView.minimumWidth: Theme.sidebarLeast
            T.SplitView.preferredWidth: Theme.sidebar
            T.SplitView.maximumWidth: frame.width - frame.least - (panel.visible ? Screens.current.leastPanelWidth : 0)
        }
        DetailArea {
            T.SplitView.fillWidth: true
            T.SplitView.minimumWidth: frame.least
        }
        Loader {
            id: panel
            readonly property Tones tones: Theme.desktop
            visible: Screens.hasPanel && Settings.inspectorShown
            active: visible && frame.Window.window?.drawn === true
            asynchronous: true
            source: Screens.current.panel
            T.SplitView.minimumWidth: Screens.current.leastPanelWidth
            T.SplitView.preferredWidth: Screens.current.panelWidth
            T.SplitView.maximumWidth: Math.min(Theme.panelMost, frame.width - frame.least - sidebar.taken)
        }
    }
}
