import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** The first minute: what the program is for, how it works, the first folder. */
FocusScope {
    id: onboarding

    property int page: 0
    property int usage: Usage.Cull
    readonly property Tones tones: Theme.desktop

    function next() {
        if (page === 0)
            Usage.apply(usage);
        ++page;
    }

    focus: true

    Item {
        anchors.centerIn: parent
        width: Math.min(parent.width - 2 * Theme.l, Theme.onboarding.width)
        height: Math.min(parent.height, Theme.onboarding.height)

        PageTurner {
            anchors { left: parent.left; right: parent.right; top: parent.top; bottom: footer.top }
            page: onboarding.page
            pages: [usagePage, flowPage, folderPage]
        }

        Item {
            id: footer
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: Math.min(parent.width, Theme.column)
            height: Theme.controlLarge + 2 * Theme.m
            Row {
                anchors.verticalCenter: parent.verticalCenter
                spacing: Theme.s
                Repeater {
                    model: 3
                    Rectangle {
                        required property int index
                        width: Theme.s; height: width; radius: width / 2
                        color: index === onboarding.page ? onboarding.tones.accent : onboarding.tones.fillHover
                    }
                }
            }
            Row {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: Theme.s
                ActionButton {
                    visible: onboarding.page > 0
                    implicitHeight: Theme.controlLarge
                    text: qsTr("Back")
                    onClicked: --onboarding.page
                }
                ActionButton {
                    visible: onboarding.page < 2
                    implicitHeight: Theme.controlLarge
                    kind: ActionButton.Primary
                    text: qsTr("Continue")
                    key: "↩"
                    onClicked: onboarding.next()
                    onDoubleClicked: {}              // turns one page
                }
                ActionButton {
                    visible: onboarding.page === 2
                    implicitHeight: Theme.controlLarge
                    text: qsTr("Later")
                    onClicked: Settings.onboardingDone = true
                    onDoubleClicked: {}              // "Continue" was there a moment ago
                }
            }
        }
    }
    Shortcut {
        sequences: ["Return", "Enter"]
        autoRepeat: false
        enabled: onboarding.page < 2
        onActivated: onboarding.next()
    }
    Shortcut {
        sequence: "Up"
        enabled: onboarding.page === 0
        onActivated: onboarding.usage = Math.max(Usage.Cull, onboarding.usage - 1)
    }
    Shortcut {
        sequence: "Down"
        enabled: onboarding.page === 0
        onActivated: onboarding.usage = Math.min(Usage.Edit, onboarding.usage + 1)
    }

    Component { id: usagePage; UsagePage { usage: onboarding.usage; onChosen: usage => onboarding.usage = usage } }
    Component { id: flowPage; FlowPage { editing: onboarding.usage === Usage.Edit } }
    Component {
        id: folderPage
        EmptyState {
            tones: onboarding.tones
            color: "transparent"
            // Who named a folder at the start is led into it.
            readonly property bool open: Library.loading.isOpen
            symbol: open ? "photos" : "folder-add"
            title: open ? qsTr("“%1” is open").arg(WindowTitle.title) : qsTr("Cull your first folder")
            detail: open ? qsTr("Quirn analyzes it on this computer; nothing is uploaded, "
                                + "and your files are only changed when you write your ratings into them.")
                         : qsTr("Choose a folder of photos (JPEG, HEIC or RAW). "
                                + "Quirn analyzes it on this computer; nothing is uploaded, "
                                + "and your files are only changed when you write your ratings into them.")
            action: open ? qsTr("Start Culling") : Commands.addFolder.text
            onActed: {
                if (open)
                    Library.analysis.analyze(false);
                else
                    Library.folderImport.importFolder();
                Settings.onboardingDone = true;
            }
        }
    }
}
