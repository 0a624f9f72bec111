pragma Singleton
import QtQuick
import Quirn.Bridge
import Quirn.Keys

/** What is open, and what is happening to it. */
QtObject {
    readonly property string title: Library.view.duplicatesOpen ? Commands.duplicates.text
                                    : Library.loading.collectionTitle || Format.folder(Library.loading.folder) || qsTr("Quirn")
    // A note may say that a decision was refused: that can't wait for the end of an analysis.
    readonly property string subtitle: Library.status.note
                                       || (PhotoEditor.autoEdit.promisedCount > 1 ? qsTr("Auto Edit: %1 of %2 photos").arg(Format.number(PhotoEditor.autoEdit.keptCount)).arg(Format.number(PhotoEditor.autoEdit.promisedCount)) : "")
                                       || (Library.loading.folder && Engine.jobs.current === Library.loading.folder ? Engine.message : "")
                                       || (Library.selection.count > 1 ? qsTr("%1 of %2 photos selected").arg(Format.number(Library.selection.count)).arg(Format.number(Library.visible.count)) : "")
                                       || (Library.loading.isOpen ? qsTr("%Ln photo(s)", "", Library.visible.count) : "")
}
