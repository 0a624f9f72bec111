import QtQuick
import Quirn.Bridge
import Quirn.Editing

/** Form and texture, region by region. */
EditRow {
    label: qsTr("Depth")
    tip: qsTr("Brings out form and texture in each region, bright or dark, without halos: "
              + "what gives black & white its depth")
    from: 0
    value: PhotoEditor.tone.depth
    format: value => Math.round(value)
    onMoved: value => PhotoEditor.tone.setDepth(value)
    onEnded: PhotoEditor.edit.endGesture(label)
    onResetAsked: PhotoEditor.tone.resetDepth()
}
