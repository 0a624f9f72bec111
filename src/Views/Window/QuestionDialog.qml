import QtQuick
import Quirn.Controls
import Quirn.Window

/** Shows the questions that the program asks, one after the other. */
AskDialog {
    id: dialog

    title: Prompts.message
    info: Prompts.info
    details: Prompts.details
    buttons: Prompts.buttons
    cancellable: Prompts.cancellable
    warning: Prompts.warning
    destructive: Prompts.destructive
    late: Prompts.late
    offerDontAskAgain: Prompts.offerDontAskAgain
    onAnswered: choice => Prompts.answer(choice, dontAskAgain)

    Component.onCompleted: if (Prompts.asking) open()
    Connections {
        target: Prompts
        function onChanged() { if (Prompts.asking) dialog.open() }
    }
}
