import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Faces
import Quirn.Shared

/** Everybody in every shot of a burst: a row for each person, a column for each shot; transposed the other way
    round. */
Item {
    id: matrix

    required property BurstFaces burst
    property int cell: Theme.faceCell
    property bool transposed: false
    property int bands: 1                            // a row of many shots goes on below, like words on a page
    property bool answers: false                     // a click answers which shot is chosen
    property bool opens: false                       // a click on a shot also opens it
    property string picked                           // answering: the shot that is chosen,
    property string focused                          // and the one that the keys act on
    readonly property Tones tones: Theme.night

    /** Answering: this shot was clicked. */
    signal pick(string id)
    /** The shot was selected and is to be shown large. */
    signal open(string id)

    readonly property int gap: Theme.faceGap
    readonly property int step: cell + gap
    readonly property int besideShots: Theme.shotNames                    // room for the names of the rows
    readonly property int besidePeople: Theme.personNames
    readonly property int side: transposed ? besideShots : besidePeople
    readonly property int head: Theme.control
    readonly property int worth: answers || opens ? Theme.control + Theme.m : 0    // room for what a shot is worth
    readonly property int foot: transposed ? 0 : worth
    readonly property int shotCount: burst.photoIDs.length
    readonly property int peopleCount: burst.names.length
    readonly property int columns: transposed ? peopleCount : shotCount
    readonly property int rows: transposed ? shotCount : peopleCount
    readonly property int perBand: Math.ceil(columns / bands)
    readonly property int bandHeight: rows * step + foot + Theme.m + head           // from one to the next
    // The names of the shots over their columns, with their marks, would run into each other.
    readonly property bool tight: burst.shots.some(shot => shotNameWidth(shot) > cell)
    readonly property string current: answers ? picked : Library.selection.selectedID
    readonly property color ink: answers ? tones.star : tones.accent

    function shotNameWidth(shot: var): real {
        const marks = (shot.best ? 1 : 0) + (shot.good ? 1 : 0);
        return letters.advanceWidth(shot.label) + marks * (Theme.iconSmall + Theme.tiny);
    }
    function choose(shot: int) {
        const id = burst.photoIDs[shot];
        if (answers)
            return pick(id);
        Library.selection.selectedID = id;
        if (opens)
            open(id);
    }
    /** The side of a face with the shots in so many bands, where there is that much room for the matrix. */
    function sideIn(room: size, bands: int): int {
        const height = (room.height + Theme.m) / bands - head - worth - Theme.m;
        const width = room.width - besidePeople;
        return Math.min(height / Math.max(1, peopleCount), width / Math.ceil(shotCount / bands)) - gap;
    }
    /** The bands that make the faces largest. Where they'd be smaller than the least, the matrix is to scroll down. */
    function bandsFor(room: size, least: int, most: int): int {
        let best = 1;
        for (let bands = 2; bands <= shotCount && sideIn(room, best) < most; ++bands)
            best = sideIn(room, bands) > sideIn(room, best) ? bands : best;
        const across = Math.max(1, Math.floor((room.width - besidePeople) / (least + gap)));
        return sideIn(room, best) >= least ? best : Math.max(1, Math.ceil(shotCount / across));
    }
    /** Where a cell lies among the others. */
    function cellX(column: int): int { return column % perBand * step }
    function cellY(column: int, row: int): int { return Math.floor(column / perBand) * bandHeight + row * step }
    /** Scrolls until the shot is in sight. */
    function reveal(id: string) {
        const shot = burst.photoIDs.indexOf(id);
        if (shot < 0)
            return;
        const x = transposed ? 0 : cellX(shot), y = transposed ? cellY(0, shot) : cellY(shot, 0);
        const tall = transposed ? step : rows * step + foot;
        cells.contentX = Math.max(0, Math.min(x, Math.max(cells.contentX, x + step - cells.width)));
        if (transposed || bands > 1)
            cells.contentY = Math.max(0, Math.min(y, Math.max(cells.contentY, y + tall - cells.height)));
    }

    implicitWidth: side + perBand * step
    implicitHeight: head + cells.contentHeight
    onCurrentChanged: reveal(current)
    onFocusedChanged: reveal(focused)
    Accessible.role: Accessible.Table
    Accessible.name: qsTr("Faces")

    FontMetrics { id: letters; font: Theme.label }
    Binding { target: matrix.burst; property: "cellPixels"; value: Math.round(matrix.cell * Screen.devicePixelRatio) }
    Binding {
        target: matrix.burst
        property: "enlargedPixels"
        value: Math.round(large.side * Screen.devicePixelRatio)
    }

    component Highlight: Rectangle {
        required property string shot
        readonly property int place: matrix.burst.photoIDs.indexOf(shot)
        visible: place >= 0
        readonly property real across: matrix.cell + 2 * Theme.xs    // it goes a little beyond the faces
        x: matrix.transposed ? Theme.tiny : matrix.side + matrix.cellX(place) - Theme.xs - cells.contentX
        y: matrix.transposed ? matrix.head + place * matrix.step - Theme.xs - cells.contentY
                             : matrix.cellY(place, 0) - heads.scrolled
        width: matrix.transposed ? Math.min(matrix.width, matrix.implicitWidth) - Theme.tiny : across
        height: matrix.transposed ? across
                                  : Math.min(matrix.height, matrix.head + matrix.rows * matrix.step + matrix.foot)
        radius: Theme.corner
        color: Qt.alpha(border.color, 0.16)
        border { width: Theme.tiny; color: matrix.tones.accent }
    }
    Item {                                           // behind the faces: the shot that is chosen, as a whole
        x: matrix.transposed ? 0 : matrix.side - Theme.xs
        y: matrix.transposed ? matrix.head - Theme.xs : 0
        width: matrix.width - x
        height: matrix.height - y
        clip: true
        Item {
            x: -parent.x
            y: -parent.y
            Highlight { shot: matrix.current; border.color: matrix.ink }
            Highlight { shot: matrix.answers ? matrix.focused : "" }
        }
    }

    Item {                                           // along the top, and over each further band
        id: heads
        readonly property real scrolled: matrix.bands > 1 ? cells.contentY : 0
        x: matrix.side
        width: cells.width
        height: matrix.bands > 1 ? matrix.height : matrix.head
        clip: true
        Repeater {
            model: matrix.columns
            Item {
                id: above
                required property int index
                x: matrix.cellX(index) - cells.contentX
                y: matrix.cellY(index, 0) - heads.scrolled
                width: matrix.cell
                height: matrix.head
                Loader {
                    readonly property int index: above.index
                    anchors.centerIn: parent
                    width: matrix.transposed ? Math.min(above.width, implicitWidth) : implicitWidth
                    sourceComponent: matrix.transposed ? personName : shotName
                }
                TapHandler { enabled: !matrix.transposed; onTapped: matrix.choose(above.index) }
            }
        }
    }
    Item {                                           // down the side
        y: matrix.head
        width: matrix.side
        height: cells.height
        clip: true
        Repeater {
            model: matrix.rows * matrix.bands
            Item {
                id: beside
                required property int index
                readonly property int row: index % matrix.rows
                x: matrix.transposed ? Theme.m : Theme.s
                y: matrix.cellY(Math.floor(index / matrix.rows) * matrix.perBand, row) - cells.contentY
                width: matrix.side - x - Theme.s
                height: matrix.cell
                Loader {
                    readonly property int index: beside.row
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(beside.width, implicitWidth)
                    sourceComponent: matrix.transposed ? decidedShot : personName
                }
                TapHandler { enabled: matrix.transposed; onTapped: matrix.choose(beside.index) }
            }
        }
    }
    Component {
        id: personName
        PersonName {
            burst: matrix.burst
            person: parent.index
            brief: matrix.transposed && matrix.cell < Theme.faceNamed
        }
    }
    Component {
        id: shotName
        ShotName {
            burst: matrix.burst
            shot: parent.index
            current: burst.photoIDs[shot] === matrix.current
            brief: !matrix.transposed && matrix.tight
            ink: current ? matrix.ink : matrix.tones.text
        }
    }
    Component {
        id: decidedShot
        Column {
            id: decided
            readonly property int index: parent.index
            readonly property var photo: matrix.burst.photos[index]
            spacing: Theme.xs
            Loader { readonly property int index: decided.index; sourceComponent: shotName }
            Row {
                visible: !!decided.photo
                spacing: Theme.s
                StarRow {
                    anchors.verticalCenter: parent.verticalCenter
                    stars: decided.photo?.rating ?? 0
                    suggested: decided.photo?.ratingAuto ?? false
                    total: 5
                    editable: true
                    size: Theme.iconSmall
                    onRated: stars => {
                        Library.selection.selectedID = decided.photo.id;
                        const again = decided.photo.rating === stars && !decided.photo.ratingAuto;
                        Library.decisions.setRating(again ? 0 : stars, false);
                    }
                }
                FlagToggles {
                    anchors.verticalCenter: parent.verticalCenter
                    photo: decided.photo ?? Library.photos.find("")
                    size: Theme.iconSmall
                }
            }
        }
    }

    Flickable {
        id: cells

        // The cell under the pointer.
        property int shot: -1
        property int person: -1

        function point(at: point) {
            const band = matrix.bands > 1 ? Math.floor(at.y / matrix.bandHeight) : 0;
            const inBand = Math.floor(at.x / matrix.step);
            const column = band * matrix.perBand + inBand;
            const row = Math.floor((at.y - band * matrix.bandHeight) / matrix.step);
            const inside = inBand >= 0 && inBand < matrix.perBand && column >= 0 && column < matrix.columns
                           && row >= 0 && row < matrix.rows;
            shot = !inside ? -1 : matrix.transposed ? row : column;
            person = !inside ? -1 : matrix.transposed ? column : row;
        }

        x: matrix.side
        y: matrix.head
        width: matrix.width - x
        height: matrix.height - y
        contentWidth: matrix.perBand * matrix.step
        contentHeight: (matrix.bands - 1) * matrix.bandHeight + matrix.rows * matrix.step + matrix.foot
        clip: contentWidth > width || contentHeight > height
        interactive: clip
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.horizontal: Scroller { lasting: true }
        T.ScrollBar.vertical: Scroller { lasting: true }

        // All of them at once: nothing is made while they scroll.
        Repeater {
            model: matrix.columns * matrix.rows
            FaceCell {
                required property int index
                readonly property int column: index % matrix.columns
                readonly property int row: Math.floor(index / matrix.columns)
                x: matrix.cellX(column)
                y: matrix.cellY(column, row)
                width: matrix.cell
                height: matrix.cell
                burst: matrix.burst
                shot: matrix.transposed ? row : column
                person: matrix.transposed ? column : row
            }
        }
        Repeater {                                   // what the shots are worth, to choose by
            model: matrix.foot > 0 ? matrix.columns : 0
            Column {
                id: worth
                required property int index
                readonly property var photo: matrix.burst.photos[index] ?? Library.photos.find("")
                x: matrix.cellX(index)
                y: matrix.cellY(index, matrix.rows)
                width: matrix.cell
                spacing: Theme.xs
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Theme.xs
                    CategoryBadge {
                        anchors.verticalCenter: parent.verticalCenter
                        photo: worth.photo
                        showScore: true
                        size: Theme.markTiny
                    }
                    FlagIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        photo: worth.photo
                        size: Theme.iconTiny
                    }
                }
                StarRow {
                    anchors.horizontalCenter: parent.horizontalCenter
                    stars: worth.photo.rating
                    suggested: worth.photo.ratingAuto
                    total: 5
                    size: Math.min(Theme.iconTiny, Math.floor(worth.width / 6))
                }
                TapHandler { onTapped: matrix.choose(worth.index) }
            }
        }
        HoverHandler {
            id: pointer
            onPointChanged: if (hovered) cells.point(point.position)
            onHoveredChanged: cells.point(hovered ? point.position : Qt.point(-1, -1))
        }
        TapHandler {
            onTapped: event => {
                cells.point(event.position);
                const onFace = matrix.burst.isVisible(cells.shot, cells.person);
                if (cells.shot >= 0 && onFace && !matrix.answers && !matrix.opens)
                    matrix.burst.zoomOn(cells.shot, cells.person);
                else if (cells.shot >= 0)
                    matrix.choose(cells.shot);
            }
        }
    }

    FaceCell {                                       // the face under the pointer; it takes no clicks
        id: large

        readonly property real factor: Math.max(1.4, Math.min(2.4, Theme.faceLarge / matrix.cell))
        readonly property int side: Math.round(factor * matrix.cell)
        readonly property int column: matrix.transposed ? person : shot
        readonly property int row: matrix.transposed ? shot : person
        // It grows away from the edges of the matrix.
        function grown(place: int, count: int): real {
            return (side - matrix.cell) * (place === 0 ? 0 : place === count - 1 ? 1 : 0.5);
        }

        visible: shot >= 0 && matrix.burst.isVisible(shot, person)
        x: cells.x + matrix.cellX(column) - cells.contentX - grown(column % matrix.perBand, matrix.perBand)
        y: cells.y + matrix.cellY(column, row) - cells.contentY - grown(row, matrix.rows)
        width: side
        height: side
        burst: matrix.burst
        shot: cells.shot
        person: cells.person
        enlarged: true
        Repeater {
            model: 5
            Rectangle {
                required property int index
                z: -1
                readonly property int reach: index * Theme.thick + Theme.tiny
                anchors { fill: parent; margins: -reach }
                radius: reach
                color: Theme.shade
                opacity: 0.12
            }
        }
    }
    T.Control {                                      // off, so that the pointer still reaches the face below
        id: words
        readonly property bool onFace: large.visible
        enabled: false
        visible: cells.shot >= 0
        x: onFace ? large.x : cells.x + matrix.cellX(large.column) - cells.contentX
        y: onFace ? large.y : cells.y + matrix.cellY(large.column, large.row) - cells.contentY
        width: onFace ? large.width : matrix.cell
        height: width
        Tip {
            control: words
            text: cells.shot < 0 ? "" : matrix.burst.details(cells.shot, cells.person)
                + (!words.onFace ? "" : "\n" + (matrix.answers ? qsTr("Click to pick this shot")
                : matrix.opens ? qsTr("Click to open this shot") : qsTr("Click to zoom on this person in every frame")))
        }
    }
}
