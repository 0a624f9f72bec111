import QtQuick
import Quirn.Bridge
import Quirn.Editing

/** Everything that can be done to one area. */
EditSection {
    id: section

    required property int area
    readonly property int revision: PhotoEditor.areas.revision

    title: PhotoEditor.areas.title(area)
    changed: revision >= 0 && PhotoEditor.areas.isChanged(area)
    open: Areas.isOpen(area, changed)
    eyeTip: Areas.showTip(area)
    eyeOn: PhotoEditor.areas.overlay === area
    onToggled: Areas.setOpen(area, open)
    onEyeClicked: Areas.toggleOverlay(area)
    onResetAsked: PhotoEditor.areas.resetArea(area)

    Loader {
        width: section.width
        active: section.open                         // most areas stay folded
        sourceComponent: Column {
            AreaIntentRow { width: section.width; area: section.area }
            Repeater {
                model: PhotoEditor.areas.adjustments(section.area).length
                AreaRow { width: section.width; area: section.area }
            }
        }
    }
}
