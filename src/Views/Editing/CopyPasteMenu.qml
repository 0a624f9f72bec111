import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The same in one button. */
ActionButton {
    id: button

    readonly property var clipboard: PhotoEditor.clipboard

    iconOnly: true
    symbol: "more"
    text: qsTr("Copy and paste settings")
    tip: text
    onClicked: menu.open()
    PopMenu {
        id: menu
        y: -height - Theme.xs
        x: parent.width - width
        MenuLine { text: qsTr("Copy Settings"); symbol: "copy"; onTriggered: button.clipboard.copySettings() }
        MenuLine {
            text: qsTr("Paste Settings")
            enabled: button.clipboard.isFilled
            onTriggered: button.clipboard.paste([PhotoEditor.edit.photoID])
        }
        MenuLine {
            text: button.clipboard.similarText || qsTr("Paste to Similar Shots")
            enabled: button.clipboard.isFilled && button.clipboard.similarCount > 0
            onTriggered: button.clipboard.pasteToSimilar()
        }
        MenuDivider {}
        MenuLine {
            text: qsTr("Reset Crop")
            symbol: "reset"
            enabled: PhotoEditor.crop.hasCrop
            onTriggered: PhotoEditor.crop.resetCrop()
        }
    }
}
