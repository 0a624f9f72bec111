import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Opens and closes the crop tool on the photo. */
ActionButton {
    symbol: "crop"
    checkable: true
    checked: PhotoEditor.crop.active
    tip: qsTr("Crop and straighten on the photo (R). Return or Esc when done.")
    onClicked: {
        const opens = !PhotoEditor.crop.active;
        if (opens) {
            Areas.showPhoto();
            Library.view.loupeZoomed = false;
        }
        PhotoEditor.crop.active = opens;
    }
}
