import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector

/** The photo was never measured: what happens about it, or what the user can do. */
Column {
    id: prompt

    required property PhotoVerdict verdict
    property Tones tones: Theme.around(prompt)
    readonly property string path: Library.selection.photo.path
    // Not the open one: that may be a month.
    readonly property string folder: path.slice(0, path.lastIndexOf("/")) || "/"
    readonly property bool analyzing: Engine.jobs.current !== "" && Engine.jobs.isAnalyzing(folder)
    readonly property bool waiting: Engine.jobs.waiting.length > 0 && Engine.jobs.isWaiting(folder)
    readonly property bool damaged: verdict.isDamaged && Library.rescan.newPhotoCount === 0
    readonly property bool standing: analyzing || waiting || damaged || Library.loading.offline
                                     || Library.reloading.isUnreadable
    // Before that, an analyzed photo looks like this one, too.
    readonly property bool offered: !standing && Library.reloading.isComplete

    topPadding: Theme.xs
    spacing: Theme.s

    Row {
        visible: prompt.standing
        spacing: Theme.s
        Icon {
            name: prompt.analyzing ? "analyze" : prompt.waiting ? "waiting" : prompt.damaged ? "warning" : "drive-away"
            color: prompt.tones.soft
        }
        Label {
            width: prompt.width - Theme.icon - Theme.s
            text: prompt.analyzing ? qsTr("Being analyzed…")
                : prompt.waiting ? qsTr("Waiting to be analyzed")
                : prompt.damaged ? qsTr("This photo can't be read")
                : Library.loading.offline ? qsTr("Connect the drive to analyze these photos")
                : qsTr("Folder not found")
            color: prompt.tones.soft
            wrapMode: Text.Wrap
        }
    }
    ActionButton {
        visible: prompt.offered
        width: parent.width
        implicitHeight: Theme.controlLarge
        kind: ActionButton.Primary
        symbol: "analyze"
        text: qsTr("Analyze This Folder")
        onClicked: Library.analysis.analyze(false)
    }
    Label {
        visible: prompt.offered
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        text: prompt.verdict.estimate
        font: Theme.caption
        color: prompt.tones.faint
    }
}
