import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One filter of the panel with the number of photos it shows. */
T.AbstractButton {
    id: row

    required property int kind
    required property string title                   // or a row of stars
    required property string symbol
    required property int stars
    required property int count
    required property Tones tones
    readonly property bool current: kind === Library.visible.filterKind
    readonly property bool marked: kind === Library.view.filterHighlight
    readonly property color ink: current ? tones.onAccent : count ? tones.text : tones.soft

    implicitWidth: Theme.xxl + words.implicitWidth + number.implicitWidth + 2 * Theme.s
    height: Theme.controlSmall + Theme.tiny
    hoverEnabled: true
    focusPolicy: Qt.NoFocus
    Accessible.name: title || qsTr("%n star(s)", "", stars)
    onClicked: FilterChoice.apply(kind)

    background: Rectangle {
        radius: Theme.corner
        color: row.current ? row.tones.accent : row.hovered || row.marked ? row.tones.fillHover : "transparent"
        border { width: row.marked && !row.current ? Theme.tiny : 0; color: row.tones.accent }
    }
    contentItem: Item {
        Icon {
            x: Theme.s
            anchors.verticalCenter: parent.verticalCenter
            name: row.symbol
            color: row.current ? row.ink : row.tones.soft
        }
        Label {
            id: words
            anchors {
                left: parent.left; leftMargin: Theme.xxl
                right: number.left; rightMargin: Theme.s
                verticalCenter: parent.verticalCenter
            }
            text: row.title
            color: row.ink
        }
        StarRow {
            x: Theme.s + Theme.hair
            anchors.verticalCenter: parent.verticalCenter
            stars: row.stars
            opacity: row.count ? 1 : 0.45
        }
        Label {
            id: number
            anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            text: row.count
            font: Theme.label
            color: row.current ? row.ink : row.tones.soft
        }
    }
}
