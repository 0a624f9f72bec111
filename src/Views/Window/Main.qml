import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Window

/** The program's window. */
Window {
    id: window

    readonly property Tones tones: Theme.desktop

    width: Math.min(1440, Screen.desktopAvailableWidth)
    height: Math.min(900, Screen.desktopAvailableHeight - Theme.toolbar)    // leaves room for the desktop's title bar
    minimumWidth: 900
    minimumHeight: 600
    visible: true
    title: WindowTitle.title
    color: tones.ground

    // The theme comes first: nothing is drawn in other colours and then changes.
    Component.onCompleted: {
        Theme.still = Qt.binding(() => Desktop.still);
        Theme.dark = Qt.binding(() => Desktop.dark);
        Theme.blackStage = Qt.binding(() => Settings.photoBackground === "black");
        content.active = true;
    }

    Commands {
        id: everyCommand
        enabled: Settings.onboardingDone
        onSettingsAsked: settings.ask()
    }
    Loader {
        id: content
        readonly property Tones tones: window.tones
        anchors.fill: parent
        focus: true
        active: false
        sourceComponent: Settings.onboardingDone ? frame : onboarding
    }
    Component { id: frame; Frame { commands: everyCommand } }
    Component { id: onboarding; Onboarding { commands: everyCommand } }

    // Made when they are needed: the window starts sooner.
    Loader {
        readonly property bool wanted: Prompts.asking
        active: false
        sourceComponent: QuestionDialog {}
        onWantedChanged: active = true
    }
    Loader { active: Prompts.folderButton !== ""; sourceComponent: FolderChooser {} }
    Loader {
        id: settings
        function ask() {
            active = true;
            item.show();
            item.raise();
            item.requestActivate();
        }
        active: false
        sourceComponent: SettingsWindow {}
    }
}
