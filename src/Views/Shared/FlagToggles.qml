import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Pick and reject. A click on a suggested flag makes it the user's own, a click on the user's own clears it. */
Row {
    id: toggles

    required property var photo
    property int size: 16
    property bool showSuggested: Settings.showSuggestedStars
    property Tones tones: Theme.around(toggles)
    readonly property int flag: photo.flag
    readonly property bool suggested: photo.flagFollowsStars && photo.ratingAuto

    spacing: Theme.tiny

    Repeater {
        model: [{ flag: Flag.Pick, symbol: "pick", command: Commands.pick }, { flag: Flag.Reject, symbol: "reject", command: Commands.reject }]
        ActionButton {
            required property var modelData
            readonly property bool on: toggles.flag === modelData.flag && (!toggles.suggested || toggles.showSuggested)
            implicitHeight: toggles.size + Theme.s
            kind: ActionButton.Quiet
            focusPolicy: Qt.NoFocus
            iconOnly: true
            text: modelData.command.text
            tip: modelData.command.text
            key: modelData.command.keyText
            symbol: modelData.symbol + (on && !toggles.suggested ? "-filled" : "")
            ink: !on ? toggles.tones.soft : modelData.flag === Flag.Pick ? toggles.tones.pick : toggles.tones.reject
            onClicked: Library.decisions.toggleFlag(toggles.photo.id, modelData.flag)
        }
    }
}
