import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The size in which the book is printed. */
ActionButton {
    id: button

    required property BookModel model

    text: BookLayouts.formatTitle(model.format)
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
                required property int modelData
                text: BookLayouts.formatTitle(modelData)
                symbol: modelData === button.model.format ? "check" : ""
                onTriggered: button.model.format = modelData
            }
        }
    }
}
