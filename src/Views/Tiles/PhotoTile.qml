import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared
import Quirn.Faces
import Quirn.Tiles

/** A photo in the grid or, compact, in the filmstrip. */
PhotoTileBase {
    id: tile

    readonly property bool looksSideways: !compact && face === 0 && photo.suggestedTurns > 0

    showSuggestions: Settings.showSuggestedStars
    Accessible.role: Accessible.ListItem
    Accessible.name: photo.filename
    Accessible.selected: selected

    // Few tiles have any of this: the others go without it. A face lies under the marks, the rest over them.
    Loader {
        active: tile.face > 0
        anchors { fill: parent; margins: Theme.xs; bottomMargin: Theme.xl }
        opacity: tile.movedTo !== "" ? 0.45 : 1
        sourceComponent: PersonFace { face: tile.face; sharp: true }
    }
    Loader {
        z: 2
        anchors.fill: parent
        active: tile.analysis === PhotoTileBase.Analysis.Processing || tile.looksSideways
        sourceComponent: Item {
            Loader {
                active: tile.looksSideways
                x: tile.frame.x + tile.frame.width - width - Theme.xs
                y: tile.frame.y + Theme.xs + (tile.collapsed && tile.photo.groupSize > 1 ? Theme.badge + Theme.xs : 0)
                sourceComponent: RotateBadge { photo: tile.photo; tight: tile.frame.width < Theme.tileTight }
            }
            Loader {
                active: tile.analysis === PhotoTileBase.Analysis.Processing
                x: tile.progressFrame.x + Theme.tiny
                y: tile.progressFrame.y + Theme.tiny
                sourceComponent: Spinner { width: tile.progressFrame.width - 2 * Theme.tiny; height: width }
            }
        }
    }
}
