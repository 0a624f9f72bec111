import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.Keys

/** The folders of the catalog, and how looking through them is getting on. */
Column {
    id: section

    property Tones tones: Theme.around(section)

    spacing: Theme.xs

    CatalogRoots { id: roots; catalog: Catalog }
    Label {
        leftPadding: Theme.m
        height: Theme.controlSmall
        text: qsTr("Catalog")
        font: Theme.label
        color: section.tones.soft
    }
    Rectangle {
        width: parent.width
        height: rows.implicitHeight
        radius: Theme.s
        color: section.tones.card
        Column {
            id: rows
            width: parent.width
            topPadding: Theme.xs
            Label {
                visible: roots.list.length === 0
                leftPadding: Theme.m; rightPadding: Theme.m
                width: parent.width
                height: Theme.controlLarge
                verticalAlignment: Text.AlignVCenter
                text: Catalog.failure || qsTr("No folders yet")
                color: section.tones.soft
            }
            Repeater {
                model: roots.list
                CatalogRootRow {
                    required property var modelData
                    width: rows.width
                    path: modelData.path
                    photos: modelData.photos
                    isDrive: modelData.isDrive
                    online: modelData.online
                    onRemoved: Catalog.removeRoot(modelData.id)
                }
            }
            Divider { x: Theme.m; width: parent.width - 2 * x }
            Item {
                width: parent.width
                height: Theme.controlLarge + Theme.s
                ActionButton {
                    id: again
                    anchors { left: parent.left; leftMargin: Theme.m; verticalCenter: parent.verticalCenter }
                    symbol: "again"
                    text: qsTr("Rescan")
                    enabled: roots.list.length > 0
                    tip: qsTr("Look for photos added, changed or removed since the last scan")
                    onClicked: Catalog.rescan()
                }
                Column {
                    anchors {
                        left: again.right; leftMargin: Theme.l
                        right: parent.right; rightMargin: Theme.m
                        verticalCenter: parent.verticalCenter
                    }
                    visible: Catalog.progressText !== ""
                    spacing: Theme.xs
                    ProgressLine { visible: value > 0; width: parent.width; value: Catalog.progressShare }
                    Label {
                        width: parent.width
                        text: Catalog.progressText
                        font: Theme.caption
                        color: section.tones.faint
                    }
                }
            }
        }
    }
    Label {
        x: Theme.m
        width: parent.width - 2 * x
        text: qsTr("Folders shown in the sidebar's Library, added with “%1” (Ctrl+O), "
                   + "with or without their subfolders; right-click a folder there to remove it. "
                   + "Indexing reads only file names, dates and the small previews inside each photo; "
                   + "nothing is moved or changed.").arg(Commands.addFolder.text)
        font: Theme.caption
        color: section.tones.faint
        wrapMode: Text.Wrap
    }
}
