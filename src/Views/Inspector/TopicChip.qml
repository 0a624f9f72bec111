import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** Something in the photo: leads to all photos with it. */
T.AbstractButton {
    id: chip

    property Tones tones: Theme.around(chip)

    implicitWidth: implicitContentWidth
    implicitHeight: Theme.controlSmall
    hoverEnabled: true
    Accessible.name: text
    contentItem: Label {
        leftPadding: Theme.s
        rightPadding: Theme.s
        verticalAlignment: Text.AlignVCenter
        text: chip.text
        font: Theme.labelSmall
        tones: chip.tones
        color: chip.hovered ? chip.tones.text : chip.tones.soft
    }
    background: Rectangle {
        radius: height / 2
        color: chip.hovered ? chip.tones.fillHover : chip.tones.fill
        FocusRing { control: chip }
    }
    Tip { control: chip; text: qsTr("Every photo of the Library with “%1”").arg(chip.text) }
}
