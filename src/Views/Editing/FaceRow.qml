import QtQuick
import Quirn.Bridge
import Quirn.Editing

/** One slider of the chosen part of the chosen face. */
EditRow {
    id: row

    required property int index                      // among the sliders of faces
    property string who                              // for the name of the step
    readonly property int adjustment: PhotoEditor.areas.adjustments(Edits.Faces)[index]

    label: PhotoEditor.tone.label(adjustment)
    to: PhotoEditor.tone.limit(adjustment)
    from: -to
    step: adjustment === Edits.Exposure ? 0.05 : 1
    colors: Sliders.colors(adjustment)
    format: value => Sliders.signed(value, adjustment === Edits.Exposure ? 2 : 0)
    value: PhotoEditor.faces.values[index] ?? 0
    onMoved: value => PhotoEditor.faces.adjust(adjustment, value)
    onEnded: PhotoEditor.edit.endGesture(who + " " + label)
    onResetAsked: PhotoEditor.faces.reset(adjustment)
}
