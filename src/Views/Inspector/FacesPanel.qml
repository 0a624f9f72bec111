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
        readonly property bool paired: seen.subjects.length > 2
        visible: seen.subjects.length > 0
        columns: paired ? 2 : 1
        spacing: Theme.s
        Repeater {
            model: seen.subjects
            FaceTile { width: subjects.paired ? (panel.width - Theme.s) / 2 : panel.width; report: seen; badge: subjects.paired ? 24 : 30 }
        }
    }
    Label { visible: seen.background.length > 0; text: qsTr("Background"); font: Theme.caption; color: panel.tones.soft }
    Grid {
        visible: seen.background.length > 0
        columns: 3
        spacing: 6
        Repeater {
            model: seen.background
            FaceTile { width: Math.floor((panel.width - 12) / 3); report: seen; badge: 18; opacity: 0.8 }
        }
    }
}
