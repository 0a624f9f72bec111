import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Review

/** The shots in question: the two best large, the others in a row below them. */
Item {
    id: frames

    required property ReviewQuestion question
    required property bool asked
    readonly property int others: question.others.count
    readonly property real gap: Theme.m

    readonly property int under: Theme.controlSmall + Theme.s    // room for the ratings
    readonly property real stripHeight: others ? Math.max(0, Math.min((height - gap) * 0.36, 2 * Theme.similar)) : 0
    readonly property real topHeight: others ? Math.max(0, height - gap - stripHeight) : height
    readonly property real stripWidth: {
        const shared = (width - gap * (others - 1)) / Math.max(others, 1);
        return Math.max(Theme.shotLeast, Math.min(shared, 1.4 * (stripHeight - under)));
    }
    readonly property real stripLength: (stripWidth + gap) * others - gap
    readonly property bool fits: stripLength <= width

    // The two best. A Repeater's count is there before its items are, and says nothing when they come.
    readonly property var best: Array.from(leaders.children).filter(item => item instanceof QuestionShot)
    readonly property bool complete: best.length > 0 && best.length === question.leaders.count
    readonly property bool sharp: complete && best.every(shot => shot.sharp)
    // As wide as the widest photo needs, so that they stand close together: the eye goes back and forth.
    readonly property real widest: Math.max(0, ...best.map(shot => shot.aspect))
    readonly property real bestWidth: {
        const wanted = Math.ceil((topHeight - under) * (widest || 1.5));
        return Math.min((width - gap) / 2, Math.max(Theme.shotLeast, wanted));
    }

    Item {
        id: leaders
        z: frames.best.some(shot => shot.grown) ? 1 : 0
        Repeater {
            model: frames.question.leaders
            QuestionShot {
                required property int index
                question: frames.question
                asked: frames.asked
                x: (frames.width - frames.gap) / 2 + (index - 1) * width + index * frames.gap
                width: frames.bestWidth
                height: frames.topHeight
                growth: Math.min(frames.height / Math.max(1, frames.topHeight), 1.3)
                anchor: Qt.point(index, 0)
            }
        }
    }
    ListView {                                       // of hundreds of shots, it makes those in sight
        id: strip
        readonly property bool hasGrown: Array.from(contentItem.children).some(shot => shot.grown === true)
        readonly property int marked: frames.question.shotIDs.indexOf(frames.question.markedID)
        function scrollTo(x: real) { contentX = Math.max(0, Math.min(x, contentWidth - width)) }
        // The shot with the keyboard on it stays in sight.
        onMarkedChanged: {
            const place = marked - frames.question.leaders.count;
            if (place >= 0 && !frames.fits)
                scrollTo(place * (frames.stripWidth + spacing) + (frames.stripWidth - width) / 2);
        }
        x: (parent.width - width) / 2
        y: frames.topHeight + frames.gap
        z: hasGrown ? 1 : 0
        width: Math.max(0, Math.min(parent.width, frames.stripLength))
        height: frames.stripHeight
        orientation: ListView.Horizontal
        spacing: frames.gap
        interactive: !frames.fits
        boundsBehavior: Flickable.StopAtBounds
        clip: !frames.fits
        T.ScrollBar.horizontal: Scroller {           // under the ratings
            parent: frames
            y: frames.height + Theme.tiny
            width: strip.width
            lasting: true
        }

        // The wheel of a mouse turns in one direction only.
        WheelHandler {
            enabled: !frames.fits
            onWheel: event => strip.scrollTo(strip.contentX - (event.angleDelta.x || event.angleDelta.y))
        }

        model: frames.question.others
        currentIndex: -1                             // the review knows which one it is
        delegate: QuestionShot {
            required property int index
            readonly property real room: Math.min(0.55 * frames.width / width,
                                                  0.8 * frames.height / Math.max(1, height))
            question: frames.question
            asked: frames.asked
            width: frames.stripWidth
            height: frames.stripHeight
            growth: frames.fits ? Math.min(room, 2.6) : 1
            anchor: Qt.point(index === 0 ? 0 : index === frames.others - 1 ? 1 : 0.5, 1)
        }
    }
}
