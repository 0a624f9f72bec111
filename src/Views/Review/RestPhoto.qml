import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** One photo of the list, large. */
Rectangle {
    id: view

    required property var photo
    property bool faces: false
    readonly property Tones tones: Theme.night

    color: Theme.stage
    onVisibleChanged: if (visible) faces = false

    TapHandler {}                                    // what lies below gets no clicks
    LoupeImage {
        anchors { fill: parent; margins: Theme.m; bottomMargin: Theme.answerBar + Theme.s }
        photo: view.photo
        showFaces: view.faces
    }
    Item {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.l }
        height: Theme.controlLarge
        Row {
            id: decisions
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.l
            StarRow {
                anchors.verticalCenter: parent.verticalCenter
                stars: view.photo.rating
                suggested: view.photo.ratingAuto
                showSuggested: true
                total: 5
                editable: true
                size: Theme.iconLarge
                onRated: stars => Library.confidentRest.reviewRateRest(view.photo.id, stars)
            }
            FlagToggles {
                anchors.verticalCenter: parent.verticalCenter
                photo: view.photo
                showSuggested: true
                size: Theme.iconLarge
            }
            CategoryBadge {
                anchors.verticalCenter: parent.verticalCenter
                photo: view.photo
                showScore: true
                size: Theme.iconTiny
            }
        }
        FittingRow {
            id: buttons
            room: parent.width - decisions.width - Theme.l
            anchors.right: parent.right
            spacing: Theme.s
            ActionButton {
                implicitHeight: Theme.controlLarge
                kind: ActionButton.Quiet
                symbol: "faces"
                text: qsTr("Show Faces")
                tip: iconOnly ? text : ""
                iconOnly: buttons.narrow
                checkable: true
                checked: view.faces
                onClicked: view.faces = !view.faces
            }
            ActionButton {
                implicitHeight: Theme.controlLarge
                kind: ActionButton.Quiet
                symbol: "zoom-in"
                text: qsTr("Zoom")
                key: qsTr("Space")
                tip: iconOnly ? text : ""
                iconOnly: buttons.narrow
                onClicked: Library.faceZoom.toggleFaceZoom()
            }
            ActionButton {
                implicitHeight: Theme.controlLarge
                kind: ActionButton.Primary
                text: qsTr("Back to the List")
                key: qsTr("Esc")
                onClicked: Library.confidentRest.reviewOpenRest("")
            }
        }
    }
}
