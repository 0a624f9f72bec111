import QtQuick
import Quirn.Catalog
import Quirn.Controls

/** On a folder's icon: how far its photos are. Nothing while none is analysed. */
Item {
    id: mark

    required property int state
    required property color ground                   // cuts the mark out of the icon
    property Tones tones: Theme.around(mark)
    readonly property string meaning: {
        if (state === FolderState.NewPhotos)
            return qsTr("Blue arrow: new photos came in since the last analysis");
        if (state === FolderState.Unrated)
            return qsTr("Orange star: all analyzed, but some photos don't have a final rating yet");
        return state === FolderState.Done ? qsTr("Green check: every photo is analyzed and has its final rating") : "";
    }

    visible: state !== FolderState.NoMark
    Accessible.role: Accessible.Graphic
    Accessible.name: meaning
    width: Theme.iconTiny
    height: Theme.iconTiny
    Rectangle { anchors.fill: parent; radius: width / 2; color: mark.ground }
    Icon {
        anchors.centerIn: parent
        size: mark.width - Theme.tiny
        name: mark.state === FolderState.NewPhotos ? "mark-new"
            : mark.state === FolderState.Unrated ? "mark-unrated"
            : "mark-done"
        color: mark.state === FolderState.Done ? mark.tones.pick
             : mark.state === FolderState.NewPhotos ? mark.tones.unsaved
             : mark.tones.warn
    }
}
