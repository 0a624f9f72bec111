import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing
import Quirn.Shared

/** The selected photo as a whole, in place of the pages, while its own crop is changed. */
Rectangle {
    id: large

    color: Theme.stage
    MouseArea { anchors.fill: parent }               // the pages below wait
    LoupeImage { id: image; anchors.fill: parent; inset: Theme.l; photo: Library.selection.photo }
    PhotoTools { anchors.fill: parent; frame: image.frame; narrow: large.width < Theme.stageNarrow }
}
