import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.People

/** Makes faces a person of their own. They are in sight while their name is typed. */
T.Dialog {
    id: dialog

    required property var faces
    property Tones tones: Theme.desktop
    signal named(string name)

    function create() {
        const name = field.text.trim();
        if (name === "")
            return;
        named(name);
        close();
    }

    anchors.centerIn: T.Overlay.overlay
    modal: true
    focus: true
    padding: Theme.xl
    implicitWidth: Theme.dialog
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    onOpened: field.forceActiveFocus()
    T.Overlay.modal: Rectangle { color: Theme.scrim }
    background: Surface { tones: dialog.tones }
    contentItem: Column {
        readonly property Tones tones: dialog.tones
        spacing: Theme.l
        Row {
            spacing: -Theme.m
            Repeater {
                model: dialog.faces.slice(0, 6)
                Rectangle {
                    id: rim
                    required property double modelData
                    width: Theme.toolbar + Theme.m
                    height: width
                    radius: width / 2
                    color: dialog.tones.raised
                    FaceAvatar { anchors { fill: parent; margins: Theme.thick } size: width; face: rim.modelData }
                }
            }
        }
        Column {
            width: parent.width
            spacing: Theme.xs
            Label {
                width: parent.width
                text: dialog.faces.length < 2 ? qsTr("Who is this?")
                                              : qsTr("Who are these %1 faces?").arg(dialog.faces.length)
                font: Theme.title
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: qsTr("They become a person of their own, with this name.")
                color: dialog.tones.soft
                wrapMode: Text.Wrap
            }
        }
        TextLine {
            id: field
            width: parent.width
            focus: true
            hint: qsTr("Name")
            onAccepted: dialog.create()
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s
            ActionButton { text: qsTr("Cancel"); onClicked: dialog.close() }
            ActionButton {
                kind: ActionButton.Primary
                text: qsTr("Create")
                enabled: field.text.trim() !== ""
                onClicked: dialog.create()
            }
        }
    }
}
