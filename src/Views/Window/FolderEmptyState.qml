import QtQuick
import Quirn.Bridge
import Quirn.Keys

/** What is open holds no photos, or can't be read. */
EmptyState {
    readonly property bool away: Library.reloading.isUnreadable
    readonly property bool ofAlbum: Albums.isAlbumShown
    readonly property bool below: !away && Catalog.photosBelow > 0 && !Library.loading.includeSubfolders

    symbol: ofAlbum ? "album" : "folder"
    title: (away ? qsTr("“%1” can't be opened") : qsTr("No photos in “%1”")).arg(WindowTitle.title)
    detail: ofAlbum && Albums.shown.count > 0 ? qsTr("Its %Ln photo(s) lie on drives that aren't connected.", "", Albums.shown.count)
          : ofAlbum ? qsTr("Right-click photos anywhere in the Library to add them.")
          : below ? qsTr("Its subfolders hold %Ln photo(s).", "", Catalog.photosBelow)
          : away ? qsTr("It isn't there, or it can't be read. If it lies on a drive, connect the drive.") : qsTr("It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.")
    action: ofAlbum ? "" : below ? qsTr("Show Subfolders’ Photos") : Commands.addFolder.text
    onActed: below ? Commands.subfolders.run() : Commands.addFolder.run()
}
