import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** Whose face, which part of it, and how it looks. */
EditSection {
    id: section

    readonly property var faces: PhotoEditor.faces
    readonly property string target: people.name + " › " + faces.title(faces.part)
    readonly property bool isEveryone: !faces.hasFace && faces.part === Edits.Skin

    title: PhotoEditor.areas.title(Edits.Faces)
    changed: faces.isChanged
    open: Areas.isOpen(Edits.Faces, changed)
    onToggled: Areas.setOpen(Edits.Faces, open)
    onResetAsked: faces.resetAll()
    Component.onDestruction: faces.selectAll()       // other controls mean everybody

    PeopleChoice { id: people; width: section.width }
    ChoicePicker {
        visible: people.people.length > 0
        value: section.faces.part
        choices: [Edits.Skin, Edits.Eyes, Edits.Eyebrows, Edits.Lips].map(part => {
            return { value: part, title: section.faces.title(part) };
        })
        onChosen: value => {
            Areas.showPhoto();
            section.faces.select(section.faces.face, value, true);
        }
    }
    Item {
        width: section.width
        height: Theme.control + Theme.xs
        Label {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: section.target
            font: Theme.value
        }
        Row {
            anchors { right: parent.right; rightMargin: -Theme.xs; verticalCenter: parent.verticalCenter }
            ActionButton {
                visible: section.faces.values.some(value => value !== 0)
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "reset"
                ink: lit ? section.tones.text : section.tones.faint
                text: qsTr("Reset %1 only").arg(section.target)
                tip: text
                onClicked: section.faces.resetTarget()
            }
            ActionButton {
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "eye"
                ink: PhotoEditor.areas.overlay === Edits.Faces ? section.tones.accent
                    : lit ? section.tones.text : section.tones.faint
                text: qsTr("Show or hide the selected mask")
                tip: text
                onClicked: {
                    Areas.showPhoto();
                    section.faces.toggleMask();
                }
            }
        }
    }
    AreaIntentRow { visible: section.isEveryone; width: section.width; area: Edits.Faces }
    Label {
        visible: section.faces.hasFace && people.people.length > 1
        width: section.width
        bottomPadding: Theme.xs
        text: qsTr("Added to the All faces adjustments.")
        font: Theme.caption
        color: section.tones.faint
        wrapMode: Text.Wrap
    }
    Repeater { model: section.faces.values.length; FaceRow { width: section.width; who: section.target } }
    Label {
        visible: !section.isEveryone
        width: section.width
        topPadding: Theme.xs
        text: qsTr("Per-person and part adjustments are preserved for Quirn. Lightroom receives All faces › Skin only.")
        font: Theme.caption
        color: section.tones.faint
        wrapMode: Text.Wrap
    }
}
