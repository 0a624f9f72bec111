import QtQuick
import Quirn.Book
import Quirn.Controls

/** A book before its first page, or one that can't be read. */
Rectangle {
    id: book

    property string problem
    readonly property Tones tones: Theme.night
    signal briefAsked

    color: Paper.table
    Column {
        anchors.centerIn: parent
        width: Math.min(parent.width - 2 * Theme.xl, Theme.column)
        spacing: Theme.s
        // A closed, blank book.
        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 190
            height: 160 + Theme.xl
            visible: book.height > 2 * height
            SoftShadow { width: 190; height: 160; reach: 22; strength: 0.05 }
            Rectangle {
                width: 190
                height: 160
                color: Paper.sheet
                Rectangle { x: Theme.s; width: Theme.hair; height: parent.height; color: Paper.crease }
                Rectangle { x: Theme.xl; y: Theme.l; width: parent.width - 40; height: 104; color: Paper.blank }
                Rectangle { x: 66; y: 136; width: 66; height: 3; color: Paper.blankLine }
            }
        }
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: book.problem !== "" ? qsTr("This book can't be read") : qsTr("No pages yet")
            font: Theme.title
        }
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: book.problem !== "" ? book.problem : qsTr("Let Quirn choose the photos and lay out the book from a brief, then change what you like.")
            color: book.tones.soft
            wrapMode: Text.Wrap
        }
        Item { width: 1; height: Theme.s }
        ActionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: book.problem === ""
            implicitHeight: Theme.controlLarge
            kind: ActionButton.Primary
            symbol: "brief"
            text: qsTr("Edit Album…")
            onClicked: book.briefAsked()
        }
    }
}
