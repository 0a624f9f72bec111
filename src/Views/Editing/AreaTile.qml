import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** One area of the photo: pointed at it shows on the photo, clicked it is the one to change. */
T.AbstractButton {
    id: tile

    required property int area
    property bool changed: false
    property Tones tones: Theme.around(tile)
    readonly property color ink: checked ? tones.accent : hovered ? tones.text : tones.soft

    implicitHeight: Theme.areaTile
    leftPadding: Theme.s; rightPadding: Theme.s
    hoverEnabled: true
    text: PhotoEditor.areas.title(area)
    Accessible.name: text
    onDoubleClicked: {
        if (area === Edits.Faces)
            PhotoEditor.faces.selectAll();
        PhotoEditor.autoEdit.applyRecommendedArea(area);
    }

    contentItem: Item {
        Icon { id: mark; anchors.verticalCenter: parent.verticalCenter; name: Areas.symbol(tile.area); color: tile.ink }
        Label {
            anchors {
                left: mark.right
                leftMargin: Theme.iconGap
                right: parent.right
                verticalCenter: parent.verticalCenter
            }
            text: tile.text
            font: Theme.label
            fontSizeMode: Text.HorizontalFit             // in a narrow window
            minimumPixelSize: Theme.caption.pixelSize
            color: tile.checked || tile.hovered ? tile.ink : tile.tones.text
        }
        Rectangle {
            visible: tile.changed                    // above the name, which needs the width
            anchors { right: parent.right; top: parent.top; topMargin: Theme.tiny }
            width: Theme.dot
            height: Theme.dot
            radius: width / 2
            color: tile.tones.accent
        }
    }
    background: Rectangle {
        radius: Theme.corner
        color: tile.checked ? tile.tones.accentSoft : tile.hovered ? tile.tones.fillHover : tile.tones.fill
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        FocusRing { control: tile }
    }
    Tip {
        control: tile
        text: qsTr("%1: point at it to see it on the photo, double-click for Quirn's pick").arg(tile.text)
    }
}
