import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing
import Quirn.Keys

/** Carries the edit to other photos. */
EditSection {
    id: section

    readonly property var clipboard: PhotoEditor.clipboard

    title: qsTr("Settings")

    Row {
        spacing: Theme.s
        ActionButton {
            width: (section.width - Theme.s) / 2
            symbol: "copy"
            text: qsTr("Copy")
            tip: qsTr("Copy this edit's light, colour and presence")
            key: Commands.copyEdit.keyText
            showKey: false
            onClicked: section.clipboard.copySettings()
        }
        ActionButton {
            width: (section.width - Theme.s) / 2
            text: qsTr("Paste")
            enabled: section.clipboard.isFilled
            tip: qsTr("Paste the copied settings here. The crop isn't pasted.")
            key: Commands.pasteEdit.keyText
            showKey: false
            onClicked: section.clipboard.paste([PhotoEditor.edit.photoID])
        }
    }
    Item { width: 1; height: Theme.tiny }
    ActionButton {
        visible: section.clipboard.similarCount > 0
        width: section.width
        enabled: section.clipboard.isFilled
        text: section.clipboard.similarText
        tip: qsTr("The copied settings on the rest of this burst. Auto is measured again on each photo.")
        onClicked: section.clipboard.pasteToSimilar()
    }
}
