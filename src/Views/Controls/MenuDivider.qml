import QtQuick
import QtQuick.Templates as T

T.MenuSeparator {
    id: divider
    enabled: false                                   // the arrow keys pass it by
    property Tones tones: Theme.around(divider)
    topPadding: Theme.xs; bottomPadding: Theme.xs
    leftPadding: Theme.s; rightPadding: Theme.s
    implicitHeight: topPadding + Theme.hair + bottomPadding
    contentItem: Rectangle { implicitHeight: Theme.hair; color: divider.tones.line }
}
