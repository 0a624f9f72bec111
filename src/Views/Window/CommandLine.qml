import QtQuick
import Quirn.Controls

/** A command as a line of a menu. */
MenuLine {
    id: line

    required property Command command

    text: command.text
    symbol: command.checkable ? (command.checked ? "check" : "") : command.symbol
    keys: command.nativeText
    enabled: command.enabled
    Accessible.checkable: command.checkable
    Accessible.checked: command.checked
    onTriggered: command.activated()
    Tip { control: line; text: line.enabled ? "" : line.command.reason }
}
