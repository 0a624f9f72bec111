import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** Names the photos below it, over their full width; opens them by themselves when they are a period. */
Rectangle {
    id: heading

    required property string title
    required property int count
    required property bool opens
    readonly property Tones tones: Theme.night
    signal clicked

    color: Theme.stage

    T.AbstractButton {
        id: name
        x: Theme.l
        anchors.verticalCenter: parent.verticalCenter
        implicitWidth: words.implicitWidth
        implicitHeight: Theme.control
        enabled: heading.opens
        hoverEnabled: true
        focusPolicy: Qt.NoFocus
        Accessible.name: heading.title
        onClicked: heading.clicked()
        contentItem: Row {
            id: words
            spacing: Theme.xs
            Label { anchors.verticalCenter: parent.verticalCenter; text: heading.title; font: Theme.title }
            Icon {
                anchors.verticalCenter: parent.verticalCenter
                visible: heading.opens
                size: Theme.iconTiny
                name: "open"
                color: name.hovered ? heading.tones.text : heading.tones.faint
            }
        }
    }
    Label {
        anchors { right: parent.right; rightMargin: Theme.l; verticalCenter: parent.verticalCenter }
        text: qsTr("%Ln photo(s)", "", heading.count)
        font: Theme.caption
        color: heading.tones.soft
    }
}
