import QtQuick
import QtQml.Models
import Quirn.Bridge
import Quirn.Keys

/** Gives a window the commands whose keys are held with Ctrl or Alt. Single keys are brought by PhotoKeys. */
Instantiator {
    model: Commands.shortcuts
    delegate: Shortcut {
        required property KeyCommand modelData

        sequence: modelData.keys[0]
        autoRepeat: modelData.repeats                // a held key counts once
        // Before there are photos, and while a question waits for its answer, one can still leave.
        context: modelData === Commands.quit ? Qt.ApplicationShortcut : Qt.WindowShortcut
        enabled: modelData.enabled && modelData.holdsOn(Library.view.screen)
                 && (Settings.onboardingDone || modelData === Commands.quit || modelData === Commands.settings)
        onActivated: Commands.runByKey(modelData)
    }
}
