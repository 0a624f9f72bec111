import QtQuick
import QtQuick.Templates as T

/** A line of text to write in. */
T.TextField {
    id: field

    property string hint                             // what belongs there, while it is empty
    property Tones tones: Theme.around(field)

    implicitWidth: Theme.field
    implicitHeight: Theme.control
    leftPadding: Theme.s
    rightPadding: Theme.s
    verticalAlignment: Text.AlignVCenter
    font: Theme.body
    color: tones.text
    selectionColor: tones.accent
    selectedTextColor: tones.onAccent
    selectByMouse: true
    hoverEnabled: true
    Accessible.name: hint
    background: Rectangle {
        radius: Theme.corner
        color: field.hovered && !field.activeFocus ? field.tones.fillHover : field.tones.fill
        border { width: field.activeFocus ? Theme.tiny : 0; color: field.tones.accent }
        Label {
            x: field.leftPadding
            width: parent.width - x - Theme.s
            anchors.verticalCenter: parent.verticalCenter
            visible: field.text === "" && field.preeditText === ""
            text: field.hint
            color: field.tones.soft
        }
    }
}
