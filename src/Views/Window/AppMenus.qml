import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** The menu bar of the window. */
T.MenuBar {
    id: bar

    required property Commands commands
    property Tones tones: Theme.around(bar)

    implicitHeight: Theme.menuBar
    leftPadding: Theme.xs
    contentItem: Row { Repeater { model: bar.contentModel } }
    delegate: T.MenuBarItem {
        id: entry
        implicitWidth: name.implicitWidth + 2 * Theme.s
        implicitHeight: Theme.menuBar
        hoverEnabled: true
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
            anchors { fill: parent; topMargin: 3; bottomMargin: 3 }
            radius: Theme.cornerSmall
            color: entry.highlighted ? bar.tones.fillHover : "transparent"
        }
    }

    PopMenu {
        title: qsTr("&File")
        CommandLine { command: bar.commands.addFolder }
        MenuDivider {}
        CommandLine { command: bar.commands.settings }
        CommandLine { command: bar.commands.quit }
    }
    PopMenu {
        title: qsTr("&Edit")
        CommandLine { command: bar.commands.undo }
        CommandLine { command: bar.commands.redo }
    }
    PopMenu {
        title: qsTr("&View")
        CommandLine { command: bar.commands.showSuggestions }
        CommandLine { command: bar.commands.inspector }
    }
    PopMenu {
        title: qsTr("&Cull")
        CommandLine { command: bar.commands.analyzeNew }
        CommandLine { command: bar.commands.analyzeAll }
        MenuDivider {}
        CommandLine { command: bar.commands.clearFlags }
        MenuDivider {}
        CommandLine { command: bar.commands.rotateLeft }
        CommandLine { command: bar.commands.rotateRight }
        MenuDivider {}
        CommandLine { command: bar.commands.review }
        CommandLine { command: bar.commands.confirmSuggested }
        CommandLine { command: bar.commands.resetSuggested }
        MenuDivider {}
        CommandLine { command: bar.commands.writeToFiles }
        CommandLine { command: bar.commands.readFromFiles }
        CommandLine { command: bar.commands.copyPicks }
        CommandLine { command: bar.commands.moveRejects }
    }
    PopMenu {
        title: qsTr("&Help")
        CommandLine { command: bar.commands.keyHelp }
        CommandLine { command: bar.commands.welcome }
    }
}
