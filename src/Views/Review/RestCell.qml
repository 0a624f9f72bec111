import QtQuick
import QtQuick.Templates as T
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

        T.AbstractButton {
            id: picture
            anchors {
                left: parent.left
                right: parent.right
                top: parent.top
                bottom: bar.top
                margins: Theme.s
                bottomMargin: 0
            }
            hoverEnabled: true
            focusPolicy: Qt.NoFocus
            Accessible.name: cell.photo.filename
            onClicked: Library.confidentRest.reviewOpenRest(cell.photo.id)
            contentItem: PhotoImage {
                detail: width * Screen.devicePixelRatio > Theme.thumbnail ? PhotoImage.Screen : PhotoImage.Thumbnail
                path: cell.photo.path
                turns: cell.photo.rotation
                opacity: cell.photo.flag === Flag.Reject ? 0.6 : 1
            }
            Loader {
                active: picture.hovered
                sourceComponent: Tip {
                    control: picture
                    text: qsTr("Open it large: zoom, faces (Esc to come back)")
                }
            }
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
