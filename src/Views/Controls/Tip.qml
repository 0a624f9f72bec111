import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** The tooltip of its parent: what it does, and the key for it. */
Loader {
    id: tip

    required property Item control                   // that knows when the pointer is over it
    property string text
    property string key
    property bool beside: false                      // in a column of controls, it would cover the next ones

    // Who has pressed the control knows what it does: the tip doesn't cover what comes next.
    readonly property bool pressed: (control as T.AbstractButton)?.down === true || held
    property bool held: false
    property bool read: false
    readonly property bool over: (control as T.Control)?.hovered === true || (control as T.TextField)?.hovered === true
                                 || (control as MouseArea)?.containsMouse === true
    readonly property bool near: over || (overDisabled?.inside ?? false)
    // The pointer's movements up to here, when the control came under it.
    property int met: 0

    readonly property bool asked: text !== "" && near && !read
    readonly property bool due: asked && Pointer.resting && Pointer.moves() > met && Pointer.reaches(control)

    onPressedChanged: if (pressed) read = true
    onNearChanged: {
        read = false;
        met = Pointer.resting ? Pointer.moves() : Pointer.moves() - 1;
    }
    onAskedChanged: if (!asked) active = false
    onDueChanged: if (due || !(item as T.ToolTip)?.opened) active = due
    active: false

    // A control that is off gets no word of the pointer, yet its tip says why it is off. What listens in its place
    // belongs to the item around it, which would keep it when the tip goes.
    readonly property bool explains: text !== "" && !control.enabled && control.visible
    property var overDisabled: null
    function listen(on: bool) {
        overDisabled?.destroy();
        overDisabled = on ? listener.createObject(tip) : null;
    }
    onExplainsChanged: listen(explains)
    Component.onDestruction: listen(false)
    Component {
        id: listener
        HoverHandler {
            readonly property bool inside: hovered
                                           && tip.control.contains(tip.control.mapFromItem(parent, point.position))
            parent: tip.control.parent
        }
    }

    sourceComponent: T.ToolTip {
        id: popup

        readonly property Tones tones: Theme.around(tip)

        parent: tip.control
        delay: Theme.tipDelay
        Component.onCompleted: visible = true        // from the start, it would appear without its delay
        timeout: Theme.tipStay
        readonly property bool atLeft: parent.mapToItem(null, parent.width / 2, 0).x < parent.Window.width / 2

        x: !tip.beside ? Math.round((parent.width - width) / 2) : atLeft ? parent.width + Theme.m : -width - Theme.m
        y: tip.beside ? Math.round((parent.height - height) / 2) : parent.height + Theme.s
        margins: Theme.s
        leftPadding: Theme.m; rightPadding: Theme.m; topPadding: Theme.s; bottomPadding: Theme.s
        implicitWidth: implicitContentWidth + leftPadding + rightPadding
        implicitHeight: implicitContentHeight + topPadding + bottomPadding
        closePolicy: T.Popup.NoAutoClose
        Connections { target: Pointer; function onActed() { tip.read = true } }
        background: Surface { tones: popup.tones; radius: Theme.corner }
        contentItem: Row {
            readonly property Tones tones: popup.tones
            spacing: Theme.s
            Label {
                width: Math.min(implicitWidth, Theme.popover)
                text: tip.text.replace(/(\d)–(?=\d)/g, "$1\u2060–\u2060")    // "1–5" stays on one line
                font: Theme.label
                wrapMode: Text.Wrap
            }
            KeyCap { visible: tip.key !== ""; key: tip.key }
        }
    }
}
