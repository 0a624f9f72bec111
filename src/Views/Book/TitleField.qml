import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** A title that is a text until the pointer comes near. Return or leaving it keeps what was typed, Escape what was
    there. */
T.TextField {
    id: field

    property string value
    property string tip
    property Tones tones: Theme.around(field)
    signal kept(string text)
    signal finished

    function keep() {
        if (text !== value)
            kept(text);
    }

    text: value
    onValueChanged: {
        text = value;
        if (!activeFocus)
            cursorPosition = 0;
    }
    Component.onCompleted: cursorPosition = 0
    leftPadding: Theme.s
    rightPadding: Theme.s
    implicitHeight: Theme.controlSmall
    implicitWidth: {
        const words = Math.max(contentWidth, hint.implicitWidth);
        return Math.max(Paper.titleField, words + leftPadding + rightPadding + Theme.tiny);    // with the cursor
    }
    verticalAlignment: Text.AlignVCenter
    font: Theme.heading
    color: tones.text
    selectionColor: tones.accent
    selectedTextColor: tones.onAccent
    selectByMouse: true
    hoverEnabled: true
    onAccepted: { keep(); finished(); }
    onActiveFocusChanged: {
        if (activeFocus)
            return;
        keep();
        cursorPosition = 0;                          // a long title shows its beginning
    }
    Component.onDestruction: keep()
    Keys.onEscapePressed: { text = value; finished(); }
    Label {
        id: hint
        anchors.verticalCenter: parent.verticalCenter
        x: field.leftPadding
        visible: field.text === ""
        text: field.placeholderText
        font: field.font
        color: field.tones.faint
    }
    Tip { control: field; text: field.tip }
    background: Rectangle {
        radius: Theme.cornerSmall
        color: field.activeFocus || field.hovered ? field.tones.fill : "transparent"
        border { width: field.activeFocus ? Theme.tiny : 0; color: field.tones.accent }
    }
}
