import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The program's own edit: one button, then one slider for how much of it. */
Column {
    id: auto

    property Tones tones: Theme.around(auto)
    readonly property bool applied: PhotoEditor.tone.hasAuto
    property string keyed                            // the photo whose button was pressed by key

    // The button and the slider give way to each other: whoever has come by key goes on from there.
    onAppliedChanged: {
        if (keyed !== "" && keyed === PhotoEditor.edit.photoID)
            Qt.callLater(() => (applied ? remove.nextItemInFocusChain() : start).forceActiveFocus(Qt.TabFocusReason));
        keyed = "";
    }

    ActionButton {
        id: start
        visible: !auto.applied
        width: parent.width
        implicitHeight: Theme.controlLarge
        kind: ActionButton.Primary
        symbol: "suggestion"
        enabled: !PhotoEditor.autoEdit.isRunning
        text: PhotoEditor.autoEdit.isRunning ? qsTr("Measuring…") : qsTr("Auto Edit")
        tip: PhotoEditor.edit.hasFaces
            ? qsTr("Exposure, tones and colour set for the faces, with one strength slider")
            : qsTr("Exposure, tones and colour set from the photo, with one strength slider")
        onClicked: {
            auto.keyed = visualFocus ? PhotoEditor.edit.photoID : "";
            PhotoEditor.autoEdit.runAuto();
        }
    }
    Rectangle {
        visible: auto.applied
        width: parent.width
        height: card.implicitHeight + 2 * Theme.s
        radius: Theme.s
        color: auto.tones.card
        Column {
            id: card
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.s }
            spacing: Theme.tiny
            Item {
                width: parent.width
                height: Theme.controlSmall
                Icon {
                    id: mark
                    anchors.verticalCenter: parent.verticalCenter
                    name: "suggestion"
                    color: auto.tones.accent
                }
                Label {
                    anchors { left: mark.right; leftMargin: Theme.iconGap; verticalCenter: parent.verticalCenter }
                    text: qsTr("Auto Edit")
                    font: Theme.heading
                }
                ActionButton {
                    id: remove
                    anchors { right: parent.right; rightMargin: -rightPadding; verticalCenter: parent.verticalCenter }
                    implicitHeight: Theme.controlSmall
                    kind: ActionButton.Quiet
                    iconOnly: true
                    symbol: "close"
                    ink: lit ? auto.tones.text : auto.tones.faint
                    text: qsTr("Remove Auto Edit")
                    tip: qsTr("Remove Auto Edit (your own slider changes stay)")
                    onClicked: {
                        auto.keyed = visualFocus ? PhotoEditor.edit.photoID : "";
                        PhotoEditor.tone.removeAuto();
                    }
                }
            }
            EditRow {
                width: parent.width
                label: qsTr("Strength")
                from: 0; to: 1; step: 0.01
                value: PhotoEditor.tone.autoAmount
                automatic: value
                units: 100
                format: Sliders.percent
                onMoved: value => PhotoEditor.tone.setAutoAmount(value)
                onEnded: PhotoEditor.edit.endGesture(qsTr("Auto Strength"))
                onResetAsked: PhotoEditor.tone.resetAutoAmount()
            }
            Label {                                      // always there: the sliders below stay in their places
                width: parent.width
                topPadding: Theme.tiny
                text: PhotoEditor.autoEdit.usedFaces ? qsTr("Exposure and colour set for the faces.")
                    : qsTr("Exposure and colour set for the photo.")
                font: Theme.caption
                color: auto.tones.faint
                wrapMode: Text.Wrap
            }
        }
    }
}
