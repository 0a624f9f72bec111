import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** A look or a filter to choose. What suits the photo has a spark. */
T.AbstractButton {
    id: choice

    property string tip
    property bool suggested: false
    property Tones tones: Theme.around(choice)

    implicitHeight: Theme.control
    hoverEnabled: true
    Accessible.name: suggested ? qsTr("%1, suits this photo").arg(text) : text

    contentItem: Item {
        Row {
            anchors.centerIn: parent
            spacing: Theme.xs
            Icon { visible: choice.suggested; anchors.verticalCenter: parent.verticalCenter; size: 12; name: "suggestion"; color: choice.tones.accent }
            Label {
                width: Math.min(implicitWidth, choice.width - Theme.s - (choice.suggested ? 16 : 0))
                text: choice.text
                font: Theme.type(11, choice.checked ? Font.DemiBold : Font.Medium)
                color: choice.checked ? choice.tones.accent : choice.hovered ? choice.tones.text : choice.tones.soft
            }
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: choice.checked ? choice.tones.accentSoft : choice.hovered ? choice.tones.fillHover : choice.tones.fill
        border { width: choice.checked ? 1 : 0; color: choice.tones.accent }
        FocusRing { control: choice }
    }
    Tip { control: choice; text: choice.tip }
}
