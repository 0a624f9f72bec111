import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Window

/** The program's window. */
Window {
    id: window

    required property Item content
    property bool drawn: false                       // set after the first frame: photos follow it

    width: content.implicitWidth
    height: content.implicitHeight
    minimumWidth: Math.min(Theme.windowLeast.width, content.implicitWidth)
    minimumHeight: Math.min(Theme.windowLeast.height, content.implicitHeight)
    visible: true
    title: WindowTitle.title
    color: Theme.desktop.ground

    onClosing: close => close.accepted = (BookPrinting?.mayEnd() ?? true) && (Library?.mayEnd() ?? true)
    WindowKeys { window: window }
    Component.onCompleted: {
        content.parent = contentItem;
        content.anchors.fill = contentItem;
    }
}
