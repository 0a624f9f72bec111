import QtQml.Models
import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** Whose faces stand in a row or column; its menu says who else it is, and leads to all photos of the person. */
T.AbstractButton {
    id: name

    required property BurstFaces burst
    required property int person
    property bool brief: false                       // there is room for little more than a number
    readonly property bool known: burst.known[person] ?? false
    readonly property bool offers: burst.names.length > 1 || burst.merged || known    // a menu with something in it
    readonly property Tones tones: Theme.night

    implicitHeight: Theme.controlSmall
    implicitWidth: implicitContentWidth
    hoverEnabled: true
    focusPolicy: Qt.NoFocus                          // the keys are the photos'
    text: burst.names[person] ?? ""
    Accessible.name: text
    onClicked: if (offers) menu.active ? menu.item.close() : menu.active = true

    contentItem: Item {
        implicitWidth: words.implicitWidth + arrow.width + Theme.tiny
        Label {
            id: words
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, parent.width - arrow.width - Theme.tiny)
            text: name.brief && !name.known && name.burst.names.length > 1 ? name.person + 1 : name.text
            font: Theme.label
            color: name.known || (name.hovered && name.offers) ? name.tones.text : name.tones.soft
        }
        Icon {
            id: arrow
            visible: name.offers
            anchors { left: words.right; leftMargin: Theme.tiny; verticalCenter: parent.verticalCenter }
            size: Theme.iconTiny
            name: "expanded"
            color: name.tones.soft
            opacity: name.hovered || menu.active ? 1 : 0.5
        }
    }
    background: Rectangle {
        x: -Theme.xs
        width: parent.width + Theme.s
        radius: Theme.cornerSmall
        color: (name.hovered && name.offers) || menu.active ? name.tones.fillHover : "transparent"
    }
    Tip {
        control: name
        readonly property bool merges: name.burst.names.length > 1
        text: [
            words.truncated ? name.text : "",
            merges ? qsTr("Same person as another row? Click to merge them.") : ""
        ].filter(line => line).join("\n")
    }

    Loader {
        id: menu
        active: false
        onLoaded: item.popup(name, 0, name.height + Theme.xs)
        sourceComponent: PopMenu {
            id: choices
            tones: name.tones
            onClosed: menu.active = false
            Instantiator {
                model: name.burst.names.length
                MenuLine {
                    required property int index
                    visible: index !== name.person
                    height: visible ? implicitHeight : 0
                    symbol: "people"
                    text: qsTr("Same person as %1").arg(name.burst.names[index] ?? "")
                    onTriggered: name.burst.samePerson(index, name.person)
                }
                onObjectAdded: (index, object) => choices.insertItem(index, object as Item)
                onObjectRemoved: (index, object) => choices.removeItem(object as Item)
            }
            MenuDivider {
                visible: name.burst.merged && name.burst.names.length > 1
                height: visible ? implicitHeight : 0
            }
            MenuLine {
                visible: name.burst.merged
                height: visible ? implicitHeight : 0
                symbol: "undo"
                text: qsTr("Undo Merges in This Burst")
                onTriggered: name.burst.undoMerges()
            }
            MenuDivider {
                visible: name.known && (name.burst.merged || name.burst.names.length > 1)
                height: visible ? implicitHeight : 0
            }
            MenuLine {
                visible: name.known
                height: visible ? implicitHeight : 0
                symbol: "photos"
                text: qsTr("All Photos of %1").arg(name.text)
                onTriggered: name.burst.openPhotosOf(name.person)
            }
        }
    }
}
