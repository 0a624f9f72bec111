pragma Singleton
import QtQuick
import Quirn.Bridge

/** What the program is used for, and the settings that go with it. */
QtObject {
    enum Kind { Cull, Catalog, Edit }

    function apply(kind: int) {
        Settings.libraryBrowsing = kind !== Usage.Cull;
        Settings.photoEditing = kind === Usage.Edit;
        Settings.peopleEnabled = kind !== Usage.Cull;
        Settings.topicsEnabled = kind !== Usage.Cull;
    }
}
