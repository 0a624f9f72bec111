import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Shows the rest of a list that is cut, or takes it back. */
ActionButton {
    property bool expanded: false
    required property int total

    implicitHeight: Theme.controlSmall
    kind: ActionButton.Quiet
    ink: tones.soft
    text: expanded ? qsTr("Show Fewer") : qsTr("Show All %1").arg(Format.number(total))
    onClicked: expanded = !expanded
}
