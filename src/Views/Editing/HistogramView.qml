import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** How light and colour are spread over the photo as it looks now, and what of it is lost in black or white. */
Rectangle {
    id: view

    readonly property Tones tones: Theme.night       // belongs to the photo: dark on every desktop

    implicitHeight: Theme.histogram
    radius: Theme.corner
    color: Qt.darker(tones.ground, 1.35)

    Histogram {
        id: hills
        anchors { fill: parent; leftMargin: Theme.xs; rightMargin: Theme.xs; topMargin: Theme.s }
        editor: PhotoEditor
    }

    component Clip: T.Control {
        id: clip
        required property real part
        required property color ink
        required property string words
        readonly property bool on: part > 0.002
        width: Theme.l
        height: Theme.l
        hoverEnabled: true
        contentItem: Item {
            Rectangle {
                anchors.centerIn: parent
                width: Theme.dot
                height: Theme.dot
                radius: width / 2
                color: clip.on ? clip.ink : Qt.alpha(view.tones.text, 0.22)
            }
        }
        Tip {
            readonly property string share: (100 * clip.part).toLocaleString(Qt.locale(), "f", clip.part < 0.01 ? 1 : 0)
            control: clip
            text: clip.on ? clip.words.arg(share + " %") : qsTr("No clipping")
        }
    }
    Clip { part: hills.shadows; ink: view.tones.unsaved; words: qsTr("Shadows clipped to black: %1 of the photo") }
    Clip {
        anchors.right: parent.right
        part: hills.highlights
        ink: view.tones.reject
        words: qsTr("Highlights clipped to white: %1 of the photo")
    }
}
