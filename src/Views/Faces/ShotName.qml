import QtQuick
import Quirn.Controls
import Quirn.Faces

/** Which shot it is, whether it is the best of its burst, and whether everybody looks good in it. */
Row {
    id: name

    required property BurstFaces burst
    required property int shot
    property color ink: tones.text
    property bool current: false
    readonly property Tones tones: Theme.night
    readonly property var facts: burst.shots[shot] ?? ({})

    spacing: 3
    Icon {
        visible: name.facts.best === true
        anchors.verticalCenter: parent.verticalCenter
        size: 14
        name: "best-filled"
        color: name.tones.star
    }
    Label {
        anchors.verticalCenter: parent.verticalCenter
        text: name.facts.label ?? ""
        font: name.current ? Theme.heading : Theme.label
        color: name.ink
    }
    Icon {
        id: good
        visible: name.facts.good === true
        anchors.verticalCenter: parent.verticalCenter
        size: 14
        name: "chosen-filled"
        color: name.tones.pick
        Accessible.name: qsTr("Everyone good in this frame")
    }
}
