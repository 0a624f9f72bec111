import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Writes decisions into the photo files; while that runs, how far it is. */
Item {
    id: place

    required property Commands commands
    property alias iconOnly: button.iconOnly
    readonly property bool writing: Library.decisions?.writeProgress >= 0

    implicitWidth: writing ? progress.implicitWidth + 2 * Theme.m : button.implicitWidth
    implicitHeight: Theme.control

    ActionButton {
        id: button
        visible: !place.writing
        symbol: place.commands.writeToFiles.symbol
        text: Library.decisions?.unsavedCount ? qsTr("Write") : qsTr("Up to Date")
        count: Library.decisions?.unsavedCount ?? 0
        enabled: Library.loading.folder !== "" && Library.decisions?.unsavedCount > 0
        tip: Library.decisions?.unsavedCount ? qsTr("Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.")
                                  : qsTr("Every file already has its stars, flags and rotation")
        key: enabled ? place.commands.writeToFiles.nativeText : ""
        showKey: false
        onClicked: place.commands.writeToFiles.activated()
    }
    ProgressLine {
        id: progress
        anchors.centerIn: parent
        visible: place.writing
        implicitWidth: 80
        value: Math.max(0, Library.decisions?.writeProgress)
        Accessible.name: qsTr("Writing metadata…")
    }
}
