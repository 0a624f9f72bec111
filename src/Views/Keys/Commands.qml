pragma Singleton
import QtQuick
import Quirn.Bridge
import Quirn.Keys

/** Every command of the program. A new one is one entry here: its words, its keys, the screens where they hold, and
    what it does. A command with its place in a menu stands in AppMenus.qml too, one for the key help in KeyHelp.qml. */
KeyTable {
    id: commands

    // The ways to look at the open photos, and those in which photos are large.
    readonly property var photos: [ViewState.Grid, ViewState.Photo, ViewState.Compare]
    readonly property var large: [ViewState.Photo, ViewState.Compare]
    /** Whether the photos that are open can be seen: what changes all of them waits until then. */
    readonly property bool inSight: Library.view.screen <= ViewState.Review

    /** A page of the open book has the photo that edits go to. */
    property bool editsInBook: false
    /** Whether the photo that edits go to can be seen, and the user wants to edit photos at all. */
    readonly property bool edits: Settings.photoEditing && PhotoEditor.enabled && PhotoEditor.edit.photoID !== ""
                                  && (Library.view.screen === ViewState.Book ? editsInBook
                                                                             : Library.view.screen <= ViewState.Compare)

    signal settingsAsked
    signal keyHelpAsked
    // A row up (-1) or down (1): only the grid knows which photo that is.
    signal movedVertically(int direction)
    signal pressedInReview(string key)
    signal pressedInBook(string key)
    signal steppedPeriod(int offset)                 // to the year, month or day before (-1) or after (1)
    signal paged(real pages)                         // to an end when infinite; the selection stays

    // The slider under the pointer; the arrows alone move it by one
    readonly property KeyCommand muchMore: KeyCommand {
        keys: ["Shift+Up"]
        screens: commands.photos
        onTriggered: PointedSlider.nudge(10)
    }
    readonly property KeyCommand muchLess: KeyCommand {
        keys: ["Shift+Down"]
        screens: commands.photos
        onTriggered: PointedSlider.nudge(-10)
    }

    // From photo to photo
    readonly property KeyCommand previous: KeyCommand {
        keys: ["Left"]
        screens: commands.photos
        onTriggered: Library.faceZoom.move(-1)
    }
    readonly property KeyCommand next: KeyCommand {
        keys: ["Right"]
        screens: commands.photos
        onTriggered: Library.faceZoom.move(1)
    }
    readonly property KeyCommand rowUp: KeyCommand {
        keys: ["Up"]
        screens: [ViewState.Grid]
        onTriggered: if (!PointedSlider.nudge(1)) commands.movedVertically(-1)
    }
    readonly property KeyCommand rowDown: KeyCommand {
        keys: ["Down"]
        screens: [ViewState.Grid]
        onTriggered: if (!PointedSlider.nudge(-1)) commands.movedVertically(1)
    }
    readonly property KeyCommand up: KeyCommand {
        keys: ["Up"]
        screens: commands.large
        onTriggered: if (!PointedSlider.nudge(1)) Library.faceZoom.move(-1)
    }
    readonly property KeyCommand down: KeyCommand {
        keys: ["Down"]
        screens: commands.large
        onTriggered: if (!PointedSlider.nudge(-1)) Library.faceZoom.move(1)
    }
    readonly property KeyCommand pageUp: KeyCommand {
        keys: ["PgUp"]
        repeats: true
        screens: [ViewState.Grid]
        onTriggered: commands.paged(-1)
    }
    readonly property KeyCommand pageDown: KeyCommand {
        keys: ["PgDown"]
        repeats: true
        screens: [ViewState.Grid]
        onTriggered: commands.paged(1)
    }
    readonly property KeyCommand toStart: KeyCommand {
        keys: ["Home"]
        screens: [ViewState.Grid]
        onTriggered: commands.paged(-Infinity)
    }
    readonly property KeyCommand toEnd: KeyCommand {
        keys: ["End"]
        screens: [ViewState.Grid]
        onTriggered: commands.paged(Infinity)
    }

    readonly property bool byDate: Library.loading.collectionID.startsWith("date:")
    readonly property KeyCommand previousPeriod: KeyCommand {
        text: qsTr("Previous Period")
        keys: ["Alt+Left"]
        screens: commands.photos
        enabled: commands.byDate
        onTriggered: commands.steppedPeriod(-1)
    }
    readonly property KeyCommand nextPeriod: KeyCommand {
        text: qsTr("Next Period")
        keys: ["Alt+Right"]
        screens: commands.photos
        enabled: commands.byDate
        onTriggered: commands.steppedPeriod(1)
    }

    // From screen to screen
    readonly property KeyCommand openPhoto: KeyCommand {
        text: qsTr("Photo")
        tip: qsTr("One photo (Return)")
        symbol: "photo"
        keys: ["Return"]
        screens: [ViewState.Grid, ViewState.Compare]
        onTriggered: Library.view.viewMode = ViewState.Photo
    }
    readonly property KeyCommand openGrid: KeyCommand {
        text: commands.byDate ? qsTr("Flow") : qsTr("Grid")
        tip: commands.byDate ? qsTr("Flow through time (Return from the photo)") : qsTr("Grid (Return from the photo)")
        symbol: commands.byDate ? "flow" : "grid"
        keys: ["Return"]
        screens: [ViewState.Photo]
        onTriggered: {
            if (PhotoEditor.crop.active)
                PhotoEditor.crop.active = false;
            else
                Library.view.viewMode = ViewState.Grid;
        }
    }
    readonly property KeyCommand compare: KeyCommand {
        text: qsTr("Compare")
        tip: qsTr("Similar shots side by side (C)")
        symbol: "compare"
        keys: ["C"]
        screens: commands.photos
        enabled: commands.photos.includes(Library.view.screen)
        onTriggered: Library.view.toggleCompare()
    }
    readonly property KeyCommand stepOut: KeyCommand {
        keys: ["Esc"]
        screens: commands.photos
        onTriggered: if (!PhotoEditor.stepOut()) Library.view.stepOut()
    }

    readonly property KeyCommand duplicates: KeyCommand {
        text: qsTr("Duplicates")
        tip: qsTr("Find copies and other versions of the same photos across the Library")
        symbol: "duplicates"
        enabled: Settings.libraryBrowsing
        onTriggered: Library.view.duplicatesOpen = true
    }
    readonly property KeyCommand leaveDuplicates: KeyCommand {
        keys: ["Esc"]
        screens: [ViewState.Duplicates]
        onTriggered: Library.view.duplicatesOpen = false
    }

    // Decisions
    readonly property KeyCommand pick: KeyCommand {
        text: qsTr("Pick")
        keys: ["P"]
        decides: true
        screens: commands.photos
        onTriggered: Library.decisions.setFlag(Flag.Pick, true)
    }
    readonly property KeyCommand reject: KeyCommand {
        text: qsTr("Reject")
        keys: ["X"]
        decides: true
        screens: commands.photos
        onTriggered: Library.decisions.setFlag(Flag.Reject, true)
    }
    readonly property KeyCommand unflag: KeyCommand {
        text: qsTr("Unflag")
        keys: ["U"]
        decides: true
        screens: commands.photos
        onTriggered: Library.decisions.setFlag(Flag.None, false)
    }
    readonly property KeyCommand rate: KeyCommand {
        text: qsTr("Rate and go to the next photo")
        keys: ["1", "2", "3", "4", "5"]
        decides: true
        screens: commands.photos
        onTriggered: key => Library.decisions.setRating(Number(key), true)
    }
    readonly property KeyCommand clearRating: KeyCommand {
        text: qsTr("Clear the rating")
        keys: ["0"]
        decides: true
        screens: commands.photos
        onTriggered: Library.decisions.setRating(0, false)
    }
    readonly property KeyCommand acceptSuggestion: KeyCommand {
        text: qsTr("Accept the suggested rating")
        keys: ["V"]
        decides: true
        screens: commands.photos
        onTriggered: Library.suggestions.acceptSuggestedRating()
    }
    readonly property KeyCommand undo: KeyCommand {
        text: Library.undoHistory.undoLabel ? qsTr("Undo %1").arg(Library.undoHistory.undoLabel) : qsTr("Undo")
        symbol: "undo"
        keys: ["Ctrl+Z"]
        enabled: Library.undoHistory.canUndo
        onTriggered: Library.view.screen === ViewState.Review ? Library.review.reviewUndoLast()
                                                              : Library.undoHistory.undo()
    }
    readonly property KeyCommand redo: KeyCommand {
        text: Library.undoHistory.redoLabel ? qsTr("Redo %1").arg(Library.undoHistory.redoLabel) : qsTr("Redo")
        symbol: "redo"
        keys: ["Ctrl+Shift+Z"]
        enabled: Library.undoHistory.canRedo
        onTriggered: Library.undoHistory.redo()
    }

    // Edits
    readonly property KeyCommand crop: KeyCommand {
        text: qsTr("Crop")
        symbol: "crop"
        keys: ["R"]
        screens: commands.photos
        enabled: commands.edits
        onTriggered: {
            Library.view.viewMode = ViewState.Photo;
            Library.view.loupeZoomed = false;
            PhotoEditor.crop.active = !PhotoEditor.crop.active;
        }
    }
    readonly property KeyCommand blackWhite: KeyCommand {
        text: qsTr("Black & White")
        symbol: "black-white"
        keys: ["B"]
        decides: true
        screens: commands.photos
        enabled: commands.edits
        onTriggered: PhotoEditor.suggestions.setBlackWhite(!PhotoEditor.looks.isBlackWhite)
    }
    readonly property KeyCommand showOriginal: KeyCommand {
        text: qsTr("Show Original")
        enabled: commands.edits
        checkable: true
        checked: PhotoEditor.showOriginal
        onTriggered: PhotoEditor.showOriginal = !PhotoEditor.showOriginal
    }
    readonly property KeyCommand copyEdit: KeyCommand {
        text: qsTr("Copy Edit Settings")
        symbol: "copy"
        keys: ["Ctrl+Shift+C"]
        screens: commands.photos
        enabled: commands.edits
        onTriggered: PhotoEditor.clipboard.copySettings()
    }
    readonly property KeyCommand pasteEdit: KeyCommand {
        text: qsTr("Paste Edit Settings")
        keys: ["Ctrl+Shift+V"]
        decides: true
        screens: commands.photos
        enabled: commands.edits && PhotoEditor.clipboard.isFilled
        onTriggered: PhotoEditor.clipboard.pasteToSelection()
    }
    readonly property KeyCommand pasteEditToSimilar: KeyCommand {
        text: qsTr("Paste Edit Settings to Similar Shots")
        keys: ["Ctrl+Alt+Shift+V"]
        decides: true
        screens: commands.photos
        enabled: commands.edits && PhotoEditor.clipboard.isFilled && PhotoEditor.clipboard.similarCount > 0
        onTriggered: PhotoEditor.clipboard.pasteToSimilar()
    }

    readonly property KeyCommand clearFlags: KeyCommand {
        text: qsTr("Clear All Flags")
        enabled: commands.inSight
        onTriggered: Library.decisions.clearFlags()
    }
    readonly property KeyCommand rotateLeft: KeyCommand {
        text: qsTr("Rotate Left")
        symbol: "rotate-left"
        keys: ["Ctrl+["]
        decides: true
        enabled: commands.inSight && Library.selection.selectedID !== "" && !Library.review.running
        onTriggered: Library.rotation.rotate(Library.decisions.targets(), -1)
    }
    readonly property KeyCommand rotateRight: KeyCommand {
        text: qsTr("Rotate Right")
        symbol: "rotate-right"
        keys: ["Ctrl+]"]
        decides: true
        enabled: commands.inSight && Library.selection.selectedID !== "" && !Library.review.running
        onTriggered: Library.rotation.rotate(Library.decisions.targets(), 1)
    }
    readonly property KeyCommand review: KeyCommand {
        text: qsTr("Guided Review…")
        symbol: "review"
        keys: ["Ctrl+Alt+V"]
        enabled: commands.inSight
        onTriggered: Library.review.startReview()
    }
    // Its keys depend on the question: an ordered list of rules decides.
    readonly property KeyCommand reviewKeys: KeyCommand {
        keys: ["1", "2", "3", "4", "5", "6", "7", "8", "9", "A", "B", "C", "P", "S", "U", "X",
               "Return", "Space", "Esc", "Tab", "Shift+Tab", "Left", "Right", "Shift+Left", "Shift+Right"]
        screens: [ViewState.Review]
        onTriggered: key => commands.pressedInReview(key)
    }
    readonly property KeyCommand reviewScroll: KeyCommand {
        keys: ["Up", "Down", "PgUp", "PgDown", "Home", "End"]
        repeats: true
        screens: [ViewState.Review]
        onTriggered: key => commands.pressedInReview(key)
    }
    component BookKey: KeyCommand {
        screens: [ViewState.Book]
        onTriggered: key => Commands.pressedInBook(key)
    }
    readonly property KeyCommand bookSpreads: BookKey { keys: ["Left", "Right"]; repeats: true }
    readonly property KeyCommand bookPlaces: BookKey { keys: ["Tab", "Shift+Tab"] }
    readonly property KeyCommand bookRemove: BookKey { keys: ["Del", "Backspace"] }
    readonly property KeyCommand bookLeave: BookKey { keys: ["Esc"] }
    readonly property KeyCommand bookDone: BookKey { keys: ["Return"] }
    readonly property KeyCommand bookPhotos: BookKey { keys: ["Up"] }
    readonly property KeyCommand bookPanel: BookKey { keys: ["L", "C"] }
    readonly property KeyCommand bookExport: KeyCommand {
        keys: ["Ctrl+Shift+E"]
        screens: [ViewState.Book]
        onTriggered: commands.pressedInBook("Ctrl+Shift+E")
    }
    readonly property KeyCommand confirmSuggested: KeyCommand {
        text: qsTr("Confirm Suggested Ratings (%1)").arg(Library.suggestions.unconfirmedShown)
        enabled: commands.inSight && Library.suggestions.unconfirmedShown > 0
        onTriggered: Library.suggestions.confirmSuggestedRatings()
    }
    readonly property KeyCommand resetSuggested: KeyCommand {
        text: qsTr("Reset to Suggested Ratings (%1)").arg(Library.suggestions.confirmedShown)
        enabled: commands.inSight && Library.suggestions.confirmedShown > 0
        onTriggered: Library.suggestions.resetSuggestions()
    }

    // What is shown, and how
    readonly property KeyCommand filter: KeyCommand {
        text: qsTr("Filter")
        tip: qsTr("Filter the photos")
        symbol: "filter"
        keys: ["F"]
        screens: [ViewState.Grid, ViewState.Photo]
        onTriggered: Library.view.filterPanelOpen = !Library.view.filterPanelOpen
    }
    readonly property KeyCommand onePerGroup: KeyCommand {
        text: qsTr("One per group")
        keys: ["G"]
        screens: commands.photos
        onTriggered: Library.visible.onePerGroup = !Library.visible.onePerGroup
    }
    readonly property KeyCommand showFaces: KeyCommand {
        text: qsTr("Show Faces")
        tip: qsTr("Outline detected faces with their eyes and smile values")
        symbol: "faces"
        keys: ["Shift+F"]
        screens: commands.photos
        enabled: Library.photos.isAnalyzed
        checkable: true
        checked: Library.view.showFaces
        onTriggered: Library.view.showFaces = !Library.view.showFaces
    }
    readonly property KeyCommand filmstrip: KeyCommand {
        text: qsTr("Filmstrip")
        tip: qsTr("Show or hide the strip of photos under the photo")
        symbol: "filmstrip"
        keys: ["S"]
        screens: [ViewState.Photo]
        checkable: true
        checked: !Library.view.filmstripHidden
        onTriggered: Library.view.filmstripHidden = !Library.view.filmstripHidden
    }
    readonly property KeyCommand filmstripFocus: KeyCommand {
        text: qsTr("Only this group")
        keys: ["O"]
        screens: [ViewState.Photo]
        enabled: !Library.view.filmstripHidden
        onTriggered: Library.view.filmstripFocus = !Library.view.filmstripFocus
    }
    readonly property KeyCommand zoomOnFaces: KeyCommand {
        text: qsTr("Zoom on faces")
        keys: ["Z"]
        screens: commands.photos
        onTriggered: Library.faceZoom.toggleFaceZoom()
    }
    readonly property KeyCommand zoom: KeyCommand {
        text: qsTr("Zoom")
        tip: qsTr("Zoom to 100% on the main face in every shot, and back")
        symbol: "zoom-in"
        keys: ["Space"]
        screens: commands.large
        checkable: true
        checked: Library.view.loupeZoomed
        onTriggered: Library.faceZoom.toggleFaceZoom()
    }
    readonly property KeyCommand nextFace: KeyCommand {
        text: qsTr("Next Face")
        tip: qsTr("Zoom on the next person, in every shot")
        symbol: "next-face"
        keys: ["Tab"]
        screens: commands.large
        onTriggered: Library.faceZoom.nextFace(1)
    }
    readonly property KeyCommand previousFace: KeyCommand {
        keys: ["Shift+Tab"]
        screens: commands.large
        onTriggered: Library.faceZoom.nextFace(-1)
    }
    readonly property KeyCommand allFaces: KeyCommand {
        text: qsTr("All Faces")
        tip: qsTr("Show the faces full height, a row per shot")
        symbol: "enlarge"
        keys: ["A"]
        screens: [ViewState.Compare]
        enabled: Library.view.screen === ViewState.Compare
        checkable: true
        checked: Library.view.compareFacesExpanded
        onTriggered: Library.view.compareFacesExpanded = !Library.view.compareFacesExpanded
    }
    readonly property KeyCommand showSuggestions: KeyCommand {
        text: qsTr("Show Suggestions")
        keys: ["Ctrl+Alt+H"]
        checkable: true
        checked: Settings.showSuggestedStars
        onTriggered: Settings.showSuggestedStars = !Settings.showSuggestedStars
    }
    readonly property KeyCommand inspector: KeyCommand {
        text: qsTr("Inspector")
        symbol: "panel"
        keys: ["Ctrl+Alt+I"]
        checkable: true
        checked: Settings.inspectorShown
        onTriggered: Settings.inspectorShown = !Settings.inspectorShown
    }

    // Folders and files
    readonly property KeyCommand subfolders: KeyCommand {
        text: qsTr("Subfolders")
        tip: qsTr("Include the photos of every subfolder (from the Library), "
                  + "each kept with its own folder's decisions and analysis")
        symbol: "subfolders"
        checkable: true
        checked: Library.loading.includeSubfolders
        onTriggered: Library.loading.includeSubfolders = !Library.loading.includeSubfolders
    }
    readonly property KeyCommand addFolder: KeyCommand {
        text: Settings.libraryBrowsing ? qsTr("Add Folder to Library…") : qsTr("Import Folder…")
        symbol: "folder-add"
        keys: ["Ctrl+O"]
        onTriggered: Library.folderImport.importFolder()
    }
    readonly property KeyCommand analyzeNew: KeyCommand {
        text: qsTr("Analyze New Photos")
        symbol: "analyze"
        keys: ["Ctrl+R"]
        onTriggered: Library.analysis.analyze(false)
    }
    readonly property KeyCommand analyzeAll: KeyCommand {
        text: qsTr("Re-analyze Everything")
        keys: ["Ctrl+Shift+R"]
        onTriggered: Library.analysis.analyze(true)
    }
    readonly property KeyCommand writeToFiles: KeyCommand {
        text: qsTr("Write to Files for Lightroom…")
        symbol: "write"
        keys: ["Ctrl+S"]
        enabled: commands.inSight && !Library.fileWork.isRunning
        reason: Library.fileWork.title
        onTriggered: Library.fileOutput.writeToFiles()
    }
    readonly property KeyCommand readFromFiles: KeyCommand {
        text: qsTr("Read Metadata from Files…")
        enabled: commands.inSight
        onTriggered: Library.fileComparison.readMetadataFromFiles()
    }
    readonly property KeyCommand copyPicks: KeyCommand {
        text: qsTr("Copy Picks to Folder…")
        symbol: "hand-over"
        keys: ["Ctrl+E"]
        enabled: commands.inSight && !Library.fileWork.isRunning
        reason: Library.fileWork.title
        onTriggered: Library.fileTransfers.copyPicks()
    }
    readonly property KeyCommand moveRejects: KeyCommand {
        text: qsTr("Move Rejects to _Rejected…")
        enabled: commands.inSight && !Library.fileWork.isRunning
        reason: Library.fileWork.title
        onTriggered: Library.fileTransfers.moveRejects()
    }

    // The program
    readonly property KeyCommand settings: KeyCommand {
        text: qsTr("Settings…")
        symbol: "settings"
        keys: ["Ctrl+,"]
        onTriggered: commands.settingsAsked()
    }
    readonly property KeyCommand keyHelp: KeyCommand {
        text: qsTr("Keyboard Shortcuts")
        symbol: "keyboard"
        onTriggered: commands.keyHelpAsked()
    }
    readonly property KeyCommand welcome: KeyCommand {
        text: qsTr("Welcome to Quirn…")
        onTriggered: Settings.onboardingDone = false
    }
    readonly property KeyCommand quit: KeyCommand {
        text: qsTr("Quit")
        keys: ["Ctrl+Q"]
        onTriggered: Qt.quit()
    }
}
