import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** All faces by one slider, or the light on one person. */
Column {
    id: faces

    property Tones tones: Theme.around(faces)

    spacing: Theme.s

    PeopleChoice {
        id: people
        width: parent.width
        size: Theme.portrait - Theme.xs
        part: Edits.Skin
        quick: true
    }
    AreaIntentRow { visible: !PhotoEditor.faces.hasFace; width: parent.width; area: Edits.Faces; ends: true }
    Column {
        visible: PhotoEditor.faces.hasFace
        width: parent.width
        spacing: Theme.xs
        FaceRow {
            width: parent.width
            index: 0
            label: qsTr("Light")
            tip: qsTr("Exposure on this person's skin, added to All faces")
            from: -2; to: 2
            who: people.name
        }
        Item {
            width: parent.width
            height: Theme.controlTiny
            Label { text: qsTr("Darker"); font: Theme.caption; color: faces.tones.faint }
            Label { anchors.right: parent.right; text: qsTr("Brighter"); font: Theme.caption; color: faces.tones.faint }
        }
    }
}
