import QtQuick
import Quirn.Bridge
import Quirn.Editing

/** One slider of an area. */
EditRow {
    id: row

    required property int area
    required property int index                      // among the sliders of the area
    readonly property int adjustment: PhotoEditor.areas.adjustments(area)[index]
    readonly property int revision: PhotoEditor.areas.revision

    label: PhotoEditor.tone.label(adjustment)
    to: PhotoEditor.tone.limit(adjustment)
    from: -to
    step: adjustment === Edits.Exposure ? 0.05 : 1
    colors: Sliders.colors(adjustment)
    format: value => Sliders.signed(value, adjustment === Edits.Exposure ? 2 : 0)
    value: revision >= 0 ? PhotoEditor.areas.values(area)[index] : 0
    automatic: revision >= 0 ? PhotoEditor.areas.automatic(area)[index] : 0
    onMoved: value => PhotoEditor.areas.adjust(area, adjustment, value)
    onEnded: PhotoEditor.edit.endGesture(PhotoEditor.areas.title(area) + " " + label)
    onResetAsked: PhotoEditor.areas.reset(area, adjustment)
}
