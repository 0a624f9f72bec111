import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** All filters with their counts, made for the keyboard. */
Popover {
    id: panel

    readonly property var counts: Library.photos.filterCounts

    tones: Theme.night
    padding: Theme.s
    property real widest: Theme.filters                        // of the rows: other languages have longer words
    implicitWidth: Math.max(widest, hint.implicitWidth) + 2 * padding
    visible: Library.view.filterPanelOpen && parent.visible
    closePolicy: T.Popup.CloseOnPressOutsideParent
    onOpened: rows.forceActiveFocus()
    onAboutToHide: if (parent.visible) Library.view.filterPanelOpen = false

    contentItem: Column {
        id: rows

        readonly property Tones tones: panel.tones
        spacing: Theme.s
        focus: true
        // The commands of the menus hold here as well: one can always leave.
        Keys.onShortcutOverride: event => event.accepted = !(event.modifiers & Qt.ControlModifier)
        Keys.onPressed: event => {
            event.accepted = true;
            FilterChoice.press(event.key, event.text, event.isAutoRepeat);
        }

        Repeater {
            model: FilterChoice.groups
            Column {
                id: group

                required property var modelData
                width: parent.width
                spacing: Theme.hair
                Label {
                    visible: text !== ""
                    leftPadding: Theme.s
                    bottomPadding: Theme.tiny
                    text: group.modelData.title
                    font: Theme.caption
                    color: panel.tones.faint
                }
                Repeater {
                    model: group.modelData.rows
                    FilterRow {
                        required property var modelData
                        width: group.width
                        kind: modelData.kind
                        title: modelData.title
                        symbol: modelData.symbol
                        stars: modelData.stars
                        count: panel.counts[kind]
                        tones: panel.tones
                        onImplicitWidthChanged: panel.widest = Math.max(panel.widest, implicitWidth)
                    }
                }
            }
        }
        Label {
            id: hint
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: qsTr("↑ ↓ to choose · Return to apply · Esc to close")
            font: Theme.key
            color: panel.tones.faint
        }
    }
}
