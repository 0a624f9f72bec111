import QtQuick
import QtQuick.Templates as T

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

        function room(part: Item, needed: bool): real { return needed ? part.width + parts.spacing : 0 }

        readonly property real others: room(mark, mark.visible) + room(badge, badge.visible) + room(cap, cap.visible)
                                       + room(arrow, arrow.visible)
        readonly property real worded: (button.symbol ? button.besideSymbol + room(mark, true) : Theme.m)
                                       + words.implicitWidth
                                       + room(badge, badge.active) + room(cap, cap.active) + room(arrow, arrow.active)
                                       + (cap.active || badge.active || arrow.active ? Theme.s : Theme.m)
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
            // What few buttons have is made for those alone.
            Loader {
                id: badge
                anchors.verticalCenter: parent.verticalCenter
                active: button.count > 0
                visible: active
                sourceComponent: CountBadge { tones: button.tones; count: button.count }
            }
            Loader {
                id: cap
                anchors.verticalCenter: parent.verticalCenter
                active: button.key !== "" && button.showKey
                visible: active && !button.iconOnly
                sourceComponent: KeyCap {
                    tones: button.tones
                    key: button.key
                    ink: button.kind === ActionButton.Primary ? button.tones.onAccent : button.tones.soft
                }
            }
            Loader {
                id: arrow
                anchors.verticalCenter: parent.verticalCenter
                active: button.opens
                visible: active
                sourceComponent: Icon {
                    tones: button.tones
                    size: Theme.iconTiny
                    name: "expanded"
                    color: button.ink
                }
            }
        }
    }

    background: Rectangle {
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

    Tip { control: button; text: button.tip; key: button.key }
}
