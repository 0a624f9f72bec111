import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Shared

/** An open book: its photos above it, its spreads below it. The Library makes room while it is open. */
Item {
    id: editor

    property BookModel model: null
    property Tones tones: Theme.around(editor)

    Accessible.role: Accessible.Pane
    Accessible.name: qsTr("Photo book")

    // Another book begins with a fresh screen; the last one stays while the screen goes.
    function follow() {
        if (!Library.view.bookAlbum)
            return;
        content.sourceComponent = null;
        model = Books.of(Library.view.bookAlbum);
        content.sourceComponent = table;
    }
    Component.onCompleted: follow()
    Connections { target: Library.view; function onBookAlbumChanged() { editor.follow() } }
    Loader { id: content; anchors.fill: parent }
    Component {
        id: table
        Item {
            id: screen

            readonly property bool isRead: !editor.model.loading && editor.model.problem === ""
            readonly property bool isEditable: isRead && editor.model.pageCount > 0
            readonly property bool isBlank: isRead && editor.model.pageCount === 0

            // Editing areas brings the photo view up below the book.
            property int before: Library.view.viewMode
            Component.onCompleted: {
                before = Library.view.viewMode;
                if (editor.model.working === "")
                    editor.model.load();
            }
            Component.onDestruction: {
                PhotoEditor.crop.active = false;
                Library.view.viewMode = before;
            }

            BookDesk { id: book; model: editor.model }
            HoldKey {
                letter: "h"
                active: PhotoEditor.enabled && !PhotoEditor.crop.active
                onHeldChanged: PhotoEditor.originalHeld = held
            }
            BookInLibrary { model: editor.model; library: Library; photoEditor: PhotoEditor }
            Binding {
                target: Commands
                property: "editsInBook"
                value: book.selected.there && Library.selection.photo.path === book.selected.path
            }
            Connections {
                target: Commands
                function onPressedInBook(key) {
                    if (PhotoEditor.crop.active) {
                        if (key === "Esc" || key === "Return")
                            PhotoEditor.crop.active = false;
                        return;
                    }
                    if (screen.isBlank && key === "Return")
                        header.briefAsked();
                    if (!screen.isEditable)
                        return;
                    switch (key) {
                    case "Up": tray.takeKeys(); break;
                    case "L": case "C":              // the panel does the rest
                        if (key === "C" && !book.isSelectionInSight())
                            book.selectNext(1);
                        Settings.bookPanelTab = "layout";
                        Settings.inspectorShown = true;
                        break;
                    case "Ctrl+Shift+E": header.exportAsked(); break;
                    case "Left": book.turn(-1); break;
                    case "Right": book.turn(1); break;
                    case "Tab": book.selectNext(1); break;
                    case "Shift+Tab": book.selectNext(-1); break;
                    case "Esc":
                        if (Hand.carries)
                            Hand.giveBack();
                        else if (!PhotoEditor.stepOut())
                            book.deselect();
                        break;
                    case "Del":
                    case "Backspace":
                        book.removeSelected();
                    }
                }
            }
            Connections {
                target: Hand
                function onLetGo() {
                    const place = editor.model.dropTarget;
                    if (place.valid)
                        editor.model.place(Hand.photo.fileID, place);
                    else if (Hand.isOnCover)
                        editor.model.setCover(Hand.photo.fileID);
                    else
                        return Hand.giveBack();
                    Hand.put();
                }
            }

            BookHeader {
                id: header
                width: parent.width
                model: editor.model
                onFinished: Library.view.requestFocus()
                onBriefAsked: sheets.show("qrc:/qml/Quirn/Albums/BriefSheet.qml", { album: editor.model.albumID })
                onExportAsked: sheets.show("ExportSheet.qml", { model: editor.model })
                onAutoEditAsked: ask.open()
            }
            PlannerNotes {
                id: notes
                anchors { left: parent.left; right: parent.right; top: header.bottom }
                height: implicitHeight
                notes: editor.model.notes
                hasFormerBook: editor.model.hasFormerBook
                onFormerBookAsked: editor.model.bringBackBook()
                onClosed: editor.model.notes = []
            }
            Item {
                id: desktop
                anchors { left: parent.left; right: parent.right; top: notes.bottom; bottom: parent.bottom }
                PhotoTray {
                    id: tray
                    width: parent.width
                    height: Settings.bookPhotosShown ? implicitHeight : 0
                    visible: height > 0 && screen.isEditable
                    clip: true
                    model: editor.model
                    desk: book
                    Behavior on height { NumberAnimation { duration: Theme.move; easing.type: Theme.curve } }
                }
                SpreadCanvas {
                    id: canvas
                    anchors { left: parent.left; right: parent.right; top: tray.bottom; bottom: strip.top }
                    visible: screen.isEditable
                    model: editor.model
                    desk: book
                    onAsked: at => menu.popup(canvas, canvas.mapFromItem(null, at.x, at.y))
                }
                SpreadStrip {
                    id: strip
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    height: implicitHeight
                    visible: screen.isEditable
                    model: editor.model
                }
                Loader { anchors.fill: parent; active: PhotoEditor.crop.active; sourceComponent: LargePhoto {} }
                Loader {
                    anchors.fill: parent
                    active: !screen.isEditable
                    sourceComponent: editor.model.loading ? loading : blank
                }
            }
            PopMenu {
                id: menu
                tones: Theme.night
                MenuLine {
                    symbol: "album"
                    text: qsTr("Use as Cover")
                    onTriggered: editor.model.setCover(book.selected.fileID)
                }
                MenuLine {
                    symbol: "crop"
                    text: qsTr("Reset Crop")
                    enabled: book.selected.isCropped
                    onTriggered: editor.model.resetCrop(editor.model.selectedSlot)
                }
                MenuDivider {}
                MenuLine {
                    symbol: "remove"
                    text: qsTr("Remove from Page")
                    keys: qsTr("Del")
                    onTriggered: editor.model.clear(editor.model.selectedSlot)
                }
            }
            Note {
                anchors {
                    horizontalCenter: parent.horizontalCenter
                    bottom: parent.bottom
                    bottomMargin: strip.height + Theme.l
                }
                visible: text !== ""
                text: editor.model.toast
                Binding on action { when: !editor.model.hasWayBack; value: "" }
                onActed: editor.model.leaveFormerBook()
                onClosed: editor.model.say("")
            }
            Surface {
                anchors.centerIn: desktop
                visible: editor.model.working !== ""
                tones: Theme.night
                width: Math.max(Theme.progressWide, doing.implicitWidth + 2 * Theme.xl)
                height: doing.implicitHeight + 2 * Theme.xl
                Column {
                    id: doing
                    anchors.centerIn: parent
                    spacing: Theme.m
                    Spinner {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: Theme.xl
                        height: Theme.xl
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        text: editor.model.working
                        color: Theme.night.soft
                    }
                }
            }
            AskAutoEdit {
                id: ask
                count: editor.model.photoCount
                onConfirmed: editor.model.autoEditAll()
            }
            // Sheets that are seldom asked for are made then.
            Loader {
                id: sheets
                function show(file: string, about: var) { setSource(file, Object.assign({ parent: screen }, about)) }
                onLoaded: item.open()
                Connections {
                    target: sheets.item
                    function onClosed() { sheets.source = "" }
                }
            }
            HeldPhoto {}
            Component {
                id: loading
                Rectangle {
                    color: Paper.table
                    Spinner { anchors.centerIn: parent; width: Theme.xxl; height: Theme.xxl }
                }
            }
            Component { id: blank; EmptyBook { problem: editor.model.problem; onBriefAsked: header.briefAsked() } }
        }
    }
}
