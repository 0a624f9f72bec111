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

    component Adjustment: ToneRow { width: quick.width }
    Adjustment {
        adjustment: Edits.Exposure
        label: qsTr("Brightness")
        tip: qsTr("Exposure in Lightroom")
    }
    Adjustment {
        adjustment: Edits.Contrast
        label: qsTr("Contrast")
        tip: qsTr("Contrast in Lightroom")
    }
    Adjustment {
        adjustment: Edits.Temperature
        label: qsTr("Warmth")
        tip: qsTr("Temp in Lightroom: cooler to the left, warmer to the right")
    }
    Adjustment {
        adjustment: Edits.Vibrance
        label: qsTr("Colour")
        tip: qsTr("Vibrance in Lightroom: muted to the left, richer to the right")
    }
    DepthRow { width: parent.width }
    Item { visible: quick.hidden > 0; width: 1; height: Theme.tiny }
    TextLink {
        visible: quick.hidden > 0
        width: Math.min(implicitWidth, parent.width)
        text: quick.hidden === 1 ? qsTr("1 more adjustment in Full · Show all")
            : qsTr("%1 more adjustments in Full · Show all").arg(quick.hidden)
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
