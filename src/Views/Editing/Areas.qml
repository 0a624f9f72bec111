pragma Singleton
import QtQuick
import Quirn.Bridge

/** What the views of all areas share: their symbols, and which sections are open. */
QtObject {
    id: areas

    // As they are stored.
    readonly property var names: ["subject", "background", "sky", "vegetation", "people", "faces"]

    function symbol(area: int): string { return names[area] }
    /** Sentences of their own: other languages bend the names in their own way. */
    function showTip(area: int): string {
        const found = [
            qsTr("Show the subject Quirn found, in green on the photo."),
            qsTr("Show the background Quirn found, in green on the photo."),
            qsTr("Show the sky Quirn found, in green on the photo."),
            qsTr("Show the vegetation Quirn found, in green on the photo."),
            qsTr("Show the people Quirn found, in green on the photo."),
            qsTr("Show the faces Quirn found, in green on the photo.")
        ];
        return found[area] + " " + PhotoEditor.areas.note(area);
    }
    function moreText(area: int): string {
        return [
            qsTr("Every subject slider in Full"),
            qsTr("Every background slider in Full"),
            qsTr("Every sky slider in Full"),
            qsTr("Every vegetation slider in Full"),
            qsTr("Every people slider in Full"),
            qsTr("Skin, eyes, brows and lips in Full")
        ][area];
    }
    /** Shows the area on the photo, which has to be on the screen for that. */
    function toggleOverlay(area: int) {
        if (PhotoEditor.areas.overlay === area) {
            PhotoEditor.areas.overlay = -1;
            return;
        }
        showPhoto();
        PhotoEditor.areas.overlay = area;
    }
    function showPhoto() {
        if (Library.view.loupe && !Library.view.compare)
            return;
        Library.view.viewMode = ViewState.Photo;
        Library.view.loupeZoomed = false;
    }

    // Kept as "sky=1,people=0": open, folded away. The others are open while they change the photo.
    function isOpen(area: int, otherwise: bool): bool {
        const entry = Settings.editAreasOpen.split(",").filter(one => one.startsWith(names[area] + "=")).pop();
        return entry === undefined ? otherwise : entry.endsWith("=1");
    }
    function setOpen(area: int, open: bool) {
        const entries = Settings.editAreasOpen.split(",");
        const others = entries.filter(one => one !== "" && !one.startsWith(names[area] + "="));
        Settings.editAreasOpen = others.concat(names[area] + (open ? "=1" : "=0")).sort().join(",");
    }
}
