import QtQuick
import Quirn.Controls
import Quirn.Grid

/** To the period before and after the one on show. */
Row {
    id: arrows

    required property DateGuide dates

    spacing: Theme.xs

    ActionButton {
        kind: ActionButton.Quiet
        iconOnly: true
        focusPolicy: Qt.NoFocus
        symbol: "back"
        text: qsTr("Previous period")
        tip: text
        key: "Alt+←"
        enabled: arrows.dates.previous.id !== undefined
        onClicked: arrows.dates.step(-1)
    }
    ActionButton {
        kind: ActionButton.Quiet
        iconOnly: true
        focusPolicy: Qt.NoFocus
        symbol: "open"
        text: qsTr("Next period")
        tip: text
        key: "Alt+→"
        enabled: arrows.dates.next.id !== undefined
        onClicked: arrows.dates.step(1)
    }
}
