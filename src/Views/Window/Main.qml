import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** The program's window. */
Window {
    id: window

    minimumWidth: 900
    minimumHeight: 600
    width: 1440
    height: 900
    visible: true
    title: qsTr("Quirn")
    color: Theme.desktop.ground

    Binding { target: Theme; property: "dark"; value: Desktop.dark }
    Binding { target: Theme; property: "still"; value: Desktop.still }
    Binding { target: Theme; property: "blackStage"; value: Settings.photoBackground === "black" }
}
