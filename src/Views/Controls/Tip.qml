import QtQuick
import QtQuick.Templates as T

/** The tooltip of its parent: what it does, and the key for it. */
Loader {
    id: tip

    required property T.Control control
    property string text
    property string key
    property bool held: false                        // pictures of the tooltip itself

    active: text !== "" && (control.hovered || held)
    sourceComponent: T.ToolTip {
        id: popup

        readonly property Tones tones: Theme.around(tip)

        parent: tip.control
        visible: true
        delay: tip.held ? 0 : Theme.tipDelay
        x: Math.round((parent.width - width) / 2)
        y: parent.height + Theme.s
        margins: Theme.s
        leftPadding: Theme.m; rightPadding: Theme.m; topPadding: Theme.s; bottomPadding: Theme.s
        implicitWidth: Math.min(320, implicitContentWidth + leftPadding + rightPadding)
        implicitHeight: implicitContentHeight + topPadding + bottomPadding
        closePolicy: T.Popup.CloseOnEscape
        background: Surface { tones: popup.tones; radius: Theme.corner }
        contentItem: Row {
            readonly property Tones tones: popup.tones
            spacing: Theme.s
            Label {
                width: Math.min(implicitWidth, 260)
                text: tip.text
                font: Theme.label
                wrapMode: Text.Wrap
            }
            KeyCap { visible: tip.key !== ""; key: tip.key }
        }
    }
}
