import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.People

/** One line of a menu of people: a person with the face, or what else can be said. */
T.ItemDelegate {
    id: line

    required property int index
    required property int kind
    required property double person
    required property string name
    required property double face
    required text
    property Tones tones: Theme.around(line)
    readonly property bool parts: kind === PersonChoices.Divider

    implicitWidth: title.implicitWidth + leftPadding + rightPadding + title.x
    implicitHeight: parts ? 2 * Theme.xs + Theme.hair : kind === PersonChoices.Person ? Theme.xxl : Theme.row
    leftPadding: Theme.s
    rightPadding: Theme.m
    enabled: !parts
    hoverEnabled: true
    focusPolicy: Qt.NoFocus
    Accessible.role: parts ? Accessible.Separator : Accessible.MenuItem
    Accessible.name: text

    contentItem: Item {
        FaceAvatar {
            visible: line.kind === PersonChoices.Person
            x: -Theme.tiny
            anchors.verticalCenter: parent.verticalCenter
            size: Theme.iconLarge
            face: line.face
        }
        Icon {
            visible: !line.parts && line.kind !== PersonChoices.Person
            anchors.verticalCenter: parent.verticalCenter
            name: line.kind === PersonChoices.SomeoneNew ? "person-add" : "person-unknown"
            color: line.tones.soft
        }
        Label {
            id: title
            x: Theme.icon + Theme.s
            width: parent.width - x
            anchors.verticalCenter: parent.verticalCenter
            text: line.text
        }
        Rectangle {
            visible: line.parts
            width: parent.width
            height: Theme.hair
            anchors.verticalCenter: parent.verticalCenter
            color: line.tones.line
        }
    }
    background: Rectangle { radius: Theme.corner; color: line.highlighted ? line.tones.fillHover : "transparent" }
}
