import QtQuick
import Quirn.Bridge
import Quirn.Compare
import Quirn.Controls
import Quirn.Faces
import Quirn.Keys

/** Everybody's face in each shot, and what follows from them: under the photos, beside them, or alone with a row per shot. */
Rectangle {
    id: board

    required property BurstFaces faces
    required property size room                      // of the whole screen
    property bool beside: false
    property bool alone: false
    property bool halved: false                      // alone, but for a photo beside it
    property bool tellsZoom: false                   // whose faces the photos are zoomed on
    signal opened

    readonly property Tones tones: Theme.night
    readonly property bool tall: beside && !alone
    readonly property int shots: faces.photoIDs.length
    readonly property int people: faces.names.length
    // Room for the faces under or beside the photos: more than this has to scroll.
    readonly property size shared: Qt.size(Math.round(room.width / 2), Math.round(Math.max(160, room.height * 0.45)))
    readonly property size wanted: Qt.size(Math.min(shared.width, matrix.implicitWidth + 2 * Theme.l),
                                           Math.min(shared.height, matrix.implicitHeight + 2 * Theme.m + (crowded ? Theme.controlLarge + Theme.m + (Library.view.loupeZoomed ? Theme.l : 0) : 0)))
    // Under the photos, words and button stand beside the faces where there is room; else over them.
    readonly property bool crowded: matrix.implicitWidth + 2 * Math.max(130 + 2 * Theme.l, larger.width + 2 * Theme.m) > room.width
    readonly property bool headed: alone || (!tall && crowded)
    readonly property int above: headed ? Math.max(words.height, larger.height) + 2 * Theme.m : tall ? words.height + 2 * Theme.l : Theme.m

    // When the faces have the screen: a row for each shot, as long as they are large enough for that. Many shots stand
    // beside each other, in as many bands as make the faces largest.
    readonly property int least: 64
    readonly property int most: 260
    readonly property size free: Qt.size(room.width / (halved ? 2 : 1) - 2 * Theme.l, room.height - above - Theme.m)
    readonly property int inRows: Math.min((free.height - matrix.head) / Math.max(1, shots), (free.width - matrix.besideShots) / Math.max(1, people)) - matrix.gap
    readonly property bool rows: inRows >= least

    color: tones.ground

    Label {
        id: words
        visible: width > 130
        x: Theme.l
        y: board.tall ? Theme.l : board.headed ? Theme.m + Theme.xs : Theme.l + Theme.tiny
        width: board.tall ? board.width - 2 * Theme.l : board.headed ? status.x - 2 * Theme.l : Math.min(230, matrix.x - 2 * Theme.l)
        text: board.faces.verdict
        wrapMode: Text.Wrap
    }
    Loader {
        id: status
        x: larger.x - width - (item?.visible ? Theme.s : 0)
        y: larger.y
        width: item?.visible ? item.implicitWidth : 0
        active: board.tellsZoom
        sourceComponent: FaceZoomStatus {}
    }
    ActionButton {
        id: larger
        x: board.tall ? Theme.l - Theme.s : board.width - width - Theme.m
        y: board.tall ? matrix.y + matrix.height + Theme.m : Theme.m
        kind: ActionButton.Quiet
        focusPolicy: Qt.NoFocus
        symbol: board.alone ? "reduce" : "enlarge"
        iconOnly: !board.tall && wordedWidth > (board.width - matrix.width) / 2 - Theme.l - Theme.m
        text: board.alone ? qsTr("Photos") : Commands.allFaces.text
        key: Commands.allFaces.keyText
        tip: board.alone ? qsTr("Back to the photos") : Commands.allFaces.tip
        onClicked: Commands.allFaces.run()
    }
    BurstFaceMatrix {
        id: matrix
        x: board.tall ? Theme.l : Math.round(Math.max(Theme.l, (board.width - width) / 2))
        y: board.above
        width: Math.min(implicitWidth, board.width - 2 * Theme.l)
        height: Math.min(implicitHeight, board.height - y - (board.tall ? larger.height + 2 * Theme.m : Theme.m))
        burst: board.faces
        transposed: board.alone && board.rows
        opens: board.alone
        bands: board.alone && !board.rows ? bandsFor(board.free, board.least, board.most) : 1
        cell: board.alone ? Math.max(board.least, Math.min(board.most, board.rows ? board.inRows : sideIn(board.free, bands))) : Math.round(Math.max(44, Math.min(64, board.room.width / 15, board.room.height / 12)))
        onOpen: board.opened()
    }
}
