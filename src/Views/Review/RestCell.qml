import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One of the ratings that the program is sure of. */
Item {
    id: cell

    required property var photo

    Rectangle {
        anchors { fill: parent; rightMargin: Theme.m; bottomMargin: Theme.m }
        color: pointer.hovered ? Theme.tileHover : Theme.tile

        PhotoImage {
            anchors {
                left: parent.left
                right: parent.right
                top: parent.top
                bottom: bar.top
                margins: Theme.s
                bottomMargin: 0
            }
            detail: width * Screen.devicePixelRatio > Theme.thumbnail ? PhotoImage.Screen : PhotoImage.Thumbnail
            path: cell.photo.path
            turns: cell.photo.rotation
            opacity: cell.photo.flag === Flag.Reject ? 0.6 : 1
            TapHandler { onTapped: Library.confidentRest.reviewOpenRest(cell.photo.id) }
        }
        Item {
            id: bar
            anchors {
                left: parent.left
                right: parent.right
                bottom: parent.bottom
                leftMargin: Theme.m
                rightMargin: Theme.m
            }
            height: Theme.controlLarge
            StarRow {
                id: stars
                anchors.verticalCenter: parent.verticalCenter
                stars: cell.photo.rating
                suggested: cell.photo.ratingAuto
                showSuggested: true
                total: 5
                editable: true
                size: Theme.iconLarge
                onRated: stars => Library.confidentRest.reviewRateRest(cell.photo.id, stars)
            }
            FlagToggles {
                anchors { left: stars.right; leftMargin: Theme.m; verticalCenter: parent.verticalCenter }
                photo: cell.photo
                showSuggested: true
                size: Theme.icon
            }
            CategoryBadge {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                photo: cell.photo
                showScore: true
                size: Theme.iconTiny
            }
        }
        HoverHandler { id: pointer }
    }
}
