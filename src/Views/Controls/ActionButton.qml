import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** Every button: the one next step (primary), the others (plain), and those that only appear under the pointer
    (quiet). */
T.Button {
    id: button

    enum Kind { Plain, Primary, Quiet }

    property int kind: ActionButton.Plain
    property string symbol                           // icon, by meaning
    property string key                              // shown as a key cap
    property bool showKey: true                      // else only in the tooltip
    property string tip
    property int count: 0
    property bool iconOnly: false
    property bool opens: false                       // leads to a menu
    property bool lit: enabled && hovered                       // looks as under the pointer
    readonly property real wordedWidth: face.worded  // also while only the icon is shown
    readonly property int besideSymbol: Theme.s + Theme.tiny
    property color ink: kind === ActionButton.Primary ? tones.onAccent : checked && !lit ? tones.accent : tones.text
    property Tones tones: Theme.around(button)

    implicitHeight: Theme.control
    implicitWidth: Math.max(implicitHeight, implicitContentWidth + leftPadding + rightPadding)
    leftPadding: iconOnly && !count ? (implicitHeight - Theme.icon) / 2 : symbol ? besideSymbol : Theme.m
    rightPadding: iconOnly && !count ? leftPadding : (key && showKey) || count || opens ? Theme.s : Theme.m
    font: implicitHeight >= Theme.controlLarge ? Theme.heading : Theme.label
    opacity: enabled ? 1 : 0.4
    hoverEnabled: true
    Accessible.name: text

    contentItem: Item {
        id: face

        readonly property real others: (mark.visible ? mark.width + parts.spacing : 0)
                                       + (extras.visible ? extras.width + parts.spacing : 0)
        readonly property real worded: (button.symbol ? button.besideSymbol + mark.width + parts.spacing : Theme.m)
                                       + words.implicitWidth + extras.worded + (extras.active ? Theme.s : Theme.m)
        implicitWidth: words.visible ? words.implicitWidth + others : others - parts.spacing
        Row {
            id: parts
            anchors.centerIn: parent
            spacing: Theme.iconGap
            Icon {
                id: mark
                tones: button.tones
                anchors.verticalCenter: parent.verticalCenter
                visible: button.symbol !== ""
                name: button.symbol
                color: button.ink
            }
            Label {
                id: words
                tones: button.tones
                anchors.verticalCenter: parent.verticalCenter
                visible: !button.iconOnly && text !== ""
                width: Math.min(implicitWidth, Math.max(1, button.availableWidth - face.others))
                text: button.text
                font: button.font
                color: button.ink
            }
            Loader {
                id: extras
                readonly property real worded: (item as ButtonExtras)?.worded ?? 0
                anchors.verticalCenter: parent.verticalCenter
                active: button.count > 0 || button.opens || (button.key !== "" && button.showKey)
                visible: button.count > 0 || button.opens || (active && !button.iconOnly)
                sourceComponent: ButtonExtras {
                    spacing: parts.spacing
                    tones: button.tones
                    ink: button.ink
                    count: button.count
                    key: button.showKey ? button.key : ""
                    keyInk: button.kind === ActionButton.Primary ? button.tones.onAccent : button.tones.soft
                    showKey: !button.iconOnly
                    opens: button.opens
                }
            }
        }
    }

    background: Plate {
        radius: Theme.corner
        color: {
            const t = button.tones;
            if (button.kind === ActionButton.Primary)
                return button.down ? Qt.darker(t.accent, 1.15) : button.lit ? Qt.lighter(t.accent, 1.08) : t.accent;
            if (button.down)
                return t.fillPressed;
            if (button.lit)
                return t.fillHover;
            return button.checked ? t.accentSoft : button.kind === ActionButton.Quiet ? "transparent" : t.fill;
        }
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: button }
    }

    Loader {
        active: button.hovered || !button.enabled
        sourceComponent: Tip { control: button; text: button.tip; key: button.key }
    }
}
