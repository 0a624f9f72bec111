import QtQuick
import Quirn.Bridge

/** What is open holds no photos. */
EmptyState {
    required property Commands commands

    symbol: "folder"
    title: qsTr("No photos in “%1”").arg(WindowTitle.title)
    detail: qsTr("It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.")
    action: commands.addFolder.text
    onActed: commands.addFolder.activated()
}
