import QtQuick
import Quirn.Albums
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.Keys
import Quirn.Window

/** How the photos are shown: all, one or several, and what goes with it. */
Item {
    id: bar

    required property DateGuide dates
    property bool facesAlone: false                  // the comparison shows no photos
    readonly property bool ofPerson: Library.loading.collectionID.startsWith("person:")
    readonly property int gaps: Theme.l + 2 * Theme.s
    readonly property bool compares: Library.view.compare && Library.photos.isAnalyzed

    implicitHeight: Theme.viewBar

    ChoicePicker {
        id: modes
        anchors {
            left: parent.left; leftMargin: Theme.s
            verticalCenter: parent.verticalCenter; verticalCenterOffset: -Theme.tiny
        }
        strong: true
        room: bar.width - controls.width - bar.gaps
        value: Library.view.viewMode
        choices: Screens.choices()
        onChosen: value => Library.view.viewMode = value
    }
    FlowBreadcrumbs {
        anchors { left: modes.right; leftMargin: Theme.l; verticalCenter: modes.verticalCenter }
        visible: x + width < controls.x
        dates: bar.dates
    }
    Label {
        id: hint
        anchors { left: modes.right; leftMargin: Theme.l; verticalCenter: modes.verticalCenter }
        visible: Albums.isAlbumShown && x + width + Theme.m <= controls.x
        text: qsTr("Right-click photos anywhere in the Library to add them.")
        font: Theme.caption
        color: hint.tones.faint
    }
    FittingRow {
        id: controls
        room: bar.width - modes.wordedWidth - bar.gaps
        anchors {
            right: parent.right; rightMargin: Theme.s
            verticalCenter: parent.verticalCenter; verticalCenterOffset: -Theme.tiny
        }
        spacing: Theme.xs
        FlowPeriodArrows { visible: Commands.byDate; dates: bar.dates }
        CommandButton {
            visible: Catalog.photosBelow > 0
            kind: ActionButton.Quiet
            iconOnly: controls.narrow
            command: Commands.subfolders
        }
        CommandButton {
            visible: bar.compares && !bar.facesAlone
            kind: ActionButton.Quiet
            iconOnly: controls.narrow
            command: Commands.nextFace
        }
        CommandButton {
            visible: bar.compares && !bar.facesAlone
            kind: ActionButton.Quiet
            iconOnly: controls.narrow
            command: Commands.zoom
        }
        CommandButton {
            visible: Library.view.loupe && enabled && !(bar.compares && bar.facesAlone)
            kind: ActionButton.Quiet
            iconOnly: controls.narrow
            command: Commands.showFaces
        }
        CommandButton {
            visible: command.holdsOn(Library.view.screen)
            kind: ActionButton.Quiet
            iconOnly: controls.narrow
            command: Commands.filmstrip
        }
        Loader {
            active: bar.ofPerson && !Library.view.compare
            visible: active
            readonly property real wordedWidth: item?.wordedWidth ?? 0
            sourceComponent: PersonControls { narrow: controls.narrow }
        }
        Loader {
            active: Albums.isAlbumShown
            visible: active
            readonly property real wordedWidth: item?.wordedWidth ?? 0
            sourceComponent: AlbumBar { narrow: controls.narrow }
        }
    }
}
