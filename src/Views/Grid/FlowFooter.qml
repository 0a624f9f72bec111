import QtQuick
import Quirn.Controls
import Quirn.Grid

/** Leads to the periods before and after the one on show. */
Item {
    id: footer

    required property DateGuide dates
    readonly property Tones tones: Theme.night

    ActionButton {
        anchors { left: parent.left; leftMargin: Theme.l; verticalCenter: parent.verticalCenter }
        visible: text !== ""
        focusPolicy: Qt.NoFocus
        implicitHeight: Theme.controlLarge
        symbol: "back"
        text: footer.dates.previous.longTitle ?? ""
        tip: qsTr("Previous period")
        key: "Alt+←"
        showKey: false
        onClicked: footer.dates.step(-1)
    }
    ActionButton {
        anchors { right: parent.right; rightMargin: Theme.l; verticalCenter: parent.verticalCenter }
        visible: text !== ""
        focusPolicy: Qt.NoFocus
        implicitHeight: Theme.controlLarge
        symbol: "next"
        text: footer.dates.next.longTitle ?? ""
        tip: qsTr("Next period")
        key: "Alt+→"
        showKey: false
        onClicked: footer.dates.step(1)
    }
}
