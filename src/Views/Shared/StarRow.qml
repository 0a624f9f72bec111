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

    Repeater {
        model: Math.max(row.shown, row.total)
        T.AbstractButton {
            id: place

            required property int index
            readonly property bool lit: index < row.shown

            width: row.size; height: row.size
            enabled: row.editable
            hoverEnabled: row.editable
            focusPolicy: Qt.NoFocus
            Accessible.name: qsTr("%n star(s)", "", index + 1)
            onClicked: row.rated(index + 1)
            Icon {
                size: row.size
                name: place.lit && !row.suggested ? "star-filled" : "star"
                color: place.lit ? row.tones.star : place.hovered ? row.tones.text : row.tones.faint
                opacity: place.lit || place.hovered ? 1 : 0.6
            }
            Loader { active: place.hovered; sourceComponent: Tip { control: place; text: place.Accessible.name } }
        }
    }
}
