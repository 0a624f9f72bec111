import QtQuick
import QtQuick.Templates as T

/** One command of a menu, with its shortcut at the right edge. */
T.MenuItem {
    id: line

    property string symbol
    property string keys
    property Tones tones: Theme.around(line)

    implicitWidth: Math.max(Theme.menu, leftPadding + title.x + title.implicitWidth + Theme.menuGap
                                        + shortcut.implicitWidth + Theme.xs + rightPadding)
    implicitHeight: Theme.row
    leftPadding: Theme.s; rightPadding: Theme.s
    hoverEnabled: true
    opacity: enabled ? 1 : 0.4

    contentItem: Item {
        Icon {
            id: mark
            anchors.verticalCenter: parent.verticalCenter
            name: line.symbol
            color: line.tones.soft
        }
        Label {
            id: title
            anchors { left: parent.left; leftMargin: Theme.icon + Theme.s; verticalCenter: parent.verticalCenter }
            text: line.text
        }
        Label {
            id: shortcut
            anchors { right: parent.right; rightMargin: Theme.xs; verticalCenter: parent.verticalCenter }
            text: line.keys
            font: Theme.caption
            color: line.highlighted ? line.tones.soft : line.tones.faint
        }
        Icon {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            visible: line.subMenu !== null
            size: Theme.iconTiny
            name: line.subMenu ? "open" : ""
            color: line.tones.faint
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: line.enabled && line.highlighted ? line.tones.fillHover : "transparent"
    }
}
