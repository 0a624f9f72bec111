import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The photo's areas under the pointer: pointed at they light up, clicked or dragged they change. */
Item {
    id: picker

    required property rect frame                     // where the photo lies
    readonly property int selected: PhotoEditor.areas.selected
    readonly property int known: PhotoEditor.areaRevision
    readonly property bool free: !PhotoEditor.crop.active && !PhotoEditor.originalHeld && !Library.view.loupeZoomed
    readonly property bool active: known >= 0 && PhotoEditor.panelShown && free && PhotoEditor.knowsAreas()
    property int hovered: -1
    property point clicked

    function open(area: int, x: real, y: real) {
        clicked = Qt.point(x, y);
        PhotoEditor.areas.selected = area;
        PhotoEditor.autoEdit.prepareArea(area);
    }

    // A pointer that rests wants to see the photo, and one that a photo came under hasn't moved yet.
    function look(x: real, y: real) {
        if (hovered < 0 && Math.abs(x - rest.x) + Math.abs(y - rest.y) < Theme.s)
            return;
        // A mask that was switched on stays.
        hovered = PhotoEditor.areas.overlay < 0 ? PhotoEditor.areaAt(Qt.point(x, y), frame) : -1;
        restAt(x, y);
        rest.restart();
    }
    function restAt(x: real, y: real) {
        rest.x = x;
        rest.y = y;
    }
    Timer {
        id: rest
        property real x: -Theme.s
        property real y
        interval: Theme.glance
        onTriggered: picker.hovered = -1
    }
    onHoveredChanged: PhotoEditor.areas.pointed = hovered
    onActiveChanged: if (!active) hovered = -1
    Component.onDestruction: PhotoEditor.areas.pointed = -1

    // The way that an area is dragged. It belongs to one photo, and counts from its first step, also while the ends
    // that it leads to are still being found.
    QtObject {
        id: pull

        property int held: -1                        // the one that was pressed
        property bool moves: false
        property bool ended: false                   // before they were found
        property real last
        property real way
        property real level: NaN                     // where it began

        function begin(area: int, x: real) {
            held = area;
            moves = ended = false;
            last = x;
            way = 0;
            level = NaN;
        }
        function go(x: real, speed: real) {
            way += (x - last) / Theme.areaWay * speed;
            last = x;
            set();
        }
        function set() {
            if (held < 0 || !moves || !PhotoEditor.areas.hasIntent(held))
                return;
            if (isNaN(level))
                level = PhotoEditor.areas.level(held);
            PhotoEditor.areas.setLevel(held, Math.max(-1, Math.min(1, Math.round(100 * (level + way)) / 100)));
        }
        function end() {
            ended = !PhotoEditor.areas.hasIntent(held) && PhotoEditor.autoEdit.isPreparing(held);
            if (ended)
                return;
            PhotoEditor.edit.endGesture(qsTr("%1 Auto").arg(PhotoEditor.areas.title(held)));
            held = -1;
        }
    }
    Connections {
        target: PhotoEditor.edit
        function onPhotoChanged() {
            pull.held = -1;
            PhotoEditor.areas.selected = -1;         // its card was about the other photo
        }
    }

    MouseArea {
        id: area
        anchors.fill: parent
        enabled: picker.active
        visible: picker.active
        hoverEnabled: true
        preventStealing: true
        onPositionChanged: mouse => {
            if (!pressed)
                return picker.look(mouse.x, mouse.y);
            if (pull.held < 0 || !pull.moves && Math.abs(mouse.x - pull.last) < Theme.s)
                return;
            if (!pull.moves) {
                pull.moves = true;
                pull.last = mouse.x;
                picker.hovered = -1;                 // the photo is to be seen now
                picker.open(pull.held, mouse.x, mouse.y);
            }
            pull.go(mouse.x, mouse.modifiers & Qt.ControlModifier ? 0.2 : 1);
        }
        onEntered: picker.restAt(mouseX, mouseY)
        onExited: picker.hovered = -1
        onPressed: mouse => {
            pull.begin(PhotoEditor.areaAt(Qt.point(mouse.x, mouse.y), picker.frame), mouse.x);
            if (pull.held < 0)
                PhotoEditor.areas.selected = -1;
            mouse.accepted = pull.held >= 0;         // else the photo itself is meant
        }
        onReleased: mouse => {
            if (pull.held >= 0)
                pull.moves ? pull.end() : picker.open(pull.held, mouse.x, mouse.y);
        }
        onDoubleClicked: mouse => {
            picker.hovered = -1;
            PhotoEditor.areas.selected = -1;
            PhotoEditor.autoEdit.applyRecommendedArea(pull.held);
            pull.held = -1;                          // its release asks for nothing more
        }
    }
    Rectangle {
        readonly property int badge: PhotoEditor.showOriginal ? Theme.l + Theme.control + Theme.xs : 0    // above it
        visible: picker.hovered >= 0
        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(badge, Math.max(0, picker.frame.y) + Theme.m)
        width: words.implicitWidth + 2 * Theme.m
        height: Theme.control
        radius: height / 2
        color: Theme.glass
        Row {
            id: words
            readonly property Tones tones: Theme.night
            anchors.centerIn: parent
            spacing: Theme.iconGap
            Icon {
                anchors.verticalCenter: parent.verticalCenter
                size: Theme.iconSmall
                name: Areas.symbol(Math.max(0, picker.hovered))
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: PhotoEditor.areas.title(Math.max(0, picker.hovered))
                font: Theme.value
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                text: qsTr("click or drag ↔ to adjust, double-click to apply the recommendation")
                font: Theme.detail
                color: words.tones.soft
            }
        }
    }
    Connections {
        target: PhotoEditor.autoEdit
        function onAreasChanged() {
            pull.set();
            if (pull.held >= 0 && pull.ended)
                pull.end();
        }
        function onAreaApplied(area: int, level: real) {
            const percent = Math.round(100 * level);
            const shown = (percent < 0 ? "−" : "+") + Math.abs(percent);
            notice.show(qsTr("%1 Smart Filter · %2 (recommended)").arg(PhotoEditor.areas.title(area)).arg(shown));
        }
        function onAreaHasNothing() { notice.show(qsTr("Quirn has nothing to change here.")) }
    }
    Rectangle {                                      // says what a double click did
        id: notice
        function show(text: string) {
            said.text = text;
            opacity = 1;
            leave.restart();
        }
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: Theme.l + Theme.controlLarge + Theme.s    // above the stars
        }
        width: said.implicitWidth + 2 * Theme.m
        height: Theme.control
        radius: height / 2
        color: Theme.glass
        opacity: 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        Label { id: said; anchors.centerIn: parent; tones: Theme.night; font: Theme.label }
        Timer { id: leave; interval: Theme.message; onTriggered: notice.opacity = 0 }
    }
    Loader {
        readonly property real below: picker.clicked.y + Theme.xl
        readonly property real above: picker.clicked.y - Theme.xl - height
        active: picker.active && picker.selected >= 0
        x: Math.max(Theme.s, Math.min(picker.width - width - Theme.s, picker.clicked.x - width / 2))
        y: below + height < picker.height - Theme.s ? below : Math.max(Theme.s, above)
        sourceComponent: AreaCard { area: picker.selected; onClosed: PhotoEditor.areas.selected = -1 }
    }
}
