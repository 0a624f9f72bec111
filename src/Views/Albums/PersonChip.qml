import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.People

/** Someone whom a book may be about. */
T.CheckBox {
    id: chip

    required property int index
    required property string title
    required property int count
    required property double face
    required property bool chosen
    property bool current: false                     // the keys are here
    property Tones tones: Theme.around(chip)

    hoverEnabled: true
    focusPolicy: Qt.NoFocus
    Accessible.name: title
    checked: chosen

    background: Rectangle {
        radius: Theme.s
        color: chip.chosen ? chip.tones.accentSoft : chip.hovered ? chip.tones.fill : "transparent"
        border { width: chip.current ? Theme.tiny : 0; color: chip.tones.accent }
    }
    FaceAvatar {
        id: avatar
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.s
        size: Theme.avatar
        face: chip.face

        Rectangle {
            anchors { fill: parent; margins: -Theme.thick }
            visible: chip.chosen
            radius: width / 2
            color: "transparent"
            border { width: Theme.tiny; color: chip.tones.accent }
        }
        Rectangle {
            anchors { right: parent.right; bottom: parent.bottom; margins: -Theme.xs }
            visible: chip.chosen
            width: Theme.icon + Theme.tiny; height: width
            radius: width / 2
            color: chip.tones.raised
            Icon { anchors.centerIn: parent; name: "chosen-filled"; color: chip.tones.accent }
        }
    }
    Label {
        anchors { left: parent.left; right: parent.right; top: avatar.bottom; margins: Theme.xs }
        horizontalAlignment: Text.AlignHCenter
        text: chip.title
        font: Theme.caption
        color: chip.chosen ? chip.tones.text : chip.tones.soft
    }
    Tip { control: chip; text: qsTr("%1: %Ln photo(s)", "", chip.count).arg(chip.title) }
}
