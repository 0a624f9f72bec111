import QtQuick
import Quirn.Bridge

/** Changes the edit while it is dragged. What was begun belongs to the photo before. */
MouseArea {
    id: area

    property bool held: false

    preventStealing: true
    onPressed: held = true
    Connections { target: PhotoEditor.edit; function onPhotoChanged() { area.held = false } }
}
