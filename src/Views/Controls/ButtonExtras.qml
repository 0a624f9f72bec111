import QtQuick
import Quirn.Controls

/** What few buttons have behind their words: how many wait, the key that does the same, and a mark for a menu. */
Row {
    id: extras

    required property Tones tones
    required property color ink
    required property int count
    required property string key
    required property color keyInk
    required property bool showKey
    required property bool opens
    /** Their width beside the words, with the key also while it isn't shown. */
    readonly property real worded: (badge.active ? badge.width + spacing : 0) + (cap.active ? cap.width + spacing : 0)
                                   + (arrow.active ? arrow.width + spacing : 0)

    Loader {
        id: badge
        anchors.verticalCenter: parent.verticalCenter
        active: extras.count > 0
        visible: active
        sourceComponent: CountBadge { tones: extras.tones; count: extras.count }
    }
    Loader {
        id: cap
        anchors.verticalCenter: parent.verticalCenter
        active: extras.key !== ""
        visible: active && extras.showKey
        sourceComponent: KeyCap { tones: extras.tones; key: extras.key; ink: extras.keyInk }
    }
    Loader {
        id: arrow
        anchors.verticalCenter: parent.verticalCenter
        active: extras.opens
        visible: active
        sourceComponent: Icon { tones: extras.tones; size: Theme.iconTiny; name: "expanded"; color: extras.ink }
    }
}
