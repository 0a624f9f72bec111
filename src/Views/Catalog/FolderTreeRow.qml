import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.Shared

/** A folder of the catalog: what it is, how far its photos are, and how many it holds. */
ListRow {
    id: row

    required property FolderTreeRows rows
    property int index: -1
    readonly property var folder: (rows.version, rows.row(index))
    readonly property bool busy: folder.activity !== FolderState.Idle

    depth: folder.depth
    symbol: folder.symbol
    text: folder.title
    current: folder.current && !Library.view.duplicatesOpen
    folds: folder.folds
    unfolded: folder.unfolded
    note: folder.locked ? " " : folder.count
    noteSpace: folder.locked || (busy && !folder.count) ? Theme.icon : busy ? Theme.l : 0
    opacity: folder.away ? 0.6 : 1
    tip: overMark.hovered && mark.meaning ? mark.meaning
       : overActivity.hovered && folder.joining
         ? qsTr("Being added to the Library: its photos are still being found and indexed. You can open it meanwhile.")
       : folder.tip
    cut: Text.ElideMiddle
    onClicked: rows.open(index)
    onFoldClicked: rows.toggle(index)

    AnalysisMark {
        id: mark
        x: row.leftPadding + Theme.l + Theme.icon - Theme.xs - Theme.tiny
        y: row.height / 2 + Theme.hair
        state: row.folder.mark
        ground: Qt.tint(row.tones.ground, (row.background as Rectangle).color)
        HoverHandler { id: overMark }
    }
    Icon {
        anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
        visible: row.folder.locked
        name: "warning"
        color: row.tones.warn
        Accessible.name: qsTr("No access")
    }
    // Beside the count, where the eye already looks for the state of a folder.
    Loader {
        anchors {
            right: parent.right; rightMargin: row.noteWidth + Theme.s + (row.folder.count ? Theme.xs : 0)
            verticalCenter: parent.verticalCenter
        }
        active: row.busy && !row.folder.locked
        sourceComponent: row.folder.activity === FolderState.Analyzing ? turning : waiting
        HoverHandler { id: overActivity }
    }
    Component {
        id: turning
        Loader {
            id: spinner
            width: Theme.iconTiny
            height: Theme.iconTiny
            source: "qrc:/qml/Quirn/Shared/Spinner.qml"    // brings a library along that the start has no use for
            Binding { target: spinner.item; property: "color"; value: row.tones.accent }
        }
    }
    Component { id: waiting; Icon { size: Theme.iconTiny; name: "waiting"; color: row.tones.faint } }

    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: point => {
            offer.folder = row.folder;
            offer.active = true;
            offer.item.popup(row, point.position.x, point.position.y);
        }
    }
    Loader {
        id: offer
        property var folder                          // stays while it's open, also when the tree gets others
        active: false
        sourceComponent: PopMenu {
            MenuLine {
                visible: offer.folder.locked
                height: visible ? implicitHeight : 0
                symbol: "warning"
                text: qsTr("Give Access…")
                onTriggered: row.rows.giveAccess(offer.folder.id)
            }
            MenuLine {
                symbol: "folder"
                text: qsTr("Show in File Manager")
                enabled: offer.folder.path !== ""
                onTriggered: Desktop.showInFileManager(offer.folder.path)
            }
            MenuDivider {}
            MenuLine {
                symbol: "remove"
                text: qsTr("Remove from Library")
                enabled: offer.folder.id !== offer.folder.path    // else it is just being added
                onTriggered: row.rows.remove(offer.folder.id)
            }
        }
    }
}
