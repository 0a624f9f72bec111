import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Window

/** Chooses a folder or the place of a new file, on desktops that have no chooser of their own. */
T.Dialog {
    id: chooser

    readonly property Tones tones: Theme.desktop
    property bool isForFile: false
    readonly property bool isReady: (folders.exists || folders.isNew && Prompts.canCreate)
                                    && (!isForFile || /^[^/]+$/.test(name.text.trim()))

    function choose() {
        if (isForFile && isReady)
            Prompts.fileChosen(folders.path, name.text.trim());
        else if (!isForFile)
            folders.choose(Prompts.canCreate);
    }

    // The row that was clicked is gone by then: what it leads to has rows of its own.
    function goInto(name: string) {
        folders.enter(name);
        path.text = folders.path;
        path.forceActiveFocus();
    }

    anchors.centerIn: T.Overlay.overlay
    width: Theme.folderChooser.width
    height: Theme.folderChooser.height
    modal: true
    focus: true
    visible: Prompts.folderButton !== ""
    padding: Theme.xl
    closePolicy: T.Popup.CloseOnEscape
    T.Overlay.modal: Rectangle { color: Theme.scrim }
    background: Surface { tones: chooser.tones }
    onClosed: if (Prompts.folderButton) Prompts.folderChosen("")
    onAboutToShow: {
        if (path.text === "" && Library.loading.folder !== "")
            folders.path = Library.loading.folder;
        if (folders.path === Library.loading.folder)
            folders.leave();                         // folders of photos lie beside each other
        isForFile = Prompts.fileName !== "";
        folders.read();
    }
    onOpened: {
        path.text = folders.path;
        name.text = Prompts.fileName;
        if (isForFile)
            name.select(0, name.text.lastIndexOf("."));
        else
            path.selectAll();
        (isForFile ? name : path).forceActiveFocus();
    }

    FolderList { id: folders; onChosen: path => Prompts.folderChosen(path) }

    contentItem: FocusScope {
        id: page
        readonly property Tones tones: chooser.tones

        Label { id: heading; text: chooser.isForFile ? qsTr("Save As") : qsTr("Choose a Folder"); font: Theme.title }
        TextLine {
            id: name
            anchors { left: parent.left; right: parent.right; top: heading.bottom; topMargin: Theme.m }
            visible: chooser.isForFile
            Accessible.name: qsTr("File name")
            onAccepted: chooser.choose()
        }
        ActionButton {
            id: up
            anchors {
                left: parent.left
                top: name.visible ? name.bottom : heading.bottom; topMargin: name.visible ? Theme.s : Theme.m
            }
            symbol: "back"
            iconOnly: true
            text: qsTr("Enclosing Folder")
            tip: text
            onClicked: {
                folders.leave();
                path.text = folders.path;
            }
        }
        TextLine {
            id: path
            anchors { left: up.right; leftMargin: Theme.s; right: parent.right; top: up.top }
            focus: true
            Accessible.name: qsTr("Folder")
            onTextEdited: folders.path = text
            Keys.onDownPressed: list.take(0)
            // Completes a name that has begun, as in a terminal.
            Keys.onTabPressed: event => {
                event.accepted = !folders.exists && folders.names.length === 1;
                if (event.accepted)
                    chooser.goInto(folders.names[0]);
            }
            onAccepted: chooser.choose()
        }
        Label {
            anchors { left: parent.left; right: parent.right; verticalCenter: list.verticalCenter }
            visible: !folders.isReading && folders.names.length === 0
            horizontalAlignment: Text.AlignHCenter
            text: folders.exists ? qsTr("No folders in here")
                : folders.isNew && Prompts.canCreate ? qsTr("A new folder")
                : qsTr("There is no such folder")
            font: Theme.detail
            color: chooser.tones.faint
        }
        ListView {
            id: list

            function take(index: int) {
                if (index >= count)
                    return;
                positionViewAtIndex(Math.max(0, index), ListView.Contain);
                (itemAtIndex(index) ?? path).forceActiveFocus(Qt.TabFocusReason);
            }

            anchors {
                left: parent.left
                right: parent.right
                top: up.bottom; topMargin: Theme.s
                bottom: buttons.top; bottomMargin: Theme.m
            }
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: folders.names
            T.ScrollBar.vertical: Scroller {}
            delegate: ListRow {
                required property int index
                required property string modelData
                width: ListView.view.width
                inTree: false
                symbol: "folder"
                text: modelData
                onClicked: chooser.goInto(modelData)
                onDoubleClicked: path.forceActiveFocus()    // the second click falls on what came in its place
                Keys.onUpPressed: list.take(index - 1)
                Keys.onDownPressed: list.take(index + 1)
            }
        }
        Row {
            id: buttons
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: Theme.s
            ActionButton { text: qsTr("Cancel"); onClicked: chooser.close() }
            ActionButton {
                kind: ActionButton.Primary
                text: Prompts.folderButton
                key: "↩"
                enabled: chooser.isReady
                onClicked: chooser.choose()
            }
        }
    }
}
