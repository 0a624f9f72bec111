import QtQuick
import Quirn.Bridge
import Quirn.Keys

/** What is open holds no photos, or can't be read. */
EmptyState {
    readonly property bool away: Library.reloading.isUnreadable

    symbol: "folder"
    title: (away ? qsTr("“%1” can't be opened") : qsTr("No photos in “%1”")).arg(WindowTitle.title)
    detail: away ? qsTr("It isn't there, or it can't be read. If it lies on a drive, connect the drive.") : qsTr("It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.")
    action: Commands.addFolder.text
    onActed: Commands.addFolder.run()
}
