import QtQuick
import QtQuick.Templates as T

/** A box to tick, with its sentence. */
T.CheckBox {
    id: box

    property Tones tones: Theme.around(box)

    implicitWidth: implicitContentWidth + leftPadding
    implicitHeight: Theme.controlSmall
    leftPadding: Theme.icon + Theme.s
    hoverEnabled: true
    opacity: enabled ? 1 : 0.4

    indicator: Rectangle {
        y: (box.height - height) / 2
        width: Theme.icon; height: Theme.icon
        radius: Theme.cornerSmall
        color: box.checked ? box.tones.accent : box.hovered ? box.tones.fillHover : box.tones.fill
        border { width: box.checked ? 0 : Theme.hair; color: box.tones.faint }
        FocusRing { control: box }
        Icon {
            anchors.centerIn: parent
            size: Theme.iconTiny
            name: "check"
            visible: box.checked
            color: box.tones.onAccent
        }
    }
    contentItem: Label { text: box.text; verticalAlignment: Text.AlignVCenter; color: box.tones.soft }
}
