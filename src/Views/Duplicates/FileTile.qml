import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Duplicates
import Quirn.Shared

/** One of the files of a photo: bright when it stays, dim when it would go. */
Item {
    id: tile

    required property var file                       // a DuplicateTile
    required property bool versions
    required property bool chosen
    required property int photo                      // height of the picture
    readonly property Tones tones: Theme.night
    readonly property string about: {
        const kept = file.kept ? qsTr("Kept") : "";
        return [file.name, file.folder, file.pixels, kept].filter(part => part).join(", ");
    }
    signal kept
    signal trashed

    implicitHeight: photo + Theme.copyFacts

    T.AbstractButton {
        id: picture
        width: parent.width
        height: tile.photo
        hoverEnabled: true
        focusPolicy: Qt.StrongFocus
        Accessible.name: tile.about
        onClicked: tile.kept()
        background: Rectangle { color: Theme.stage }
        PhotoImage {
            anchors.fill: parent
            path: tile.file.path
            original: true
            opacity: tile.file.away ? 0.3 : tile.file.goes ? picture.hovered ? 0.85 : 0.5 : 1
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        }
        Rectangle {
            anchors.fill: parent
            visible: tile.file.kept
            color: "transparent"
            border { width: Theme.tiny; color: tile.tones.pick }
        }
        CopyMark {
            visible: tile.file.kept
            symbol: "check"
            text: qsTr("Keep")
            ink: tile.chosen ? Theme.onMark : tile.tones.pick
            color: tile.chosen ? tile.tones.pick : Theme.glass
        }
        CopyMark {
            visible: tile.file.away
            y: tile.file.kept ? height + 2 * Theme.s : Theme.s
            room: parent.width - 2 * Theme.s
            symbol: "drive-away"
            text: qsTr("drive not connected")
        }
        FocusRing { control: picture; radius: 0 }
        Tip {
            control: picture
            text: tile.versions ? "" : tile.file.kept ? qsTr("Kept") : qsTr("Keep this one instead")
        }
    }
    Rectangle {
        x: parent.width - width - Theme.xs
        y: tile.photo - height - Theme.xs
        width: tools.width
        height: tools.height
        visible: !tile.file.away
        opacity: nearby.hovered || show.visualFocus || remove.visualFocus ? 1 : 0
        radius: Theme.corner
        color: Theme.glass
        Row {
            id: tools
            ActionButton {
                id: show
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "folder"
                text: qsTr("Show in File Manager")
                tip: text
                onClicked: Desktop.showInFileManager(tile.file.path)
            }
            ActionButton {
                id: remove
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "delete"
                text: qsTr("Move to the Trash")
                tip: text
                onClicked: tile.trashed()
            }
        }
    }
    Column {
        anchors { left: parent.left; right: parent.right; top: picture.bottom; topMargin: Theme.s - Theme.tiny }
        spacing: Theme.hair
        Item {
            width: parent.width
            height: name.height
            Label {
                id: name
                width: parent.width - (stars.visible ? stars.width + Theme.s : 0)
                text: tile.file.name
                font: Theme.label
                elide: Text.ElideMiddle
            }
            StarRow {
                id: stars
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: shown > 0
                stars: tile.file.stars
                suggested: tile.file.suggested
            }
        }
        T.Control {
            id: folder
            width: parent.width
            implicitHeight: implicitContentHeight
            hoverEnabled: true
            contentItem: Label {
                text: tile.file.place
                font: Theme.caption
                color: tile.tones.soft
                elide: Text.ElideMiddle
            }
            Tip { control: folder; text: tile.file.folder }
        }
        // What sets one copy apart is bright, the rest steps back.
        Row {
            spacing: Theme.s
            Label {
                visible: text !== ""
                text: tile.file.pixels
                font: Theme.caption
                color: tile.file.largest ? tile.tones.text : tile.tones.soft
            }
            Label {
                text: tile.file.weight
                font: Theme.caption
                color: tile.file.heaviest ? tile.tones.text : tile.tones.soft
            }
        }
    }
    HoverHandler { id: nearby }
}
