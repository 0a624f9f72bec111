import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** Asks about the ratings that are in doubt, or goes on with it. */
ActionButton {
    symbol: Commands.review.symbol
    text: Library.review.paused ? qsTr("Resume") : qsTr("Review")
    count: Library.photos.isAnalyzed ? Library.review.questionsLeft : 0
    tip: count > 0 ? qsTr("Guided Review: %n rating(s) Quirn is unsure about, one question at a time", "", count)
                   : qsTr("Go through only the ratings Quirn is unsure about, one question at a time")
    key: Commands.review.keyText
    showKey: false
    enabled: Library.photos.isAnalyzed && !Library.review.running
    onClicked: Commands.review.run()
}
