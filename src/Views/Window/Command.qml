import QtQuick

/** One command: its words, its icon, its shortcut and whether it can be done now. Menus, buttons and keys share it. */
Shortcut {
    property string text
    property string symbol
    property string reason                           // why it can't be done
    property bool checkable: false
    property bool checked: false

    autoRepeat: false                                // a held key counts once
}
