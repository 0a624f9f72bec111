import QtQuick

/** Text that can be selected and copied. */
TextEdit {
    id: text

    property Tones tones: Theme.around(text)

    readOnly: true
    selectByMouse: true
    activeFocusOnPress: true
    font: Theme.body
    color: tones.text
    selectionColor: tones.accent
    selectedTextColor: tones.onAccent
    wrapMode: Text.Wrap
    textFormat: TextEdit.PlainText
    renderType: Screen.devicePixelRatio > 1 ? TextEdit.QtRendering : TextEdit.NativeRendering
}
