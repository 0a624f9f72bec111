import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** A person of the photo to choose, or all of them. */
T.AbstractButton {
    id: portrait

    property int person: -1                          // -1: all faces
    property rect face                               // of that person, in shares of the photo
    property int size: Theme.portrait
    property bool changed: false
    property string tip: text
    property Tones tones: Theme.around(portrait)

    implicitWidth: size + Theme.m
    implicitHeight: size + Theme.l + Theme.xs        // with its name
    hoverEnabled: true
    text: qsTr("All faces")
    Accessible.name: text

    contentItem: Item {
        Rectangle {
            id: frame
            anchors.horizontalCenter: parent.horizontalCenter
            width: portrait.size
            height: portrait.size
            radius: width / 2
            color: portrait.tones.fill
            Icon {
                anchors.centerIn: parent
                size: Theme.iconLarge
                name: portrait.person < 0 ? "people" : "person"
                color: portrait.checked ? portrait.tones.accent : portrait.tones.soft
            }
            FacePicture {
                visible: portrait.person >= 0
                anchors.fill: parent
                library: Library
                face: portrait.face
            }
        }
        Rectangle {                                  // chosen
            anchors { fill: frame; margins: -Theme.thick }
            radius: width / 2
            color: "transparent"
            border {
                width: portrait.checked ? Theme.tiny : portrait.hovered ? Theme.hair : 0
                color: portrait.checked ? portrait.tones.accent : portrait.tones.faint
            }
        }
        Rectangle {
            visible: portrait.changed
            anchors { right: frame.right; top: frame.top }
            width: Theme.dot + 2 * border.width
            height: width
            radius: width / 2
            color: portrait.tones.accent
            border { width: Theme.tiny; color: portrait.tones.ground }
        }
        Label {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            horizontalAlignment: Text.AlignHCenter
            text: portrait.text
            font: portrait.checked ? Theme.labelSmall : Theme.caption
            color: portrait.checked ? portrait.tones.accent : portrait.tones.soft
        }
    }
    background: Item { FocusRing { control: portrait } }
    Tip { control: portrait; text: portrait.tip }
}
