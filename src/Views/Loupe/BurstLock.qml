import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Keys

/** Where a burst begins or ends in the filmstrip. */
T.AbstractButton {
    id: lock

    property int index: -1
    property bool begins: false
    property bool narrowed: false
    property int shots: 0                            // of the burst that begins here
    readonly property Tones tones: Theme.night

    enabled: begins
    hoverEnabled: begins
    focusPolicy: Qt.NoFocus
    Accessible.name: narrowed ? qsTr("Unlock group") : qsTr("Lock on group")

    Rectangle {                                      // around the photos that the lock would keep
        visible: lock.begins && lock.hovered && !lock.narrowed
        x: lock.width - border.width
        y: -border.width
        width: lock.shots * (lock.height + Theme.tileGap) - Theme.tileGap + 2 * border.width
        height: lock.height + 2 * border.width
        radius: Theme.cornerSmall
        color: "transparent"
        border { width: Theme.thick; color: Qt.alpha(lock.tones.accent, 0.6) }
    }
    Rectangle {
        anchors.centerIn: parent
        width: Theme.hair
        height: 0.75 * lock.height
        color: lock.hovered || lock.narrowed ? Theme.stageLineLit : Theme.stageLine
    }
    Rectangle {
        visible: lock.begins && (lock.hovered || lock.narrowed)
        anchors.centerIn: parent
        width: Theme.controlSmall; height: width; radius: width / 2
        color: Theme.glass
        Icon {
            anchors.centerIn: parent
            size: Theme.iconSmall
            name: lock.narrowed ? "lock-filled" : "lock"
            color: lock.narrowed ? lock.tones.accent : lock.tones.text
        }
    }
    Tip {
        control: lock
        text: lock.narrowed ? qsTr("Show every photo again") : Commands.filmstripFocus.text
        key: Commands.filmstripFocus.keyText
    }
}
