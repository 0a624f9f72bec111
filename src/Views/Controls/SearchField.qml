import QtQuick
import QtQuick.Templates as T

/** Finds in the list below it as you type. */
T.TextField {
    id: field

    property string hint: qsTr("Search")
    property Tones tones: Theme.around(field)

    implicitWidth: Theme.field
    implicitHeight: Theme.control
    leftPadding: Theme.s + Theme.icon + Theme.iconGap
    rightPadding: text ? Theme.control : Theme.s
    verticalAlignment: Text.AlignVCenter
    font: Theme.body
    color: tones.text
    selectionColor: tones.accent
    selectedTextColor: tones.onAccent
    hoverEnabled: true
    Accessible.name: hint

    background: Rectangle {
        radius: Theme.corner
        color: field.hovered && !field.activeFocus ? field.tones.fillHover : field.tones.fill
        border { width: field.activeFocus ? Theme.tiny : 0; color: field.tones.accent }
        Icon { x: Theme.s; anchors.verticalCenter: parent.verticalCenter; name: "search"; color: field.tones.soft }
        Label {
            x: field.leftPadding
            width: parent.width - x - Theme.s
            anchors.verticalCenter: parent.verticalCenter
            visible: field.text === "" && field.preeditText === ""
            text: field.hint
            color: field.tones.soft
        }
    }
    ActionButton {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        visible: field.text !== ""
        kind: ActionButton.Quiet
        symbol: "clear-filled"
        iconOnly: true
        ink: field.tones.soft
        text: qsTr("Clear")
        onClicked: field.clear()
    }
}
