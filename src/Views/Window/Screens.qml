pragma Singleton
import QtQml
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Every screen of ViewState with its file and what belongs to it. A new screen is a value there and an entry here: the
    frame shows it, and nothing else asks which one it is. */
QtObject {
    id: screens

    component Entry: QtObject {
        required property int screen
        property url source                          // none for the grid: it always lies under the others
        property KeyCommand command: null            // leads to it from the view bar
        property url panel: "qrc:/qml/Quirn/Inspector/Inspector.qml"    // at the right edge; empty for none
        property int panelWidth: Theme.inspector
        property int leastPanelWidth: Theme.inspectorLeast
        property bool needsPhotos: true              // of something that is open
        property bool hasOwnBar: false               // in place of the toolbar
        property bool hidesLibrary: false            // to have its room
    }

    readonly property list<Entry> all: [
        Entry { screen: ViewState.Grid; command: Commands.openGrid },
        Entry { screen: ViewState.Photo; command: Commands.openPhoto; source: "qrc:/qml/Quirn/Loupe/Loupe.qml" },
        Entry { screen: ViewState.Compare; command: Commands.compare; source: "qrc:/qml/Quirn/Compare/Compare.qml" },
        Entry { screen: ViewState.Review; source: "qrc:/qml/Quirn/Review/Review.qml"; panel: "" },
        Entry {
            screen: ViewState.Book
            source: "qrc:/qml/Quirn/Book/BookEditor.qml"
            panel: "qrc:/qml/Quirn/Book/BookPanel.qml"
            panelWidth: Theme.bookPanel
            leastPanelWidth: Theme.bookPanelLeast
            needsPhotos: false
            hasOwnBar: true
            hidesLibrary: true
        },
        Entry {
            screen: ViewState.Duplicates
            source: "qrc:/qml/Quirn/Duplicates/DuplicatesView.qml"
            panel: ""
            needsPhotos: false
            hasOwnBar: true
        }
    ]
    readonly property Entry current: entryOf(Library.view.screen)
    /** Whether there is a panel beside the screen. The wish to see it stays as it is where there is none. */
    readonly property bool hasPanel: current.panel.toString() !== "" && (Library.loading.isOpen || !current.needsPhotos)
    /** The screen that takes the place of the photos and their bar, if one is open. */
    readonly property url cover: Library.view.screen > ViewState.Compare ? current.source : ""
    /** How the photos are shown under it. */
    readonly property url photos: entryOf(Library.view.viewMode).source

    /** For the picker of the view bar. */
    function choices(): var {
        const found = [];
        for (let i = 0; i < all.length; ++i) {
            const command = all[i].command;
            if (command)
                found.push({ value: all[i].screen, title: command.text, symbol: command.symbol, tip: command.tip });
        }
        return found;
    }
    function entryOf(screen: int): Entry {
        for (let i = 0; i < all.length; ++i) {
            if (all[i].screen === screen)
                return all[i];
        }
        return all[0];
    }
}
