import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Controls
import Quirn.Shared

/** A page whose places are being filled. */
T.Control {
    id: searching

    padding: Theme.s
    implicitWidth: Theme.controlLarge
    implicitHeight: Theme.controlLarge
    hoverEnabled: true
    Accessible.role: Accessible.Animation
    Accessible.name: tip.text
    background: Rectangle { radius: height / 2; color: Paper.sheet; opacity: 0.9 }
    contentItem: Spinner { color: Paper.tones.accent }
    Tip { id: tip; control: searching; text: qsTr("Looking in the Library for photos that fit") }
}
