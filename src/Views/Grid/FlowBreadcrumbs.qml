import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Grid

/** The way from the year down to the period on show. */
Row {
    id: crumbs

    required property DateGuide dates
    property Tones tones: Theme.around(crumbs)

    spacing: Theme.s

    Repeater {
        model: crumbs.dates.path
        Row {
            id: crumb

            required property int index
            required property var modelData
            spacing: Theme.s
            Icon {
                visible: crumb.index > 0
                anchors.verticalCenter: parent.verticalCenter
                size: Theme.iconTiny
                name: "open"
                color: crumbs.tones.faint
            }
            T.AbstractButton {
                id: name
                anchors.verticalCenter: parent.verticalCenter
                implicitWidth: implicitContentWidth
                implicitHeight: Theme.control
                enabled: crumb.modelData.id !== crumbs.dates.period
                hoverEnabled: true
                focusPolicy: Qt.NoFocus
                text: crumb.modelData.title
                onClicked: crumbs.dates.open(crumb.modelData.id)
                contentItem: Label {
                    verticalAlignment: Text.AlignVCenter
                    text: name.text
                    font: name.enabled ? Theme.label : Theme.heading
                    color: name.enabled && !name.hovered ? crumbs.tones.soft : crumbs.tones.text
                }
            }
        }
    }
}
