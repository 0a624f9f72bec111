import QtQuick
import Quirn.Controls
import Quirn.Shared
import Quirn.Faces

/** One thing seen in a face, in the colour of how good it is. */
Rectangle {
    id: badge

    required property int size
    required property string symbol
    required property color ink

    width: size
    height: size
    radius: size / 2
    color: Theme.glass
    Icon { anchors.centerIn: parent; size: Math.round(badge.size * 0.55); name: badge.symbol; color: badge.ink }
}
