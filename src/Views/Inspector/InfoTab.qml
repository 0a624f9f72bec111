import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Inspector
import Quirn.People

/** The photo's file and how it was taken. */
Column {
    id: tab

    property Tones tones: Theme.around(tab)

    spacing: Theme.l

    FileFacts { id: facts; library: Library }
    PhotoSubjects { id: subjects; library: Library }

    Column {
        width: parent.width
        spacing: Theme.xs
        CopyText {
            width: parent.width
            text: names.elidedText(facts.name, Text.ElideMiddle, 1.9 * width)  // two lines of it
            font: names.font
            wrapMode: Text.WrapAnywhere
            FontMetrics { id: names; font: Theme.heading }
        }
        Label { width: parent.width; text: facts.summary; color: tab.tones.soft }
        Label { visible: text !== ""; width: parent.width; text: facts.pixels; color: tab.tones.soft }
        Label {
            visible: text !== ""
            width: parent.width
            text: facts.modified
            font: Theme.caption
            color: tab.tones.faint
            wrapMode: Text.Wrap
        }
        Label {
            visible: text !== ""
            width: parent.width
            text: facts.problem
            font: Theme.caption
            color: tab.tones.faint
            wrapMode: Text.Wrap
        }
    }
    Column {
        visible: Settings.peopleEnabled && subjects.people.length > 0
        width: parent.width
        spacing: Theme.tiny
        FactsBlock { width: parent.width; title: qsTr("People"); symbol: "people"; always: true }
        Repeater {
            model: subjects.people.length
            PersonRow {
                id: row
                required property int index
                readonly property var person: subjects.people[index]
                width: tab.width
                face: person?.face ?? 0
                text: person?.name ?? ""
                known: person?.known ?? false
                onClicked: subjects.openPerson(index)
                onAsked: (x, y) => {
                    who.face = face;                  // the row may be another's when it is answered, or gone
                    who.current = person.person;
                    who.active = true;
                    (who.item as ThisIsMenu).popup(row, x, y);
                }
            }
        }
        Loader {
            id: who
            property double face
            property double current                  // the person that it belongs to
            active: false
            sourceComponent: ThisIsMenu {
                current: who.current
                faces: [who.face]
                onPicked: (person, name) => subjects.assign(who.face, person, name)
                onNamed: name => subjects.assignToSomeoneNew(who.face, name)
                onDismissed: subjects.markUnknown(who.face)
            }
        }
    }
    Column {
        width: parent.width
        spacing: Theme.s
        FactsBlock { width: parent.width; title: qsTr("Topics"); symbol: "topics"; always: true }
        Label {
            visible: !Settings.topicsEnabled || (subjects.topicsKnown && subjects.topics.length === 0)
            width: parent.width
            text: Settings.topicsEnabled ? qsTr("None found (or not tagged yet).")
                                         : qsTr("Turn on Topics in the Library to see what's in each photo.")
            font: Theme.caption
            color: tab.tones.soft
            wrapMode: Text.Wrap
        }
        Flow {
            visible: Settings.topicsEnabled && subjects.topics.length > 0
            width: parent.width
            spacing: Theme.xs
            Repeater {
                model: subjects.topics.length
                TopicChip {
                    required property int index
                    text: subjects.topics[index] ?? ""
                    onClicked: subjects.openTopic(index)
                }
            }
        }
    }
    FactsBlock {
        width: parent.width
        title: qsTr("Camera")
        symbol: "camera"
        lines: [facts.camera, facts.exposure, facts.lens].filter(line => line)
    }
    Column {
        visible: facts.place !== ""
        width: parent.width
        spacing: Theme.s
        FactsBlock {
            width: parent.width
            title: qsTr("Location")
            symbol: "place"
            lines: facts.place ? [facts.place] : []
        }
        ActionButton {
            width: Math.min(implicitWidth, tab.width)
            implicitHeight: Theme.controlSmall
            text: qsTr("Open in Maps")
            onClicked: Desktop.showOnMap(facts.coordinates())
        }
    }
    T.Control {
        id: written
        visible: facts.written.length > 0
        width: parent.width
        implicitHeight: implicitContentHeight
        hoverEnabled: true
        contentItem: FactsBlock { title: qsTr("In the file"); symbol: "photo"; lines: facts.written }
        Tip { control: written; text: qsTr("Already in the file's metadata (for example from Lightroom)") }
    }
    Column {
        width: parent.width
        spacing: Theme.s
        FactsBlock { width: parent.width; title: qsTr("Folder"); symbol: "folder"; lines: [facts.folder] }
        ActionButton {
            width: Math.min(implicitWidth, tab.width)
            implicitHeight: Theme.controlSmall
            text: qsTr("Show in File Manager")
            onClicked: Desktop.showInFileManager(facts.path)
        }
    }
}
