import QtQuick
import QtQuick.Templates as T

/** A heading that shows or hides what it names. */
Column {
    id: disclosure

    property string title
    property bool open: false
    property Tones tones: Theme.around(disclosure)
    default property alias content: body.data

    T.AbstractButton {
        id: head
        width: disclosure.width
        implicitHeight: Theme.controlSmall
        hoverEnabled: true
        Accessible.name: disclosure.title
        onClicked: disclosure.open = !disclosure.open
        contentItem: Item {
            Icon {
                x: -Theme.tiny
                anchors.verticalCenter: parent.verticalCenter
                name: "open"
                size: Theme.iconTiny
                color: disclosure.tones.soft
                rotation: disclosure.open ? 90 : 0
                Behavior on rotation { NumberAnimation { duration: Theme.quick } }
            }
            Label {
                x: Theme.l
                anchors.verticalCenter: parent.verticalCenter
                text: disclosure.title
                font: Theme.label
                color: head.hovered ? disclosure.tones.text : disclosure.tones.soft
            }
        }
        background: Rectangle { color: "transparent"; radius: Theme.cornerSmall; FocusRing { control: head } }
    }
    Item {
        width: disclosure.width
        height: disclosure.open ? body.implicitHeight + Theme.s : 0
        clip: true
        Behavior on height { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
        Column { id: body; y: Theme.s; width: parent.width; spacing: Theme.s }
    }
}
