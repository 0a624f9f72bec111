import QtQuick

/** A hairline, where a change of tone doesn't do. */
Rectangle {
    id: divider
    property Tones tones: Theme.around(divider)
    implicitWidth: Theme.hair
    implicitHeight: Theme.hair
    color: tones.line
}
