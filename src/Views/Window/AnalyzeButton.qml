import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** There while the folder has photos that were never measured. */
ActionButton {
    id: button

    readonly property string when: {
        if (Engine.running)
            return qsTr("Queued: analyzed after the folders before it, while you keep browsing");
        return Library.photos.isAnalyzed ? qsTr("Photos added to the folder or changed since the last analysis")
                                         : qsTr("Analyze this folder's photos");
    }
    readonly property string howMany: Library.photos.isAnalyzed ? qsTr("%Ln new photo(s)", "", count)
                                                                : qsTr("%Ln photo(s)", "", count)

    visible: Library.rescan.newPhotoCount > 0
    enabled: !Library.loading.offline && !Library.reloading.isUnreadable
    symbol: Commands.analyzeNew.symbol
    text: qsTr("Analyze")
    count: Library.rescan.newPhotoCount
    tip: when + "\n" + howMany
    key: Commands.analyzeNew.keyText
    showKey: false
    onClicked: Commands.analyzeNew.run()
}
