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
    Loader {                                         // its marks, where they don't reach into the next photo
        active: pane.shown.width >= Theme.marked.width && pane.shown.height >= Theme.marked.height
        x: pane.shown.x
        y: pane.shown.y
        width: pane.shown.width
        height: pane.shown.height
        sourceComponent: Item {
            id: over
            readonly property int margin: Math.min(Theme.s, (width - Theme.marked.width) / 2)
            Row {
                x: over.margin
                y: over.margin
                spacing: Theme.xs
                CategoryBadge {
                    anchors.verticalCenter: parent.verticalCenter
                    photo: pane.photo
                    showScore: true
                    size: Theme.iconTiny
                }
                Rectangle {
                    visible: pane.label !== "" && (pane.photo.suggestedTurns === 0 || over.width > Theme.decisions)
                    anchors.verticalCenter: parent.verticalCenter
                    width: rank.implicitWidth + Theme.m
                    height: Theme.controlTiny
                    radius: height / 2
                    color: Theme.glass
                    Label { id: rank; anchors.centerIn: parent; text: pane.label; font: Theme.labelSmall }
                }
                Loader {
                    active: pane.photo.suggestedTurns > 0
                    sourceComponent: RotateBadge { photo: pane.photo; tight: true }
                }
            }
            Rectangle {                              // what was decided
                x: over.width - width - over.margin
                y: over.height - height - over.margin
                width: decision.implicitWidth + Theme.l
                height: Theme.controlSmall
                radius: height / 2
                color: Theme.glass
                Row {
                    id: decision
                    anchors.centerIn: parent
                    spacing: Theme.xs
                    FlagIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        photo: pane.photo
                        size: Theme.iconSmall
                    }
                    StarRow {
                        anchors.verticalCenter: parent.verticalCenter
                        stars: pane.photo.rating
                        suggested: pane.photo.ratingAuto
                        total: 5
                        size: Theme.iconSmall
                    }
                }
            }
        }
    }
    Rectangle {                                      // the shot that the keys act on
        x: pane.shown.x - Theme.thick
        y: pane.shown.y - Theme.thick
        width: pane.shown.width + 2 * Theme.thick
        height: pane.shown.height + 2 * Theme.thick
        color: "transparent"
        border {
            width: pane.selected ? Theme.thick : pointer.hovered ? Theme.hair : 0
            color: pane.selected ? pane.tones.accent : Theme.stageLine
        }
    }
    HoverHandler { id: pointer }
}
