pragma Singleton
import QtQuick
import Quirn.Bridge

/** What the program is used for, and the settings that go with it. */
QtObject {
    enum Kind { Cull, Catalog, Edit }

    function apply(kind: int) {
        browse(kind !== Usage.Cull);
        Settings.photoEditing = kind === Usage.Edit;
    }
    function browse(wanted: bool) {
        Settings.libraryBrowsing = wanted;
        Settings.peopleEnabled = wanted;
        Settings.topicsEnabled = wanted;
    }
}
