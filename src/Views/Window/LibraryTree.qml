import QtQuick
import Quirn.Albums
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.Keys

/** The Library by folder, by date and by what else is known of its photos. Each group folds; what was open stays
    open. */
Column {
    id: tree

    required property Flickable page
    property Tones tones: Theme.around(tree)

    Keys.onPressed: event => keys.press(event)
    readonly property bool isTree: true              // letters and arrows are for its rows while one has the focus
    readonly property TreeKeys keys: TreeKeys { page: tree.page; rowsRoot: tree }

    component Group: ListRow {
        property string setting
        width: tree.width
        heads: true
        folds: true
        unfolded: Settings[setting]
        onClicked: {
            Settings[setting] = !Settings[setting];
            tree.opened = unfolded ? this : null;
            opening.restart();
        }
        onFoldClicked: clicked()
    }
    // A group at the lower edge opens out of sight: it comes up while its rows arrive.
    property Item opened: null
    Timer { id: opening; interval: Theme.unfolding; onTriggered: tree.opened = null }
    onImplicitHeightChanged: Qt.callLater(tree.showOpened)
    function showOpened() {
        const top = opened?.mapToItem(tree, 0, 0).y ?? -1;
        if (top + 4 * Theme.row > page.contentY + page.height)
            page.contentY = Math.max(0, Math.min(top, page.contentHeight - page.height));
    }
    component Hint: Label {
        x: Theme.l + Theme.xs
        width: tree.width - x - Theme.s
        font: Theme.caption
        color: tree.tones.faint
        wrapMode: Text.Wrap
    }
    component Gap: Item { width: 1; height: Theme.s }

    Label {
        leftPadding: Theme.s
        height: Theme.controlSmall
        text: qsTr("Library")
        font: Theme.caption
        color: tree.tones.faint
    }
    Loader {
        width: parent.width
        active: Catalog.unreadableCount > 0
        visible: active
        sourceComponent: AccessNotice { onAsked: folders.giveAccess() }
    }
    Gap { visible: Catalog.unreadableCount > 0 }

    FolderTreeRows { id: folders; catalog: Catalog; library: Library; jobs: Engine.jobs }
    Group { setting: "libraryFoldersOpen"; symbol: "folder"; text: qsTr("Folders") }
    RowWindow {
        visible: Settings.libraryFoldersOpen
        width: parent.width
        page: tree.page
        count: visible ? folders.count : 0
        delegate: Component { FolderTreeRow { rows: folders } }
    }
    Hint {
        visible: Catalog.failure !== ""
        text: qsTr("The Library can't be opened: %1").arg(Catalog.failure)
        color: tree.tones.warn
    }
    Gap { visible: Settings.libraryFoldersOpen && folders.count > 0 }

    Loader {
        width: parent.width
        active: Settings.libraryBrowsing
        visible: active
        sourceComponent: Column {
            DateTreeRows { id: dates; catalog: Catalog; library: Library }
            Group { setting: "libraryDatesOpen"; symbol: "calendar"; text: qsTr("Dates") }
            RowWindow {
                visible: Settings.libraryDatesOpen
                width: parent.width
                page: tree.page
                count: visible ? dates.count : 0
                delegate: Component { DateTreeRow { rows: dates } }
            }
            Hint {
                visible: Settings.libraryDatesOpen && dates.count === 0
                text: dates.emptyText
            }
            Gap { visible: Settings.libraryDatesOpen }
            Group { setting: "libraryPeopleOpen"; symbol: "people"; text: qsTr("People") }
            Loader {
                width: parent.width
                active: Settings.libraryPeopleOpen
                visible: active
                Component.onCompleted: setSource("qrc:/qml/Quirn/Catalog/PeopleList.qml", { page: tree.page })
            }
            Gap { visible: Settings.libraryPeopleOpen }
            Group { setting: "libraryAlbumsOpen"; symbol: "album"; text: qsTr("Albums") }
            RowWindow {
                visible: Settings.libraryAlbumsOpen
                width: parent.width
                page: tree.page
                count: visible ? Albums.all.length : 0
                delegate: Component { AlbumRow {} }
            }
            ListRow {
                visible: Settings.libraryAlbumsOpen
                width: parent.width
                depth: 1
                quiet: true
                symbol: "add"
                text: qsTr("New Album…")
                tip: qsTr("Describe the album (who, when, how many pages): Quirn picks the photos and lays out a book")
                onClicked: brief.active = true
                Loader {
                    id: brief
                    active: false
                    source: "qrc:/qml/Quirn/Albums/BriefSheet.qml"
                    onLoaded: (item as Sheet).open()
                    Connections {
                        target: brief.item as Sheet
                        function onClosed() { brief.active = false }
                    }
                }
            }
            Gap { visible: Settings.libraryAlbumsOpen }
            Group { setting: "libraryTopicsOpen"; symbol: "topics"; text: qsTr("Topics") }
            Loader {
                width: parent.width
                active: Settings.libraryTopicsOpen
                visible: active
                Component.onCompleted: setSource("qrc:/qml/Quirn/Catalog/TopicsList.qml", { page: tree.page })
            }
            Gap { visible: Settings.libraryTopicsOpen }
            ListRow {
                width: parent.width
                heads: true
                symbol: Commands.duplicates.symbol
                text: Commands.duplicates.text
                tip: Commands.duplicates.tip
                current: Library.view.duplicatesOpen
                onClicked: Commands.duplicates.run()
            }
        }
    }
}
