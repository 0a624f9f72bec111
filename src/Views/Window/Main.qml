import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Window

/** The program's window. */
Window {
    id: window

    required property Item content
    property bool drawn: false                       // set after the first frame: photos follow it

    // What a small or strongly scaled screen has room for, without the desktop's title bar.
    readonly property int widest: Screen.desktopAvailableWidth
    readonly property int highest: Screen.desktopAvailableHeight - Theme.toolbar

    width: Math.min(1440, widest)
    height: Math.min(900, highest)
    minimumWidth: Math.min(900, widest)
    minimumHeight: Math.min(600, highest)
    visible: true
    title: WindowTitle.title
    color: Theme.desktop.ground

    onClosing: close => close.accepted = BookPrinting?.mayEnd() ?? true
    WindowKeys { window: window }
    Component.onCompleted: {
        content.parent = contentItem;
        content.anchors.fill = contentItem;
    }
}
