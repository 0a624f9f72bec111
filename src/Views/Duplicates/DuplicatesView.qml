import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Duplicates
import Quirn.Shared

/** Files of the Library that show the same photo: which one stays, and a way to the Trash for the others. */
FocusScope {
    id: view

    readonly property bool empty: Duplicates.searched && list.count === 0
    readonly property bool waiting: !Duplicates.searched

    Accessible.role: Accessible.Pane
    Accessible.name: qsTr("Duplicates")
    Component.onCompleted: Duplicates.searched ? Duplicates.refresh() : Duplicates.run()

    Connections {
        target: Catalog
        function onRenewed() {
            if (Duplicates.searched)
                Duplicates.refresh();
        }
    }
    DuplicatesHeader { id: header; width: parent.width }
    DuplicateRows {
        id: rows
        source: Duplicates
        edited: header.edited
        width: list.width
        gap: Theme.m
        least: Theme.copyLeast
        most: Theme.copyMost
    }
    TrashQuestions {
        id: questions
        onAgreed: (group, files) => questions.others ? rows.trashOthers(group, files) : rows.trash(group, files)
    }
    Rectangle {
        readonly property Tones tones: Theme.night
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        color: Theme.stage

        Column {
            visible: view.waiting
            anchors.centerIn: parent
            spacing: Theme.m
            Spinner { anchors.horizontalCenter: parent.horizontalCenter; width: Theme.xxl; height: width }
            Label { text: Duplicates.status; color: Theme.night.soft }
        }
        Column {
            visible: view.empty
            anchors.centerIn: parent
            width: Math.min(parent.width - 2 * Theme.xl, Theme.column)
            spacing: Theme.s
            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                size: Theme.iconEmpty
                name: Duplicates.unreadable ? "warning" : "done"
                color: Theme.night.faint
            }
            Label {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Duplicates.unreadable ? qsTr("The Library can't be read now")
                    : header.edited ? qsTr("No retouched or cropped versions found")
                    : qsTr("No duplicates in the catalog")
                font: Theme.title
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Duplicates.unreadable ? qsTr("Search again in a moment.")
                    : header.edited ? qsTr("Only analyzed photos are compared for these.")
                    : qsTr("Add folders to the Library to include them.")
                color: Theme.night.soft
                wrapMode: Text.Wrap
            }
        }
        ListView {
            id: list
            visible: !view.waiting && !view.empty
            anchors { fill: parent; leftMargin: Theme.m; rightMargin: Theme.m }
            topMargin: Theme.m
            bottomMargin: Theme.m
            spacing: Theme.m
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: rows
            T.ScrollBar.vertical: Scroller {
                parent: list.parent
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                visible: list.visible
                lasting: true
            }
            header: header.edited ? note : null
            delegate: Row {
                id: row
                required property int index
                required property int count
                required property int tile
                spacing: Theme.m
                Repeater {
                    model: row.count
                    GroupCard {
                        id: card
                        required property int index
                        most: list.width
                        tile: row.tile
                        group: (rows.version, rows.card(row.index, index))
                        onKept: file => rows.keep(group.id, file)
                        onTrashed: files => questions.ask(group.id, files, false)
                        onOthersTrashed: files => questions.ask(group.id, files, true)
                    }
                }
            }
        }
        Component {
            id: note
            Label {
                width: list.width
                bottomPadding: Theme.m
                leftPadding: Theme.xs
                text: qsTr("The same picture, cropped or retouched: often both are worth keeping. "
                           + "Remove the ones you don't need.")
                color: Theme.night.soft
                wrapMode: Text.Wrap
            }
        }
    }
}
