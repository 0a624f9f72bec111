import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The frame of the photo in numbers; the frame itself is drawn on the photo. */
EditSection {
    id: section

    readonly property var crop: PhotoEditor.crop
    readonly property bool canUpright: PhotoEditor.suggestions.hasUpright

    title: qsTr("Crop & Straighten")

    Row {
        spacing: Theme.s
        CropButton { width: section.width - aspect.width - Theme.s; text: qsTr("Crop Tool") }
        AspectMenu { id: aspect; width: Math.round(0.4 * section.width) }
    }
    Item { width: 1; height: Theme.xs }
    EditRow {
        width: section.width
        label: qsTr("Angle")
        from: -45; to: 45; step: 0.1
        value: section.crop.angle
        format: value => value === 0 ? "0°" : Sliders.signed(value, 1) + "°"
        onMoved: value => section.crop.setAngle(Math.round(10 * value) / 10)
        onEnded: PhotoEditor.edit.endGesture(qsTr("Straighten"))
        onResetAsked: section.crop.straighten(0, false)
    }
    Item { width: 1; height: Theme.tiny }
    Row {
        spacing: Theme.s
        ActionButton {
            id: upright
            symbol: "upright"
            text: qsTr("Upright")
            checkable: true
            checked: section.crop.isUpright
            enabled: section.canUpright || section.crop.isUpright
            tip: checked ? qsTr("Remove Upright")
                : enabled ? Sliders.uprightHelp(PhotoEditor.suggestions.lean)
                : qsTr("No clear vertical lines to straighten in this photo")
            onClicked: section.crop.isUpright ? section.crop.removeUpright() : PhotoEditor.suggestions.applyUpright()
        }
        ActionButton {
            width: section.width - Theme.s - upright.width
            symbol: "reset"
            text: qsTr("Reset Crop")
            enabled: section.crop.hasCrop
            onClicked: section.crop.resetCrop()
        }
    }
}
