import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import "Grouping.js" as Grouping

/** How alike and how close in time shots have to be to form a group. */
Popover {
    id: popover

    readonly property var grouping: Library.grouping

    tones: Theme.night
    implicitWidth: Theme.popoverWide
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutsideParent
    onAboutToHide: Library.view.requestFocus()

    contentItem: Column {
        readonly property Tones tones: popover.tones
        spacing: Theme.l

        Label { text: qsTr("Grouping"); font: Theme.title }
        GroupingSlider {
            width: parent.width
            tones: popover.tones
            title: qsTr("Visual similarity")
            shown: Number(popover.grouping.similarity).toLocaleString(Qt.locale(), "f", 2)
            low: qsTr("Bigger groups"); high: qsTr("Near-duplicates only")
            from: Grouping.leastSimilarity; to: Grouping.mostSimilarity
            value: Grouping.similarityPosition(popover.grouping.similarity)
            step: 0.01
            onMoved: value => popover.grouping.similarity = value
        }
        GroupingSlider {
            width: parent.width
            tones: popover.tones
            title: qsTr("Max time between shots")
            shown: Grouping.duration(popover.grouping.maxGap)
            low: qsTr("1 s"); high: qsTr("1 h")
            from: 0; to: Grouping.gapPosition(Grouping.longestGap)
            value: Grouping.gapPosition(popover.grouping.maxGap)
            onMoved: value => popover.grouping.maxGap = Grouping.gapAt(value)
        }
        Divider { width: parent.width }
        Label {
            text: qsTr("%1 groups · %2 with several photos").arg(Library.photos.groupCount)
                                                            .arg(Library.photos.multiGroupCount)
            font: Theme.label
            color: popover.tones.soft
        }
        Item {
            width: parent.width
            height: Theme.controlSmall
            Label { anchors.verticalCenter: parent.verticalCenter; text: qsTr("Show one photo per group") }
            KeyCap {
                anchors { right: toggle.left; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
                key: Commands.onePerGroup.keyText
            }
            Toggle {
                id: toggle
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                Accessible.name: qsTr("Show one photo per group")
                checked: Library.visible.onePerGroup
                onToggled: Library.visible.onePerGroup = checked
            }
            Shortcut {
                sequence: "G"
                autoRepeat: false
                enabled: popover.opened
                onActivated: Library.visible.onePerGroup = !Library.visible.onePerGroup
            }
        }
        ActionButton {
            anchors.right: parent.right
            text: qsTr("Reset")
            enabled: popover.grouping.similarity !== Grouping.usualSimilarity
                     || popover.grouping.maxGap !== Grouping.usualGap
            onClicked: {
                popover.grouping.similarity = Grouping.usualSimilarity;
                popover.grouping.maxGap = Grouping.usualGap;
            }
        }
    }
}
