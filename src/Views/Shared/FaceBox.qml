import QtQuick
import Quirn.Controls

/** Outlines a face on the photo; red when the eyes look closed. */
Rectangle {
    id: box

    required property rect photo                     // where the photo lies
    required property rect face                      // a share of it
    required property int eyes                       // open and smiling, in percent or -1
    required property int smile
    required property bool closed
    readonly property Tones tones: Theme.night

    x: photo.x + face.x * photo.width
    y: photo.y + face.y * photo.height
    width: face.width * photo.width
    height: face.height * photo.height
    color: "transparent"
    border { width: Theme.tiny; color: closed ? tones.reject : tones.pick }

    Rectangle {
        visible: box.width > 2 * Theme.xl && lines.text !== ""
        anchors { top: parent.bottom; topMargin: Theme.tiny }
        width: lines.implicitWidth + Theme.s
        height: lines.implicitHeight + Theme.xs
        radius: Theme.cornerSmall
        color: Theme.glass
        Label {
            id: lines
            anchors.centerIn: parent
            text: [
                box.eyes < 0 ? "" : qsTr("eyes %1").arg(box.eyes),
                box.smile < 0 ? "" : qsTr("smile %1").arg(box.smile)
            ].filter(line => line).join("\n")
            font: Theme.key
        }
    }
}
