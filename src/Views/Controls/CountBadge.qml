import QtQuick

/** How many wait behind a button. */
Rectangle {
    id: badge

    required property int count
    property Tones tones: Theme.around(badge)

    visible: count > 0
    implicitWidth: Math.max(implicitHeight, number.implicitWidth + Theme.m)
    implicitHeight: Theme.badge
    radius: height / 2
    color: Qt.alpha(tones.accent, 0.85)

    Label {
        id: number
        anchors.centerIn: parent
        text: badge.count.toLocaleString(Qt.locale(), "f", 0)
        font: Theme.key
        color: badge.tones.onAccent
    }
}
