import QtQuick

/** Text in the tones of its surroundings. */
Text {
    id: label

    property Tones tones: Theme.around(label)

    font: Theme.body
    color: tones.text
    elide: wrapMode === Text.NoWrap ? Text.ElideRight : Text.ElideNone
    lineHeight: wrapMode === Text.NoWrap ? 1 : Theme.leading
    textFormat: Text.PlainText
    renderType: Theme.letters
}
