import QtQuick
import Quirn.Bridge
import Quirn.Editing

/** An adjustment of the whole photo. */
EditRow {
    id: row

    required property int adjustment

    label: PhotoEditor.tone.label(adjustment)
    to: PhotoEditor.tone.limit(adjustment)
    from: -to
    step: adjustment === Edits.Exposure ? 0.05 : 1
    colors: Sliders.colors(adjustment)
    format: value => Sliders.signed(value, adjustment === Edits.Exposure ? 2 : 0)
    value: PhotoEditor.tone.values[adjustment] ?? 0
    automatic: PhotoEditor.tone.automatic[adjustment] ?? 0
    onMoved: value => PhotoEditor.tone.adjust(adjustment, value)
    onEnded: PhotoEditor.edit.endGesture(label)
    onResetAsked: PhotoEditor.tone.reset(adjustment)
}
