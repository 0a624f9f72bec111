import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** How far a search through the Library's photos is. */
T.Control {
    id: progress

    required property int done
    required property int total
    required property string tip
    property Tones tones: Theme.around(progress)

    implicitHeight: Theme.row
    leftPadding: Theme.l + Theme.xs
    rightPadding: Theme.s
    hoverEnabled: true
    Accessible.name: tip
    contentItem: Item {
        ProgressLine {
            anchors { left: parent.left; right: numbers.left; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            value: progress.done / Math.max(1, progress.total)
        }
        Label {
            id: numbers
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: Format.number(progress.done) + "/" + Format.number(progress.total)
            font: Theme.caption
            color: progress.tones.faint
        }
    }
    Tip { control: progress; text: progress.tip }
}
