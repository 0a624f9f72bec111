import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Asks before files go to the Trash, and says when some didn't. */
Item {
    id: questions

    property var group
    property var files: []
    property bool others: false                      // of a group, beside the kept one
    signal agreed(var group, var files)

    function ask(group: var, files: var, others: bool) {
        if (files.length === 0)
            return;
        questions.group = group;
        questions.files = files;
        questions.others = others;
        question.open();
    }

    AskDialog {
        id: question
        readonly property bool isOne: questions.files.length === 1
        title: isOne ? qsTr("Move “%1” to the Trash?").arg(questions.files[0].name)
            : qsTr("Move %1 files to the Trash?").arg(questions.files.length)
        info: [
            questions.others ? "" : questions.files[0]?.loss ?? "",
            isOne ? qsTr("You can put it back from the Trash.") : qsTr("You can put them back from the Trash.")
        ].filter(text => text).join(" ")
        details: questions.files.map(file => file.path)
        buttons: [qsTr("Move to Trash")]
        onAnswered: choice => {
            if (choice === 0)
                questions.agreed(questions.group, questions.files.map(file => file.id));
        }
    }
    AskDialog {
        id: failure
        warning: true
        late: true
        cancellable: false
        buttons: [qsTr("OK")]
    }
    Connections {
        target: Duplicates
        function onTrashFailed(failed: int, withheld: int, needed: int) {
            failure.title = qsTr("%n file(s) couldn't be moved to the Trash", "", failed + withheld + needed);
            failure.info = [
                failed ? qsTr("The drive may be read-only or not connected.") : "",
                withheld ? qsTr("No other copy that is still the same could be found in its place. "
                                + "The last copy of a photo always stays.") : "",
                needed ? qsTr("Copies with work of yours that the kept one lacks stay too.") : ""
            ].filter(text => text).join(" ");
            failure.open();
        }
    }
}
