import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Window

/** A menu bar of commands. */
T.MenuBar {
    id: bar

    required property var entries                    // [{ title, commands }]
    property Tones tones: Theme.around(bar)

    implicitHeight: Theme.menuBar
    leftPadding: Theme.xs
    contentItem: Row { Repeater { model: bar.contentModel } }
    delegate: T.MenuBarItem {
        id: entry
        implicitWidth: implicitContentWidth
        implicitHeight: Theme.menuBar
        hoverEnabled: true
        Accessible.name: text.replace("&", "")
        // The bar takes a menu under the pointer that was closed with Esc for open: its title would have to be clicked
        // twice.
        property bool clicked: false
        onPressed: clicked = true
        Connections {
            target: entry.menu
            function onAboutToShow() { entry.clicked = false }
            function onOpened() { if (!entry.hovered) (entry.menu as CommandMenu).begin() }
            function onClosed() { if (!entry.clicked && entry.highlighted && entry.hovered) entry.triggered() }
        }
        contentItem: MenuTitle { text: entry.text; lit: entry.highlighted || entry.hovered; tones: bar.tones }
        background: Rectangle {
            anchors { fill: parent; topMargin: Theme.tiny; bottomMargin: Theme.tiny }
            radius: Theme.cornerSmall
            color: entry.highlighted ? bar.tones.fillHover : "transparent"
        }
    }

    Component {
        id: menu
        CommandMenu {
            required property int place
            title: bar.entries[place].title
            commands: bar.entries[place].commands
        }
    }
    Component.onCompleted: entries.forEach((entry, place) => addMenu(menu.createObject(bar, { place })))
}
