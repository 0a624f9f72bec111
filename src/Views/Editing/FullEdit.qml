import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Every slider, in sections that fold. */
Column {
    id: full

    property Tones tones: Theme.around(full)

    /** Sliders of the whole photo under one name. */
    component ToneSection: EditSection {
        id: section
        required property var adjustments
        width: full.width
        changed: Sliders.changed(adjustments, PhotoEditor.tone.values)
        onResetAsked: PhotoEditor.tone.resetSection(adjustments, title)
        Repeater {
            model: section.adjustments
            ToneRow { required property int modelData; width: full.width; adjustment: modelData }
        }
    }

    ToneSection {
        title: qsTr("Light")
        adjustments: Sliders.light
        open: !Settings.editLightCollapsed
        onToggled: Settings.editLightCollapsed = !open
    }
    ToneSection {
        title: qsTr("Colour")
        adjustments: Sliders.colour
        open: !Settings.editColourCollapsed
        onToggled: Settings.editColourCollapsed = !open
    }
    ToneSection {
        title: qsTr("Presence")
        adjustments: Sliders.presence
        changed: PhotoEditor.tone.depth > 0 || Sliders.changed(adjustments, PhotoEditor.tone.values)
        open: !Settings.editPresenceCollapsed
        onToggled: Settings.editPresenceCollapsed = !open
        onResetAsked: if (PhotoEditor.tone.depth > 0) PhotoEditor.tone.resetDepth()
        DepthRow { width: full.width }
    }
    BlackWhiteSection {
        width: full.width
        open: !Settings.editBlackWhiteCollapsed
        onToggled: Settings.editBlackWhiteCollapsed = !open
    }
    GradeSection {
        width: full.width
        open: !Settings.editGradeCollapsed
        onToggled: Settings.editGradeCollapsed = !open
    }
    Repeater {
        model: PhotoEditor.shownAreas.filter(area => area !== Edits.Faces)
        AreaSection { required property int modelData; width: full.width; area: modelData }
    }
    Loader {
        width: full.width
        active: PhotoEditor.shownAreas.includes(Edits.Faces)
        visible: active
        sourceComponent: FaceSection {}
    }
    CropSection { width: full.width; open: !Settings.editCropCollapsed; onToggled: Settings.editCropCollapsed = !open }
    CopyPasteSection {
        width: full.width
        open: !Settings.editSettingsCollapsed
        onToggled: Settings.editSettingsCollapsed = !open
    }
}
