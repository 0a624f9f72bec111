import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Inspector
import Quirn.Shared
import Quirn.Faces

/** One face with what was seen in it: eyes, focus, smile. */
T.Control {
    id: tile

    required property var modelData
    required property FaceReport report
    required property int badge
    property Tones tones: Theme.around(tile)

    function ink(level: string, tones: Tones): color {
        return ({ good: tones.pick, warn: tones.warn, bad: tones.reject })[level] ?? tones.faint;
    }

    implicitHeight: width
    hoverEnabled: true
    Accessible.name: modelData.details

    contentItem: Item {
        Rectangle { anchors.fill: parent; radius: Theme.corner; color: tile.tones.fill }
        FaceCrop { anchors.fill: parent; report: tile.report; face: tile.modelData.face }
        Rectangle {                                  // rounds the corners of the crop
            anchors { fill: parent; margins: -4 }
            radius: Theme.corner + 4
            color: "transparent"
            border { width: 4; color: tile.tones.ground }
        }
        Rectangle { anchors.fill: parent; radius: Theme.corner; color: "transparent"; border { width: 2; color: tile.ink(tile.modelData.level, tile.tones) } }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: tile.badge / 4 }
            spacing: tile.badge / 6
            FaceBadge { size: tile.badge; symbol: tile.modelData.eyesSymbol; ink: tile.ink(tile.modelData.eyes, Theme.night) }
            FaceBadge { size: tile.badge; symbol: "focus"; ink: tile.ink(tile.modelData.focus, Theme.night) }
            FaceBadge { visible: tile.modelData.smiles; size: tile.badge; symbol: "smile"; ink: Theme.night.star }
        }
    }
    Tip { control: tile; text: tile.modelData.details }
}
