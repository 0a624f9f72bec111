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
        // A closed, blank book: a picture and a title.
        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            width: cover.width
            height: cover.height + Theme.xl
            visible: book.height > 2 * height
            SoftShadow { width: cover.width; height: cover.height; reach: Theme.xl; strength: 0.05 }
            Rectangle {
                id: cover
                readonly property real middle: (width + spine.x) / 2
                width: Paper.closedBook
                height: Math.round(width / 1.2)
                color: Paper.sheet
                Rectangle { id: spine; x: Theme.s; width: Theme.hair; height: parent.height; color: Paper.crease }
                Rectangle {
                    id: picture
                    x: Theme.xl
                    y: Theme.l
                    width: 2 * (cover.middle - x)
                    height: Math.round(0.65 * parent.height)
                    color: Paper.blank
                }
                Rectangle {
                    x: Math.round(cover.middle - width / 2)
                    y: picture.y + picture.height + Theme.l
                    width: Math.round(picture.width / 2)
                    height: Theme.thick
                    color: Paper.blankLine
                }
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
            text: book.problem !== "" ? book.problem
                : qsTr("Let Quirn choose the photos and lay out the book from a brief, then change what you like.")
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
