import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What is open: the toolbar, and below it the screen that fits. */
Item {
    id: area

    required property Commands commands
    required property bool hasPanel

    Toolbar { id: toolbar; width: parent.width; commands: area.commands; panelButton: area.hasPanel && !Settings.inspectorShown }
    // The ground of the photos is there before them: a light window doesn't turn dark.
    Rectangle {
        anchors { fill: screen; topMargin: Theme.viewBar }
        visible: screen.open && screen.status !== Loader.Ready
        color: Theme.stage
    }
    Loader {
        id: screen
        readonly property bool open: Library.loading.isOpen
        function show() {
            if (open)
                setSource("PhotosArea.qml", { commands: area.commands });
            else
                sourceComponent = nothing;
        }
        anchors { left: parent.left; right: parent.right; top: toolbar.bottom; bottom: parent.bottom }
        active: area.Window.window?.drawn === true    // the window is there first, photos follow
        onOpenChanged: show()
        Component.onCompleted: {
            show();
            Qt.createComponent("PhotosArea.qml", Component.Asynchronous, area);    // is read while the window is drawn
        }
    }

    Component {
        id: nothing
        EmptyState {
            symbol: "photos"
            title: qsTr("Add a folder of photos to start culling")
            detail: qsTr("Photos are analyzed on this computer. Nothing is uploaded.")
            action: area.commands.addFolder.text
            onActed: area.commands.addFolder.activated()
            // The last folder is found a moment after the start: no need to ask for one before.
            opacity: 0
            SequentialAnimation on opacity {
                PauseAnimation { duration: 300 }
                NumberAnimation { to: 1; duration: Theme.move }
            }
        }
    }
}
