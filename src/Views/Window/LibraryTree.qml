import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What the user can open: the folders that were opened before, the newest first. */
Column {
    id: tree

    property Tones tones: Theme.around(tree)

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
        model: Settings.libraryFoldersOpen ? FolderHistory.recent : []
        ListRow {
            required property string modelData
            width: tree.width
            depth: 1
            current: Library.loading.folder === modelData
            symbol: current ? "folder-filled" : "folder"
            text: modelData.split("/").pop() || modelData
            onClicked: if (!current) Library.loading.openFolder(modelData)
        }
    }
}
