import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Faces

/** A face that may be someone else's than was thought. */
T.CheckBox {
    id: tile

    required property int index
    required property double face
    required property string from
    required property bool chosen
    property bool showFrom: false
    property bool current: false
    readonly property bool loaded: picture.loaded
    property Tones tones: Theme.around(tile)

    hoverEnabled: true
    checkable: true
    focusPolicy: Qt.NoFocus
    checked: chosen
    Accessible.name: from || qsTr("Face")

    PersonFace {
        id: picture
        width: tile.width
        height: width
        face: tile.face
        sharp: true
        opacity: tile.chosen || tile.hovered ? 1 : 0.85
    }
    Rectangle {
        width: tile.width
        height: width
        color: "transparent"
        border {
            width: tile.chosen ? Theme.thick : tile.hovered ? Theme.hair : 0
            color: tile.chosen ? tile.tones.accent : Theme.stageLineLit
        }
    }
    Rectangle {
        x: tile.width - width - Theme.s + Theme.hair
        y: Theme.s - Theme.hair
        visible: tile.chosen
        width: Theme.iconLarge; height: width; radius: width / 2
        color: tile.tones.onAccent
        Icon {
            anchors.centerIn: parent
            size: Theme.iconLarge + Theme.tiny
            name: "chosen-filled"
            color: tile.tones.accent
        }
    }
    Label {
        y: tile.width + Theme.xs - Theme.hair
        width: tile.width
        text: tile.showFrom ? tile.from : ""
        font: Theme.caption
        color: tile.tones.faint
    }
    Rectangle {
        visible: tile.current
        anchors { fill: parent; margins: -Theme.thick; bottomMargin: tile.height - tile.width - Theme.thick }
        color: "transparent"
        border { width: Theme.tiny; color: tile.tones.text }
    }
}
