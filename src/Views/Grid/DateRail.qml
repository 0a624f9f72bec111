import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** The months of a year or the days of a month: the one in view is lit, a click scrolls to one. */
Rectangle {
    id: rail

    required property var dates                      // [{ id, title, longTitle }]
    readonly property Tones tones: Theme.night
    readonly property string active: Library.view.flowActiveSectionID || (dates[0]?.id ?? "")
    signal chosen(string id)

    visible: dates.length > 0
    width: visible ? Theme.rail : 0
    color: Theme.stage

    ListView {
        anchors { fill: parent; leftMargin: Theme.s; rightMargin: Theme.s }
        topMargin: Theme.m
        bottomMargin: Theme.m
        spacing: Theme.s
        clip: true
        model: rail.dates
        currentIndex: rail.dates.findIndex(date => date.id === rail.active)
        highlightFollowsCurrentItem: true
        highlightMoveDuration: Theme.move
        delegate: T.AbstractButton {
            id: entry

            required property var modelData
            readonly property bool active: modelData.id === rail.active
            width: ListView.view.width
            height: Theme.control
            hoverEnabled: true
            focusPolicy: Qt.NoFocus
            Accessible.name: modelData.longTitle
            Accessible.selected: active
            onClicked: rail.chosen(modelData.id)
            background: Rectangle {
                radius: Theme.corner
                color: entry.active ? rail.tones.fillHover : entry.hovered ? rail.tones.fill : "transparent"
            }
            contentItem: Label {
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                text: entry.modelData.title
                font: entry.active ? Theme.heading : Theme.label
                color: entry.active ? rail.tones.text : rail.tones.soft
            }
            Tip { control: entry; text: entry.modelData.longTitle }
        }
    }
}
