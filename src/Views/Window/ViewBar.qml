import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Window

/** How the photos are shown: all, one or several, and what goes with it. */
Item {
    id: bar

    readonly property bool narrow: width < 600
    readonly property bool compares: Library.view.compare && Library.photos.isAnalyzed

    implicitHeight: Theme.viewBar

    ChoicePicker {
        anchors { left: parent.left; leftMargin: Theme.s; verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
        strong: true
        value: Library.view.viewMode
        choices: Screens.choices()
        onChosen: value => Library.view.viewMode = value
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
        spacing: Theme.xs
        CommandButton {
            visible: bar.compares && !Library.view.compareFacesExpanded
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            command: Commands.nextFace
        }
        CommandButton {
            visible: bar.compares && !Library.view.compareFacesExpanded
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            command: Commands.zoom
        }
        CommandButton {
            visible: Library.view.loupe && enabled && !(bar.compares && Library.view.compareFacesExpanded)
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            command: Commands.showFaces
        }
        CommandButton {
            visible: command.holdsOn(Library.view.screen)
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            command: Commands.filmstrip
        }
    }
}
