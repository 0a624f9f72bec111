pragma Singleton
import QtQuick
import Quirn.Bridge

/** What is open, and what is happening to it. */
QtObject {
    readonly property string title: Library.loading.collectionTitle || Library.loading.folder.split("/").pop() || qsTr("Quirn")
    readonly property string subtitle: Library.loading.folder && Engine.jobs.current === Library.loading.folder ? Engine.message
                                     : Library.status.note || qsTr("%n photo(s)", "", Library.visible.count)
}
