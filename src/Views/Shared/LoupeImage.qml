import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One photo, whole or at 100 %, with its faces outlined when asked for. */
LoupeSurface {
    id: image

    property bool showFaces: false
    readonly property Tones tones: Theme.night

    viewState: Library.view
    Accessible.role: Accessible.Graphic
    Accessible.name: photo.filename
    onMenuRequested: point => {
        menu.active = true;
        (menu.item as PopMenu).popup(image, point.x, point.y);
    }
    // The menu was opened for one photo, and never acts on the next.
    readonly property string shownID: photo.id
    onShownIDChanged: (menu.item as PopMenu)?.close()

    Repeater {
        model: image.showFaces ? image.faces : []
        FaceBox {
            required property var modelData
            photo: image.frame
            face: modelData.rect
            eyes: modelData.eyes
            smile: modelData.smile
            closed: modelData.closed
        }
    }
    Loader {
        active: image.missing
        x: image.frame.x; y: image.frame.y; width: image.frame.width; height: image.frame.height
        sourceComponent: Rectangle {
            color: Theme.scrim
            Row {
                anchors.centerIn: parent
                spacing: Theme.s
                Icon { anchors.verticalCenter: parent.verticalCenter; name: "person"; tones: image.tones }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    // Not its implicit width, which a wrapped text changes itself.
                    width: Math.min(Math.ceil(letters.advanceWidth(text)) + 1, image.frame.width - 2 * Theme.xxl)
                    text: qsTr("Not visible in this shot")
                    font: Theme.heading
                    wrapMode: Text.Wrap
                    tones: image.tones
                    FontMetrics { id: letters; font: Theme.heading }
                }
            }
        }
    }
    // A damaged file may still hold a small picture: the words stand on their own ground.
    Rectangle {
        visible: image.failed
        anchors.centerIn: parent
        width: notice.width + 2 * Theme.l
        height: Theme.controlLarge
        radius: height / 2
        color: Theme.glass
        border { width: Theme.hair; color: Theme.glassLine }
        Row {
            id: notice
            anchors.centerIn: parent
            spacing: Theme.s
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "warning"; color: image.tones.warn }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: qsTr("This photo can't be read")
                font: Theme.label
                tones: image.tones
            }
        }
    }
    Loader {
        id: menu
        active: false                                // many photos may lie side by side
        sourceComponent: RotateMenu { photo: image.photo }
    }
}
