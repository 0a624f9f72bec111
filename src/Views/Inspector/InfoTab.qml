import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector

/** The photo's file and how it was taken. */
Column {
    id: tab

    property Tones tones: Theme.around(tab)

    spacing: Theme.l

    FileFacts { id: facts; library: Library }

    Column {
        width: parent.width
        spacing: Theme.xs
        Label { width: parent.width; text: facts.name; font: Theme.heading; elide: Text.ElideMiddle }
        Label { width: parent.width; text: facts.summary; color: tab.tones.soft }
        Label { visible: text !== ""; width: parent.width; text: facts.pixels; color: tab.tones.soft }
        Label { visible: text !== ""; width: parent.width; text: facts.modified; font: Theme.caption; color: tab.tones.faint; wrapMode: Text.Wrap }
        Label { visible: facts.unreachable; width: parent.width; text: qsTr("Drive not connected: details as indexed"); font: Theme.caption; color: tab.tones.faint; wrapMode: Text.Wrap }
    }
    FactsBlock { width: parent.width; title: qsTr("Camera"); symbol: "camera"; lines: [facts.camera, facts.exposure, facts.lens].filter(line => line) }
    Column {
        visible: facts.place !== ""
        width: parent.width
        spacing: Theme.s
        FactsBlock { width: parent.width; title: qsTr("Location"); symbol: "place"; lines: facts.place ? [facts.place] : [] }
        ActionButton { implicitHeight: Theme.controlSmall; text: qsTr("Open in Maps"); onClicked: facts.openPlace() }
    }
    FactsBlock { width: parent.width; title: qsTr("In the file"); symbol: "photo"; lines: facts.written }
    Column {
        width: parent.width
        spacing: Theme.s
        FactsBlock { width: parent.width; title: qsTr("Folder"); symbol: "folder"; lines: [facts.folder] }
        ActionButton { implicitHeight: Theme.controlSmall; text: qsTr("Show in File Manager"); onClicked: Desktop.showInFileManager(facts.path) }
    }
}
