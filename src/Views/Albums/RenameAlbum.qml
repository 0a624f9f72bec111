import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Another name for an album, beside its row. */
Popover {
    id: popover

    required property var album

    function save() {
        Albums.rename(album.id, field.text);
        close();
    }

    above: false
    x: (parent?.width ?? 0) + Theme.s
    y: Math.round(((parent?.height ?? 0) - height) / 2)
    contentItem: Column {
        readonly property Tones tones: popover.tones
        spacing: Theme.m
        Label { text: qsTr("Rename album"); font: Theme.title }
        TextLine {
            id: field
            width: Theme.popover
            focus: true
            onAccepted: popover.save()
            Component.onCompleted: {
                text = popover.album.name;
                selectAll();                         // before the first key, however soon it comes
            }
            Accessible.name: qsTr("Name")
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s
            ActionButton { text: qsTr("Cancel"); onClicked: popover.close() }
            ActionButton { kind: ActionButton.Primary; text: qsTr("Rename"); onClicked: popover.save() }
        }
    }
}
