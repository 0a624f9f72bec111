import QtQuick
import Quirn.Controls
import Quirn.Review

/** Takes the photo that lies in it away as it was rated: up for a good one, aside, or down. */
Item {
    id: departure

    required property ReviewQuestion question
    required property real gone
    readonly property int place: question.place
    readonly property real shrink: {
        switch (place) {
        case ReviewQuestion.Dropped: return 0.85;
        case ReviewQuestion.Lifted: return 1.08;
        }
        return 0.95;
    }

    scale: 1 + gone * (shrink - 1)
    rotation: place === ReviewQuestion.Dropped ? 4 * gone : 0
    opacity: 1 - gone
    transform: Translate {
        x: departure.place === ReviewQuestion.Aside ? -departure.gone * departure.width / 2 : 0
        y: departure.place === ReviewQuestion.Dropped ? departure.gone * departure.height * 0.7
         : departure.place === ReviewQuestion.Lifted ? -departure.gone * departure.height * 0.45 : 0
    }
}
