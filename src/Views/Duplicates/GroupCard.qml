import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Duplicates

/** The files of one photo. The bright one stays, the dim ones would go; a click keeps another one instead. */
Rectangle {
    id: card

    required property var group                      // a DuplicateCard
    required property int tile
    required property int most                       // of all there is
    readonly property int photo: Math.round(tile / 1.5)
    readonly property Tones tones: Theme.night
    signal kept(var file)
    signal trashed(var files)                        // wants these to go
    signal othersTrashed(var files)                  // and these, as far as the kept one makes up for them

    width: Math.min(most, group.tiles.length * (tile + Theme.m) + Theme.m)
    height: Theme.copyHead + photo + Theme.copyFacts + (group.versions ? 0 : Theme.control + Theme.m) + Theme.m
    radius: Theme.cornerLarge
    color: Theme.tile

    Icon {
        id: kind
        x: Theme.m
        y: (Theme.copyHead - height) / 2
        name: card.group.symbol
        color: card.tones.soft
    }
    Label {
        anchors {
            left: kind.right
            leftMargin: Theme.s
            right: parent.right
            rightMargin: Theme.m
            verticalCenter: kind.verticalCenter
        }
        text: card.group.title
        font: Theme.heading
    }
    Flickable {
        id: strip
        x: Theme.m
        y: Theme.copyHead
        width: parent.width - 2 * x
        height: card.photo + Theme.copyFacts
        contentWidth: files.width
        clip: contentWidth > width
        interactive: clip
        flickableDirection: Flickable.HorizontalFlick
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.horizontal: Scroller { lasting: true }
        Row {
            id: files
            spacing: Theme.m
            Repeater {
                model: card.group.tiles.length
                FileTile {
                    required property int index
                    width: card.tile
                    photo: card.photo
                    file: card.group.tiles[index] ?? {}
                    versions: card.group.versions
                    chosen: card.group.chosen
                    onKept: card.kept(file.id)
                    onTrashed: card.trashed([file])
                }
            }
        }
    }
    ActionButton {
        anchors { left: parent.left; leftMargin: Theme.m; bottom: parent.bottom; bottomMargin: Theme.m }
        visible: !card.group.versions
        enabled: card.group.others > 0
        symbol: "delete"
        text: card.group.others === 1 || card.group.tiles.length === 2 ? qsTr("Move the Other to Trash")
            : qsTr("Move %1 Others to Trash").arg(card.group.others)
        tip: qsTr("Keeps the one marked Keep (click another to keep it instead), and any that is larger, "
                  + "comes straight from the camera, or has work of yours that it lacks")
        onClicked: card.othersTrashed(card.group.tiles.filter(file => file.goes))
    }
}
