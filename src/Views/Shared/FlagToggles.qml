import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Pick and reject. A click on a suggested flag makes it the user's own, a click on the user's own clears it. */
Row {
    id: toggles

    required property var photo
    property int size: Theme.icon
    property bool showSuggested: Settings.showSuggestedStars
    property Tones tones: Theme.around(toggles)
    readonly property int flag: photo.flag
    readonly property bool suggested: photo.flagFollowsStars && photo.ratingAuto

    spacing: Theme.tiny

    component FlagToggle: ActionButton {
        required property int flag
        required property string shape
        required property color tone
        required property KeyCommand command
        readonly property bool on: toggles.flag === flag && (!toggles.suggested || toggles.showSuggested)
        implicitHeight: toggles.size + Theme.s
        kind: ActionButton.Quiet
        focusPolicy: Qt.NoFocus
        iconOnly: true
        text: command.text
        tip: command.text
        key: command.keyText
        symbol: shape + (on && !toggles.suggested ? "-filled" : "")
        ink: on ? tone : toggles.tones.soft
        onClicked: Library.decisions.toggleFlag(toggles.photo.id, flag)
    }
    FlagToggle { flag: Flag.Pick; shape: "pick"; tone: toggles.tones.pick; command: Commands.pick }
    FlagToggle { flag: Flag.Reject; shape: "reject"; tone: toggles.tones.reject; command: Commands.reject }
}
