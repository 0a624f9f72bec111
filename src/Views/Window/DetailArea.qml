import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Shared
import Quirn.Window

/** What is open: the toolbar, below it the screen that fits, and the keys for it. */
Item {
    id: area

    /** What the keys are for. */
    readonly property Item shown: cover.item as Item ?? (screen.open ? screen.item as Item : null)

    Connections {
        target: Library.view
        function onFocusRequested() { Qt.callLater(keys.takeFocus) }
        function onScreenChanged() { keys.takeFocus() }
    }
    PhotoKeys {
        id: keys
        photos: area.shown
        commands: Commands
        screen: Library.view.screen
        panelOpen: Library.view.filterPanelOpen
        onPhotosChanged: takeFocus()
        onPressedInPanel: (key, text, isRepeat) => FilterChoice.press(key, text, isRepeat)
    }

    Toolbar {
        id: toolbar
        width: parent.width
        height: visible ? implicitHeight : 0
        visible: !Screens.current.hasOwnBar
        panelButton: Screens.hasPanel && !Settings.inspectorShown
    }
    // The ground of the photos is there before them: a light window doesn't turn dark.
    Plate {
        anchors { fill: screen; topMargin: Theme.viewBar }
        visible: screen.open && screen.visible && screen.status !== Loader.Ready
        color: Theme.stage
    }
    Loader {
        id: screen
        readonly property bool open: Library.loading.isOpen
        function show() {
            if (open)
                source = "PhotosArea.qml";
            else
                sourceComponent = nothing;
        }
        anchors { left: parent.left; right: parent.right; top: toolbar.bottom; bottom: parent.bottom }
        visible: cover.source.toString() === ""
        active: area.Window.window?.drawn === true    // the window is there first, photos follow
        onOpenChanged: show()
        Component.onCompleted: {
            show();
            // Is read while the window is drawn.
            Qt.callLater(() => Qt.createComponent("PhotosArea.qml", Component.Asynchronous, area));
        }
    }

    OfflineNote {
        id: offline
        visible: !screen.visible && toolbar.visible && Library.loading.offline
        anchors { left: parent.left; right: parent.right; top: toolbar.bottom }
    }
    Loader {
        id: cover
        anchors {
            left: parent.left
            right: parent.right
            top: offline.visible ? offline.bottom : toolbar.bottom
            bottom: parent.bottom
        }
        source: Screens.cover
    }

    // Above what floats over the photos.
    Loader {
        readonly property bool overStrip: Library.view.screen === ViewState.Photo && !Library.view.filmstripHidden
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: Theme.controlLarge + 2 * Theme.l + (overStrip ? Theme.strip : 0)
        }
        readonly property bool wanted: Library.people.working > 0 || Library.people.hasNote
        onWantedChanged: source = "qrc:/qml/Quirn/People/PeopleNote.qml"
    }
    Loader {
        id: alike
        readonly property bool wanted: Library.people.reviewed > 0
        onWantedChanged: {
            const whose = { person: Library.people.reviewed, name: Library.people.reviewedName };
            if (wanted)
                setSource("qrc:/qml/Quirn/People/LookAlikes.qml", whose);
            else
                source = "";
        }
        onLoaded: (item as Sheet).open()
        Connections {
            target: alike.item as Sheet
            function onClosed() { Library.people.stopReview() }
        }
    }

    Component {
        id: nothing
        EmptyState {
            symbol: "photos"
            title: Catalog.photoCount > 0 ? qsTr("Choose a folder or a date in the Library")
                                          : qsTr("Add a folder of photos to start culling")
            detail: Catalog.photoCount > 0 ? qsTr("It holds %Ln photo(s).", "", Catalog.photoCount)
                                           : qsTr("Photos are analyzed on this computer. Nothing is uploaded.")
            action: Commands.addFolder.text
            onActed: Commands.addFolder.run()
            // The last folder is found a moment after the start: no need to ask for one before.
            SequentialAnimation on opacity {
                PropertyAction { value: 0 }
                PauseAnimation { duration: Theme.beginning }
                NumberAnimation { to: 1; duration: Theme.move }
            }
        }
    }
}
