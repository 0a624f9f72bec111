import QtQuick
import Quirn.Controls
import Quirn.Grid

/** To the period before and after the one on show. */
Row {
    id: arrows

    required property DateGuide dates

    spacing: Theme.s

    ActionButton {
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
        iconOnly: true
        focusPolicy: Qt.NoFocus
        symbol: "next"
        text: qsTr("Next period")
        tip: text
        key: "Alt+→"
        enabled: arrows.dates.next.id !== undefined
        onClicked: arrows.dates.step(1)
    }
}
