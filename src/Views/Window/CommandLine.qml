import QtQuick
import Quirn.Controls
import Quirn.Keys

/** A command as a line of a menu. */
MenuLine {
    id: line

    required property KeyCommand command

    text: command.text
    symbol: command.checkable ? (command.checked ? "check" : "") : command.symbol
    keys: command.keyText
    enabled: command.enabled
    Accessible.checkable: command.checkable
    Accessible.checked: command.checked
    onTriggered: command.run()
    Tip { control: line; text: line.enabled ? "" : line.command.reason }
}
