import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Review

/** The ratings that the program is sure of, to look over and take all at once. */
Item {
    id: page

    readonly property Tones tones: Theme.night

    function press(key: string) {
        if (key === "Return")
            rest.apply();
        else if (key === "S")
            Library.confidentRest.reviewKeepRest();
        else
            list.scroll(way(key));
    }
    function way(key: string): real {
        const page = list.height - Theme.xl;
        const ways = {
            Up: -list.cellHeight, Down: list.cellHeight, PgUp: -page, PgDown: page, Home: -Infinity, End: Infinity
        };
        return ways[key] ?? 0;
    }

    RestList { id: rest; library: Library }
    QuestionTitle {
        end: Theme.l
        question: qsTr("And the rest?")
        detail: (rest.count === 1
                 ? qsTr("Quirn is confident about this rating. Change it if you disagree, then apply it.")
                 : qsTr("Quirn is confident about these %1 ratings. "
                        + "Change any you disagree with, then apply them all.").arg(Format.number(rest.count)))
                + " " + qsTr("Click a photo to look at it closely.")
    }
    GridView {
        id: list

        readonly property int columns: Math.max(2, Math.min(4, Math.round(width / Theme.thumbnail)))
        // Where the list was left. Rows are the same while it is on show, columns may change with the window.
        function goToTop() { positionViewAtIndex(rest.top, GridView.Beginning) }
        function noteTop() { rest.top = Math.max(0, indexAt(Theme.m, contentY + Theme.m)) }
        function scroll(by: real) {
            const from = glide.running ? glide.to : contentY;
            glide.to = Math.max(originY, Math.min(from + by, originY + contentHeight - height));
            glide.restart();
        }

        anchors {
            fill: parent
            topMargin: Theme.questionRow + Theme.m
            bottomMargin: Theme.answerBar + Theme.l
            leftMargin: Theme.l
            rightMargin: Theme.l - Theme.m
        }
        cellWidth: Math.floor((width - Theme.xs) / columns)
        cellHeight: Math.round((cellWidth - Theme.m - 2 * Theme.s) / 1.5) + Theme.controlLarge + Theme.s + Theme.m
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        cacheBuffer: cellHeight
        model: rest
        delegate: RestCell { width: list.cellWidth; height: list.cellHeight }
        T.ScrollBar.vertical: Scroller { lasting: true; onPressedChanged: if (!pressed) list.noteTop() }
        onColumnsChanged: goToTop()
        onMovementStarted: glide.stop()
        onMovementEnded: noteTop()
        Component.onCompleted: Qt.callLater(goToTop)
        NumberAnimation {
            id: glide
            target: list
            property: "contentY"
            duration: Theme.move
            easing.type: Theme.curve
            onFinished: list.noteTop()
        }
    }
    Row {
        anchors {
            horizontalCenter: parent.horizontalCenter
            bottom: parent.bottom
            bottomMargin: Theme.l + (Theme.answerBar - Theme.controlLarge) / 2
        }
        spacing: Theme.s
        ActionButton {
            implicitHeight: Theme.controlLarge
            focusPolicy: Qt.TabFocus
            kind: ActionButton.Quiet
            text: qsTr("Not Now: Keep Them as Suggestions")
            tip: qsTr("Finish the review; these stay suggested, to confirm later")
            key: "S"
            showKey: false
            onClicked: Library.confidentRest.reviewKeepRest()
        }
        ActionButton {
            implicitHeight: Theme.controlLarge
            focusPolicy: Qt.TabFocus
            kind: ActionButton.Primary
            text: rest.count === 1 ? qsTr("Apply the Rating")
                : qsTr("Apply All %1 Ratings").arg(Format.number(rest.count))
            key: "↩"
            onClicked: rest.apply()
        }
    }
    RestPhoto {
        anchors.fill: parent
        photo: rest.open
        visible: opacity > 0
        opacity: rest.open.id ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    }
}
