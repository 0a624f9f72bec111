import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Grid
import Quirn.Keys
import Quirn.Shared
import Quirn.Tiles

/** The photos on show: square tiles in as many columns as fit, by date when a year, month or day is open. */
Rectangle {
    id: grid

    property alias dates: dateGuide                  // leads through the catalog's years, months and days
    readonly property Tones tones: Theme.night

    /** Selects the photo a row above (-1) or below (1) the selected one. */
    function moveVertically(direction: int) { gridGuide.moveVertically(direction) }

    color: Theme.stage
    clip: true
    Accessible.role: Accessible.List
    Accessible.name: qsTr("Photos")

    Connections {
        target: Commands
        enabled: grid.visible
        function onMovedVertically(direction: int) { grid.moveVertically(direction) }
        function onPaged(pages: real) { view.page(pages) }
    }
    Connections {
        target: Commands
        function onSteppedPeriod(offset: int) { dateGuide.step(offset) }
    }
    GridGuide {
        id: gridGuide
        library: Library
        view: view
        flow: flow
        onWaiting: turner.wait()
        onTurned: turner.turn()
    }
    DateGuide { id: dateGuide; library: Library }
    Glimpses { library: Library; view: view }
    GridTurner { id: turner; view: view }
    SquareLayout { id: squares; bottomRoom: controls.height + 2 * Theme.l }
    FlowLayout { id: flow }

    TileScroller {
        id: view

        anchors { left: parent.left; right: rail.left; top: parent.top; bottom: parent.bottom }
        model: VisibleTiles { library: Library; engine: Engine; hovered: menu.visible ? menu.position : view.hovered }
        tileLayout: gridGuide.byDate ? flow : squares
        steady: Library.selection.selectedID
        wheelStep: Theme.tileSide + Theme.tileGap
        tile: Component { PhotoTile {} }
        extra: Component { FlowExtra { guide: gridGuide; dates: dateGuide } }
        onClicked: (position, modifiers) => gridGuide.click(position, modifiers)
        onDoubleClicked: (position, modifiers) => gridGuide.doubleClick(position, modifiers)
        onMenuRequested: (position, point) => {
            menu.position = position;
            menu.photo = Library.visible.photo(position);
            menu.popup(point.x, point.y);
        }
        covered: controls.height + Theme.l
        PhotoMenu {
            id: menu
            property int position: -1                // its tile stays lit
        }
        MarkTip { view: view }
    }
    DateRail {
        id: rail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        dates: dateGuide.parts
        onChosen: id => gridGuide.jumpToSection(id)
    }
    FloatingControls {
        id: controls
        narrow: grid.width < Theme.photosLeast
        anchors { right: rail.left; rightMargin: Theme.xl; bottom: parent.bottom; bottomMargin: Theme.l }
    }
}
