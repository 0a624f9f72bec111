import QtQuick
import Quirn.Controls
import Quirn.Keys

/** A button for a command, with its words, its key and its state. */
ActionButton {
    required property KeyCommand command

    symbol: command.symbol
    text: command.text
    tip: command.tip || command.text
    key: command.keyText
    enabled: command.enabled
    checkable: command.checkable
    checked: command.checked
    onClicked: command.run()
}
