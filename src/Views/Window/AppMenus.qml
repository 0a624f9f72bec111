import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** The menus of the window. Their names are all that the first frame shows of them: the rest comes right after it. */
Item {
    id: place

    property Tones tones: Theme.around(place)
    // With null for a divider. What isn't for everybody, or not for what is open, comes with its own.
    readonly property var editing: Settings.photoEditing ? [
        null, Commands.crop, Commands.blackWhite, Commands.showOriginal,
        null, Commands.copyEdit, Commands.pasteEdit, Commands.pasteEditToSimilar
    ] : []
    readonly property var periods: Commands.byDate ? [null, Commands.previousPeriod, Commands.nextPeriod] : []
    readonly property var menus: [
        { title: qsTr("&File"), commands: [Commands.addFolder, null, Commands.settings, Commands.quit] },
        { title: qsTr("&Edit"), commands: [Commands.undo, Commands.redo, ...editing] },
        { title: qsTr("&View"), commands: [
            Commands.compare, Commands.allFaces, ...(Settings.libraryBrowsing ? [Commands.duplicates] : []),
            ...periods, null, Commands.showSuggestions, Commands.inspector
        ] },
        { title: qsTr("&Cull"), commands: [
            Commands.analyzeNew, Commands.analyzeAll, null,
            Commands.clearFlags, null,
            Commands.rotateLeft, Commands.rotateRight, null,
            Commands.review, Commands.confirmSuggested, Commands.resetSuggested, null,
            Commands.writeToFiles, Commands.readFromFiles, Commands.copyPicks, Commands.moveRejects
        ] },
        { title: qsTr("&Help"), commands: [Commands.keyHelp, Commands.welcome] }
    ]

    implicitHeight: Theme.menuBar

    Row {
        x: Theme.xs
        visible: bar.status !== Loader.Ready
        Repeater {
            model: place.menus
            MenuTitle {
                required property var modelData
                text: modelData.title
                tones: place.tones
            }
        }
    }
    Loader {
        id: bar
        anchors.fill: parent
        active: place.Window.window?.drawn === true
        Component.onCompleted: setSource("CommandBar.qml", { entries: Qt.binding(() => place.menus) })
    }
}
