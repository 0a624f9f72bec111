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
    readonly property string folder: path.slice(0, path.lastIndexOf("/")) || "/"    // not the open one: that may be a month
    readonly property var standing: Engine.jobs.current && Engine.jobs.isAnalyzing(folder) ? { symbol: "analyze", text: qsTr("Being analyzed…") }
                               : Engine.jobs.waiting.length && Engine.jobs.isWaiting(folder) ? { symbol: "waiting", text: qsTr("Waiting to be analyzed") }
                               : verdict.isDamaged && Library.rescan.newPhotoCount === 0 ? { symbol: "warning", text: qsTr("This photo can't be read") }
                               : Library.loading.offline ? { symbol: "drive-away", text: qsTr("Connect the drive to analyze these photos") }
                               : null

    topPadding: Theme.xs
    spacing: Theme.s

    Row {
        visible: prompt.standing !== null
        spacing: Theme.s
        Icon { name: prompt.standing?.symbol ?? ""; color: prompt.tones.soft }
        Label { width: prompt.width - Theme.icon - Theme.s; text: prompt.standing?.text ?? ""; color: prompt.tones.soft; wrapMode: Text.Wrap }
    }
    ActionButton {
        visible: prompt.standing === null
        width: parent.width
        implicitHeight: Theme.controlLarge
        kind: ActionButton.Primary
        symbol: "analyze"
        text: qsTr("Analyze This Folder")
        onClicked: Library.analysis.analyze(false)
    }
    Label { visible: prompt.standing === null; width: parent.width; horizontalAlignment: Text.AlignHCenter; text: prompt.verdict.estimate; font: Theme.caption; color: prompt.tones.faint }
}
