import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** The two files that the print service takes: the pages, then the cover. */
Sheet {
    id: sheet

    required property BookModel model
    readonly property string calculator: "https://www.blurb.com/pdf_to_book/booksize_calculator"
    readonly property string upload: "https://www.blurb.com/pdf-to-book"
    readonly property bool isBusy: BookPrinting.progress >= 0
    readonly property bool hasPages: !isBusy && !BookPrinting.failed && BookPrinting.outcome !== ""
    readonly property size cover: Qt.size(number(across.text), number(high.text))
    readonly property real spine: number(back.text)
    readonly property bool coverIsSized: cover.width > 0 && cover.height > 0 && spine >= 0 && spine < cover.width

    /** What was typed, below 0 when it is no plain number. */
    function number(text: string): real { return /^(\d+\.?\d*|\.\d+)$/.test(text.trim()) ? parseFloat(text) : -1 }
    function propose() {
        const size = order.usualCover(spine >= 0 ? spine : 4);
        across.text = Math.round(size.width);
        high.text = Math.round(size.height);
    }

    title: qsTr("Export for Blurb")
    info: qsTr("Blurb's PDF to Book takes two files: the pages, then the cover. "
               + "Upload them at %1 once they're exported.").arg("blurb.com/pdf-to-book")
    width: Paper.exportSheet
    height: Math.min((T.Overlay.overlay?.height ?? 0) - 2 * Theme.l,
                     (scroll.parent?.y ?? 0) + column.implicitHeight + Theme.answerBar)
    /** In a small window the outcome would be out of sight. */
    function showOutcome() { scroll.contentY = Math.max(0, scroll.contentHeight - scroll.height) }
    onIsBusyChanged: Qt.callLater(showOutcome)
    Component.onCompleted: open()
    Component.onDestruction: BookPrinting.watched = false
    onClosed: BookPrinting.watched = false
    onOpened: BookPrinting.watched = true
    takesReturn: true
    onReturned: close()
    onAboutToShow: {
        propose();
        order.check();
    }

    component Card: Rectangle {
        id: card
        default property alias parts: inside.data
        property alias picture: picture.data
        width: parent.width
        height: Math.max(inside.implicitHeight, picture.implicitHeight) + 2 * Theme.l
        radius: Theme.cornerLarge
        color: sheet.tones.card
        Column { id: picture; x: Theme.l; y: Theme.l; width: Paper.exportPicture; spacing: Theme.xs }
        Column {
            id: inside
            anchors { left: picture.right; leftMargin: Theme.l; right: parent.right; rightMargin: Theme.l }
            y: Theme.l
            spacing: Theme.s
        }
    }
    component Words: Label {
        width: parent?.width ?? 0
        font: Theme.caption
        color: sheet.tones.soft
        wrapMode: Text.Wrap
    }
    component Hint: Row {
        id: hint
        property string symbol: "warning"
        property string text
        property color ink: sheet.tones.warn
        width: parent?.width ?? 0
        spacing: Theme.xs + Theme.tiny
        Icon { y: Theme.hair; size: Theme.iconTiny; name: hint.symbol; color: hint.ink }
        Words { width: parent.width - x; text: hint.text; color: hint.ink }
    }
    component Size: TextLine {
        width: Paper.exportField
        horizontalAlignment: Text.AlignHCenter
        inputMethodHints: Qt.ImhFormattedNumbersOnly
    }

    PrintOrder { id: order; model: sheet.model }
    Connections { target: BookPrinting; function onWritten() { done.forceActiveFocus() } }
    BookDesk { id: desk; model: sheet.model }

    Flickable {
        id: scroll
        anchors.fill: parent
        contentHeight: column.implicitHeight
        boundsBehavior: Flickable.StopAtBounds
        interactive: contentHeight > height
        clip: interactive
        T.ScrollBar.vertical: Scroller { lasting: true }
        WheelGlide { flickable: scroll }

        Column {
            id: column
            x: Theme.xl
            width: parent.width - 2 * x
            spacing: Theme.m

            Card {
                picture: Item {
                    // The paper with what is cut off, at its proportions.
                    id: paper
                    readonly property real point: width / Math.max(1, order.paper.width)
                    width: parent.width
                    height: Math.round(point * order.paper.height)
                    Rectangle {
                        anchors.fill: parent
                        color: "transparent"
                        border { width: Theme.hair; color: sheet.tones.faint }
                    }
                    BookPage {
                        y: Math.round(order.bleed * paper.point)
                        width: Math.round(order.trim.width * paper.point)
                        model: sheet.model
                        page: order.examplePage
                    }
                }
                Label { text: qsTr("Pages"); font: Theme.heading }
                Words {
                    text: qsTr("%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and "
                               + "outside edges). Photos at up to 300 dpi, with your rotation and edits.", "",
                               sheet.model.pageCount)
                          .arg(order.format)
                          .arg(Math.floor(order.paper.width)).arg(Math.floor(order.paper.height))
                          .arg(Math.floor(order.trim.width)).arg(Math.floor(order.trim.height))
                }
                Hint {
                    visible: !order.sizeIsExact
                    text: qsTr("Check this size against Blurb's calculator before ordering: "
                               + "Quirn has only Blurb's rounded size for it.")
                }
                Hint {
                    visible: !order.pagesFit
                    text: qsTr("Blurb needs an even number of pages, at least %1.").arg(order.fewestPages)
                }
                Hint {
                    visible: sheet.model.pageCount > order.mostPages
                    text: qsTr("Blurb prints photo books of up to %1 pages.").arg(order.mostPages)
                }
                Hint {
                    visible: order.emptyPlaces > 0
                    symbol: "unflagged"
                    ink: sheet.tones.soft
                    text: order.emptyPlaces === 1 ? qsTr("1 empty slot prints blank.")
                        : qsTr("%1 empty slots print blank.").arg(order.emptyPlaces)
                }
                ActionButton {
                    kind: sheet.hasPages ? ActionButton.Plain : ActionButton.Primary
                    symbol: "hand-over"
                    text: qsTr("Export Pages…")
                    enabled: !sheet.isBusy
                    onClicked: {
                        done.forceActiveFocus();
                        order.exportPages();
                    }
                }
            }
            Card {
                picture: [
                    Rectangle {
                        // Back, spine and front, as one sheet.
                        id: wrap
                        readonly property size size: sheet.coverIsSized ? sheet.cover : order.usualCover(4)
                        readonly property real point: width / Math.max(1, size.width)
                        readonly property real band: sheet.model.title.trim() ? 0.16 * height : 0
                        readonly property real fold: Math.max(1, Math.max(0, sheet.spine) * point)
                        width: parent.width
                        height: Math.min(width, Math.round(point * size.height))
                        color: Paper.sheet
                        Rectangle { anchors { fill: parent; margins: -Theme.hair } z: -1; color: sheet.tones.line }
                        CroppedPhoto {
                            x: (parent.width + wrap.fold) / 2
                            width: (parent.width - wrap.fold) / 2
                            height: parent.height - wrap.band
                            photo: desk.cover
                        }
                        PrintedText {
                            readonly property real margin: BookLayouts.margin * 72 * wrap.point
                            anchors { right: parent.right; rightMargin: margin; bottom: parent.bottom }
                            width: (parent.width - wrap.fold) / 2 - 2 * margin
                            height: wrap.band
                            text: sheet.model.title
                            points: Math.min(30, 0.32 * wrap.band / wrap.point)
                            pixelsPerPoint: wrap.point
                        }
                        Rectangle {
                            x: (parent.width - width) / 2
                            width: wrap.fold
                            height: parent.height
                            color: Paper.crease
                        }
                    },
                    Words {
                        horizontalAlignment: Text.AlignHCenter
                        text: qsTr("back · spine · front")
                    }
                ]
                Label { text: qsTr("Cover"); font: Theme.heading }
                Words {
                    text: qsTr("In Blurb's calculator, pick this size, the cover type, paper and %n page(s), "
                               + "in points: copy the cover's final PDF size and the spine width.", "",
                               sheet.model.pageCount)
                }
                Row {
                    spacing: Theme.xs + Theme.tiny
                    Size { id: across; hint: qsTr("Width") }
                    Label { anchors.verticalCenter: parent.verticalCenter; text: "×"; color: sheet.tones.soft }
                    Size { id: high; hint: qsTr("Height") }
                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        text: qsTr("pt, spine")
                        color: sheet.tones.soft
                    }
                    Size { id: back; text: "4"; hint: qsTr("Spine") }
                    Label { anchors.verticalCenter: parent.verticalCenter; text: qsTr("pt"); color: sheet.tones.soft }
                }
                ActionButton {
                    kind: sheet.hasPages ? ActionButton.Primary : ActionButton.Plain
                    symbol: "hand-over"
                    text: qsTr("Export Cover…")
                    enabled: !sheet.isBusy && sheet.coverIsSized
                    onClicked: {
                        done.forceActiveFocus();
                        order.exportCover(sheet.cover.width, sheet.cover.height, sheet.spine);
                    }
                }
            }
            ProgressLine { width: parent.width; visible: sheet.isBusy; value: BookPrinting.progress }
            Row {
                visible: said.text !== ""
                width: parent.width
                spacing: Theme.s
                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    name: BookPrinting.outcome === "" || BookPrinting.failed ? "warning" : "chosen-filled"
                    color: BookPrinting.outcome === "" ? sheet.tones.warn
                        : BookPrinting.failed ? sheet.tones.reject : sheet.tones.pick
                }
                Label {
                    id: said
                    readonly property bool warns: BookPrinting.warnings.length > 0 && !sheet.isBusy
                    width: parent.width - x
                    text: BookPrinting.outcome || (warns ? qsTr("Before you export:") : "")
                    elide: Text.ElideMiddle
                }
            }
            ListView {
                visible: count > 0
                x: Theme.icon + Theme.s
                width: parent.width - x
                height: Math.min(contentHeight, Paper.exportWarnings)
                clip: true
                model: BookPrinting.warnings
                spacing: Theme.tiny
                boundsBehavior: Flickable.StopAtBounds
                T.ScrollBar.vertical: Scroller { lasting: true }
                delegate: Words {
                    required property string modelData
                    width: ListView.view.width - Theme.m
                    text: modelData
                }
            }
        }
    }
    actions: [
        Row {
            anchors.verticalCenter: parent.verticalCenter
            x: -Theme.m
            ActionButton {
                kind: ActionButton.Quiet
                text: qsTr("Blurb's Size Calculator")
                ink: sheet.tones.soft
                onClicked: Qt.openUrlExternally(sheet.calculator)
            }
            ActionButton {
                kind: ActionButton.Quiet
                text: qsTr("Upload at Blurb")
                ink: sheet.tones.soft
                onClicked: Qt.openUrlExternally(sheet.upload)
            }
        },
        ActionButton {
            id: done
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: qsTr("Done")
            key: "↩"
            focus: true
            onClicked: sheet.close()
        }
    ]
}
