import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector
import Quirn.Faces

/** Every face of the photo, the ones it is about first. */
Column {
    id: panel

    property Tones tones: Theme.around(panel)

    spacing: Theme.s + 2

    FaceReport { id: seen; library: Library }

    Label { text: qsTr("Faces"); font: Theme.heading; topPadding: Theme.xs }
    Row {
        visible: seen.subjects.length + seen.background.length === 0
        spacing: 6
        Icon { name: "faces"; color: panel.tones.faint }
        Label { text: qsTr("No faces detected"); font: Theme.detail; color: panel.tones.faint }
    }
    Grid {
        id: subjects
        visible: seen.subjects.length > 0
        columns: Math.min(seen.subjects.length, 3)
        spacing: 6
        Repeater {
            model: seen.subjects
            FaceTile { width: Math.floor((panel.width - (subjects.columns - 1) * 6) / subjects.columns); report: seen }
        }
    }
    Label { visible: seen.background.length > 0; text: qsTr("Background"); font: Theme.caption; color: panel.tones.soft }
    Grid {
        visible: seen.background.length > 0
        columns: 4
        spacing: 6
        Repeater {
            model: seen.background
            FaceTile { width: Math.floor((panel.width - 18) / 4); report: seen; opacity: 0.8 }
        }
    }
}
