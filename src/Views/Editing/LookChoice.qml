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
            anchors { fill: photo; margins: choice.checked ? -2 : 0 }
            color: "transparent"
            border { width: choice.checked ? 2 : choice.hovered ? 1 : 0; color: choice.checked ? choice.tones.accent : Theme.stageLineLit }
        }
        Rectangle {
            visible: choice.suggested
            x: 3; y: 3
            width: Theme.l; height: Theme.l
            radius: Theme.s
            color: Theme.glass
            Icon { anchors.centerIn: parent; size: 10; name: "suggestion"; color: Theme.night.text }
        }
        Label {
            id: words
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: -3; rightMargin: -3 }
            height: choice.lines * 13
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            lineHeight: 1.1
            text: choice.text
            font: Theme.type(10, choice.checked ? Font.DemiBold : Font.Medium)
            color: choice.checked ? choice.tones.accent : choice.hovered ? choice.tones.text : choice.tones.soft
        }
    }
    background: Item { FocusRing { control: choice } }
    Tip { control: choice; text: choice.tip }
}
