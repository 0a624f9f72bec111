import QtQuick
import Quirn.Controls

/** The name of a menu in the menu bar. */
Item {
    id: title

    required property string text
    property bool lit: false
    property Tones tones: Theme.around(title)

    implicitWidth: name.implicitWidth + 2 * Theme.s
    implicitHeight: Theme.menuBar

    Label {
        id: name
        anchors.centerIn: parent
        tones: title.tones
        text: title.text.replace("&", "")
        font: Theme.label
        color: title.lit ? title.tones.text : title.tones.soft
    }
}
