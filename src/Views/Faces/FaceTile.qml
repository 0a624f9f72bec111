import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** One face of the photo. A good one is left alone: a mark means that something is wrong. */
T.Control {
    id: tile

    required property FaceReport report
    required property int face                       // its place in the report
    required property string level                   // how good it is: "bad" and "warn" are faults
    required property string eyes                    // likewise
    required property string eyesSymbol
    required property string sharpness
    required property string details
    property int badge: Math.max(Theme.controlTiny, Math.round(width * 0.2))
    property Tones tones: Theme.around(tile)

    function isFault(level: string): bool { return level === "bad" || level === "warn" }
    function ink(level: string, tones: Tones): color { return level === "bad" ? tones.reject : tones.warn }

    implicitHeight: width
    hoverEnabled: true
    Accessible.name: details

    contentItem: Item {
        Rectangle { anchors.fill: parent; color: tile.tones.fill }
        Icon { visible: tile.report.failed; anchors.centerIn: parent; name: "person"; color: tile.tones.faint }
        FaceCrop { anchors.fill: parent; report: tile.report; face: tile.face }
        Rectangle {
            visible: tile.isFault(tile.level)
            anchors.fill: parent
            color: "transparent"
            border { width: Theme.tiny; color: tile.ink(tile.level, tile.tones) }
        }
        Row {
            anchors { left: parent.left; bottom: parent.bottom; margins: Theme.xs }
            spacing: Theme.tiny
            FaceBadge {
                visible: tile.isFault(tile.eyes)
                size: tile.badge
                symbol: tile.eyesSymbol
                ink: tile.ink(tile.eyes, Theme.night)
            }
            FaceBadge {
                visible: tile.isFault(tile.sharpness)
                size: tile.badge
                symbol: "focus"
                ink: tile.ink(tile.sharpness, Theme.night)
            }
        }
    }
    Tip { control: tile; text: tile.details }
}
