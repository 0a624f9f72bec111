import QtQuick
import Quirn.Controls

/** Outlines a face on the photo; red when the eyes look closed. */
Rectangle {
    id: box

    required property var modelData                  // rect as a share of the photo, eyes and smile in percent or -1
    required property rect photo                     // where the photo lies
    readonly property Tones tones: Theme.night

    x: photo.x + modelData.rect.x * photo.width
    y: photo.y + modelData.rect.y * photo.height
    width: modelData.rect.width * photo.width
    height: modelData.rect.height * photo.height
    color: "transparent"
    border { width: 2; color: modelData.closed ? tones.reject : tones.pick }

    Rectangle {
        visible: box.width > 50 && lines.text !== ""
        anchors { top: parent.bottom; topMargin: Theme.tiny }
        width: lines.implicitWidth + Theme.s
        height: lines.implicitHeight + Theme.xs
        radius: Theme.cornerSmall
        color: Theme.glass
        Label {
            id: lines
            anchors.centerIn: parent
            text: [box.modelData.eyes < 0 ? "" : qsTr("eyes %1").arg(box.modelData.eyes),
                   box.modelData.smile < 0 ? "" : qsTr("smile %1").arg(box.modelData.smile)].filter(line => line).join("\n")
            font: Theme.key
        }
    }
}
