import QtQuick
import QtQuick.Templates as T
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

    // What the mouse holds was begun on the photo before.
    Connections { target: PhotoEditor.edit; function onPhotoChanged() { Pointer.letGo(tools) } }
    HoldKey {
        letter: "h"
        active: PhotoEditor.enabled
        onHeldChanged: PhotoEditor.originalHeld = held
    }
    AreaPicker { anchors.fill: parent; frame: tools.frame }
    Loader {
        anchors.fill: parent
        active: tools.cropping
        sourceComponent: Item {
            CropFrame { anchors.fill: parent; photo: tools.frame; turning: bar.turning }
            CropBar {
                id: bar
                narrow: tools.narrow
                room: tools.width - 2 * Theme.s
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.l }
            }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.l }
        spacing: Theme.s
        OriginalBadge {}
        T.Control {
            id: status
            readonly property Tones tones: Theme.night
            readonly property bool searches: PhotoEditor.panelShown && PhotoEditor.isFindingAreas
            readonly property string sought: searches ? PhotoEditor.edit.photoID : ""
            property bool lasts: false               // mostly they are there before anybody could read this
            onSoughtChanged: {
                lasts = false;
                wait.restart();
            }
            Timer { id: wait; interval: Theme.rest; onTriggered: status.lasts = true }
            visible: sought !== "" && lasts
            implicitWidth: implicitContentWidth + 2 * Theme.m
            implicitHeight: Theme.control
            leftPadding: Theme.m
            hoverEnabled: true
            background: Rectangle {
                radius: height / 2
                color: Theme.glass
                border { width: Theme.hair; color: Theme.glassLine }
            }
            contentItem: Row {
                spacing: Theme.iconGap
                Spinner { anchors.verticalCenter: parent.verticalCenter; width: Theme.iconSmall; height: width }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    text: qsTr("Finding areas…")
                    font: Theme.label
                    tones: status.tones
                }
            }
            Tip {
                control: status
                text: qsTr("Quirn is finding the sky, people, faces and other areas of this photo, "
                           + "for its edits (a second or two)")
            }
        }
    }
}
