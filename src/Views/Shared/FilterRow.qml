import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One filter of the panel with the number of photos it shows. */
T.AbstractButton {
    id: row

    required property var modelData
    required property int count
    required property Tones tones
    readonly property bool current: modelData.kind === Library.visible.filterKind
    readonly property bool marked: modelData.kind === Library.view.filterHighlight
    readonly property color ink: current ? tones.onAccent : count ? tones.text : tones.soft

    implicitWidth: Theme.xxl + title.implicitWidth + number.implicitWidth + 2 * Theme.s
    height: 26
    hoverEnabled: true
    focusPolicy: Qt.NoFocus
    Accessible.name: modelData.title || qsTr("%n star(s)", "", modelData.stars)
    onClicked: FilterChoice.apply(modelData.kind)

    background: Rectangle {
        radius: Theme.corner
        color: row.current ? row.tones.accent : row.hovered || row.marked ? row.tones.fillHover : "transparent"
        border { width: row.marked && !row.current ? 1.5 : 0; color: row.tones.accent }
    }
    contentItem: Item {
        Icon { x: Theme.s; anchors.verticalCenter: parent.verticalCenter; name: row.modelData.symbol; color: row.current ? row.ink : row.tones.soft }
        Label {
            id: title
            anchors { left: parent.left; leftMargin: Theme.xxl; right: number.left; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            text: row.modelData.title
            color: row.ink
        }
        StarRow { x: Theme.s + 1; anchors.verticalCenter: parent.verticalCenter; stars: row.modelData.stars; opacity: row.count ? 1 : 0.45 }
        Label {
            id: number
            anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            text: row.count
            font: Theme.label
            color: row.current ? row.ink : row.tones.soft
        }
    }
}
