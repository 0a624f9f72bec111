import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** A folder or drive that the catalog looks through. */
Item {
    id: root

    required property string path
    required property int photos
    required property bool isDrive
    required property bool online
    property Tones tones: Theme.around(root)
    signal removed

    implicitHeight: Theme.xxl

    Icon {
        id: mark
        x: Theme.m
        anchors.verticalCenter: parent.verticalCenter
        name: !root.online ? "drive-away" : root.isDrive ? "drive" : "folder"
        color: root.tones.soft
    }
    T.Control {
        id: place
        anchors {
            left: mark.right; leftMargin: Theme.s
            right: count.left; rightMargin: Theme.s
            verticalCenter: parent.verticalCenter
        }
        implicitHeight: words.implicitHeight
        hoverEnabled: true
        contentItem: Label {
            id: words
            text: root.path
            elide: Text.ElideMiddle
            color: root.online ? root.tones.text : root.tones.soft
        }
        Tip { control: place; text: words.truncated ? words.text : "" }
    }
    Label {
        id: count
        anchors { right: remove.left; rightMargin: Theme.xs; verticalCenter: parent.verticalCenter }
        visible: root.photos > 0 || Catalog.progressText === ""    // else they are still being found
        text: qsTr("%Ln photo(s)", "", root.photos)
        font: Theme.caption
        color: root.tones.faint
    }
    ActionButton {
        id: remove
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        implicitHeight: Theme.controlSmall
        kind: ActionButton.Quiet
        iconOnly: true
        symbol: "remove"
        ink: root.tones.soft
        text: qsTr("Remove from the catalog (the photos stay where they are)")
        tip: text
        onClicked: root.removed()
        onDoubleClicked: {}                          // the next folder has come under the pointer
    }
}
