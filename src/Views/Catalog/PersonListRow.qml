import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.People

/** Someone in the Library's photos. Who has no name yet stands back a little. */
T.ItemDelegate {
    id: row

    required property PeopleRows rows
    required property PersonEdits edits
    property int index: -1
    readonly property var entry: (rows.version, rows.row(index))
    readonly property var person: (rows.version, rows.person(index))
    readonly property bool isHidden: entry.away
    readonly property bool current: entry.current && !Library.view.duplicatesOpen
    property Tones tones: Theme.around(row)

    property Popover popover: null                   // asks for the name
    readonly property bool asked: (offer.item as PopMenu)?.visible === true || popover !== null

    function name(who: var) {
        popover = naming.createObject(row, { person: who });
        popover.open();
    }

    implicitHeight: Theme.controlLarge
    leftPadding: Theme.l + Theme.xs
    rightPadding: Theme.s
    hoverEnabled: true
    focusPolicy: Qt.StrongFocus
    text: entry.title
    opacity: isHidden ? 0.6 : 1
    Accessible.name: text + ", " + entry.count
    onClicked: rows.open(index)
    Keys.onPressed: event => {
        if (event.key !== Qt.Key_Menu && event.key !== Qt.Key_F2)
            return;
        event.accepted = !person.unknown;
        if (event.accepted)
            event.key === Qt.Key_F2 ? name(person) : showMenu(width / 2, height / 2);
    }

    // A click opens the person, and the keys go to the photos.
    Shortcut {
        sequence: "F2"
        enabled: row.current && !row.person.unknown && !(row.Window.activeFocusItem as PersonListRow)
        onActivated: row.name(row.person)
    }

    // Whom it speaks of stays while it's open, also when new faces bring the list into another order.
    function showMenu(x: real, y: real) {
        offer.person = person;
        offer.isHidden = isHidden;
        offer.active = true;
        (offer.item as PopMenu).popup(row, x, y);
    }

    contentItem: Item {
        FaceAvatar {
            id: face
            anchors.verticalCenter: parent.verticalCenter
            face: row.person.unknown ? 0 : row.person.coverFace
            symbol: row.entry.symbol
        }
        Label {
            id: title
            anchors {
                left: face.right; leftMargin: Theme.s
                right: count.left; rightMargin: Theme.s
                verticalCenter: parent.verticalCenter
            }
            text: row.text
            font: row.current ? Theme.heading : Theme.body
            color: row.current ? row.tones.accent : row.person.name !== "" ? row.tones.text : row.tones.faint
        }
        Label {
            id: count
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: row.entry.count
            font: Theme.caption
            color: row.current ? row.tones.soft : row.tones.faint
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: row.current ? row.tones.accentSoft : row.hovered || row.asked ? row.tones.fill : "transparent"
        FocusRing { control: row; anchors.margins: 0; radius: Theme.corner }
    }
    Tip { control: row; text: row.asked ? "" : row.entry.tip; beside: true }

    TapHandler {
        acceptedButtons: Qt.RightButton
        enabled: !row.person.unknown
        onTapped: point => row.showMenu(point.position.x, point.position.y)
    }
    Component {
        id: naming
        NamePerson {
            id: question
            onNamed: name => row.edits.rename(person.id, name)
            onClosed: { row.popover = null; question.destroy(); }
        }
    }
    Loader {
        id: offer
        property var person
        property bool isHidden: false
        active: false
        sourceComponent: PopMenu {
            MenuLine {
                symbol: "edit-text"
                text: qsTr("Rename…")
                keys: "F2"
                onTriggered: Qt.callLater(row.name, offer.person)
            }
            ThisIsMenu {
                symbol: "people"
                title: qsTr("Merge Into")
                merges: true
                enabled: row.edits.canMerge(offer.person.id)
                current: offer.person.id
                onPicked: person => row.edits.merge(offer.person.id, person)
            }
            MenuLine {
                symbol: "person-unknown"
                text: qsTr("Unknown (Not Worth Recognizing)")
                onTriggered: row.edits.markUnknown(offer.person.id)
            }
            MenuDivider {}
            MenuLine {
                symbol: offer.isHidden ? "eye" : "eye-closed"
                text: offer.isHidden ? qsTr("Show in People") : qsTr("Hide from People")
                onTriggered: offer.isHidden ? row.edits.unhide(offer.person.id) : row.edits.hide(offer.person.id)
            }
        }
    }
}
