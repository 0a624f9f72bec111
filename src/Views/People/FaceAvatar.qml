import QtQuick
import Quirn.Controls
import Quirn.Faces
import Quirn.People

/** A person's face in a circle. Without one, a figure. */
Item {
    id: avatar

    required property double face                    // 0 for none
    property string symbol: "person"
    property int size: Theme.control
    property Tones tones: Theme.around(avatar)

    implicitWidth: size
    implicitHeight: size

    Rectangle { anchors.fill: parent; visible: !picture.loaded; radius: width / 2; color: avatar.tones.fill }
    Icon {
        anchors.centerIn: parent
        visible: !picture.loaded
        size: Math.max(Theme.iconTiny, Math.round(avatar.size / 2))
        name: avatar.symbol
        color: avatar.tones.soft
    }
    PersonFace { id: picture; anchors.fill: parent; face: avatar.face; round: true }
}
