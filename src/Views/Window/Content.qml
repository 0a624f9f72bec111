import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys
import Quirn.Window

/** What the program's window shows. It is made before the window. */
FocusScope {
    id: page

    readonly property Tones tones: Theme.desktop

    focus: true

    // The theme comes first: nothing is drawn in other colours and then changes.
    Component.onCompleted: {
        Theme.still = Qt.binding(() => Desktop.still);
        Theme.dark = Qt.binding(() => Desktop.dark);
        Theme.blackStage = Qt.binding(() => Settings.photoBackground === "black");
        content.show();
    }

    WindowShortcuts {}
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
