import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Review

/** Photos rated before that look like this one: for even ratings. */
Rectangle {
    id: panel

    required property RatedBefore rated
    required property real room                      // for its height
    readonly property bool open: rated.open
    readonly property Tones tones: Theme.night

    width: open ? Theme.similar + 2 * Theme.m : head.implicitWidth + 2 * Theme.s
    height: open ? Math.min(list.y + thumbs.height + Theme.m, room) : Theme.controlLarge
    radius: open ? Theme.m : height / 2
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    ActionButton {
        id: head
        x: panel.open ? Theme.s - Theme.tiny : Theme.s
        y: panel.open ? Theme.s - Theme.tiny : (Theme.controlLarge - height) / 2
        kind: ActionButton.Quiet
        focusPolicy: Qt.TabFocus
        symbol: panel.open ? "back" : "burst"
        text: panel.open ? qsTr("Hide") : qsTr("Compare")
        key: "C"
        tip: qsTr("Photos you've already rated, here or elsewhere in your Library, that look like this one")
        onClicked: panel.rated.open = !panel.rated.open
    }
    Label {
        id: summary
        visible: panel.open
        x: Theme.m
        y: head.y + head.height + Theme.xs
        width: Theme.similar
        text: panel.rated.summary
        font: Theme.detail
        wrapMode: Text.Wrap
    }
    Flickable {
        id: list
        visible: panel.open
        x: Theme.m
        y: summary.y + summary.height + Theme.m
        width: Theme.similar
        height: panel.height - y - Theme.hair
        contentHeight: thumbs.height
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        Column {
            id: thumbs
            spacing: Theme.m
            Repeater {
                model: panel.open ? panel.rated : null
                RatedThumb {
                    required property int index
                    width: Theme.similar
                    onHoveredChanged: panel.rated.point(index, hovered)
                    onClicked: panel.rated.keep(index)
                }
            }
        }
        T.ScrollBar.vertical: Scroller { x: list.width }
    }
}
