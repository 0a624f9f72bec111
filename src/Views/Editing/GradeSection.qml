import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The mood of the photo: a look to start from, then its tints. */
EditSection {
    id: section

    readonly property var looks: PhotoEditor.looks
    readonly property var suggested: PhotoEditor.suggestions.grades
    readonly property int gap: Theme.lookGap
    readonly property var all: looks.presets()
    readonly property var shown: {
        const rank = look => {
            const place = suggested.indexOf(look.id);
            return place < 0 ? all.length : place;
        };
        const fitting = all.filter(look => look.monochrome === looks.isBlackWhite);
        return fitting.sort((a, b) => rank(a) - rank(b) || all.indexOf(a) - all.indexOf(b));
    }

    /** A number of the grade. */
    component GradeRow: EditRow {
        required property int which
        property string step_: label                 // what undo calls it
        width: section.width
        step: 0.01
        units: 100
        onMoved: value => section.looks.setGradeValue(which, value)
        onEnded: PhotoEditor.edit.endGesture(step_)
        onResetAsked: section.looks.resetGradeValue(which)
    }

    title: qsTr("Colour Grading")
    changed: looks.hasGrade
    onResetAsked: looks.removeGrade()

    Flow {
        width: section.width
        spacing: section.gap
        Repeater {
            model: section.shown
            LookChoice {
                required property var modelData
                width: (section.width - 3 * section.gap) / 4
                preset: modelData.id
                lines: 2
                text: modelData.title
                suggested: section.suggested.includes(modelData.id)
                tip: suggested ? qsTr("Suits this photo") : ""
                checked: section.looks.preset === modelData.id
                onClicked: section.looks.applyGrade(modelData.id)
            }
        }
    }
    Item { width: 1; height: Theme.s }
    GradeRow {
        which: LookEditing.Intensity
        label: qsTr("Strength")
        step_: qsTr("Grade Strength")
        enabled: section.looks.fade !== 0 || section.looks.tintAmounts.some(amount => amount > 0)    // else of what?
        opacity: enabled ? 1 : 0.4
        from: 0; to: 2
        value: section.looks.intensity
        format: Sliders.percent
    }
    Item { width: 1; height: Theme.xs }
    TintRow { width: section.width; range: 0; title: qsTr("Shadows") }
    TintRow { width: section.width; range: 2; title: qsTr("Highlights") }
    GradeRow {
        which: LookEditing.Balance
        label: qsTr("Balance")
        step_: qsTr("Grade Balance")
        tip: qsTr("Which tint dominates: shadows to the left, highlights to the right")
        from: -1; to: 1
        value: section.looks.balance
        format: value => Sliders.signed(100 * value, 0)
    }
    Item {
        width: section.width
        height: Theme.control
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: qsTr("Keep skin natural")
            font: Theme.label
            color: section.tones.soft
        }
        Toggle {
            id: skin
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            checked: section.looks.skinSafe
            onClicked: section.looks.setSkinSafe(!section.looks.skinSafe)
            Accessible.name: qsTr("Keep skin natural")
            Tip {
                control: skin
                text: qsTr("Where there are people, skin keeps most of its own colour, "
                           + "so a strong grade never makes it look ill")
            }
        }
    }
    Disclosure {
        width: section.width
        title: qsTr("More")
        TintRow { width: section.width; range: 1; title: qsTr("Midtones") }
        GradeRow {
            which: LookEditing.Fade
            label: qsTr("Fade")
            from: 0
            to: 1
            value: section.looks.fade
            format: value => Math.round(100 * value)
        }
        Row {
            id: wheels
            spacing: (section.width - 3 * Theme.colourWheel) / 2
            Repeater {
                model: [qsTr("Shadows"), qsTr("Midtones"), qsTr("Highlights")]
                Column {
                    id: cell
                    required property string modelData
                    required property int index
                    spacing: Theme.xs
                    ColourWheel {
                        hue: section.looks.tintHues[cell.index] ?? 0
                        amount: section.looks.tintAmounts[cell.index] ?? 0
                        onMoved: (hue, amount) => section.looks.setTint(cell.index, hue, amount)
                        onEnded: PhotoEditor.edit.endGesture(cell.modelData)
                    }
                    Label {
                        width: Theme.colourWheel
                        horizontalAlignment: Text.AlignHCenter
                        text: cell.modelData
                        font: Theme.caption
                        color: section.tones.soft
                    }
                }
            }
        }
    }
}
