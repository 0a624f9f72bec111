import QtQuick
import Quirn.Bridge

/** Every command that has a place in the menus. Single keys without Ctrl or Alt are the key table's. */
Item {
    id: commands

    signal settingsAsked
    signal keyHelpAsked

    readonly property Command addFolder: Command {
        text: Settings.libraryBrowsing ? qsTr("Add Folder to Library…") : qsTr("Import Folder…")
        symbol: "folder-add"
        sequence: "Ctrl+O"
        enabled: commands.enabled
        onActivated: Library.loading.importFolder()
    }
    readonly property Command settings: Command {
        text: qsTr("Settings…")
        symbol: "settings"
        sequence: "Ctrl+,"
        onActivated: commands.settingsAsked()
    }
    readonly property Command quit: Command {
        text: qsTr("Quit")
        sequence: "Ctrl+Q"
        context: Qt.ApplicationShortcut              // also while a question waits for its answer
        onActivated: Qt.quit()
    }

    readonly property Command undo: Command {
        text: Library.undoHistory.undoLabel ? qsTr("Undo %1").arg(Library.undoHistory.undoLabel) : qsTr("Undo")
        symbol: "undo"
        sequence: "Ctrl+Z"
        enabled: commands.enabled && Library.undoHistory.canUndo
        onActivated: Library.undoHistory.undo()
    }
    readonly property Command redo: Command {
        text: Library.undoHistory.redoLabel ? qsTr("Redo %1").arg(Library.undoHistory.redoLabel) : qsTr("Redo")
        symbol: "redo"
        sequence: "Ctrl+Shift+Z"
        enabled: commands.enabled && Library.undoHistory.canRedo
        onActivated: Library.undoHistory.redo()
    }

    readonly property Command showSuggestions: Command {
        text: qsTr("Show Suggestions")
        sequence: "Ctrl+Alt+H"
        checkable: true
        checked: Settings.showSuggestedStars
        onActivated: Settings.showSuggestedStars = !Settings.showSuggestedStars
    }

    readonly property Command inspector: Command {
        text: qsTr("Inspector")
        sequence: "Ctrl+Alt+I"
        enabled: commands.enabled
        checkable: true
        checked: Settings.inspectorShown
        onActivated: Settings.inspectorShown = !Settings.inspectorShown
    }

    readonly property Command analyzeNew: Command {
        text: qsTr("Analyze New Photos")
        symbol: "analyze"
        sequence: "Ctrl+R"
        enabled: commands.enabled
        onActivated: Library.analysis.analyze(false)
    }
    readonly property Command analyzeAll: Command {
        text: qsTr("Re-analyze Everything")
        sequence: "Ctrl+Shift+R"
        enabled: commands.enabled
        onActivated: Library.analysis.analyze(true)
    }
    readonly property Command clearFlags: Command {
        text: qsTr("Clear All Flags")
        enabled: commands.enabled
        onActivated: Library.decisions.clearFlags()
    }
    readonly property Command rotateLeft: Command {
        text: qsTr("Rotate Left")
        symbol: "rotate-left"
        sequence: "Ctrl+["
        enabled: commands.enabled && Library.selection.selectedID
        onActivated: Library.rotation.rotate([Library.selection.selectedID], -1)
    }
    readonly property Command rotateRight: Command {
        text: qsTr("Rotate Right")
        symbol: "rotate-right"
        sequence: "Ctrl+]"
        enabled: commands.enabled && Library.selection.selectedID
        onActivated: Library.rotation.rotate([Library.selection.selectedID], 1)
    }
    readonly property Command review: Command {
        text: qsTr("Guided Review…")
        symbol: "review"
        sequence: "Ctrl+Alt+V"
        reason: qsTr("Comes with a later version")
        enabled: false
        onActivated: Library.startReview()
    }
    readonly property Command confirmSuggested: Command {
        text: qsTr("Confirm Suggested Ratings (%1)").arg(Library.suggestions.unconfirmedShown)
        enabled: commands.enabled && Library.suggestions.unconfirmedShown > 0
        onActivated: Library.suggestions.confirmSuggestedRatings()
    }
    readonly property Command resetSuggested: Command {
        text: qsTr("Reset to Suggested Ratings (%1)").arg(Library.suggestions.confirmedShown)
        enabled: commands.enabled && Library.suggestions.confirmedShown > 0
        onActivated: Library.suggestions.resetSuggestions()
    }
    readonly property Command writeToFiles: Command {
        text: qsTr("Write to Files for Lightroom…")
        symbol: "write"
        sequence: "Ctrl+S"
        enabled: commands.enabled
        onActivated: Library.fileOutput.writeToFiles()
    }
    readonly property Command readFromFiles: Command {
        text: qsTr("Read Metadata from Files…")
        enabled: commands.enabled
        onActivated: Library.fileImport.readMetadataFromFiles()
    }
    readonly property Command copyPicks: Command {
        text: qsTr("Copy Picks to Folder…")
        symbol: "hand-over"
        sequence: "Ctrl+E"
        enabled: commands.enabled
        onActivated: Library.fileTransfers.copyPicks()
    }
    readonly property Command moveRejects: Command {
        text: qsTr("Move Rejects to _Rejected…")
        enabled: commands.enabled
        onActivated: Library.fileTransfers.moveRejects()
    }

    readonly property Command keyHelp: Command {
        text: qsTr("Keyboard Shortcuts")
        symbol: "keyboard"
        enabled: commands.enabled
        onActivated: commands.keyHelpAsked()
    }
    readonly property Command welcome: Command {
        text: qsTr("Welcome to Quirn…")
        onActivated: Settings.onboardingDone = false
    }
}
