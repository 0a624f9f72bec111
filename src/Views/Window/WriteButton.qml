import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Writes decisions into the photo files; while files are being worked on, how far that is. */
Item {
    id: place

    property bool iconOnly: false
    readonly property bool working: Library.fileWork.isRunning

    implicitWidth: working ? progress.width : button.implicitWidth
    implicitHeight: Theme.control
    readonly property real wordedWidth: working ? progress.width : button.wordedWidth

    ActionButton {
        id: button
        readonly property bool behind: Library.fileState.unsavedCount > 0
        visible: !place.working
        iconOnly: place.iconOnly
        symbol: Commands.writeToFiles.symbol
        text: behind ? qsTr("Write") : qsTr("Up to Date")
        count: Library.fileState.unsavedCount
        enabled: Library.loading.isOpen && behind
        tip: behind ? qsTr("Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. "
                           + "Photos marked with a dot in the grid.")
                    : qsTr("Every file already has its stars, flags and rotation")
        key: enabled ? Commands.writeToFiles.keyText : ""
        showKey: false
        onClicked: Commands.writeToFiles.run()
    }
    Loader {
        id: progress
        height: parent.height
        active: place.working
        sourceComponent: Row {
            spacing: Theme.s
            T.Control {
                id: line
                width: Theme.progressShort
                height: parent.height
                hoverEnabled: true
                contentItem: Item {
                    ProgressLine { anchors.centerIn: parent; width: parent.width; value: Library.fileWork.progress }
                }
                Accessible.name: Library.fileWork.title
                Tip { control: line; text: Library.fileWork.title }
            }
            ActionButton {
                anchors.verticalCenter: parent.verticalCenter
                implicitHeight: Theme.controlSmall
                kind: ActionButton.Quiet
                iconOnly: true
                symbol: "stop-filled"
                text: qsTr("Stop")
                tip: text
                onClicked: Library.fileWork.stop()
            }
        }
    }
}
