import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** Which shot it is, whether it is the best of its burst, and whether everybody looks good in it. */
Row {
    id: name

    required property BurstFaces burst
    required property int shot
    property color ink: tones.text
    property bool current: false
    property bool brief: false                       // there is room for little more than a number
    readonly property Tones tones: Theme.night
    readonly property var facts: burst.shots[shot] ?? ({})

    spacing: brief ? Theme.hair : Theme.tiny
    Icon {
        visible: name.facts.best === true
        anchors.verticalCenter: parent.verticalCenter
        size: name.brief ? Theme.iconTiny : Theme.iconSmall
        name: "best-filled"
        color: name.tones.star
    }
    Label {
        id: words
        anchors.verticalCenter: parent.verticalCenter
        text: (name.brief ? name.facts.number : name.facts.label) ?? ""
        font: name.current ? Theme.heading : Theme.label
        color: name.ink
    }
    T.Control {
        id: good
        visible: name.facts.good === true
        anchors.verticalCenter: parent.verticalCenter
        implicitWidth: implicitContentWidth
        implicitHeight: implicitContentHeight
        Accessible.name: qsTr("Everyone good in this frame")
        contentItem: Icon {
            size: name.brief ? Theme.iconTiny : Theme.iconSmall
            name: "chosen-filled"
            color: name.tones.pick
        }
        hoverEnabled: true
        Tip { control: good; text: good.Accessible.name }
    }
}
