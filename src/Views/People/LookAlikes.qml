import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.People
import Quirn.Shared

/** Faces filed under other people that may be one person: the user clicks those that are. */
Sheet {
    id: review

    required property double person
    required property string name

    width: Math.min(Theme.lookAlikes.width, (T.Overlay.overlay?.width ?? 0) - 2 * Theme.xl)
    height: Math.min(Theme.lookAlikes.height, (T.Overlay.overlay?.height ?? 0) - 2 * Theme.xl)
    lead: Component { FaceAvatar { size: Theme.avatarLarge; face: faces.cover } }
    title: qsTr("Photos That May Be %1").arg(name)
    readonly property bool hasNone: faces.count === 0 && !faces.loading
    info: hasNone ? "" : qsTr("Filed under other people, most alike first. Click each face that is %1; "
                              + "those you scroll past stay where they are and won't be suggested again.").arg(name)
    takesReturn: true
    onReturned: save()
    onOpened: {
        faces.load(person, name);
        grid.forceActiveFocus();
    }

    function save() {
        if (faces.loading)
            return;
        faces.save();
        close();
    }

    LookAlikeFaces { id: faces; library: Library; people: PeopleIndex }
    Rectangle {
        anchors.fill: parent
        color: Theme.stage
        readonly property Tones tones: Theme.night
        GridView {
            id: grid

            readonly property Tones tones: Theme.night
            readonly property int columns: Math.max(1, Math.floor(width / Theme.lookAlike))

            anchors { fill: parent; leftMargin: Theme.xl; rightMargin: Theme.l }
            topMargin: Theme.m
            bottomMargin: Theme.m
            focus: true
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            cellWidth: Math.floor((width - Theme.xs) / columns)
            cellHeight: cellWidth + (faces.mixed ? Theme.l + Theme.tiny : 0)
            currentIndex: -1
            highlightFollowsCurrentItem: false
            model: faces
            Keys.onSpacePressed: faces.toggle(currentIndex)
            T.ScrollBar.vertical: Scroller { lasting: true; tones: grid.tones }
            delegate: LookAlikeFace {
                id: tile
                // Seen is what the user had before their eyes: rows are made ahead of that.
                readonly property real middle: y + width / 2 - grid.contentY
                readonly property bool inSight: loaded && middle > 0 && middle < grid.height
                onInSightChanged: if (inSight) faces.see(index)
                width: grid.cellWidth - Theme.s
                height: grid.cellHeight - Theme.s
                current: GridView.isCurrentItem && grid.activeFocus
                showFrom: faces.mixed
                onClicked: { grid.currentIndex = index; grid.forceActiveFocus(); faces.toggle(index) }
            }
        }
        Column {
            anchors.centerIn: parent
            visible: faces.count === 0
            spacing: Theme.m
            Loader {
                anchors.horizontalCenter: parent.horizontalCenter
                active: faces.loading
                visible: active
                sourceComponent: Spinner { width: Theme.xl; height: Theme.xl }
            }
            Icon {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: !faces.loading
                size: 2 * Theme.iconLarge
                name: "person"
                color: grid.tones.soft
            }
            Label {
                text: faces.loading ? qsTr("Looking for faces that may be %1…").arg(review.name)
                                    : qsTr("No other faces look like %1").arg(review.name)
                font: Theme.title
                color: faces.loading ? grid.tones.soft : grid.tones.text
            }
        }
    }
    actions: [
        Row {
            anchors.verticalCenter: parent.verticalCenter
            visible: faces.count > 0
            spacing: Theme.m
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: qsTr("%1 of %2 chosen").arg(Format.number(faces.chosen)).arg(Format.number(faces.count))
                font: Theme.detail
                color: review.tones.soft
            }
            ActionButton {
                readonly property bool all: faces.chosen === faces.count
                kind: ActionButton.Quiet
                text: all ? qsTr("Choose None") : qsTr("Choose All")
                onClicked: { faces.chooseAll(!all); grid.forceActiveFocus() }    // Return means the answer again
            }
        },
        Row {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: Theme.s
            ActionButton { visible: !review.hasNone; text: qsTr("Cancel"); onClicked: review.close() }
            ActionButton {
                kind: ActionButton.Primary
                enabled: !faces.loading
                text: faces.chosen ? qsTr("Move %1 to %2").arg(Format.number(faces.chosen)).arg(review.name)
                                   : qsTr("Done")
                onClicked: review.save()
            }
        }
    ]
}
