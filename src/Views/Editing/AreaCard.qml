import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Floats beside the place that was clicked: the area's one slider, and all of them on request. */
Rectangle {
    id: card

    required property int area
    property bool all: false
    readonly property Tones tones: Theme.night
    signal closed

    implicitWidth: Theme.areaCard
    implicitHeight: parts.implicitHeight + Theme.m + Theme.s
    radius: Theme.m
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    MouseArea { anchors.fill: parent; hoverEnabled: true }   // what lies below isn't pointed at
    Column {
        id: parts
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.m; topMargin: Theme.s }
        spacing: Theme.xs
        Item {
            width: parent.width
            height: Theme.control
            Icon {
                id: mark
                anchors.verticalCenter: parent.verticalCenter
                name: Areas.symbol(card.area)
                color: card.tones.soft
            }
            Label {
                anchors { left: mark.right; leftMargin: Theme.s; verticalCenter: parent.verticalCenter }
                text: PhotoEditor.areas.title(card.area)
                font: Theme.heading
            }
            ActionButton {
                anchors { right: parent.right; rightMargin: -rightPadding; verticalCenter: parent.verticalCenter }
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "close"
                ink: card.tones.soft
                text: qsTr("Close")
                tip: text
                key: "Esc"
                onClicked: card.closed()
            }
        }
        AreaIntentRow { width: parent.width; area: card.area }
        Loader {
            width: parent.width
            active: card.all
            visible: active
            sourceComponent: Column {
                Repeater {
                    model: PhotoEditor.areas.adjustments(card.area).length
                    AreaRow { width: parts.width; area: card.area }
                }
            }
        }
        TextLink {
            width: Math.min(implicitWidth, parent.width)
            text: card.all ? qsTr("Fewer Sliders") : qsTr("All %1 Sliders").arg(PhotoEditor.areas.title(card.area))
            onClicked: card.all = !card.all
        }
    }
}
