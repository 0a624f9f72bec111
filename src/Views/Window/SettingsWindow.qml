import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls
import Quirn.Keys

/** The settings, each with its sentence; all of them hold at once. */
Window {
    id: window

    readonly property Tones tones: Theme.desktop

    title: qsTr("Settings")
    flags: Qt.Dialog                                 // lies over the window that it belongs to
    width: Theme.dialog
    height: Math.min(cards.implicitHeight + 2 * Theme.l, Screen.desktopAvailableHeight - 2 * Theme.toolbar)
    minimumWidth: Theme.dialogLeast.width
    minimumHeight: Theme.dialogLeast.height
    color: tones.ground

    WindowKeys { window: window }
    Flickable {
        id: page
        anchors.fill: parent
        contentHeight: cards.implicitHeight + 2 * Theme.l
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: Scroller { tones: window.tones }
        WheelGlide { flickable: page }

        Column {
            id: cards
            readonly property Tones tones: window.tones
            x: Theme.l; y: Theme.l
            width: parent.width - 2 * x
            spacing: Theme.l

            SettingCard {
                title: qsTr("Language")
                ActionButton {
                    id: language
                    text: Settings.languages.find(language => language.code === Settings.appLanguage)?.name ?? "English"
                    opens: true
                    onClicked: choices.open()
                    PopMenu {
                        id: choices
                        y: parent.height + Theme.xs
                        x: parent.width - width
                        Repeater {
                            model: Settings.languages
                            MenuLine {
                                required property var modelData
                                text: modelData.name
                                symbol: modelData.code === Settings.appLanguage ? "check" : ""
                                onTriggered: Settings.appLanguage = modelData.code
                            }
                        }
                    }
                }
            }
            Item {
                visible: Settings.appLanguage !== Settings.launchLanguage
                width: parent.width
                height: Theme.control
                Label {
                    anchors {
                        left: parent.left; leftMargin: Theme.m
                        right: restart.left; rightMargin: Theme.s
                        verticalCenter: parent.verticalCenter
                    }
                    text: restart.failed ? qsTr("Quirn couldn't start again: quit it and open it yourself.")
                                         : qsTr("Quirn shows the new language after a restart.")
                    font: Theme.caption
                    color: window.tones.soft
                }
                ActionButton {
                    id: restart
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    text: qsTr("Restart Quirn")
                    property bool failed: false
                    onClicked: failed = !Settings.restart()
                }
            }
            SettingCard {
                title: qsTr("Photo background")
                footer: qsTr("Behind the photos in every view. "
                             + "Dark grey shows brightness and contrast more faithfully; black is more immersive.")
                ChoicePicker {
                    value: Settings.photoBackground === "black" ? "black" : "grey"
                    choices: [{ value: "grey", title: qsTr("Dark grey") }, { value: "black", title: qsTr("Black") }]
                    onChosen: value => Settings.photoBackground = value
                }
            }
            SettingCard {
                title: qsTr("Analyze new photos automatically")
                footer: qsTr("Photos added to the open folder are analyzed as soon as they finish copying. "
                             + "When off, the toolbar shows “Analyze” instead.")
                Toggle {
                    checked: Settings.analyzeNewAutomatically
                    onToggled: Settings.analyzeNewAutomatically = checked
                }
            }
            SettingCard {
                title: qsTr("Show suggestions")
                footer: qsTr("Every analyzed photo gets suggested stars from its scores, "
                             + "and they follow the scores until you confirm them (V) or set your own. "
                             + "Picks and rejects that only follow them are outlined too. "
                             + "Off: both are hidden in the grid and the photo view "
                             + "(Guided Review still shows the stars). "
                             + "Also in the View menu (%1).").arg(Commands.showSuggestions.keyText)
                Toggle { checked: Settings.showSuggestedStars; onToggled: Settings.showSuggestedStars = checked }
            }
            SettingCard {
                title: qsTr("Browse the Library")
                footer: qsTr("Dates, People, Albums, Topics and Duplicates in the sidebar, "
                             + "across every folder in the Library. "
                             + "Finding people and topics runs in the background on this computer.")
                Toggle { checked: Settings.libraryBrowsing; onToggled: Usage.browse(checked) }
            }
            SettingCard {
                title: qsTr("Photo editing")
                footer: qsTr("Light, colour, Auto, straighten and crop in the inspector's Edit tab. "
                             + "Edits are saved for Lightroom by Write to Files; "
                             + "Quirn's preview approximates how Lightroom renders them. "
                             + "When off, editing uses no memory or processing.")
                Toggle { checked: Settings.photoEditing; onToggled: Settings.photoEditing = checked }
            }
            CatalogSettings { width: parent.width }
        }
    }
    Shortcut { sequences: ["Esc", StandardKey.Close]; onActivated: window.close() }
}
