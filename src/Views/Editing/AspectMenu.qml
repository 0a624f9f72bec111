import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The proportions that the crop keeps. */
ActionButton {
    id: button

    readonly property var aspects: [
        CropEditing.Original, CropEditing.Free, CropEditing.Square,
        CropEditing.FourFive, CropEditing.ThreeTwo, CropEditing.SixteenNine
    ]

    text: PhotoEditor.crop.aspectLabel(PhotoEditor.crop.aspect)
    opens: true
    tip: qsTr("Proportions of the crop")
    onClicked: menu.open()
    PopMenu {
        id: menu
        y: -height - Theme.xs
        Repeater {
            model: button.aspects
            MenuLine {
                required property int modelData
                text: PhotoEditor.crop.aspectLabel(modelData)
                symbol: PhotoEditor.crop.aspect === modelData ? "check" : ""
                onTriggered: PhotoEditor.crop.applyAspect(modelData)
            }
        }
    }
}
