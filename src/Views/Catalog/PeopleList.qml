import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.People

/** Who is in the Library's photos: a row for each person, once somebody wants them. */
Column {
    id: list

    required property Flickable page
    property Tones tones: Theme.around(list)

    component Message: Label {
        x: Theme.l + Theme.xs
        width: list.width - x - Theme.s
        font: Theme.caption
        color: list.tones.faint
        wrapMode: Text.Wrap
    }

    PeopleRows {
        id: persons
        people: PeopleIndex
        catalog: Catalog
        library: Library
        query: search.text
        showAll: more.expanded
        showHidden: hidden.checked
    }
    PersonEdits { id: changes; library: Library; people: PeopleIndex }
    FindButton {
        visible: !Settings.peopleEnabled
        width: parent.width
        text: qsTr("Browse photos by who's in them. Faces of analyzed photos are grouped on this computer; "
                   + "you name and correct the groups.")
        action: qsTr("Find People")
        onAsked: Settings.peopleEnabled = true
    }
    FindingProgress {
        visible: Settings.peopleEnabled && total >= 0
        width: parent.width
        done: PeopleIndex.done
        total: PeopleIndex.total
        tip: qsTr("Gathering the faces of the analyzed photos")
    }
    Item {
        visible: Settings.peopleEnabled && (persons.isLong || search.text !== "")
        width: parent.width
        height: search.height + Theme.s
        SearchField {
            id: search
            x: Theme.l + Theme.xs
            y: Theme.tiny
            width: parent.width - x - Theme.xs
            hint: qsTr("Search People")
            Keys.onEscapePressed: text ? clear() : Library.view.requestFocus()    // and back to the photos
        }
    }
    RowWindow {
        visible: Settings.peopleEnabled
        width: parent.width
        page: list.page
        rowHeight: Theme.controlLarge
        count: visible ? persons.count : 0
        delegate: Component { PersonListRow { rows: persons; edits: changes } }
    }
    Message {
        visible: Settings.peopleEnabled && search.text !== "" && persons.count === 0
        text: qsTr("No one matches “%1”").arg(search.text)
    }
    Row {
        x: Theme.l - Theme.xs
        visible: Settings.peopleEnabled
        MoreRows { id: more; visible: persons.cut; total: persons.total }
        ActionButton {
            id: hidden
            visible: persons.hidden > 0 && (checked || search.text === "" && (!persons.isLong || more.expanded))
            implicitHeight: Theme.controlSmall
            kind: ActionButton.Quiet
            checkable: true
            ink: tones.soft
            text: qsTr("%Ln Hidden", "", persons.hidden)
            tip: qsTr("People you took out of this list")
        }
    }
    Message {
        visible: Settings.peopleEnabled && persons.total === 0 && PeopleIndex.total < 0
        text: qsTr("No one yet: people show up once their folders are analyzed.")
    }
}
