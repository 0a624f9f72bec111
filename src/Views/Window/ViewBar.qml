import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** How the photos are shown: all or one, and what goes with it. */
Item {
    id: bar

    readonly property bool narrow: width < 600

    implicitHeight: Theme.viewBar

    ChoicePicker {
        anchors { left: parent.left; leftMargin: Theme.s; verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
        strong: true
        value: Library.view.viewMode
        choices: [
            { value: ViewState.Grid, title: qsTr("Grid"), symbol: "grid", tip: qsTr("Grid (Return from the photo)") },
            { value: ViewState.Photo, title: qsTr("Photo"), symbol: "photo", tip: qsTr("One photo (Return)") }
        ]
        onChosen: value => Library.view.viewMode = value
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
        spacing: Theme.xs
        ActionButton {
            visible: Library.view.loupe && Library.photos.isAnalyzed
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            symbol: "faces"
            text: qsTr("Show Faces")
            key: "⇧F"
            tip: qsTr("Outline detected faces with their eyes and smile values")
            checkable: true
            checked: Library.view.showFaces
            onToggled: Library.view.showFaces = checked
        }
        ActionButton {
            visible: Library.view.loupe
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            symbol: "filmstrip"
            text: qsTr("Filmstrip")
            key: "S"
            tip: qsTr("Show or hide the strip of photos under the photo")
            checkable: true
            checked: !Library.view.filmstripHidden
            onToggled: Library.view.filmstripHidden = !checked
        }
    }
}
