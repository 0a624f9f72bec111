import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Beside the book: the page, the crop of its selected photo, the cover. */
Item {
    id: panel

    property BookModel model: null
    property Tones tones: Theme.around(panel)

    // The last one stays while the screen goes.
    function follow() {
        if (Library.view.bookAlbum)
            model = Books.of(Library.view.bookAlbum);
    }
    Component.onCompleted: follow()
    Connections { target: Library.view; function onBookAlbumChanged() { panel.follow() } }

    BookDesk { id: book; model: panel.model }
    PageContent { id: shown; model: panel.model; page: book.page }

    Item {
        id: top
        width: parent.width
        height: Theme.toolbar
        ChoicePicker {
            anchors { left: parent.left; leftMargin: Theme.m; verticalCenter: parent.verticalCenter }
            value: Settings.bookPanelTab === "edit" ? "edit" : "layout"
            choices: [
                { value: "layout", title: qsTr("Layout"), tip: qsTr("The page and the photo's crop") },
                { value: "edit", title: qsTr("Edit"), tip: qsTr("Light, colour and areas of the selected photo") }
            ]
            onChosen: value => Settings.bookPanelTab = value
        }
        ActionButton {
            anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "panel"
            text: qsTr("Hide the panel")
            tip: text
            key: Commands.inspector.keyText
            onClicked: Commands.inspector.run()
        }
    }
    Flickable {
        id: scroll
        anchors { left: parent.left; right: parent.right; top: top.bottom; bottom: parent.bottom }
        contentHeight: content.height + Theme.l
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: Scroller { lasting: true }
        WheelGlide { flickable: scroll }
        Loader {
            id: content
            readonly property Tones tones: panel.tones
            x: Theme.m
            y: Theme.xs
            width: parent.width - 2 * x
            active: panel.model?.hasBook === true
            sourceComponent: Settings.bookPanelTab === "edit" ? edit : layout
        }
    }

    Component { id: edit; EditTab { desk: book } }
    Component {
        id: layout
        Column {
            spacing: Theme.l + Theme.xs
            ChapterField {
                width: parent.width
                visible: shown.chapter >= 0
                model: panel.model
                chapter: shown.chapter
                title: shown.chapterTitle
                onFinished: Library.view.requestFocus()
            }
            Label {
                width: parent.width
                visible: shown.exists && shown.layout === BookKind.Title
                text: qsTr("Page %1 opens the chapter with its title.").arg(shown.page + 1)
                font: Theme.caption
                color: panel.tones.soft
                wrapMode: Text.Wrap
            }
            Connections {
                target: Commands
                function onPressedInBook(key) {
                    if (key === "L")
                        layouts.takeKeys();
                    else if (key === "C")
                        Qt.callLater(() => (crop.item as CropEditor)?.takeKeys());
                }
            }
            LayoutSection {
                id: layouts
                width: parent.width
                visible: shown.exists && shown.layout !== BookKind.Title
                model: panel.model
                page: shown
            }
            ActionButton {
                visible: panel.model.hasFormerBook
                implicitHeight: Theme.controlSmall
                symbol: "undo"
                text: qsTr("Bring Back the Former Book")
                tip: qsTr("The book as it was before it was laid out anew, or pages were added or removed")
                onClicked: panel.model.bringBackBook()
            }
            Loader {
                id: crop
                width: parent.width
                active: book.selected.there
                visible: active
                sourceComponent: CropEditor { model: panel.model; desk: book }
            }
            Column {
                width: parent.width
                spacing: Theme.s
                Label { text: qsTr("Cover"); font: Theme.heading }
                Row {
                    width: parent.width
                    spacing: Theme.m
                    CoverPreview { id: cover; model: panel.model; desk: book }
                    Label {
                        width: parent.width - cover.width - parent.spacing
                        text: qsTr("The front, to the edges. Drop a photo here, or right-click one on a page.")
                        font: Theme.caption
                        color: panel.tones.soft
                        wrapMode: Text.Wrap
                    }
                }
                ActionButton {
                    visible: book.selected.there
                    implicitHeight: Theme.controlSmall
                    text: qsTr("Use as Cover")
                    enabled: book.cover.fileID !== book.selected.fileID
                    onClicked: panel.model.setCover(book.selected.fileID)
                }
            }
            Column {
                width: parent.width
                spacing: Theme.s
                Label { text: qsTr("Size"); font: Theme.heading }
                FormatChoice { width: parent.width; model: panel.model }
            }
        }
    }
}
