import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing
import Quirn.Shared

/** What lies on a large photo while it is edited: the frame of the crop, its areas, and what is being waited for. */
Item {
    id: tools

    required property rect frame                     // where the photo lies
    property bool narrow: false
    readonly property bool cropping: PhotoEditor.crop.active

    HoldKey { id: original; letter: "h"; active: PhotoEditor.enabled; onHeldChanged: PhotoEditor.originalHeld = held }
    AreaPicker { anchors.fill: parent; frame: tools.frame }
    Loader {
        anchors.fill: parent
        active: tools.cropping
        sourceComponent: Item {
            CropFrame { anchors.fill: parent; photo: tools.frame; turning: bar.turning }
            CropBar { id: bar; narrow: tools.narrow; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.l } }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.l }
        spacing: Theme.s
        OriginalBadge {}
        Rectangle {
            readonly property Tones tones: Theme.night
            visible: PhotoEditor.panelShown && PhotoEditor.isFindingAreas
            width: parts.implicitWidth + 2 * Theme.m
            height: Theme.control
            radius: height / 2
            color: Theme.glass
            border { width: Theme.hair; color: Theme.glassLine }
            Row {
                id: parts
                anchors.centerIn: parent
                spacing: 6
                Spinner { anchors.verticalCenter: parent.verticalCenter; width: 14; height: 14 }
                Label { anchors.verticalCenter: parent.verticalCenter; text: qsTr("Finding areas…"); font: Theme.label }
            }
        }
    }
}
