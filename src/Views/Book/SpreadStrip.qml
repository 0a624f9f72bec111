import QtQuick
import QtQuick.Templates as T
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The whole book at a glance. The spread that lies open stays in the middle. */
Rectangle {
    id: strip

    required property BookModel model
    readonly property Tones tones: Theme.night
    readonly property size inches: BookLayouts.size(model.format)
    readonly property int spread: model.spread

    onSpreadChanged: list.show(spread, true)

    implicitHeight: Paper.strip
    color: Paper.tray

    ListView {
        id: list

        readonly property int itemWidth: 2 * Math.round(Paper.spread * strip.inches.width / strip.inches.height)

        function show(spread: int, glide: bool) {
            const step = itemWidth + spacing;
            const last = count * step - spacing + rightMargin - width;
            const to = Math.max(-leftMargin, Math.min(last, spread * step + itemWidth / 2 - width / 2));
            glider.stop();
            glider.to = to;
            if (glide)
                glider.start();
            else
                contentX = to;
        }

        anchors.fill: parent
        orientation: ListView.Horizontal
        leftMargin: Theme.l - itemWidth / 2    // the first page lies on the right, the last may lie alone on the left
        rightMargin: Theme.l - (strip.model.pageCount % 2 ? 0 : itemWidth / 2)
        spacing: Theme.l
        clip: true
        cacheBuffer: 8 * itemWidth
        boundsBehavior: Flickable.StopAtBounds
        model: strip.model.spreadCount
        onWidthChanged: show(strip.spread, false)
        onItemWidthChanged: show(strip.spread, false)
        onCountChanged: Qt.callLater(() => show(strip.spread, false))    // another number of spreads leads to the first
        Component.onCompleted: show(strip.spread, false)
        NumberAnimation {
            id: glider
            target: list
            property: "contentX"
            duration: Theme.turn
            easing.type: Theme.curve
        }
        T.ScrollBar.horizontal: Scroller { tones: strip.tones }
        SidewaysWheel { list: list }
        delegate: T.AbstractButton {
            id: item

            required property int index
            readonly property bool current: index === strip.spread
            width: list.itemWidth
            height: strip.height
            hoverEnabled: true
            Accessible.name: label.text
            onClicked: strip.model.spread = index

            OpenBook {
                id: small
                y: Theme.m + 1
                width: list.itemWidth
                height: Paper.spread
                model: strip.model
                spread: item.index
            }
            Rectangle {
                readonly property bool half: item.index === 0 || small.rightPage < 0
                x: (item.index === 0 ? small.width / 2 : 0) - Theme.xs
                y: small.y - Theme.xs
                width: (half ? small.width / 2 : small.width) + 2 * Theme.xs
                height: small.height + 2 * Theme.xs
                visible: item.current || item.visualFocus
                color: "transparent"
                border { width: Theme.tiny; color: strip.tones.accent }
            }
            Label {
                id: label
                anchors { top: small.bottom; topMargin: Theme.s }
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                leftPadding: item.index === 0 ? parent.width / 2 : 0
                rightPadding: small.rightPage < 0 ? parent.width / 2 : 0
                text: item.index === 0 ? 1 : small.rightPage < 0 ? small.leftPage + 1
                    : (small.leftPage + 1) + "–" + (small.rightPage + 1)
                font: Theme.caption
                color: item.current ? strip.tones.text : item.hovered ? strip.tones.soft : strip.tones.faint
            }
        }
    }
}
