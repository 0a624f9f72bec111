import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The prints that wait beside the book. Drag one onto a page; a click on one that is placed turns to its page. */
Rectangle {
    id: tray

    required property BookModel model
    required property BookDesk desk
    readonly property Tones tones: Theme.night

    /** The arrows go from photo to photo, Return puts one on the page, Escape leads back. */
    function takeKeys() {
        if (!visible || list.count === 0)
            return;
        list.currentIndex = Math.max(0, Math.min(list.count - 1, list.currentIndex));
        keys.forceActiveFocus(Qt.TabFocusReason);
    }
    function useCurrent() {
        const photo = list.currentItem?.photo, page = list.currentItem?.page ?? -1, place = desk.freePlace();
        if (photo && page >= 0)
            show(photo.fileID, page);
        else if (photo && place.valid)
            model.place(photo.fileID, place);
        Library.view.requestFocus();
    }
    function show(fileID: double, page: int) {
        model.spread = Math.floor((page + 1) / 2);
        model.selectedSlot = model.locationOf(fileID);
    }

    implicitHeight: Paper.trayHeight
    color: Paper.tray

    TrayPhotos { id: photos; model: tray.model; unplacedOnly: Settings.bookUnplacedOnly }
    Column {
        id: words
        x: Theme.l
        width: Math.max(Paper.held, filter.implicitWidth)
        anchors.verticalCenter: parent.verticalCenter
        spacing: Theme.tiny
        Label {
            text: photos.unplacedOnly ? qsTr("%1 not in the book").arg(photos.unplaced)
                : qsTr("%1 in the album").arg(photos.count)
            font: Theme.label
        }
        Label {
            width: parent.width
            visible: !photos.unplacedOnly || photos.count > 0
            text: photos.unplacedOnly ? qsTr("Drag one onto a page") : qsTr("%1 not in the book").arg(photos.unplaced)
            font: Theme.caption
            color: tray.tones.faint
        }
        Item { width: 1; height: Theme.tiny }
        ActionButton {
            id: filter
            x: -Theme.s
            implicitHeight: Theme.controlSmall
            kind: ActionButton.Quiet
            symbol: "filter"
            text: qsTr("Unplaced Only")
            tip: qsTr("Which photos show here")
            checkable: true
            checked: Settings.bookUnplacedOnly
            onClicked: Settings.bookUnplacedOnly = checked
        }
    }
    Label {
        anchors { left: words.right; leftMargin: Theme.l; verticalCenter: parent.verticalCenter }
        visible: photos.count === 0
        text: photos.unplacedOnly && tray.model.photoCount > 0 ? qsTr("Every photo of the album is in the book.")
            : qsTr("No photos in the album.")
        color: tray.tones.soft
    }
    ActionButton {
        id: hide
        anchors { right: parent.right; rightMargin: Theme.xs; top: parent.top; topMargin: Theme.xs }
        implicitHeight: Theme.controlSmall
        kind: ActionButton.Quiet
        iconOnly: true
        symbol: "close"
        text: qsTr("Hide the photos (the Photos button shows them again)")
        tip: text
        onClicked: Settings.bookPhotosShown = false
    }
    // Not the list itself: it hands the focus on to the photos.
    Item {
        id: keys
        readonly property bool visualFocus: activeFocus
        Keys.onLeftPressed: list.decrementCurrentIndex()
        Keys.onRightPressed: list.incrementCurrentIndex()
        Keys.onReturnPressed: tray.useCurrent()
        Keys.onEnterPressed: tray.useCurrent()
        Keys.onSpacePressed: tray.useCurrent()
        Keys.onDownPressed: Library.view.requestFocus()
    }
    ListView {
        id: list
        anchors { left: words.right; leftMargin: Theme.l; right: hide.left; top: parent.top; bottom: parent.bottom }
        orientation: ListView.Horizontal
        spacing: Theme.s - Theme.tiny
        rightMargin: Theme.l
        clip: true
        interactive: false                           // a drag takes a photo out; the wheel scrolls
        highlightMoveDuration: Theme.move
        cacheBuffer: 5 * Paper.thumb
        model: photos
        add: Transition { NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.move } }
        displaced: Transition {
            NumberAnimation { property: "x"; duration: Theme.move; easing.type: Theme.curve }
            NumberAnimation { property: "opacity"; to: 1; duration: Theme.move }    // it may have been about to appear
        }
        T.ScrollBar.horizontal: Scroller { lasting: true; tones: tray.tones }
        SidewaysWheel { list: list }
        delegate: T.AbstractButton {
            id: thumb

            required property var photo
            required property int page
            readonly property bool inTray: true
            readonly property real aspect: Math.max(0.5, Math.min(2, photo.aspect))
            y: Theme.m
            height: Paper.thumb
            width: Math.round(aspect * Paper.thumb)
            hoverEnabled: true
            Accessible.name: tip.text
            onClicked: if (page >= 0) tray.show(photo.fileID, page)
            Component.onDestruction: if (drag.active) Hand.giveBack()
            DragHandler {
                id: drag
                target: null
                grabPermissions: PointerHandler.CanTakeOverFromAnything
                onActiveChanged: active ? Hand.take(thumb.photo, centroid.scenePosition) : Hand.release()
                onCentroidChanged: if (active) Hand.carry(centroid.scenePosition)
            }

            PlacedPhoto {
                anchors.fill: parent
                photo: thumb.photo
                opacity: thumb.photo.fileID === Hand.photo?.fileID ? 0.25 : thumb.page >= 0 && !thumb.hovered ? 0.5 : 1
            }
            Rectangle {
                anchors { right: parent.right; bottom: parent.bottom; margins: Theme.xs }
                visible: thumb.page >= 0
                width: Math.max(height, number.implicitWidth + Theme.s)
                height: Theme.icon
                radius: height / 2
                color: Theme.glass
                Label { id: number; anchors.centerIn: parent; text: thumb.page + 1; font: Theme.key }
            }
            FocusRing { control: thumb; radius: 0 }
            Rectangle {
                anchors { fill: parent; margins: -Theme.thick }
                visible: keys.visualFocus && thumb.ListView.isCurrentItem
                color: "transparent"
                border { width: Theme.tiny; color: tray.tones.accent }
            }
            Tip {
                id: tip
                readonly property string name: thumb.photo.name
                control: thumb
                text: thumb.page >= 0 ? qsTr("%1 · page %2").arg(name).arg(thumb.page + 1) : name
            }
        }
    }
}
