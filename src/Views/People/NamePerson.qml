import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.People

/** Names someone, beside the row that stands for them. */
Popover {
    id: popover

    required property var person                     // a CatalogPerson
    signal named(string name)

    function save() {
        named(field.text);
        close();
    }

    above: false
    x: (parent?.width ?? 0) + Theme.s
    y: Math.round(((parent?.height ?? 0) - height) / 2)
    contentItem: Column {
        readonly property Tones tones: popover.tones
        spacing: Theme.m
        Row {
            id: who
            spacing: Theme.m
            FaceAvatar { size: Theme.toolbar; face: popover.person.coverFace }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.tiny
                Label { text: qsTr("Name this person"); font: Theme.title }
                Label {
                    text: qsTr("%Ln photo(s) in the Library", "", popover.person.count)
                    font: Theme.detail
                    color: popover.tones.soft
                }
            }
        }
        TextLine {
            id: field
            width: Math.max(Theme.popover, who.width)
            focus: true
            onAccepted: popover.save()
            Component.onCompleted: {
                text = popover.person.name;
                selectAll();                         // before the first key, however soon it comes
            }
            hint: qsTr("Name")
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s
            ActionButton { text: qsTr("Cancel"); onClicked: popover.close() }
            ActionButton { kind: ActionButton.Primary; text: qsTr("Rename"); onClicked: popover.save() }
        }
    }
}
