import QtQuick
import QtQuick.Templates as T

/** One of a few choices, all in sight. The highlight slides to the choice. */
T.Control {
    id: picker

    required property var choices                    // [{ value, title, symbol, tip, key }]
    property var value
    property bool strong: false                      // in the accent: the one that says where you are
    property bool iconOnly: false
    property real room: Infinity                     // where it is tight, the choices stand closer together
    readonly property real words: {
        let width = (choices.length + 1) * Theme.tiny;
        for (let i = 0; i < row.children.length; ++i)
            width += row.children[i].wordedWidth ?? 0;
        return width;
    }
    readonly property real wordedWidth: words + 2 * choices.length * Theme.m    // where there is room
    readonly property real side: Math.max(Theme.tiny, Math.min(Theme.m, (room - words)
                                                                        / (2 * Math.max(1, choices.length))))
    property Tones tones: Theme.around(picker)
    signal chosen(var value)

    padding: Theme.tiny
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Theme.control

    background: Rectangle {
        radius: Theme.s
        color: picker.tones.fill
    }

    contentItem: Item {
        implicitWidth: row.implicitWidth

        Rectangle {
            id: highlight

            readonly property Item target: segments.made
                                           ? segments.itemAt(picker.choices.findIndex(c => c.value === picker.value))
                                           : null
            x: target?.x ?? 0
            width: target?.width ?? 0
            height: parent.height
            radius: Theme.corner
            color: picker.strong ? picker.tones.accent : picker.tones.fillHover
            Behavior on x { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
            Behavior on width { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
        }

        Row {
            id: row
            spacing: Theme.tiny
            height: parent.height
            Repeater {
                id: segments
                property int made: 0                 // other choices have other items, of the same count
                model: picker.choices
                onItemAdded: ++made
                T.AbstractButton {
                    id: segment

                    required property var modelData
                    readonly property bool current: modelData.value === picker.value
                    property color ink: !current ? (hovered ? picker.tones.text : picker.tones.soft)
                                                 : picker.strong ? picker.tones.onAccent : picker.tones.text
                    // As the highlight comes.
                    Behavior on ink {
                        ColorAnimation { duration: Theme.move; easing.type: Theme.curve }
                    }

                    height: row.height
                    readonly property real wordedWidth: implicitContentWidth
                    leftPadding: picker.side; rightPadding: picker.side
                    implicitWidth: implicitContentWidth + leftPadding + rightPadding
                    hoverEnabled: true
                    checked: current
                    Accessible.name: modelData.title
                    onClicked: {
                        checked = Qt.binding(() => current);    // the click has turned it round
                        picker.chosen(modelData.value);
                    }

                    contentItem: Item {
                        implicitWidth: parts.implicitWidth
                        Row {
                            id: parts
                            anchors.centerIn: parent
                            spacing: Theme.iconGap
                            Icon {
                                anchors.verticalCenter: parent.verticalCenter
                                visible: name !== ""
                                name: segment.modelData.symbol ?? ""
                                color: segment.ink
                            }
                            Label {
                                anchors.verticalCenter: parent.verticalCenter
                                visible: !picker.iconOnly
                                text: segment.modelData.title
                                font: Theme.label
                                color: segment.ink
                            }
                        }
                    }
                    background: Rectangle { color: "transparent"; radius: Theme.corner; FocusRing { control: segment } }
                    Tip { control: segment; text: segment.modelData.tip ?? ""; key: segment.modelData.key ?? "" }
                }
            }
        }
    }
}
