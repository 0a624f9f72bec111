import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** What one click can set right, and what was set so: a click takes that back. */
Flow {
    id: chips

    readonly property var found: PhotoEditor.suggestions
    readonly property var crop: PhotoEditor.crop
    readonly property var looks: PhotoEditor.looks
    readonly property real kept: crop.rect.width * crop.rect.height
    readonly property bool isLevel: Math.abs(found.horizon - crop.angle) < 0.3
    readonly property bool offersHorizon: found.hasHorizon && !crop.isAutoAngle && !isLevel
    // A tighter crop of the user's own is one that somebody wanted.
    readonly property bool isWide: !crop.hasCrop || kept > 0.8 && crop.rect !== found.crop
    readonly property bool offersCrop: found.hasCrop && !crop.isAutoCrop && isWide

    visible: blackWhite.offered || tighter.offered || level.offered || upright.offered
    spacing: Theme.xs

    EditChip {
        id: blackWhite
        readonly property bool offered: chips.looks.isBlackWhite || chips.found.suggestsBlackWhite
        visible: offered
        text: qsTr("B&W")
        checked: chips.looks.isBlackWhite
        tip: checked ? qsTr("Switch back to colour") : chips.found.blackWhiteHelp
        onClicked: chips.found.setBlackWhite(!checked)
    }
    EditChip {
        id: tighter
        readonly property bool offered: checked || chips.offersCrop
        visible: offered
        text: qsTr("Auto Crop")
        checked: chips.crop.isAutoCrop && chips.crop.hasCrop
        tip: checked ? qsTr("Remove Auto Crop")
            : qsTr("A tighter crop with the photo's proportions, the subject on a third. "
                   + "Adjust it with the crop tool (R).")
        onClicked: checked ? chips.crop.removeAutoCrop() : chips.found.applyCrop()
    }
    EditChip {
        id: level
        readonly property bool offered: checked || chips.offersHorizon
        visible: offered
        text: checked ? qsTr("Auto Angle %1°").arg(Sliders.signed(chips.crop.angle, 1)) : qsTr("Auto Angle")
        checked: chips.crop.isAutoAngle && chips.crop.angle !== 0
        tip: checked ? qsTr("Remove Auto Angle")
            : qsTr("The horizon looks tilted by %1°: level it, cropped to keep the proportions")
              .arg(Math.abs(chips.found.horizon).toLocaleString(Qt.locale(), "f", 1))
        onClicked: checked ? chips.crop.removeAutoAngle() : chips.found.applyHorizon()
    }
    EditChip {
        id: upright
        readonly property bool offered: checked || chips.found.suggestsUpright && chips.found.hasUpright
        visible: offered
        text: qsTr("Upright")
        checked: chips.crop.isUpright
        tip: checked ? qsTr("Remove Upright") + "\n" + Sliders.uprightHelp(chips.crop.lean)
            : Sliders.uprightHelp(chips.found.lean)
        onClicked: checked ? chips.crop.removeUpright() : chips.found.applyUpright()
    }
}
