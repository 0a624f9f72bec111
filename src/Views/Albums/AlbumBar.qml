import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** What an album can become. It shares the row of the view's own controls: its name and count stand above already. */
Item {
    id: bar

    readonly property bool narrow: width < Theme.albumBar
    property Tones tones: Theme.around(bar)

    implicitHeight: Theme.control

    Label {
        anchors { left: parent.left; right: actions.left; rightMargin: Theme.m; verticalCenter: parent.verticalCenter }
        visible: implicitWidth <= width
        text: qsTr("Right-click photos anywhere in the Library to add them.")
        font: Theme.caption
        color: bar.tones.faint
    }
    Row {
        id: actions
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.xs
        ActionButton {
            id: edit
            kind: ActionButton.Quiet
            iconOnly: bar.narrow
            symbol: "analyze"
            text: qsTr("Auto Edit All…")
            tip: qsTr("Auto Edit every photo of the album, as the Edit panel's Auto does for one")
            enabled: Albums.shown.count > 0
            onClicked: {
                question.active = true;
                (question.item as AskAutoEdit).open();
            }
        }
        ActionButton {
            kind: ActionButton.Primary
            iconOnly: edit.width + actions.spacing + wordedWidth > bar.width
            symbol: "book"
            text: qsTr("Open Book")
            tip: qsTr("Lay out the album as a photo book, and export it for Blurb")
            onClicked: Albums.openBook(Albums.shown.id)
        }
    }
    Loader {
        id: question
        active: false
        sourceComponent: AskAutoEdit {
            count: Albums.shown.count
            onConfirmed: {
                const album = Albums.shown.id;
                Albums.openBook(album);
                Books.autoEditAll(album);
            }
        }
    }
}
