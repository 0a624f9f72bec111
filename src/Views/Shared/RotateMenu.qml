import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What a right-click on a photo offers. */
PopMenu {
    id: menu

    property var photo                               // set when the menu opens
    readonly property bool suggests: !!photo && photo.suggestedTurns > 0

    tones: Theme.night

    MenuLine {
        visible: menu.suggests
        enabled: visible                         // the arrow keys pass it by
        height: visible ? implicitHeight : 0
        text: qsTr("Turn Upright (Suggested)")
        symbol: menu.photo?.suggestedTurns === 3 ? "rotate-left" : "rotate-right"
        onTriggered: Library.rotation.acceptSuggestedRotation(menu.photo.id)
    }
    MenuLine {
        visible: menu.suggests
        enabled: visible
        height: visible ? implicitHeight : 0
        text: qsTr("Keep As Is")
        onTriggered: Library.rotation.dismissSuggestedRotation(menu.photo.id)
    }
    MenuDivider { visible: menu.suggests; height: visible ? implicitHeight : 0 }
    MenuLine {
        text: qsTr("Rotate Left")
        symbol: "rotate-left"
        onTriggered: Library.rotation.rotate(Library.decisions.targets(menu.photo.id), -1)
    }
    MenuLine {
        text: qsTr("Rotate Right")
        symbol: "rotate-right"
        onTriggered: Library.rotation.rotate(Library.decisions.targets(menu.photo.id), 1)
    }
}
