import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** One face of the photo. A good one is left alone: a mark means that something is wrong. */
T.Control {
    id: tile

    required property var modelData
    required property FaceReport report
    property int badge: Math.max(18, Math.round(width * 0.2))
    property Tones tones: Theme.around(tile)

    function isFault(level: string): bool { return level === "bad" || level === "warn" }
    function ink(level: string, tones: Tones): color { return level === "bad" ? tones.reject : tones.warn }

    implicitHeight: width
    hoverEnabled: true
    Accessible.name: modelData.details

    contentItem: Item {
        Rectangle { anchors.fill: parent; color: tile.tones.fill }
        Icon { visible: tile.report.failed; anchors.centerIn: parent; name: "person"; color: tile.tones.faint }
        FaceCrop { anchors.fill: parent; report: tile.report; face: tile.modelData.face }
        Rectangle {
            visible: tile.isFault(tile.modelData.level)
            anchors.fill: parent
            color: "transparent"
            border { width: 2; color: tile.ink(tile.modelData.level, tile.tones) }
        }
        Row {
            anchors { left: parent.left; bottom: parent.bottom; margins: Theme.xs }
            spacing: 3
            FaceBadge {
                visible: tile.isFault(tile.modelData.eyes)
                size: tile.badge
                symbol: tile.modelData.eyesSymbol
                ink: tile.ink(tile.modelData.eyes, Theme.night)
            }
            FaceBadge {
                visible: tile.isFault(tile.modelData.focus)
                size: tile.badge
                symbol: "focus"
                ink: tile.ink(tile.modelData.focus, Theme.night)
            }
        }
    }
    Tip { control: tile; text: tile.modelData.details }
}
