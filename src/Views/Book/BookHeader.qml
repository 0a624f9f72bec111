import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** The way back, the book's name, and what concerns all of it. Where it gets narrow, words go and icons stay. */
Item {
    id: header

    required property BookModel model
    property Tones tones: Theme.around(header)
    readonly property bool narrow: width < Paper.headerWords
    readonly property bool blank: model.pageCount === 0
    signal exportAsked
    signal briefAsked
    signal autoEditAsked
    signal finished                                      // a text that was being written

    implicitHeight: Theme.toolbar

    ActionButton {
        id: album
        anchors { left: parent.left; leftMargin: Theme.s; verticalCenter: parent.verticalCenter }
        kind: ActionButton.Quiet
        symbol: "back"
        text: qsTr("Album")
        tip: qsTr("Back to the album's photos")
        onClicked: Library.view.bookAlbum = 0
    }
    Column {
        anchors {
            left: album.right
            leftMargin: Theme.xs
            right: actions.left
            rightMargin: Theme.m
            verticalCenter: parent.verticalCenter
        }
        TitleField {
            width: Math.min(implicitWidth, parent.width)
            height: Theme.controlSmall - Theme.xs
            value: header.model.title
            placeholderText: qsTr("Title")
            enabled: header.model.hasBook
            tip: qsTr("The title printed on the cover")
            Accessible.name: tip
            onKept: text => header.model.title = text
            onFinished: header.finished()
        }
        Label {
            x: Theme.s
            width: parent.width - x
            text: header.model.loading ? ""
                : header.blank ? qsTr("%n photo(s)", "", header.model.photoCount)
                : qsTr("%n page(s) · %1 of %2 photos placed", "", header.model.pageCount)
                  .arg(header.model.placedCount).arg(header.model.photoCount)
            font: Theme.caption
            color: header.tones.faint
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        spacing: Theme.xs
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: header.narrow
            visible: !header.blank
            symbol: "photos"
            text: qsTr("Photos")
            tip: checked ? qsTr("Hide the album's photos") : qsTr("Show the album's photos, to drag onto the pages")
            checkable: true
            checked: Settings.bookPhotosShown
            onClicked: Settings.bookPhotosShown = checked
        }
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: header.narrow
            enabled: header.model.working === "" && header.model.photoCount > 0
            symbol: "analyze"
            text: qsTr("Auto Edit")
            tip: qsTr("Auto Edit every photo of the album, as the Edit panel's Auto does for one")
            opens: true
            onClicked: autoEdit.open()
            PopMenu {
                id: autoEdit
                y: parent.height + Theme.xs
                MenuLine { text: qsTr("Auto Edit All Photos…"); symbol: "analyze"; onTriggered: header.autoEditAsked() }
                MenuLine {
                    text: qsTr("Remove Auto Edit from All Photos")
                    symbol: "undo"
                    onTriggered: header.model.removeAutoEdits()
                }
            }
        }
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: header.narrow
            symbol: "brief"
            text: qsTr("Edit Album…")
            tip: qsTr("Change the brief (people, dates, chapters, pages…): "
                      + "the album and its book follow, keeping what they can")
            onClicked: header.briefAsked()
        }
        Item { width: Theme.xs; height: 1 }
        ActionButton {
            kind: header.blank ? ActionButton.Plain : ActionButton.Primary
            enabled: !header.blank
            symbol: "hand-over"
            text: qsTr("Export for Blurb…")
            tip: text
            key: Commands.bookExport.keyText
            showKey: false
            onClicked: header.exportAsked()
        }
        ActionButton {
            visible: !Settings.inspectorShown
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "panel"
            text: qsTr("Show the panel")
            tip: text
            key: Commands.inspector.keyText
            onClicked: Commands.inspector.run()
        }
    }
}
