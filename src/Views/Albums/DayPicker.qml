import QtQuick
import QtQuick.Templates as T
import Quirn.Albums
import Quirn.Controls

/** A day, and the calendar to pick another one from. */
ActionButton {
    id: button

    required property DayChoice day

    symbol: "calendar"
    opens: true
    text: day.text
    onClicked: {
        day.turnBack();
        calendar.open();
    }

    // The month, or its year, between the ways to others.
    component Turner: Item {
        id: turner
        required property string text
        required property int months
        required property string before
        required property string after

        height: Theme.control
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "back"
            text: turner.before
            onClicked: button.day.turn(-turner.months)
        }
        Label { anchors.centerIn: parent; text: turner.text; font: Theme.heading }
        ActionButton {
            anchors.right: parent.right
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "open"
            text: turner.after
            onClicked: button.day.turn(turner.months)
        }
    }

    Popover {
        id: calendar

        above: false
        x: 0
        padding: Theme.m
        onOpened: days.forceActiveFocus()
        contentItem: Column {
            readonly property Tones tones: calendar.tones
            spacing: Theme.xs

            Row {
                Turner {
                    width: 4 * Theme.controlLarge
                    text: button.day.month
                    months: 1
                    before: qsTr("A month earlier")
                    after: qsTr("A month later")
                }
                Turner {
                    width: 3 * Theme.controlLarge
                    text: button.day.year
                    months: 12
                    before: qsTr("A year earlier")
                    after: qsTr("A year later")
                }
            }
            Row {
                Repeater {
                    model: button.day.weekdays
                    Label {
                        required property string modelData
                        width: Theme.controlLarge
                        horizontalAlignment: Text.AlignHCenter
                        text: modelData
                        font: Theme.caption
                        color: calendar.tones.faint
                    }
                }
            }
            Grid {
                id: days

                columns: 7
                activeFocusOnTab: true
                Keys.onLeftPressed: button.day.move(-1)
                Keys.onRightPressed: button.day.move(1)
                Keys.onUpPressed: button.day.move(-7)
                Keys.onDownPressed: button.day.move(7)
                Keys.onReturnPressed: calendar.close()
                Keys.onEnterPressed: calendar.close()
                Keys.onPressed: event => {
                    const months = event.key === Qt.Key_PageUp ? -1 : event.key === Qt.Key_PageDown ? 1 : 0;
                    if (months) {
                        button.day.move(0, event.modifiers & Qt.ControlModifier ? 12 * months : months);
                        event.accepted = true;
                    }
                }
                Repeater {
                    model: button.day
                    T.AbstractButton {
                        id: cell

                        required property int index
                        required property int number
                        required property string name
                        required property bool chosen
                        required property bool today
                        required property bool outside
                        required property bool offered

                        implicitWidth: Theme.controlLarge
                        implicitHeight: Theme.control
                        enabled: offered
                        opacity: offered ? 1 : 0.4
                        focusPolicy: Qt.NoFocus
                        hoverEnabled: true
                        Accessible.name: name
                        onClicked: {
                            button.day.pick(index);
                            calendar.close();
                        }
                        background: Rectangle {
                            radius: Theme.corner
                            color: cell.chosen ? calendar.tones.accent
                                 : cell.hovered ? calendar.tones.fillHover
                                 : "transparent"
                            border { width: cell.today && !cell.chosen ? Theme.hair : 0; color: calendar.tones.faint }
                        }
                        contentItem: Label {
                            horizontalAlignment: Text.AlignHCenter
                            verticalAlignment: Text.AlignVCenter
                            text: cell.number
                            font: Theme.label
                            color: cell.chosen ? calendar.tones.onAccent
                                 : cell.outside ? calendar.tones.faint
                                 : calendar.tones.text
                        }
                    }
                }
            }
        }
    }
}
