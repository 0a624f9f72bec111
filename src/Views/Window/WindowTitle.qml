pragma Singleton
import QtQuick
import Quirn.Bridge
import Quirn.Keys

/** What is open, and what is happening to it. */
QtObject {
    readonly property string title: Library.view.duplicatesOpen ? Commands.duplicates.text
                                  : Library.loading.collectionTitle || Format.folder(Library.loading.folder)
                                    || qsTr("Quirn")
    // A note may say that a decision was refused: that can't wait for the end of an analysis.
    readonly property string subtitle: Library.status.note || edited || analyzed || selected || counted

    readonly property string edited: {
        const promised = PhotoEditor.autoEdit.promisedCount, kept = PhotoEditor.autoEdit.keptCount;
        return promised > 1 ? share(qsTr("Auto Edit: %1 of %2 photos"), kept, promised) : "";
    }
    readonly property string analyzed: Library.loading.folder && Engine.jobs.current === Library.loading.folder
                                       ? Engine.message : ""
    readonly property string selected: {
        const count = Library.view.screen === ViewState.Grid ? Library.selection.count : 1;    // else keys mean one
        return count > 1 ? share(qsTr("%1 of %2 photos selected"), count, Library.visible.count) : "";
    }
    // None that are known, or none at all?
    readonly property bool isUnsure: Library.visible.count === 0
                                     && (Library.loading.isLoadingListing || Library.reloading.isUnreadable)
    readonly property string counted: Library.loading.isOpen && !isUnsure
                                      ? qsTr("%Ln photo(s)", "", Library.visible.count) : ""

    function share(text: string, part: int, whole: int): string {
        return text.arg(Format.number(part)).arg(Format.number(whole));
    }
}
