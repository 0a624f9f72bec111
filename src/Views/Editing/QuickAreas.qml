import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The photo's areas: one of them has its slider here. */
Column {
    id: quick

    property int chosen: -1
    property Tones tones: Theme.around(quick)
    readonly property var areas: PhotoEditor.shownAreas
    readonly property int current: areas.includes(chosen) ? chosen : areas[0] ?? -1
    readonly property int revision: PhotoEditor.areas.revision
    readonly property bool looked: PhotoEditor.areaRevision >= 0 && PhotoEditor.knowsAreas()
    signal allAsked

    function isChanged(area: int): bool {
        const inFaces = area === Edits.Faces && PhotoEditor.faces.isChanged;
        return revision >= 0 && (PhotoEditor.areas.isChanged(area) || inFaces);
    }
    function reset(area: int) {
        if (area === Edits.Faces)
            PhotoEditor.faces.resetAll();
        else
            PhotoEditor.areas.resetArea(area);
    }
    function point(area: int) {
        PhotoEditor.areas.pointed = Library.view.loupe && !Library.view.compare ? area : -1;
    }

    spacing: Theme.s
    Component.onDestruction: {
        PhotoEditor.areas.pointed = -1;
        if (PhotoEditor.areas.overlay === current)
            PhotoEditor.areas.overlay = -1;
    }
    Connections {
        target: PhotoEditor.areas
        function onSelectedChanged() {
            if (PhotoEditor.areas.selected >= 0)
                quick.chosen = PhotoEditor.areas.selected;
        }
    }

    Item {
        width: parent.width
        height: name.height
        Label { id: name; text: qsTr("Areas"); font: Theme.heading }
        Label {
            visible: quick.areas.length > 0
            anchors { right: parent.right; baseline: name.baseline }
            text: qsTr("or click one on the photo")
            font: Theme.caption
            color: quick.tones.faint
        }
    }
    Row {
        visible: quick.areas.length === 0
        spacing: Theme.s
        Icon { visible: PhotoEditor.isFindingAreas; name: "waiting"; color: quick.tones.faint }
        Label {
            width: quick.width
            text: PhotoEditor.isFindingAreas ? qsTr("Finding areas…")
                : quick.looked ? qsTr("Quirn found no areas in this photo.")
                : qsTr("Areas show here once Quirn has looked at the photo.")
            font: Theme.detail
            color: quick.tones.soft
            wrapMode: Text.Wrap
        }
    }
    Flow {
        visible: quick.areas.length > 0
        width: parent.width
        spacing: Theme.xs
        Repeater {
            model: quick.areas
            AreaTile {
                id: tile
                required property int modelData
                required property int index
                readonly property bool alone: index % 2 === 0 && index === quick.areas.length - 1
                width: alone ? quick.width : (quick.width - Theme.xs) / 2
                area: modelData
                checked: quick.current === modelData
                changed: quick.isChanged(modelData)
                onClicked: {
                    quick.chosen = modelData;
                    if (PhotoEditor.areas.selected >= 0)     // the card on the photo follows
                        PhotoEditor.areas.selected = modelData;
                }
                onHoveredChanged: {
                    rest.running = hovered;
                    if (!hovered)
                        quick.point(-1);
                }
                Timer { id: rest; interval: Theme.quick; onTriggered: quick.point(tile.modelData) }
            }
        }
    }
    Rectangle {
        visible: quick.current >= 0
        width: parent.width
        height: card.implicitHeight + 2 * Theme.s
        radius: Theme.s
        color: quick.tones.card
        Column {
            id: card
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.s }
            spacing: Theme.xs
            Item {
                width: parent.width
                height: Theme.controlSmall
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    text: quick.current < 0 ? "" : PhotoEditor.areas.title(quick.current)
                    font: Theme.heading
                }
                Row {
                    anchors { right: parent.right; rightMargin: -Theme.xs; verticalCenter: parent.verticalCenter }
                    ActionButton {
                        visible: quick.isChanged(quick.current)
                        implicitHeight: Theme.controlSmall
                        kind: ActionButton.Quiet
                        iconOnly: true
                        symbol: "reset"
                        ink: lit ? quick.tones.text : quick.tones.faint
                        text: quick.current < 0 ? "" : qsTr("Reset %1").arg(PhotoEditor.areas.title(quick.current))
                        tip: text
                        onClicked: quick.reset(quick.current)
                    }
                    ActionButton {
                        implicitHeight: Theme.controlSmall
                        kind: ActionButton.Quiet
                        iconOnly: true
                        symbol: "eye"
                        ink: PhotoEditor.areas.overlay === quick.current ? quick.tones.accent
                            : lit ? quick.tones.text : quick.tones.faint
                        text: qsTr("Show on the photo")
                        tip: quick.current < 0 ? "" : Areas.showTip(quick.current)
                        onClicked: Areas.toggleOverlay(quick.current)
                    }
                }
            }
            Loader {
                width: parent.width
                active: quick.current >= 0
                sourceComponent: quick.current === Edits.Faces ? faces : filter
                Component { id: filter; AreaIntentRow { area: Math.max(0, quick.current); ends: true } }
                Component { id: faces; QuickFaces {} }
            }
            TextLink {
                width: Math.min(implicitWidth, parent.width)
                text: quick.current < 0 ? "" : Areas.moreText(quick.current)
                onClicked: quick.allAsked()
            }
        }
    }
}
