import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** A page at the proportions of the print: paper, type, photos, and the shade of the fold. */
Item {
    id: sheet

    required property BookModel model
    required property int page                       // the first one lies on the right
    property bool live: false
    readonly property PageContent content: content
    readonly property size inches: BookLayouts.size(model?.format ?? 0)
    readonly property real inch: width / inches.width
    readonly property int selected: live && model.selectedSlot.page === page ? model.selectedSlot.slot : -1
    readonly property int target: live && model.dropTarget.page === page ? model.dropTarget.slot : -1
    readonly property bool filling: live && model.filling.includes(page)
    signal asked(int place, point at)

    /** The place under a point, else none. */
    function placeAt(x: real, y: real): int { return content.exists ? content.placeAt(x / inch, y / inch) : -1 }
    /** Neighbours meet: the edges are rounded, not the sizes. */
    function onScreen(area: rect): rect {
        const left = Math.round(area.x * inch), right = Math.round((area.x + area.width) * inch);
        const top = Math.round(area.y * inch), bottom = Math.round((area.y + area.height) * inch);
        return Qt.rect(left, top, right - left, bottom - top);
    }

    height: Math.round(inch * inches.height)
    visible: content.exists

    PageContent { id: content; model: sheet.model; page: sheet.page }
    Rectangle { anchors.fill: parent; color: Paper.sheet }
    TapHandler {
        enabled: sheet.live
        onTapped: {
            sheet.model.selectedSlot = content.slot(-1);
            sheet.model.currentPage = sheet.page;
        }
    }
    Loader {
        // A long one becomes smaller to stay between the margins, as in print.
        anchors.horizontalCenter: parent.horizontalCenter
        width: content.captionArea.width * sheet.inch
        height: parent.height
        active: content.title !== ""
        sourceComponent: PrintedText {
            text: content.title
            points: sheet.live ? 28 : Math.max(28, 8 * 72 / sheet.inch)    // legible also in the strip
            pixelsPerPoint: sheet.inch / 72
        }
    }
    Loader {
        readonly property rect area: sheet.onScreen(content.captionArea)
        x: area.x
        y: area.y
        width: area.width
        height: area.height
        active: content.caption !== ""
        sourceComponent: PrintedText { text: content.caption; points: 12; pixelsPerPoint: sheet.inch / 72 }
    }
    Repeater {
        model: content.exists ? content.places.length : 0
        delegate: sheet.live ? livePlace : stillPlace
    }
    // Paper bends towards the fold: a breath of shade, also over the photo.
    Rectangle {
        x: content.onRight ? 0 : parent.width - width
        z: 2
        width: parent.width * 0.09
        height: parent.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: content.onRight ? 0 : 1; color: Paper.fold[0] }
            GradientStop { position: content.onRight ? 0.18 : 0.82; color: Paper.fold[1] }
            GradientStop { position: 0.5; color: Paper.fold[2] }
            GradientStop { position: content.onRight ? 1 : 0; color: "transparent" }
        }
    }
    Loader {
        anchors.centerIn: parent
        z: 3
        active: sheet.filling
        sourceComponent: Searching {}
    }

    Component {
        id: stillPlace
        Item {
            required property int index
            readonly property rect place: sheet.onScreen(content.places[index] ?? Qt.rect(0, 0, 0, 0))
            readonly property rect area: sheet.onScreen(content.areas[index] ?? Qt.rect(0, 0, 0, 0))
            x: place.x
            y: place.y
            width: place.width
            height: place.height
            clip: area.width > width || area.height > height
            Rectangle { anchors.fill: parent; color: Paper.blank }
            CroppedPhoto {
                x: parent.area.x - parent.place.x
                y: parent.area.y - parent.place.y
                width: parent.area.width
                height: parent.area.height
                photo: content.photos[parent.index]
            }
        }
    }
    Component {
        id: livePlace
        BookSlot {
            required property int index
            readonly property rect place: sheet.onScreen(content.places[index] ?? Qt.rect(0, 0, 0, 0))
            readonly property rect printed: sheet.onScreen(content.areas[index] ?? Qt.rect(0, 0, 0, 0))
            readonly property var ref: content.slot(index)
            readonly property bool isHeld: Hand.photo !== null && filled && photo.fileID === Hand.photo.fileID
            readonly property bool isSource: isHeld && !target
            x: place.x
            y: place.y
            z: current || target ? 1 : 0
            width: place.width
            height: place.height
            area: Qt.rect(printed.x - place.x, printed.y - place.y, printed.width, printed.height)
            photo: content.photos[index] ?? null
            current: sheet.selected === index && Hand.photo === null
            target: sheet.target === index
            original: sheet.selected === index && sheet.model.showOriginal
            lifted: isSource
            coming: target ? Hand.photo : isSource ? Hand.displaced : null
            filling: sheet.filling
            onClicked: sheet.model.selectedSlot = content.slot(index)
            onAsked: at => {
                sheet.model.selectedSlot = content.slot(index);
                if (filled)
                    sheet.asked(index, at);
            }
        }
    }
}
