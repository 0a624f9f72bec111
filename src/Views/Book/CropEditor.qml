import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The whole photo, with the part that the page shows. A press or a drag says what lies in its middle. */
Column {
    id: editor

    required property BookModel model
    required property BookDesk desk
    property Tones tones: Theme.around(editor)
    readonly property var photo: desk.selected
    readonly property var place: model.selectedSlot

    /** The keyboard goes to the crop: arrows move it. */
    function takeKeys() { preview.forceActiveFocus(Qt.TabFocusReason) }
    function move(across: real, down: real) {
        const part = preview.part;
        const from = Qt.point(part.x + part.width / 2, part.y + part.height / 2);
        model.setFocus(place, Qt.point(from.x + across / 50, from.y + down / 50));
    }

    spacing: Theme.s

    // What the mouse holds was begun on the photo before.
    Connections { target: editor.model; function onSelectedSlotChanged() { Pointer.letGo(editor) } }
    Item {
        width: parent.width
        height: heading.height
        Label { id: heading; text: qsTr("Crop"); font: Theme.heading }
        Label {
            anchors { left: heading.right; leftMargin: Theme.s; right: parent.right; baseline: heading.baseline }
            horizontalAlignment: Text.AlignRight
            text: editor.photo.name
            font: Theme.caption
            color: editor.tones.faint
            elide: Text.ElideMiddle
        }
    }
    T.Control {
        id: preview

        readonly property rect part: {
            editor.photo;                            // asks again when the crop changes
            return editor.desk.shownPart(whole.aspect);
        }
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.round(Math.min(editor.width, Paper.crop * whole.aspect))
        height: Math.round(width / whole.aspect)
        focusPolicy: Qt.TabFocus
        Accessible.role: Accessible.Graphic
        Accessible.name: tip.text
        Keys.onLeftPressed: editor.move(-1, 0)
        Keys.onRightPressed: editor.move(1, 0)
        Keys.onUpPressed: editor.move(0, -1)
        Keys.onDownPressed: editor.move(0, 1)

        CroppedPhoto { id: whole; anchors.fill: parent; photo: editor.photo.fresh() }
        Rectangle {
            id: shown
            x: Math.round(preview.part.x * preview.width)
            y: Math.round(preview.part.y * preview.height)
            width: Math.round((preview.part.x + preview.part.width) * preview.width) - x
            height: Math.round((preview.part.y + preview.part.height) * preview.height) - y
            color: "transparent"
            border { width: Theme.tiny; color: Paper.frame }
        }
        component Shade: Rectangle { color: Theme.scrim }
        Shade { width: parent.width; height: shown.y }
        Shade { y: shown.y + shown.height; width: parent.width; height: parent.height - y }
        Shade { y: shown.y; width: shown.x; height: shown.height }
        Shade { x: shown.x + shown.width; y: shown.y; width: parent.width - x; height: shown.height }
        MouseArea {
            id: pointer

            function follow(mouse: var) {
                const x = Math.max(0, Math.min(1, mouse.x / width)), y = Math.max(0, Math.min(1, mouse.y / height));
                editor.model.setFocus(editor.place, Qt.point(x, y));
            }
            anchors.fill: parent
            hoverEnabled: true
            preventStealing: true
            cursorShape: Qt.SizeAllCursor
            onPressed: mouse => follow(mouse)
            onPositionChanged: mouse => {
                if (pressed)
                    follow(mouse);
            }
        }
        FocusRing { control: preview; radius: 0 }
        Tip { id: tip; control: pointer; text: qsTr("Drag to choose the part of the photo the page shows") }
    }
    Row {
        width: parent.width
        spacing: Theme.s
        Icon { anchors.verticalCenter: parent.verticalCenter; name: "zoom-out"; color: editor.tones.soft }
        ValueSlider {
            width: parent.width - 2 * (Theme.icon + Theme.s)
            from: 1
            to: 3
            value: editor.photo.zoom
            onMoved: editor.model.setZoom(editor.place, value)
            Accessible.name: qsTr("Zoom")
        }
        Icon { anchors.verticalCenter: parent.verticalCenter; name: "zoom-in"; color: editor.tones.soft }
    }
    Flow {
        width: parent.width
        spacing: Theme.xs
        ActionButton {
            implicitHeight: Theme.controlSmall
            text: qsTr("Reset")
            enabled: editor.photo.isCropped
            onClicked: editor.model.resetCrop(editor.place)
        }
        ActionButton {
            implicitHeight: Theme.controlSmall
            text: qsTr("Remove from Page")
            tip: text
            key: qsTr("Del")
            showKey: false
            onClicked: editor.desk.removeSelected()
        }
    }
}
