import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Keys

/** What is open holds no photos, or they can't be seen now. */
EmptyState {
    id: state

    readonly property bool away: Library.reloading.isUnreadable
    readonly property bool ofAlbum: Albums.isAlbumShown
    readonly property bool below: !away && Catalog.photosBelow > 0 && !Library.loading.includeSubfolders
    readonly property int absent: Library.loading.awayCount
    readonly property int lost: Library.loading.lostCount
    readonly property bool reading: reason.isReading && !ofAlbum && !below && absent === 0
    readonly property string what: reading ? qsTr("Looking for photos in “%1”…")
                                 : away ? qsTr("“%1” can't be opened")
                                 : qsTr("No photos in “%1”")

    EmptyReason { id: reason; catalog: Catalog; library: Library }

    symbol: ofAlbum ? "album" : reading ? "waiting" : "folder"
    title: what.arg(WindowTitle.title)
    detail: absent > 0 ? qsTr("Its %Ln photo(s) lie on drives that aren't connected.", "", absent)
          : lost > 0 ? qsTr("Its %Ln photo(s) lie in folders that were moved or renamed.", "", lost)
          : ofAlbum && Albums.shown.count > 0
            ? qsTr("Its %Ln photo(s) aren't in the Library any more: add their folder again.", "", Albums.shown.count)
          : ofAlbum ? qsTr("Right-click photos anywhere in the Library to add them.")
          : below ? qsTr("Its subfolders hold %Ln photo(s).", "", Catalog.photosBelow)
          : reason.text ? reason.text
          : Library.loading.collectionID !== "" ? qsTr("Nothing in the Library belongs here now.")
          : away ? qsTr("It isn't there, or it can't be read. If it lies on a drive, connect the drive.")
          : qsTr("It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.")
    action: Library.loading.collectionID !== "" || reading ? ""
          : below ? qsTr("Show Subfolders’ Photos")
          : reason.isForbidden ? qsTr("Give Access…")
          : Commands.addFolder.text
    onActed: below ? Commands.subfolders.run() : reason.isForbidden ? reason.giveAccess() : Commands.addFolder.run()
}
