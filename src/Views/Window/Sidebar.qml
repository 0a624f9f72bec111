import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** The Library: what there is to open, and how the analysis is getting on. */
Item {
    id: sidebar

    property Tones tones: Theme.around(sidebar)

    function showKeys(shown: bool) {
        if (!help.item)
            help.setSource("qrc:/qml/Quirn/Keys/KeyHelp.qml", { parent: keys, x: 0 });
        const card = help.item as Popover;
        shown ? card.open() : card.close();
    }

    implicitWidth: Theme.sidebar

    ActionButton {
        id: add
        anchors {
            left: parent.left
            right: parent.right
            top: parent.top; topMargin: (Theme.toolbar - height) / 2
            margins: Theme.s
        }
        symbol: Commands.addFolder.symbol
        text: Commands.addFolder.text
        tip: qsTr("Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed")
        key: Commands.addFolder.keyText
        showKey: false
        onClicked: Commands.addFolder.run()
    }

    Flickable {
        id: list
        anchors {
            left: parent.left
            right: parent.right
            top: parent.top; topMargin: Theme.toolbar
            bottom: status.top
        }
        contentHeight: tree.implicitHeight
        // What is clipped is drawn with shaders of its own: more to prepare at the start.
        clip: contentHeight > height
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: Scroller {}
        WheelGlide { flickable: list }

        LibraryTree {
            id: tree
            page: list
            x: Theme.s
            width: parent.width - 2 * Theme.s
            topPadding: Theme.xs
            bottomPadding: Theme.s
        }
    }

    Divider {
        anchors { left: parent.left; right: parent.right; bottom: list.bottom }
        visible: list.contentHeight > list.height
    }

    Loader {
        id: status
        readonly property Tones tones: sidebar.tones
        readonly property bool wanted: Engine.running || Engine.lastError !== "" || Engine.failures.length > 0
        source: wanted ? "AnalysisStatus.qml" : ""
        height: item?.visible ? item.implicitHeight : 0
        anchors { left: parent.left; right: parent.right; bottom: footer.top }
    }

    Item {
        id: footer
        readonly property real inset: Theme.l - (Theme.control - Theme.icon) / 2    // the icons keep the margin
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Theme.toolbar - Theme.s
        ActionButton {
            id: keys
            anchors { left: parent.left; leftMargin: footer.inset; verticalCenter: parent.verticalCenter }
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "keyboard"
            text: qsTr("Keyboard shortcuts")
            tip: (help.item as Popover)?.opened ? "" : text
            ink: sidebar.tones.soft
            onClicked: sidebar.showKeys(!(help.item as Popover)?.opened)
            Loader { id: help }
        }
        ActionButton {
            anchors { right: parent.right; rightMargin: footer.inset; verticalCenter: parent.verticalCenter }
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "settings"
            text: qsTr("Settings")
            tip: text
            key: Commands.settings.keyText
            ink: sidebar.tones.soft
            onClicked: Commands.settings.run()
        }
    }

    Connections {
        target: Commands
        function onKeyHelpAsked() { sidebar.showKeys(true) }
    }
}
