import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** The frame that every use passes through: menus, Library, what is open. */
Item {
    id: frame

    required property Commands commands
    // The wish to see the inspector stays as it is where there is nothing to inspect.
    readonly property bool hasPanel: Library.loading.isOpen && !Library.view.duplicatesOpen

    AppMenus { id: menus; width: parent.width; commands: frame.commands }

    T.SplitView {
        anchors { left: parent.left; right: parent.right; top: menus.bottom; bottom: parent.bottom }
        handle: Item {
            id: handle
            implicitWidth: 0
            containmentMask: Item { x: -4; width: 8; height: handle.height }
            HoverHandler { cursorShape: Qt.SplitHCursor }
        }

        Sidebar {
            commands: frame.commands
            T.SplitView.minimumWidth: 180
            T.SplitView.preferredWidth: Theme.sidebar
        }
        DetailArea {
            commands: frame.commands
            hasPanel: frame.hasPanel
            T.SplitView.fillWidth: true
            T.SplitView.minimumWidth: 420
        }
        Loader {
            readonly property Tones tones: Theme.desktop
            visible: frame.hasPanel && Settings.inspectorShown
            active: visible && frame.Window.window?.drawn === true
            asynchronous: true
            source: "qrc:/qml/Quirn/Inspector/Inspector.qml"
            onLoaded: item.panelKey = frame.commands.inspector.nativeText
            T.SplitView.minimumWidth: 240
            T.SplitView.preferredWidth: Theme.inspector
            T.SplitView.maximumWidth: 420
        }
    }
}
