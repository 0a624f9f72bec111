import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Window

/** What the program's window shows. It is made before the window. */
FocusScope {
    id: page

    readonly property Tones tones: Theme.desktop

    // The window will be as large, if the screen has room for it beside the desktop's title bar.
    implicitWidth: Math.min(Theme.window.width, Screen.desktopAvailableWidth)
    implicitHeight: Math.min(Theme.window.height, Screen.desktopAvailableHeight - Theme.toolbar)
    focus: true

    // The theme comes first: nothing is drawn in other colours and then changes.
    Component.onCompleted: {
        Theme.still = Qt.binding(() => Desktop.still);
        Theme.letters = Qt.binding(() => page.Screen.devicePixelRatio > 1 ? Text.QtRendering : Text.NativeRendering);
        Theme.dark = Qt.binding(() => Desktop.dark);
        Theme.blackStage = Qt.binding(() => Settings.photoBackground === "black");
        Theme.low = Qt.binding(() => page.height < Theme.windowLow);
        content.show();
    }

    WindowShortcuts { active: page.Window.window?.drawn === true }
    Connections {
        target: Commands
        function onSettingsAsked() { settings.ask() }
    }
    // Every other part is named by its file and read when it is needed: the window starts sooner.
    Component { id: frame; Frame {} }
    Loader {
        id: content
        readonly property Tones tones: page.tones
        readonly property bool welcomed: Settings.onboardingDone
        function show() {
            if (welcomed)
                sourceComponent = frame;
            else
                source = "Onboarding.qml";
        }
        anchors.fill: parent
        focus: true
        onWelcomedChanged: show()
    }
    Loader {
        readonly property bool wanted: Prompts.asking
        onWantedChanged: source = "QuestionDialog.qml"
    }
    Loader {
        readonly property bool wanted: Prompts.folderButton !== ""
        onWantedChanged: source = "FolderChooser.qml"
    }
    Loader {
        id: settings
        function ask() {
            source = "SettingsWindow.qml";
            const window = item as Window;
            window.show();
            window.raise();
            window.requestActivate();
        }
    }
}
