import QtQuick

/** One of a few values, behind the one that holds. */
ActionButton {
    id: button

    required property var choices                    // [{ value, title }]
    property var value
    signal chosen(var value)

    text: choices.find(choice => choice.value === value)?.title ?? ""
    opens: true
    Accessible.role: Accessible.ComboBox
    onClicked: menu.open()

    PopMenu {
        id: menu
        y: button.height + Theme.xs
        Repeater {
            model: button.choices
            MenuLine {
                required property var modelData
                text: modelData.title
                symbol: modelData.value === button.value ? "check" : ""
                onTriggered: button.chosen(modelData.value)
            }
        }
    }
}
