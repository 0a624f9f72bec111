import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** A look or a filter to choose, shown on the photo itself. What suits the photo has a spark. */
T.AbstractButton {
    id: choice

    property alias preset: photo.preset
    property alias filter: photo.filter
    property string tip
    property bool suggested: false
    property int lines: 1                            // of its name: the same for all of a list
    property Tones tones: Theme.around(choice)

    implicitHeight: width + Theme.xs + words.height
    hoverEnabled: true
    Accessible.name: suggested ? qsTr("%1, suits this photo").arg(text) : text

    contentItem: Item {
        Rectangle { anchors.fill: photo; color: choice.tones.fill }
        LookPicture { id: photo; width: parent.width; height: width; editor: PhotoEditor }
        Rectangle {
            anchors { fill: photo; margins: choice.checked ? -Theme.tiny : 0 }
            color: "transparent"
            border {
                width: choice.checked ? Theme.tiny : choice.hovered ? Theme.hair : 0
                color: choice.checked ? choice.tones.accent : Theme.stageLineLit
            }
        }
        Rectangle {
            visible: choice.suggested
            x: Theme.xs
            y: Theme.xs
            width: Theme.l
            height: Theme.l
            radius: width / 2
            color: Theme.glass
            Icon { anchors.centerIn: parent; size: Theme.iconTiny; name: "suggestion"; color: Theme.night.text }
        }
        Label {
            id: words
            anchors {
                left: parent.left
                right: parent.right
                bottom: parent.bottom
                leftMargin: -Theme.lookGap / 2
                rightMargin: -Theme.lookGap / 2
            }
            height: choice.lines * Math.round(1.3 * font.pixelSize)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            lineHeight: 1.1
            text: choice.text
            font: Theme.key
            color: choice.checked ? choice.tones.accent : choice.hovered ? choice.tones.text : choice.tones.soft
        }
    }
    background: Item { FocusRing { control: choice } }
    Tip { control: choice; text: choice.tip }
}
