pragma Singleton
import QtQuick

/** The slider under the pointer takes the arrows up and down. */
QtObject {
    property Item slider: null                       // has nudge(steps)

    function nudge(steps: int): bool {
        if (slider)
            slider.nudge(steps);
        return slider !== null;
    }
}
