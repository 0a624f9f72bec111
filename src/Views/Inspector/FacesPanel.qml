import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector
import Quirn.Faces

/** Every face of the photo, the ones it is about first. */
Column {
    id: panel

    /** The catalog knows a photo before its folder tells of its faces: until then nobody says that there are none. */
    property bool measured: true
    property Tones tones: Theme.around(panel)

    visible: measured || seen.subjects.length + seen.background.length > 0
    spacing: Theme.s

    function share(columns: int): int { return Math.floor((width - (columns - 1) * Theme.faceGap) / columns) }

    component SeenFace: FaceTile {
        required property var modelData
        report: seen
        face: modelData.face
        level: modelData.level
        eyes: modelData.eyes
        eyesSymbol: modelData.eyesSymbol
        sharpness: modelData.focus
        details: modelData.details
    }

    FaceReport { id: seen; library: Library }

    Label { text: qsTr("Faces"); font: Theme.heading; topPadding: Theme.xs }
    Row {
        visible: seen.subjects.length + seen.background.length === 0
        spacing: Theme.iconGap
        Icon { name: "faces"; color: panel.tones.faint }
        Label { text: qsTr("No faces detected"); font: Theme.detail; color: panel.tones.faint }
    }
    Grid {
        id: subjects
        visible: seen.subjects.length > 0
        columns: Math.min(seen.subjects.length, 3)
        spacing: Theme.faceGap
        Repeater {
            model: seen.subjects
            SeenFace { width: panel.share(subjects.columns) }
        }
    }
    Label {
        visible: seen.background.length > 0
        text: qsTr("Background")
        font: Theme.caption
        color: panel.tones.soft
    }
    Grid {
        id: others
        visible: seen.background.length > 0
        columns: 4
        spacing: Theme.faceGap
        Repeater {
            model: seen.background
            SeenFace { width: panel.share(others.columns); opacity: 0.8 }
        }
    }
}
