import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Before all photos of an album are edited at once. */
AskDialog {
    id: dialog

    required property int count
    signal confirmed

    title: qsTr("Auto Edit %Ln photo(s)?", "", count)
    info: Settings.photoEditing
          ? qsTr("Each photo gets Auto, as in the Edit panel: light and colour, "
                 + "and its sky, subject and people at Quirn's pick. "
                 + "Your own adjustments and crops stay; Remove Auto Edit takes it off again.")
          : qsTr("Each photo gets Auto, as in the Edit panel: light and colour, "
                 + "and its sky, subject and people at Quirn's pick. Your own adjustments and crops stay. "
                 + "The book and its PDF show them; "
                 + "turn on photo editing in Settings to see and adjust them in the photo view.")
    buttons: [qsTr("Auto Edit All Photos")]
    onAnswered: choice => {
        if (choice === 0)
            dialog.confirmed();
    }
}
