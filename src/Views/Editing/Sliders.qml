pragma Singleton
import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Which sliders stand together, and how their numbers are written. */
QtObject {
    id: sliders

    readonly property var light: [
        Edits.Exposure, Edits.Contrast, Edits.Highlights, Edits.Shadows, Edits.Whites, Edits.Blacks
    ]
    readonly property var colour: [Edits.Temperature, Edits.Tint, Edits.Vibrance, Edits.Saturation]
    readonly property var presence: [Edits.Texture, Edits.Clarity, Edits.Dehaze]

    function colors(adjustment: int): var {
        switch (adjustment) {
        case Edits.Exposure: return Theme.trackLight;
        case Edits.Temperature: return Theme.trackWarmth;
        case Edits.Tint: return Theme.trackTint;
        case Edits.Vibrance: return Theme.trackVibrance;
        case Edits.Saturation: return Theme.trackSaturation;
        }
        return [];
    }
    function signed(value: real, digits: int): string {
        const text = Math.abs(value).toLocaleString(Qt.locale(), "f", digits);
        return Number(value.toFixed(digits)) === 0 ? text : (value > 0 ? "+ " : "− ") + text;
    }
    function uprightHelp(lean: real): string {
        return qsTr("The verticals lean by up to %1°: straighten them (Lightroom's Upright, Vertical), "
                    + "cropped to keep the proportions").arg(lean.toLocaleString(Qt.locale(), "f", 1));
    }
    function percent(value: real): string { return qsTr("%1%").arg(Math.round(100 * value)) }
    /** Whether one of them is set to something that can be seen. */
    function changed(adjustments: var, values: var): bool {
        return adjustments.some(a => Math.abs(values[a] ?? 0) >= PhotoEditor.tone.step(a) / 2);
    }
}
