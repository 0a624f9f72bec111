import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls

/** Floats on the photo: pick, reject, stars. */
Rectangle {
    id: bar

    required property var photo
    readonly property Tones tones: Theme.night

    implicitWidth: parts.implicitWidth + Theme.xl
    implicitHeight: Theme.controlLarge
    radius: height / 2
    color: Theme.glass
    border { width: Theme.hair; color: Theme.glassLine }

    Row {
        id: parts
        anchors.centerIn: parent
        spacing: Theme.s + 2
        FlagToggles {
            anchors.verticalCenter: parent.verticalCenter
            photo: bar.photo
        }
        Divider { anchors.verticalCenter: parent.verticalCenter; height: 14; color: Theme.glassLine }
        T.Control {
            id: rating
            anchors.verticalCenter: parent.verticalCenter
            hoverEnabled: true
            implicitWidth: implicitContentWidth
            implicitHeight: implicitContentHeight
            contentItem: Row {
                spacing: Theme.s
                StarRow {
                    anchors.verticalCenter: parent.verticalCenter
                    stars: bar.photo.rating
                    suggested: bar.photo.ratingAuto
                    total: 5
                    editable: true
                    size: 16
                    onRated: stars => Library.decisions.setRating(bar.photo.rating === stars && !bar.photo.ratingAuto ? 0 : stars, false)
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: bar.photo.ratingAuto && Settings.showSuggestedStars
                    text: qsTr("auto")
                    font: Theme.caption
                    color: bar.tones.soft
                }
            }
            Tip {
                control: rating
                text: bar.photo.ratingAuto ? qsTr("Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.")
                                           : qsTr("Rating (1–5, 0 clears)")
            }
        }
    }
}
