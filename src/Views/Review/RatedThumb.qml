import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** A photo that was rated already, to compare with. */
T.AbstractButton {
    id: thumb

    required property var photo
    required property string reasons
    readonly property Tones tones: Theme.night
    readonly property bool rejected: photo.flag === Flag.Reject

    implicitHeight: implicitContentHeight
    hoverEnabled: true
    focusPolicy: Qt.NoFocus
    Accessible.name: photo.filename

    contentItem: Column {
        spacing: Theme.xs
        PhotoImage {
            id: picture
            width: parent.width
            height: Math.round(width / 1.5)
            path: thumb.photo.path
            turns: thumb.photo.rotation
            opacity: thumb.rejected ? 0.6 : 1
            Rectangle {
                x: picture.frame.x
                y: picture.frame.y
                width: picture.frame.width
                height: picture.frame.height
                color: "transparent"
                border { width: thumb.hovered ? Theme.tiny : 0; color: Theme.stageLineLit }
            }
        }
        StarRow { visible: !thumb.rejected; stars: thumb.photo.rating }
        Label { visible: thumb.rejected; text: qsTr("Rejected"); font: Theme.caption; color: thumb.tones.reject }
        Label {
            visible: text !== ""
            width: parent.width
            text: thumb.reasons
            font: Theme.caption
            color: thumb.tones.faint
        }
    }
    Tip { control: thumb; text: qsTr("Shown large while the pointer is on it; click to keep it open") }
}
