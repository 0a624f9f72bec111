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
    readonly property bool waits: Engine.running     // the analysis of a folder comes first
    property Tones tones: Theme.around(progress)

    implicitHeight: Theme.row
    leftPadding: Theme.l + Theme.xs
    rightPadding: Theme.s
    hoverEnabled: true
    Accessible.name: tip
    contentItem: Item {
        Icon {
            visible: progress.waits
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.iconTiny
            name: "waiting"
            color: progress.tones.faint
        }
        Label {
            visible: progress.waits
            anchors {
                left: parent.left; leftMargin: Theme.l + Theme.xs
                right: parent.right
                verticalCenter: parent.verticalCenter
            }
            text: qsTr("Goes on after the analysis")
            font: Theme.caption
            color: progress.tones.faint
        }
        ProgressLine {
            visible: !progress.waits
            anchors {
                left: parent.left
                right: numbers.left; rightMargin: Theme.s
                verticalCenter: parent.verticalCenter
            }
            value: progress.done / Math.max(1, progress.total)
        }
        Label {
            id: numbers
            visible: !progress.waits
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: Format.number(progress.done) + "/" + Format.number(progress.total)
            font: Theme.caption
            color: progress.tones.faint
        }
    }
    Tip { control: progress; text: progress.tip }
}
