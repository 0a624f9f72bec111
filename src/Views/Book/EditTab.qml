import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Light, colour and areas of the photo that is selected on a page, as in the photo view. */
Column {
    id: tab

    required property BookDesk desk
    property Tones tones: Theme.around(tab)
    readonly property bool isOpen: desk.selected.there && Library.selection.photo.path === desk.selected.path
    readonly property string hint: {
        if (!Settings.photoEditing)
            return qsTr("Turn on photo editing to adjust light, colour and the areas of each photo, "
                        + "as in the photo view.");
        if (!desk.selected.there)
            return qsTr("Select a photo on a page to edit it.");
        return isOpen ? "" : qsTr("This photo isn't among the album's photos shown yet: try again in a moment.");
    }

    spacing: Theme.m
    Label { width: parent.width; visible: text !== ""; text: tab.hint; color: tab.tones.soft; wrapMode: Text.Wrap }
    ActionButton {
        visible: !Settings.photoEditing
        symbol: "edit"
        text: qsTr("Turn On Photo Editing")
        onClicked: Settings.photoEditing = true
    }
    Loader {
        width: parent.width
        active: tab.hint === ""
        sourceComponent: Column {
            spacing: Theme.m
            EditHead { width: parent.width }
            EditPanel { width: parent.width }
        }
    }
}
