import QtQuick
import QtQuick.Templates as T

/** A row of the sidebar or of a list: what it opens, and how many photos are there. */
T.ItemDelegate {
    id: row

    property string symbol
    property string note                             // at the right edge: a count, a state
    property string noteSymbol
    property int noteSpace: 0                        // kept free left of it
    property string tip
    readonly property real noteWidth: count.width
    property bool current: false
    property bool heads: false                       // names a group of rows
    property bool quiet: false                       // offers something rather than being there
    property bool folds: false                       // has rows of its own
    property bool unfolded: false
    property int depth: 0
    property bool inTree: true                       // keeps room for the arrow
    property int cut: Text.ElideRight                // where a long text loses a part
    property Tones tones: Theme.around(row)
    signal foldClicked

    readonly property color ink: current ? tones.accent : (heads || quiet) && !hovered ? tones.soft : tones.text

    implicitHeight: Theme.row
    leftPadding: Theme.xs + depth * Theme.m
    rightPadding: Theme.s
    hoverEnabled: true
    focusPolicy: Qt.StrongFocus
    Accessible.name: note ? text + ", " + note : text

    contentItem: Item {
        Icon {
            width: Theme.l; height: parent.height
            name: row.folds ? "open" : ""
            size: Theme.iconTiny
            color: row.tones.faint
            rotation: row.unfolded ? 90 : 0
            Behavior on rotation { NumberAnimation { duration: Theme.quick } }
        }
        // The arrow of a heading does what the row does.
        Loader {
            id: fold
            readonly property bool down: (item as T.AbstractButton)?.down === true
            width: Theme.l; height: parent.height
            active: row.folds && !row.heads
            sourceComponent: T.AbstractButton {
                focusPolicy: Qt.NoFocus
                Accessible.ignored: true             // the row says and does the same
                onClicked: row.foldClicked()
            }
        }
        Icon {
            id: mark
            x: row.inTree ? Theme.l : Theme.xs
            anchors.verticalCenter: parent.verticalCenter
            name: row.symbol
            color: row.current ? row.tones.accent : row.tones.soft
        }
        Label {
            id: title
            anchors {
                left: mark.right; leftMargin: Theme.s
                right: count.left; rightMargin: Theme.xs + row.noteSpace
                verticalCenter: parent.verticalCenter
            }
            text: row.text
            elide: row.cut
            font: row.current ? Theme.heading : row.heads ? Theme.label : Theme.body
            color: row.ink
        }
        Label {
            id: count
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: row.note
            font: Theme.caption
            color: row.current ? row.tones.soft : row.tones.faint
        }
        Icon {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            size: Theme.iconTiny
            name: row.noteSymbol
            color: row.tones.faint
        }
    }
    Loader {
        active: row.hovered || !row.enabled
        sourceComponent: Tip {
            control: row
            text: row.tip || (title.truncated ? row.text : "")
            beside: true
            held: fold.down
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: row.current ? row.tones.accentSoft
             : row.down ? row.tones.fillPressed
             : row.hovered ? row.tones.fill
             : "transparent"
        // Not around it: lists cut off what lies outside.
        border { width: row.visualFocus ? Theme.tiny : 0; color: row.tones.accent }
    }
}
