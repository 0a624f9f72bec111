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
        spacing: Theme.m
        FlagToggles {
            anchors.verticalCenter: parent.verticalCenter
            photo: bar.photo
        }
        Divider { anchors.verticalCenter: parent.verticalCenter; height: Theme.icon; color: Theme.glassLine }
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
                    size: Theme.icon
                    onRated: stars => {
                        const again = bar.photo.rating === stars && !bar.photo.ratingAuto;
                        Library.decisions.setRating(again ? 0 : stars, false);
                    }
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
                text: bar.photo.ratingAuto
                      ? qsTr("Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.")
                      : qsTr("Rating (1–5, 0 clears)")
            }
        }
    }
}
