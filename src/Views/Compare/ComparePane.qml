import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One of the shots side by side; its marks sit on the photo. */
Item {
    id: pane

    required property var photo
    property string label                            // "#2"
    property bool selected: false
    property bool sideBySide: true
    readonly property Tones tones: Theme.night
    // Where the photo can be seen.
    readonly property rect shown: {
        const f = image.frame, x = Math.max(0, f.x), y = Math.max(0, f.y);
        return Qt.rect(x, y, Math.min(width, f.x + f.width) - x, Math.min(height, f.y + f.height) - y);
    }
    readonly property bool onlySuggested: photo.flagFollowsStars && photo.ratingAuto

    Accessible.role: Accessible.ListItem
    Accessible.name: label + " " + photo.filename
    Accessible.selected: selected

    LoupeImage {
        id: image
        anchors.fill: parent
        photo: pane.photo
        showFaces: Library.view.showFaces
        ownClick: true
        sideBySide: pane.sideBySide
        opacity: pane.photo.flag === Flag.Reject && !pane.onlySuggested && !zoomed ? 0.6 : 1
        onClicked: Library.selection.selectedID = pane.photo.id
    }
    Row {
        x: pane.shown.x + Theme.s
        y: pane.shown.y + Theme.s
        spacing: Theme.xs
        CategoryBadge { anchors.verticalCenter: parent.verticalCenter; photo: pane.photo; showScore: true; size: 11 }
        Rectangle {
            visible: pane.label !== ""
            anchors.verticalCenter: parent.verticalCenter
            width: rank.implicitWidth + Theme.m
            height: 18
            radius: height / 2
            color: Theme.glass
            Label { id: rank; anchors.centerIn: parent; text: pane.label; font: Theme.type(11, Font.DemiBold) }
        }
        RotateBadge { visible: pane.photo.suggestedTurns > 0; photo: pane.photo; tight: true }
    }
    Rectangle {                                      // what was decided
        x: pane.shown.x + pane.shown.width - width - Theme.s
        y: pane.shown.y + pane.shown.height - height - Theme.s
        width: decision.implicitWidth + Theme.l
        height: Theme.controlSmall
        radius: height / 2
        color: Theme.glass
        Row {
            id: decision
            anchors.centerIn: parent
            spacing: Theme.xs
            Icon {
                visible: pane.photo.flag !== Flag.None && (!pane.onlySuggested || Settings.showSuggestedStars)
                anchors.verticalCenter: parent.verticalCenter
                size: 14
                name: visible ? (pane.photo.flag === Flag.Reject ? "reject" : "pick") + (pane.onlySuggested ? "" : "-filled") : ""
                color: pane.photo.flag === Flag.Reject ? pane.tones.reject : pane.tones.pick
            }
            StarRow { anchors.verticalCenter: parent.verticalCenter; stars: pane.photo.rating; suggested: pane.photo.ratingAuto; total: 5; size: 13 }
        }
    }
    Rectangle {                                      // the shot that the keys act on
        x: pane.shown.x - 3
        y: pane.shown.y - 3
        width: pane.shown.width + 6
        height: pane.shown.height + 6
        color: "transparent"
        border { width: pane.selected ? 3 : pointer.hovered ? 1 : 0; color: pane.selected ? pane.tones.accent : Theme.stageLine }
    }
    HoverHandler { id: pointer }
}
