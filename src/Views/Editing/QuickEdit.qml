import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The few sliders that most photos need. */
Column {
    id: quick

    property Tones tones: Theme.around(quick)
    readonly property int hidden: PhotoEditor.tone.hiddenChanges
    signal allAsked

    spacing: Theme.tiny

    Repeater {
        model: Sliders.quick
        ToneRow {
            required property var modelData
            width: quick.width
            adjustment: modelData.adjustment
            label: modelData.label
            tip: modelData.tip
        }
    }
    DepthRow { width: parent.width }
    Item { visible: quick.hidden > 0; width: 1; height: Theme.tiny }
    TextLink {
        visible: quick.hidden > 0
        text: quick.hidden === 1 ? qsTr("1 more adjustment in Full · Show all") : qsTr("%1 more adjustments in Full · Show all").arg(quick.hidden)
        onClicked: quick.allAsked()
    }
    Item { width: 1; height: Theme.m }
    QuickAreas { width: parent.width; onAllAsked: quick.allAsked() }
    Item { width: 1; height: Theme.m }
    Row {
        spacing: Theme.s
        CropButton { width: quick.width - Theme.control - Theme.s; text: qsTr("Crop") }
        CopyPasteMenu {}
    }
}
