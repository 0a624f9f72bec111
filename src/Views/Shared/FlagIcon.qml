import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Picked or rejected: outlined while it is a suggestion, filled once it is the user's own. */
Icon {
    id: icon

    required property var photo
    readonly property bool suggested: photo.flagFollowsStars && photo.ratingAuto
    readonly property string flag: photo.flag === Flag.Reject ? "reject" : "pick"

    visible: photo.flag !== Flag.None && (!suggested || Settings.showSuggestedStars)
    name: !visible ? "" : suggested ? flag : flag + "-filled"
    color: photo.flag === Flag.Reject ? icon.tones.reject : icon.tones.pick
}
