import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The table: the open book, as large as there is room, and its page numbers. */
Rectangle {
    id: canvas

    required property BookModel model
    required property BookDesk desk
    readonly property Tones tones: Theme.night
    readonly property real across: (width - 2 * Paper.margin) / (2 * book.inches.width)
    readonly property real down: (height - Paper.underBook - Theme.xl - Theme.l) / book.inches.height
    readonly property real inch: Math.max(1, Math.min(across, down))
    readonly property int spread: Math.max(0, Math.min(model.spreadCount - 1, model.spread))
    signal asked(point at)

    // A photo is carried over the book.
    function look() {
        const at = Hand.carries ? book.mapFromItem(null, Hand.at.x, Hand.at.y) : Qt.point(-1, -1);
        const isOver = at.x >= 0 && at.y >= 0 && at.x < book.width && at.y < book.height;
        model.dropTarget = isOver ? book.placeAt(at.x, at.y) : book.placeAt(-1, -1);
        Hand.displaced = desk.photoIn(model.dropTarget).fresh();
        Hand.overPage = model.dropTarget.valid;
    }
    Connections {
        target: Hand
        function onAtChanged() { canvas.look() }
        function onCarriesChanged() { canvas.look() }
    }

    // Turning: the new spread comes from the side where it lies in the book.
    property int before: spread
    onSpreadChanged: {
        const isHeld = turning.running;              // a held key leafs through: what goes by is to be seen
        fade.from = isHeld ? 1 : 0.4;
        arrival.from = isHeld ? 0 : spread > before ? Theme.xl : -Theme.xl;
        before = spread;
        turning.restart();
    }
    ParallelAnimation {
        id: turning
        NumberAnimation {
            id: arrival
            target: slide
            property: "x"
            to: 0
            duration: Theme.move
            easing.type: Theme.curve
        }
        NumberAnimation { id: fade; target: book; property: "opacity"; to: 1; duration: Theme.move }
    }

    color: Paper.table
    clip: true
    TapHandler { onTapped: canvas.desk.deselect() }

    OpenBook {
        id: book
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.round((parent.height - Paper.underBook - height) / 2) + Theme.xs
        width: 2 * Math.round(canvas.inch * inches.width)
        height: implicitHeight
        model: canvas.model
        spread: canvas.spread
        live: true
        transform: Translate { id: slide }
        onAsked: (place, at) => canvas.asked(at)
    }
    // Each page has its number below it; the lit one is the page that the panel speaks of.
    component Number: T.AbstractButton {
        id: number
        required property int page
        readonly property bool current: page === canvas.desk.page
        y: book.y + book.height + Theme.m
        visible: page >= 0
        implicitWidth: Math.max(Theme.control, words.implicitWidth + 2 * Theme.m)
        implicitHeight: Theme.controlSmall
        hoverEnabled: true
        Accessible.name: tip.text
        onClicked: {
            canvas.desk.deselect();
            canvas.model.currentPage = page;
        }
        background: Rectangle {
            radius: height / 2
            color: number.current ? canvas.tones.accentSoft : number.hovered ? canvas.tones.fill : "transparent"
            FocusRing { control: number }
        }
        contentItem: Item {
            Label {
                id: words
                anchors.centerIn: parent
                text: number.page + 1
                font: Theme.label
                color: number.current ? canvas.tones.accent : canvas.tones.soft
            }
        }
        Tip {
            id: tip
            control: number
            text: number.page === 0 ? qsTr("Page %1 (the first page, on the right)").arg(1)
                : book.rightPage < 0 ? qsTr("Page %1 (the last page, on the left)").arg(number.page + 1)
                : qsTr("Page %1").arg(number.page + 1)
        }
    }
    Number { page: book.leftPage; x: book.x + Math.round((book.width / 2 - width) / 2) }
    Number { page: book.rightPage; x: book.x + Math.round((book.width * 1.5 - width) / 2) }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: book.y + book.height + Theme.m - Theme.tiny
        spacing: Theme.xs
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "back"
            text: qsTr("Previous spread")
            tip: text
            key: "←"
            enabled: canvas.spread > 0
            onClicked: canvas.desk.turn(-1)
        }
        ActionButton {
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "open"
            text: qsTr("Next spread")
            tip: text
            key: "→"
            enabled: canvas.spread < canvas.model.spreadCount - 1
            onClicked: canvas.desk.turn(1)
        }
    }
}
