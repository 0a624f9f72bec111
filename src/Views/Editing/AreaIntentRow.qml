import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** An area by one slider between two words, with the program's pick as a notch to click. */
Column {
    id: row

    required property int area
    property bool ends: false                        // names both ends
    property Tones tones: Theme.around(row)
    readonly property var areas: PhotoEditor.areas
    readonly property int revision: areas.revision + PhotoEditor.autoEdit.areaRevision
    readonly property bool known: revision >= 0 && areas.hasIntent(area)
    readonly property bool measuring: revision >= 0 && PhotoEditor.autoEdit.isPreparing(area)
    readonly property real level: revision >= 0 ? areas.level(area) : 0
    readonly property real pick: revision >= 0 ? areas.pick(area) : 0
    readonly property bool atPick: Math.abs(level - pick) < 0.005

    // Once for each photo, and after a reset.
    function prepare() {
        if (visible)
            PhotoEditor.autoEdit.prepareArea(area);
    }

    spacing: Theme.xs
    onVisibleChanged: prepare()
    onAreaChanged: prepare()
    onKnownChanged: if (!known) Qt.callLater(prepare)
    Component.onCompleted: prepare()
    Connections { target: PhotoEditor.edit; function onPhotoChanged() { Qt.callLater(row.prepare) } }

    EditRow {
        visible: row.known
        width: row.width
        label: qsTr("Smart Filter")
        tip: qsTr("%1 to the left, %2 to the right. "
                  + "The green mark is Quirn's pick for this photo: click it to go there.")
             .arg(row.areas.leftEnd(row.area)).arg(row.areas.rightEnd(row.area))
        from: -1; to: 1; step: 0.01
        value: row.level
        pick: row.pick
        units: 100
        format: value => Sliders.signed(100 * value, 0)
        onMoved: value => row.areas.setLevel(row.area, value)
        onEnded: PhotoEditor.edit.endGesture(qsTr("%1 Smart Filter").arg(row.areas.title(row.area)))
        onResetAsked: row.areas.resetLevel(row.area)
    }
    Item {
        visible: row.known
        width: row.width
        height: Theme.controlTiny
        Label {
            id: low
            visible: row.ends
            anchors.verticalCenter: parent.verticalCenter
            text: row.areas.leftEnd(row.area)
            font: Theme.caption
            color: row.tones.faint
        }
        T.AbstractButton {
            id: button
            anchors.centerIn: parent
            enabled: !row.atPick
            hoverEnabled: true
            implicitWidth: implicitContentWidth
            implicitHeight: Theme.controlTiny
            text: qsTr("Quirn's pick")
            Accessible.name: text
            onClicked: PhotoEditor.autoEdit.applyRecommendedArea(row.area)
            contentItem: Row {
                spacing: Theme.xs
                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    size: Theme.iconTiny
                    name: "suggestion"
                    color: words.color
                }
                Label {
                    id: words
                    visible: Math.max(low.width, high.width) + implicitWidth / 2 + Theme.l < row.width / 2
                    anchors.verticalCenter: parent.verticalCenter
                    text: button.text
                    font: Theme.labelSmall
                    color: row.atPick ? row.tones.faint : button.hovered ? row.tones.text : row.tones.accent
                }
            }
            Tip {
                control: button
                text: row.atPick ? qsTr("The slider is at Quirn's pick for this photo")
                    : qsTr("Set the slider to Quirn's pick for this photo (or double-click the area)")
            }
        }
        Label {
            id: high
            visible: row.ends
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: row.areas.rightEnd(row.area)
            font: Theme.caption
            color: row.tones.faint
        }
    }
    Row {
        visible: !row.known
        spacing: Theme.s
        Icon { visible: row.measuring; size: Theme.iconSmall; name: "waiting"; color: row.tones.soft }
        Label {
            text: row.measuring ? qsTr("Measuring…") : qsTr("Quirn has nothing to change here.")
            font: Theme.caption
            color: row.tones.soft
        }
    }
}
