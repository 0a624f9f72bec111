import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** What is being analysed, how far it is, and what went wrong. */
Column {
    id: status

    readonly property string folder: Engine.jobs.current
    readonly property bool elsewhere: folder !== ""
                                      && (Library.loading.folder === "" || !Library.loading.isCurrent(folder))
    readonly property var waiting: Engine.jobs.waiting
    property string analyzed                         // the folder whose photos the failures name
    readonly property bool hasFailures: !Engine.running && Engine.failures.length > 0
                                        && Library.loading.folder !== "" && Library.loading.isCurrent(analyzed)
    property Tones tones: Theme.around(status)

    onFolderChanged: if (folder) analyzed = folder
    Component.onCompleted: analyzed = folder
    visible: Engine.running || Engine.lastError !== "" || hasFailures
    leftPadding: Theme.l
    rightPadding: Theme.m
    topPadding: Theme.xs
    bottomPadding: Theme.xs
    spacing: Theme.tiny

    readonly property real room: width - leftPadding - rightPadding
    readonly property real column: room - Theme.xs    // texts end where the button above them does

    function stopHelp(): string {
        if (!folder)
            return qsTr("Stop");
        const more = waiting.length;
        const help = more ? qsTr("Stop analyzing %1 and clear the queue (%n more folder(s))", "", more)
                          : qsTr("Stop analyzing %1");
        return help.arg(Format.folder(folder));
    }

    Item {
        visible: Engine.running
        width: status.room
        height: Theme.controlSmall
        ProgressLine {
            anchors {
                left: parent.left
                right: percent.left; rightMargin: Theme.s
                verticalCenter: parent.verticalCenter
            }
            value: Engine.progress
        }
        Label {
            id: percent
            anchors { right: stop.left; rightMargin: Theme.xs; verticalCenter: parent.verticalCenter }
            text: qsTr("%1%").arg(Math.round(100 * Engine.progress))
            font: Theme.caption
            color: status.tones.soft
        }
        ActionButton {
            id: stop
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            implicitHeight: Theme.controlSmall
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "stop-filled"
            text: qsTr("Stop")
            ink: status.tones.soft
            tip: status.stopHelp()
            onClicked: Engine.cancel()
        }
    }
    Label {
        visible: Engine.running
        width: status.column
        text: status.elsewhere ? qsTr("%1: %2").arg(Format.folder(status.folder)).arg(Engine.message) : Engine.message
        font: Theme.caption
        color: status.tones.faint
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
    Label {
        visible: Engine.running && status.waiting.length > 0
        width: status.column
        text: qsTr("Then %1").arg(Format.list(status.waiting.map(folder => Format.folder(folder))))
        font: Theme.caption
        color: status.tones.faint
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
    }
    CopyText {
        visible: Engine.lastError !== ""
        width: status.column
        height: Math.min(implicitHeight, 6 * Math.ceil(Theme.caption.pixelSize * Theme.leading))
        clip: true
        text: Engine.lastError
        font: Theme.caption
        color: status.tones.reject
    }
    CopyText {
        visible: status.hasFailures
        width: status.column
        height: Math.min(implicitHeight, 4 * Math.ceil(Theme.caption.pixelSize * Theme.leading))
        clip: true
        text: qsTr("%Ln photo(s) can't be read: %1", "", Engine.failures.length).arg(Format.list(Engine.failures))
        font: Theme.caption
        color: status.tones.soft
    }
}
