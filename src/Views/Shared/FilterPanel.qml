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
    padding: Theme.s + 2
    property real widest: 230                        // of the rows: other languages have longer words
    implicitWidth: Math.max(widest, hint.implicitWidth) + 2 * padding
    visible: Library.view.filterPanelOpen && parent.visible
    closePolicy: T.Popup.CloseOnPressOutsideParent
    onOpened: rows.forceActiveFocus()
    onClosed: if (parent.visible) Library.view.filterPanelOpen = false

    contentItem: Column {
        id: rows

        readonly property Tones tones: panel.tones
        spacing: Theme.s + 2
        focus: true
        Keys.onShortcutOverride: event => event.accepted = true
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
                spacing: 1
                Label { visible: text !== ""; leftPadding: Theme.s; bottomPadding: Theme.tiny; text: group.modelData.title; font: Theme.caption; color: panel.tones.faint }
                Repeater {
                    model: group.modelData.rows
                    FilterRow {
                        width: group.width
                        count: panel.counts[modelData.kind]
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
