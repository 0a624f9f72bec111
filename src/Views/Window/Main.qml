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

    width: content.implicitWidth
    height: content.implicitHeight
    minimumWidth: Math.min(Theme.windowLeast.width, widest)
    minimumHeight: Math.min(Theme.windowLeast.height, highest)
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
