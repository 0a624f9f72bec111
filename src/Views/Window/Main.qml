import QtQuick
import Quirn.Controls
import Quirn.Window

/** The program's window. */
Window {
    id: window

    required property Item content
    property bool drawn: false                       // set after the first frame: photos follow it

    width: Math.min(1440, Screen.desktopAvailableWidth)
    height: Math.min(900, Screen.desktopAvailableHeight - Theme.toolbar)    // leaves room for the desktop's title bar
    minimumWidth: 900
    minimumHeight: 600
    visible: true
    title: WindowTitle.title
    color: Theme.desktop.ground

    WindowKeys { window: window }
    Component.onCompleted: {
        content.parent = contentItem;
        content.anchors.fill = contentItem;
    }
}
