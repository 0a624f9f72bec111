import QtQuick

/** The key that does the same as the control beside it. */
Rectangle {
    id: cap

    required property string key
    property Tones tones: Theme.around(cap)
    property color ink: tones.soft

    implicitWidth: Math.max(Theme.badge, legend.implicitWidth + Theme.s) + Theme.tiny
    implicitHeight: Theme.badge
    radius: Theme.cornerSmall
    color: Qt.alpha(ink, 0.10)
    border { width: Theme.hair; color: Qt.alpha(ink, 0.22) }
    Accessible.name: qsTr("Shortcut %1").arg(key)

    Label {
        id: legend
        anchors.centerIn: parent
        text: cap.key
        font: Theme.key
        color: cap.ink
    }
}
