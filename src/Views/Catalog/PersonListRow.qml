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
    property Tones tones: Theme.around(row)

    property Popover popover: null                   // asks for the name
    readonly property bool asked: (menu.item as PopMenu)?.visible === true || popover !== null

    function name() {
        popover = naming.createObject(row, { person: person });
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
            event.key === Qt.Key_F2 ? name() : showMenu(width / 2, height / 2);
    }

    function showMenu(x: real, y: real) {
        menu.active = true;
        (menu.item as PopMenu).popup(row, x, y);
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
            anchors { left: face.right; leftMargin: Theme.s + 2; right: count.left; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            text: row.text
            font: row.entry.current ? Theme.heading : Theme.body
            color: row.entry.current ? row.tones.accent : row.person.name !== "" ? row.tones.text : row.tones.faint
        }
        Label {
            id: count
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: row.entry.count
            font: Theme.caption
            color: row.entry.current ? row.tones.soft : row.tones.faint
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: row.entry.current ? row.tones.accentSoft : row.hovered || row.asked ? row.tones.fill : "transparent"
        FocusRing { control: row; anchors.margins: 0; radius: Theme.corner }
    }
    Tip { control: row; text: row.asked ? "" : row.entry.tip }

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
        id: menu
        active: false
        sourceComponent: PopMenu {
            MenuLine { symbol: "edit-text"; text: qsTr("Rename…"); keys: "F2"; onTriggered: Qt.callLater(row.name) }
            ThisIsMenu {
                symbol: "people"
                title: qsTr("Merge Into")
                merges: true
                current: row.person.id
                onPicked: person => row.edits.merge(row.person.id, person)
            }
            MenuLine { symbol: "person-unknown"; text: qsTr("Unknown (Not Worth Recognizing)"); onTriggered: row.edits.markUnknown(row.person.id) }
            MenuDivider {}
            MenuLine {
                symbol: row.isHidden ? "eye" : "eye-closed"
                text: row.isHidden ? qsTr("Show in People") : qsTr("Hide from People")
                onTriggered: row.isHidden ? row.edits.unhide(row.person.id) : row.edits.hide(row.person.id)
            }
        }
    }
}
