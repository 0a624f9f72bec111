import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.People
import Quirn.Window

/** How a person's photos are shown, and the way to more of them. */
FittingRow {
    id: controls

    readonly property real person: Number(Library.loading.collectionID.slice(7))
    readonly property bool unknown: (PeopleIndex.people, edits.isNobody(person))
    readonly property bool sure: Library.people.personSort === PeopleCorrections.Confidence

    spacing: Theme.xs

    readonly property PersonEdits edits: PersonEdits { people: PeopleIndex }
    ActionButton {
        visible: Library.view.screen === ViewState.Grid
        kind: ActionButton.Quiet
        iconOnly: controls.narrow
        symbol: "faces"
        text: qsTr("Faces")
        tip: qsTr("Show this person's face in each photo, or the whole photos. "
                  + "Shift or Ctrl and a click select several, then right-click to say who they are.")
        checkable: true
        checked: Library.people.showFaces
        onClicked: Library.people.showFaces = !Library.people.showFaces
    }
    ActionButton {
        visible: !controls.unknown
        kind: ActionButton.Quiet
        iconOnly: controls.narrow
        symbol: "people"
        text: qsTr("Find More")
        tip: qsTr("Faces filed under other people that may be %1: you say which").arg(Library.loading.collectionTitle)
        onClicked: Library.people.review(controls.person, Library.loading.collectionTitle)
    }
    ActionButton {
        id: sort
        kind: ActionButton.Quiet
        iconOnly: controls.narrow
        symbol: "sort"
        text: controls.sure ? qsTr("Confidence") : qsTr("Date")
        tip: qsTr("Sort this person's photos by the date they were taken, or by how sure Quirn is it's them "
                  + "(surest first, doubtful ones last)")
        opens: true
        onClicked: orders.visible ? orders.close() : orders.open()
        PopMenu {
            id: orders
            x: sort.width - width
            y: sort.height + Theme.xs
            MenuLine {
                symbol: controls.sure ? "" : "check"
                text: qsTr("Date")
                onTriggered: Library.people.personSort = PeopleCorrections.Date
            }
            MenuLine {
                symbol: controls.sure ? "check" : ""
                text: qsTr("Confidence")
                onTriggered: Library.people.personSort = PeopleCorrections.Confidence
            }
        }
    }
}
