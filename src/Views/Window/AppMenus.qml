import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Keys

/** The menu bar of the window. */
T.MenuBar {
    id: bar

    property Tones tones: Theme.around(bar)

    implicitHeight: Theme.menuBar
    leftPadding: Theme.xs
    contentItem: Row { Repeater { model: bar.contentModel } }
    delegate: T.MenuBarItem {
        id: entry
        implicitWidth: name.implicitWidth + 2 * Theme.s
        implicitHeight: Theme.menuBar
        hoverEnabled: true
        Accessible.name: name.text
        // The bar takes a menu under the pointer that was closed with Esc for open: its title would have to be clicked
        // twice.
        property bool clicked: false
        onPressed: clicked = true
        Connections {
            target: entry.menu
            function onAboutToShow() { entry.clicked = false }
            function onClosed() { if (!entry.clicked && entry.highlighted && entry.hovered) entry.triggered() }
        }
        contentItem: Item {
            Label {
                id: name
                anchors.centerIn: parent
                text: entry.text.replace("&", "")
                font: Theme.label
                color: entry.highlighted || entry.hovered ? bar.tones.text : bar.tones.soft
            }
        }
        background: Rectangle {
            anchors { fill: parent; topMargin: Theme.tiny; bottomMargin: Theme.tiny }
            radius: Theme.cornerSmall
            color: entry.highlighted ? bar.tones.fillHover : "transparent"
        }
    }

    CommandMenu {
        title: qsTr("&File")
        commands: [Commands.addFolder, null, Commands.settings, Commands.quit]
    }
    CommandMenu {
        title: qsTr("&Edit")
        commands: [
            Commands.undo, Commands.redo, null, Commands.crop, Commands.blackWhite, Commands.showOriginal, null,
            Commands.copyEdit, Commands.pasteEdit, Commands.pasteEditToSimilar
        ]
    }
    CommandMenu {
        title: qsTr("&View")
        commands: [
            Commands.compare, Commands.allFaces, Commands.duplicates, null,
            Commands.previousPeriod, Commands.nextPeriod, null,
            Commands.showSuggestions, Commands.inspector
        ]
    }
    CommandMenu {
        title: qsTr("&Cull")
        commands: [
            Commands.analyzeNew, Commands.analyzeAll, null,
            Commands.clearFlags, null,
            Commands.rotateLeft, Commands.rotateRight, null,
            Commands.review, Commands.confirmSuggested, Commands.resetSuggested, null,
            Commands.writeToFiles, Commands.readFromFiles, Commands.copyPicks, Commands.moveRejects
        ]
    }
    CommandMenu {
        title: qsTr("&Help")
        commands: [Commands.keyHelp, Commands.welcome]
    }
}
