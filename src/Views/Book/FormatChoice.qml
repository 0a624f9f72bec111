import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The size in which the book is printed. */
ActionButton {
    id: button

    required property BookModel model

    text: BookLayouts.formats.find(format => format[0] === model.format)?.[1] ?? ""
    tip: qsTr("The book's size (layouts follow it)")
    opens: true
    enabled: model.hasBook
    onClicked: menu.open()
    PopMenu {
        id: menu
        y: -height - Theme.xs
        Repeater {
            model: BookLayouts.formats
            MenuLine {
                required property var modelData
                text: modelData[1]
                symbol: modelData[0] === button.model.format ? "check" : ""
                onTriggered: button.model.format = modelData[0]
            }
        }
    }
}
