import QtQuick
import QtQuick.Templates as T

/** A menu: of the menu bar, of a button, or of what was right-clicked. */
T.Menu {
    id: menu

    property string symbol                           // as a menu in another one
    property bool offered: true                      // likewise: has a line there
    property Tones tones: Theme.around(parent)

    /** From the first line up to the last one, and back: a menu of the menu bar would close, its keys go elsewhere. */
    function goRound(by: int): bool {
        const lines = [];
        for (let i = 0; i < count; ++i) {
            if (itemAt(i) instanceof T.MenuItem && itemAt(i).visible && itemAt(i).enabled)
                lines.push(i);
        }
        const isAtEnd = currentIndex === (by < 0 ? lines[0] : lines[lines.length - 1]);
        if (isAtEnd)
            currentIndex = by < 0 ? lines[lines.length - 1] : lines[0];
        return isAtEnd;
    }

    focus: true                                      // the keys are the menu's while it is open
    margins: Theme.s
    padding: Theme.xs
    overlap: 1
    implicitWidth: contentItem.implicitWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    delegate: MenuLine {
        readonly property PopMenu opened: subMenu as PopMenu
        symbol: opened?.symbol ?? ""
        visible: opened?.offered ?? true
        enabled: visible && (subMenu?.enabled ?? true)    // the arrow keys pass it by
        height: visible ? implicitHeight : 0
    }
    background: Surface { tones: menu.tones; radius: Theme.cornerLarge }
    contentItem: ListView {
        readonly property Tones tones: menu.tones
        // Its own guess goes wrong where some lines are hidden.
        implicitHeight: {
            let sum = 0;
            for (let i = 0; i < menu.count; ++i)
                sum += menu.itemAt(i)?.height ?? 0;
            return sum;
        }
        implicitWidth: {
            let widest = 0;
            for (let i = 0; i < count; ++i)
                widest = Math.max(widest, itemAtIndex(i)?.implicitWidth ?? 0);
            return widest;
        }
        model: menu.contentModel
        interactive: false
        currentIndex: menu.currentIndex
        Keys.onUpPressed: event => event.accepted = menu.goRound(-1)
        Keys.onDownPressed: event => event.accepted = menu.goRound(1)
    }
}
