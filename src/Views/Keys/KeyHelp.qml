import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Keys

/** The reference card of the keyboard. */
Popover {
    id: help

    component Line: QtObject {
        required property string text
        property list<KeyCommand> commands
        property string between: " / "
        property string keys: Array.from(commands).map(command => command.keyText).join(between)    // "P / X / U"
        property bool offered: true
    }
    component Section: QtObject {
        required property string title
        property bool offered: true
        default property list<Line> lines
    }
    readonly property list<Section> all: [
        Section {
            title: qsTr("Browse")
            Line {
                commands: [Commands.previous, Commands.next, Commands.up, Commands.down]
                between: " "
                text: qsTr("move between photos")
            }
            Line { commands: [Commands.openPhoto]; text: qsTr("open the photo / back to the grid") }
            Line { commands: [Commands.compare]; text: qsTr("compare similar shots") }
            Line { commands: [Commands.filter]; text: qsTr("filter menu (↑ ↓, Return)") }
            Line { commands: [Commands.onePerGroup]; text: qsTr("one photo per group") }
            Line { commands: [Commands.stepOut]; text: qsTr("leave zoom, then the view") }
            Line {
                offered: Settings.libraryBrowsing
                commands: [Commands.previousPeriod, Commands.nextPeriod]
                between: " · "
                text: qsTr("earlier · later dates")
            }
        },
        Section {
            title: qsTr("Decide")
            Line {
                commands: [Commands.pick, Commands.reject, Commands.unflag]
                text: qsTr("pick / reject / clear flag")
            }
            Line {
                commands: [Commands.rate, Commands.clearRating]
                between: " · "
                text: qsTr("stars and next · clear stars")
            }
            Line { commands: [Commands.acceptSuggestion]; text: qsTr("accept the suggested stars and next") }
            Line {
                commands: [Commands.rotateLeft, Commands.rotateRight]
                between: " · "
                text: qsTr("rotate left · right")
            }
            Line { commands: [Commands.undo, Commands.redo]; between: " · "; text: qsTr("undo · redo") }
        },
        Section {
            title: qsTr("Look closer")
            Line { commands: [Commands.zoom, Commands.zoomOnFaces]; text: qsTr("zoom to 100% on faces") }
            Line { commands: [Commands.nextFace, Commands.previousFace]; text: qsTr("next / previous face") }
            Line { commands: [Commands.allFaces]; text: qsTr("all faces side by side (Compare, close calls)") }
            Line { commands: [Commands.showFaces]; text: qsTr("outline faces (photo view)") }
        },
        Section {
            title: qsTr("Edit")
            offered: Settings.photoEditing
            Line { commands: [Commands.crop, Commands.blackWhite]; between: " · "; text: qsTr("crop · black & white") }
            Line { keys: "H"; text: qsTr("show the original while it's held") }
            Line {
                commands: [Commands.copyEdit, Commands.pasteEdit]
                between: " · "
                text: qsTr("copy · paste the edit")
            }
        },
        Section {
            title: qsTr("Photo book")
            offered: Settings.libraryBrowsing
            Line { commands: [Commands.bookSpreads]; text: qsTr("turn the pages") }
            Line { commands: [Commands.bookPlaces]; text: qsTr("from photo to photo on them") }
            Line { commands: [Commands.bookPhotos]; text: qsTr("to the photos above (Return puts one on the page)") }
            Line { commands: [Commands.bookPanel]; text: qsTr("layouts of the page · crop of the photo") }
            Line {
                commands: [Commands.bookRemove, Commands.bookLeave]
                between: " · "
                text: qsTr("take a photo off the page · select none")
            }
        },
        Section {
            title: qsTr("Folder")
            Line { commands: [Commands.review]; text: qsTr("Guided Review") }
            Line { commands: [Commands.showSuggestions]; text: qsTr("show / hide suggestions") }
            Line { commands: [Commands.writeToFiles]; text: qsTr("write to files for Lightroom") }
            Line {
                commands: [Commands.addFolder, Commands.analyzeNew]
                between: " · "
                text: qsTr("open folder · analyze")
            }
        }
    ]
    readonly property var sections: Array.from(all).filter(section => section.offered)

    // Side by side where the window is too low for all of them.
    readonly property int columns: parent?.Window.height < Theme.keySection * sections.length ? 2 : 1
    readonly property int share: Math.ceil(sections.length / columns)
    readonly property real room: (inside - (columns - 1) * Theme.xl) / columns
    readonly property real inside: (parent?.Window.width ?? 0) - 2 * (margins + padding)

    contentItem: Column {
        readonly property Tones tones: help.tones
        spacing: Theme.m

        Row {
            spacing: Theme.s
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "keyboard" }
            Label { text: Commands.keyHelp.text; font: Theme.heading }
        }
        Row {
            spacing: Theme.xl
            Repeater {
                model: help.columns
                Column {
                    id: column
                    required property int index
                    property real keys: 0            // as wide as the widest of all its sections
                    spacing: Theme.m
                    Repeater {
                        model: help.sections.slice(column.index * help.share, (column.index + 1) * help.share)
                        Column {
                            id: section
                            required property Section modelData
                            spacing: Theme.tiny
                            Label {
                                bottomPadding: Theme.tiny
                                text: section.modelData.title
                                font: Theme.caption
                                color: help.tones.faint
                            }
                            Repeater {
                                model: section.modelData.lines
                                Row {
                                    id: line
                                    required property string keys
                                    required property string text
                                    required property bool offered
                                    visible: offered
                                    spacing: Theme.m
                                    Label {
                                        width: column.keys
                                        onImplicitWidthChanged: {
                                            if (line.offered)
                                                column.keys = Math.max(column.keys, implicitWidth);
                                        }
                                        text: line.keys
                                        font: Theme.label
                                    }
                                    Label {
                                        width: Math.min(implicitWidth, help.room - column.keys - Theme.m)
                                        text: line.text
                                        wrapMode: Text.Wrap
                                        font: Theme.detail
                                        color: help.tones.soft
                                    }
                                }
                            }
                        }
                    }
                }
            }
        }
    }
}
