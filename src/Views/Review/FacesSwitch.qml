import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Whole photos, or the faces in them; without faces, 100 %. */
ChoicePicker {
    id: toggle

    property bool narrow: false
    property bool faces: false                       // the photos in question have some
    readonly property string help: faces ? qsTr("Full photos, or faces zoomed in every shot")
        : qsTr("The whole photo, or 100% to check sharpness (drag to look around)")

    iconOnly: narrow
    value: Library.view.loupeZoomed || Library.view.faceGrid
    choices: [
        {
            value: false,
            title: faces ? qsTr("Photo") : qsTr("Overview"),
            symbol: "photo",
            key: qsTr("Space"),
            tip: help
        },
        {
            value: true,
            title: faces ? qsTr("Faces") : qsTr("100% Zoom"),
            symbol: faces ? "faces" : "zoom-in",
            key: qsTr("Space"),
            tip: help
        }
    ]
    onChosen: value => Library.faceZoom.setFacesMode(value)
}
