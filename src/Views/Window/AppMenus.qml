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

    CommandMenu {
        title: qsTr("&File")
        commands: [bar.commands.addFolder, null, bar.commands.settings, bar.commands.quit]
    }
    CommandMenu {
        title: qsTr("&Edit")
        commands: [bar.commands.undo, bar.commands.redo]
    }
    CommandMenu {
        title: qsTr("&View")
        commands: [bar.commands.showSuggestions, bar.commands.inspector]
    }
    CommandMenu {
        title: qsTr("&Cull")
        commands: [
            bar.commands.analyzeNew, bar.commands.analyzeAll, null,
            bar.commands.clearFlags, null,
            bar.commands.rotateLeft, bar.commands.rotateRight, null,
            bar.commands.review, bar.commands.confirmSuggested, bar.commands.resetSuggested, null,
            bar.commands.writeToFiles, bar.commands.readFromFiles, bar.commands.copyPicks, bar.commands.moveRejects
        ]
    }
    CommandMenu {
        title: qsTr("&Help")
        commands: [bar.commands.keyHelp, bar.commands.welcome]
    }
}
