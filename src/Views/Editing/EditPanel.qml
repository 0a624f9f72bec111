import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Everything that can be done to the selected photo, below its EditHead. */
Column {
    id: panel

    property Tones tones: Theme.around(panel)
    readonly property bool isFull: Settings.editMode === "full"

    enabled: !Library.loading.offline
    opacity: enabled ? 1 : 0.5
    bottomPadding: Theme.l
    spacing: Theme.m
    Component.onCompleted: PhotoEditor.panelShown = true
    Component.onDestruction: PhotoEditor.panelShown = false
    // What the mouse holds was begun on the photo before.
    Connections { target: PhotoEditor.edit; function onPhotoChanged() { Pointer.letGo(panel) } }

    AutoEditCard { width: parent.width }
    Item {                                           // has its room always: no slider moves away under a click
        width: parent.width
        height: Math.max(Theme.controlSmall, chips.visible ? chips.implicitHeight : 0)
        SuggestionChips { id: chips; width: parent.width }
    }
    Loader {
        width: parent.width
        sourceComponent: panel.isFull ? full : quick
        Component { id: quick; QuickEdit { onAllAsked: Settings.editMode = "full" } }
        Component { id: full; FullEdit {} }
    }
}
