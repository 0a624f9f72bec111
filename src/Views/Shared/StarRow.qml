import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** Stars: outlined while they are a suggestion, filled once they are the user's own. */
Row {
    id: row

    required property int stars
    property bool suggested: false
    property bool showSuggested: Settings.showSuggestedStars
    property int total: 0                            // always show this many places
    property bool editable: false
    property int size: Theme.iconTiny
    property Tones tones: Theme.around(row)
    readonly property int shown: suggested && !showSuggested ? 0 : stars
    signal rated(int stars)

    spacing: editable ? Theme.tiny : Theme.hair
    Accessible.role: Accessible.Grouping
    Accessible.name: suggested ? qsTr("%n star(s) suggested", "", shown) : qsTr("%n star(s)", "", shown)

    component Star: Icon {
        required property int index
        property bool hovered: false
        readonly property bool lit: index < row.shown
        size: row.size
        name: lit && !row.suggested ? "star-filled" : "star"
        color: lit ? row.tones.star : hovered ? row.tones.text : row.tones.faint
        opacity: lit || hovered ? 1 : 0.6
    }
    Repeater {
        model: Math.max(row.shown, row.total)
        delegate: row.editable ? place : star
    }
    Component { id: star; Star {} }
    Component {
        id: place
        T.AbstractButton {
            id: button
            required property int index
            width: row.size; height: row.size
            hoverEnabled: true
            focusPolicy: Qt.NoFocus
            Accessible.name: qsTr("%n star(s)", "", index + 1)
            onClicked: row.rated(index + 1)
            Star { index: button.index; hovered: button.hovered }
            Loader { active: button.hovered; sourceComponent: Tip { control: button; text: button.Accessible.name } }
        }
    }
}
