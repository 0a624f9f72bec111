import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** What an album can become. It shares the row of the view's own controls: its name and count stand above already. */
FittingRow {
    id: bar

    spacing: Theme.xs

    ActionButton {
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
        iconOnly: bar.narrow
        symbol: "book"
        text: qsTr("Open Book")
        tip: qsTr("Lay out the album as a photo book, and export it for Blurb")
        onClicked: Albums.openBook(Albums.shown.id)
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
