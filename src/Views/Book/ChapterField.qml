import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The title of the chapter that a page belongs to. Leaving the page keeps what was typed. */
Column {
    id: section

    required property BookModel model
    required property int chapter
    required property string title
    readonly property string stored: chapter + title
    signal finished

    onStoredChanged: field.renew()

    spacing: Theme.s
    Label { text: qsTr("Chapter"); font: Theme.heading }
    TextLine {
        id: field

        property int written: -1                     // the chapter that the text is for
        property string before                       // its title so far

        function keep() {
            if (text === before)
                return;
            before = text;
            section.model.setChapterTitle(written, text);
        }
        function renew() {
            const typed = text;
            if (typed !== before)                    // not while the page that it stands beside is turning
                Qt.callLater(section.model.setChapterTitle, written, typed);
            written = section.chapter;
            before = section.title;
            text = before;
            cursorPosition = 0;                      // a long one shows its beginning
        }
        width: parent.width
        hint: qsTr("Chapter title")
        Component.onCompleted: renew()
        Component.onDestruction: keep()
        onAccepted: { keep(); section.finished(); }
        onActiveFocusChanged: {
            if (activeFocus)
                return;
            keep();
            cursorPosition = 0;
        }
        Keys.onEscapePressed: { text = before; section.finished(); }
        Tip { control: field; text: qsTr("Printed on the chapter's title page, or at the bottom of its first page") }
    }
}
