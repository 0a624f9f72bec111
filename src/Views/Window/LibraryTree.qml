import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What the user can open: the folders that were opened before, the newest first. None moves away under the pointer. */
Column {
    id: tree

    property Tones tones: Theme.around(tree)
    property var folders: []

    Component.onCompleted: folders = Array.from(FolderHistory.recent)
    Connections {
        target: FolderHistory
        function onRecentChanged() {
            const recent = FolderHistory.recent;
            const kept = tree.folders.filter(folder => recent.includes(folder));
            const added = recent.filter(folder => !tree.folders.includes(folder));
            const newest = Math.min(...kept.map(folder => recent.indexOf(folder)));
            const isNewer = folder => recent.indexOf(folder) < newest;
            if (added.length > 0 || kept.length < tree.folders.length)
                tree.folders = added.filter(isNewer).concat(kept, added.filter(folder => !isNewer(folder)));
        }
    }

    Label { leftPadding: Theme.s; height: Theme.controlSmall; text: qsTr("Library"); font: Theme.caption; color: tree.tones.faint }
    ListRow {
        width: parent.width
        symbol: "folder"
        text: qsTr("Folders")
        heads: true
        folds: true
        unfolded: Settings.libraryFoldersOpen
        onClicked: Settings.libraryFoldersOpen = !Settings.libraryFoldersOpen
        onFoldClicked: clicked()
    }
    Repeater {
        model: Settings.libraryFoldersOpen ? tree.folders : []
        ListRow {
            required property string modelData
            width: tree.width
            depth: 1
            current: Library.loading.folder === modelData
            symbol: current ? "folder-filled" : "folder"
            text: Format.folder(modelData)
            onClicked: if (!current) Library.loading.openFolder(modelData)
        }
    }
}
