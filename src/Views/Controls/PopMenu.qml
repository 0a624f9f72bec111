import QtQuick
import QtQuick.Templates as T

/** A menu: of the menu bar, of a button, or of what was right-clicked. */
T.Menu {
    id: menu

    property string symbol                           // as a menu in another one
    property bool offered: true                      // likewise: has a line there
    property Tones tones: Theme.around(parent)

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
    background: Surface { tones: menu.tones; radius: Theme.s + 2 }
    contentItem: ListView {
        readonly property Tones tones: menu.tones
        // Its own guess goes wrong where some lines are hidden.
        implicitHeight: { let h = 0; for (let i = 0; i < menu.count; ++i) h += menu.itemAt(i)?.height ?? 0; return h; }
        implicitWidth: { let w = 0; for (let i = 0; i < count; ++i) w = Math.max(w, itemAtIndex(i)?.implicitWidth ?? 0); return w; }
        model: menu.contentModel
        interactive: false
        currentIndex: menu.currentIndex
    }
}
