import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** What stays in sight while the sliders scroll: the histogram, how many sliders there are, the original, and the way
    back to it. */
Column {
    id: head

    property Tones tones: Theme.around(head)
    readonly property bool isFull: Settings.editMode === "full"
    readonly property string modeTip: qsTr("Quick: a few sliders and the areas. Full: every slider. "
                                            + "Both change the same edit.")

    enabled: !Library.loading.offline
    opacity: enabled ? 1 : 0.5
    spacing: Theme.m

    HistogramView { width: parent.width }
    Item {
        width: parent.width
        height: Theme.control
        ChoicePicker {
            anchors.verticalCenter: parent.verticalCenter
            value: head.isFull ? "full" : "quick"
            choices: [
                { value: "quick", title: qsTr("Quick"), tip: head.modeTip },
                { value: "full", title: qsTr("Full"), tip: head.modeTip }
            ]
            onChosen: value => Settings.editMode = value
        }
        Row {
            anchors { right: parent.right; rightMargin: -Theme.xs; verticalCenter: parent.verticalCenter }
            ActionButton {
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "original"
                checkable: true
                checked: PhotoEditor.showOriginal || PhotoEditor.originalHeld
                text: qsTr("Original")
                tip: PhotoEditor.showOriginal
                    ? qsTr("Showing the original: click for the edit; hold H to compare")
                    : qsTr("Hold H to see the original; release for the edit")
                onClicked: PhotoEditor.showOriginal = !PhotoEditor.showOriginal
            }
            ActionButton {
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "reset"
                enabled: PhotoEditor.edit.isEdited || PhotoEditor.tone.hasAuto
                text: qsTr("Reset Edit")
                tip: qsTr("Remove the whole edit")
                onClicked: PhotoEditor.edit.resetAll()
            }
        }
    }
}
