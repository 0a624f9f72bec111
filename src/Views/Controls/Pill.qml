import QtQuick
import QtQuick.Templates as T

/** A control that floats on photos. In the accent while it changes what is shown. */
T.AbstractButton {
    id: pill

    property string symbol
    property string note                             // a count beside the text
    property string tip
    property string key
    property bool iconOnly: false
    property bool clearable: false                   // a cross ends what the pill does
    readonly property Tones tones: Theme.night
    readonly property color ink: checked ? tones.onAccent : tones.text
    signal cleared

    implicitHeight: Theme.controlLarge
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    leftPadding: iconOnly ? (implicitHeight - Theme.icon) / 2 : Theme.m + Theme.tiny
    rightPadding: clearable ? Theme.xs : leftPadding
    hoverEnabled: true
    Accessible.name: text

    contentItem: Item {
        implicitWidth: parts.implicitWidth
        opacity: pill.enabled ? 1 : 0.4            // the ground stays: what lies under it would mix with the text
        Row {
            id: parts
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.iconGap
            Icon { anchors.verticalCenter: parent.verticalCenter; name: pill.symbol; color: pill.ink }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                visible: !pill.iconOnly
                text: pill.text
                font: Theme.label
                color: pill.ink
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                visible: text
                text: pill.note
                font: Theme.label
                color: Qt.alpha(pill.ink, 0.75)
            }
            T.AbstractButton {
                id: clear
                visible: pill.clearable
                width: Theme.control; height: pill.height
                hoverEnabled: true
                focusPolicy: Qt.NoFocus
                Accessible.name: qsTr("Show all photos")
                onClicked: pill.cleared()
                Icon {
                    anchors.centerIn: parent
                    name: "clear-filled"
                    color: pill.ink
                    opacity: clear.hovered ? 1 : 0.8
                }
                Tip { control: clear; text: qsTr("Show all photos") }
            }
        }
    }
    background: Rectangle {
        radius: height / 2
        color: pill.checked ? pill.tones.accent : pill.hovered ? Qt.lighter(Theme.glass, 1.6) : Theme.glass
        border { width: Theme.hair; color: Theme.glassLine }
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: pill }
    }
    Tip { control: pill; text: pill.tip; key: pill.key }
}
