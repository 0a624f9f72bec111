import QtQuick
import Quirn.Bridge
import Quirn.Compare
import Quirn.Controls
import Quirn.Faces
import Quirn.Keys

/** Everybody's face in each shot, and what follows from them: under the photos, beside them, or alone with a row per
    shot. */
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
    readonly property size shared: Qt.size(Math.round(0.5 * room.width), Math.round(0.45 * room.height))
    // What the faces take there, however large they are shown alone.
    readonly property size needed: Qt.size(matrix.besidePeople + shots * (small + matrix.gap),
                                           matrix.head + people * (small + matrix.gap))
    readonly property size wanted: {
        const zoomedOn = Library.view.loupeZoomed ? Theme.l : 0;
        const head = crowded ? Theme.controlLarge + Theme.m + zoomedOn : 0;
        return Qt.size(Math.min(shared.width, needed.width + 2 * Theme.l),
                       Math.min(shared.height, needed.height + 2 * Theme.m + head));
    }
    // Under the photos, words and button stand beside the faces where there is room; else over them.
    readonly property real besideFaces: (board.width - needed.width) / 2
    readonly property bool crowded: needed.width + 2 * (Theme.verdictLeast + 2 * Theme.l) > room.width
    readonly property bool headed: alone || (!tall && crowded)
    readonly property int above: {
        if (headed)
            return Math.max(words.height, larger.height) + 2 * Theme.m;
        return tall ? words.height + 2 * Theme.l : Theme.m;
    }

    // When the faces have the screen: a row for each shot, as long as they are large enough for that. Many shots stand
    // beside each other, in as many bands as make the faces largest.
    readonly property size free: Qt.size(room.width / (halved ? 2 : 1) - 2 * Theme.l, room.height - above - Theme.m)
    readonly property int inRows: {
        const high = (free.height - matrix.head) / Math.max(1, shots);
        const wide = (free.width - matrix.besideShots) / Math.max(1, people);
        return Math.min(high, wide) - matrix.gap;
    }
    readonly property bool rows: inRows >= Theme.faceCell
    readonly property int small: {
        const side = Math.min(room.width / 15, room.height / 12);
        return Math.round(Math.max(Theme.faceSmall, Math.min(Theme.faceCell, side)));
    }

    color: tones.ground

    Label {
        id: words
        visible: width > Theme.verdictLeast
        x: Theme.l
        y: board.tall ? Theme.l : board.headed ? Theme.m + Theme.xs : Theme.l + Theme.tiny
        width: board.tall ? board.width - 2 * Theme.l
            : board.headed ? status.x - 2 * Theme.l : Math.min(Theme.verdictMost, board.besideFaces - 2 * Theme.l)
        text: board.faces.verdict
        wrapMode: Text.Wrap
        // Under the photos the faces need the room, and their marks say the same.
        maximumLineCount: board.alone || board.tall ? 100
            : board.headed ? 2 : Math.max(1, Math.floor((board.height - y) / (letters.height * lineHeight)))
        elide: Text.ElideRight
        FontMetrics { id: letters; font: Theme.body }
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
        // Over the faces it shares its row with the words alone: how large the faces are follows from that row.
        readonly property real space: board.headed ? board.width - Theme.verdictLeast : board.besideFaces
        iconOnly: !board.tall && wordedWidth > space - Theme.l - Theme.m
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
        bands: board.alone && !board.rows ? bandsFor(board.free, Theme.faceCell, Theme.faceMost) : 1
        cell: {
            if (!board.alone)
                return board.small;
            const side = board.rows ? board.inRows : sideIn(board.free, bands);
            return Math.max(Theme.faceCell, Math.min(Theme.faceMost, side));
        }
        onOpen: board.opened()
    }
}
