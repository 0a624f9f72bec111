import QtQuick
import QtQuick.Templates as T
import Quirn.Albums
import Quirn.Bridge
import Quirn.Controls
import Quirn.Shared

/** What a book should tell: who, when, in which chapters, how large. Quirn then picks the photos and lays them out. */
Sheet {
    id: sheet

    property double album: 0                         // 0 for a new one

    width: Math.min(Theme.sheet, (T.Overlay.overlay?.width ?? 0) - 2 * Theme.xl)
    height: Math.min(Theme.sheetTall, (T.Overlay.overlay?.height ?? 0) - 2 * Theme.xl)
    title: brief.isNew ? qsTr("New Album") : qsTr("Edit Album")
    info: qsTr("Describe the book: Quirn picks the strongest photos (no near-duplicates, "
               + "every event of the period told), in the order they were taken, and lays them out on the pages. "
               + "You can change anything after.")
    onAboutToShow: brief.open(album)
    onOpened: name.forceActiveFocus()
    takesReturn: true
    onReturned: brief.run()
    onClosed: brief.cancel()

    BriefForm {
        id: brief
        autoFill: AutoFill
        everyone: Settings.peopleEnabled ? PeopleIndex.people : []
        onFinished: album => {
            if (!sheet.visible)
                return;
            Albums.openBook(album, brief.name);
            sheet.close();
        }
    }

    component Part: Item {
        id: part
        required property string title
        default property alias content: column.data
        width: parent.width
        height: column.implicitHeight
        Label {
            height: Theme.control
            verticalAlignment: Text.AlignVCenter
            text: part.title
            font: Theme.heading
            color: sheet.tones.soft
        }
        Column { id: column; x: Theme.formLabel; width: parent.width - x; spacing: Theme.s }
    }
    component Hint: Label {
        width: parent.width
        font: Theme.caption
        color: sheet.tones.faint
        wrapMode: Text.Wrap
    }

    Flickable {
        id: scroll
        anchors { fill: parent; leftMargin: Theme.xl; rightMargin: Theme.s }
        contentHeight: form.implicitHeight
        clip: true
        enabled: !brief.working
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: Scroller { lasting: true }
        WheelGlide { flickable: scroll }

        Column {
            id: form
            width: parent.width - Theme.l
            spacing: Theme.l + Theme.xs
            topPadding: Theme.xs
            bottomPadding: Theme.s

            Part {
                title: qsTr("Name")
                TextLine {
                    id: name
                    focus: true                      // what is typed while the sheet appears is the name
                    width: parent.width
                    implicitHeight: Theme.controlLarge
                    font: Theme.title
                    text: brief.name
                    Accessible.name: qsTr("Name")
                    onTextEdited: brief.name = text
                }
            }
            Part {
                title: qsTr("Who")
                enabled: brief.known
                Hint {
                    visible: !brief.people.any
                    height: Theme.control
                    verticalAlignment: Text.AlignVCenter
                    text: qsTr("Turn on People in the sidebar to pick the people this album is about.")
                }
                SearchField {
                    visible: brief.people.searchable
                    hint: qsTr("Search People")
                    onTextChanged: brief.people.query = text
                }
                GridView {
                    id: people

                    readonly property int columns: Math.max(1, Math.floor(width / Theme.personChip))
                    readonly property int lines: brief.people.searchable ? 2 : Math.min(2, Math.ceil(count / columns))
                    visible: brief.people.any
                    width: parent.width
                    height: cellHeight * lines
                    cellWidth: Math.floor((width - Theme.s) / columns)
                    cellHeight: Theme.personChip
                    clip: true
                    boundsBehavior: Flickable.StopAtBounds
                    activeFocusOnTab: true
                    keyNavigationEnabled: true
                    currentIndex: 0
                    model: brief.people
                    T.ScrollBar.vertical: Scroller { lasting: true }
                    Keys.onSpacePressed: brief.people.toggle(currentIndex)
                    delegate: PersonChip {
                        width: people.cellWidth - Theme.xs
                        height: people.cellHeight - Theme.xs
                        current: people.activeFocus && people.currentIndex === index
                        onClicked: brief.people.toggle(index)
                    }
                }
                ChoicePicker {
                    visible: brief.people.chosenCount > 1
                    Accessible.name: qsTr("Photos with")
                    value: brief.requireAll
                    choices: [
                        { value: false, title: qsTr("Any of them") },
                        { value: true, title: qsTr("All of them together") }
                    ]
                    onChosen: value => brief.requireAll = value
                }
            }
            Part {
                title: qsTr("When")
                enabled: brief.known
                Row {
                    spacing: Theme.s
                    Toggle {
                        anchors.verticalCenter: parent.verticalCenter
                        checked: brief.dated
                        onToggled: brief.dated = checked
                        Accessible.name: period.text
                    }
                    Label {
                        id: period
                        height: Theme.control
                        verticalAlignment: Text.AlignVCenter
                        text: qsTr("Only photos taken between")
                        color: brief.dated ? sheet.tones.text : sheet.tones.soft
                        TapHandler { onTapped: brief.dated = !brief.dated }
                    }
                }
                Flow {
                    visible: brief.dated
                    width: parent.width
                    spacing: Theme.s
                    DayPicker { day: brief.first; Accessible.name: qsTr("From %1").arg(text) }
                    Label {
                        height: Theme.control
                        verticalAlignment: Text.AlignVCenter
                        text: "–"
                        color: sheet.tones.faint
                    }
                    DayPicker { day: brief.last; Accessible.name: qsTr("To %1").arg(text) }
                }
                ChoicePicker {
                    Accessible.name: qsTr("Order")
                    value: brief.newestFirst
                    choices: [
                        { value: false, title: qsTr("Oldest first") },
                        { value: true, title: qsTr("Newest first") }
                    ]
                    onChosen: value => brief.newestFirst = value
                }
            }
            Part {
                title: qsTr("Chapters")
                enabled: brief.known
                Flow {
                    width: parent.width
                    spacing: Theme.s
                    ChoicePicker {
                        Accessible.name: qsTr("A chapter per")
                        value: brief.chapters
                        choices: brief.chapterModes
                        onChosen: value => brief.chapters = value
                    }
                    Row {
                        visible: brief.chapters !== BriefForm.NoChapters
                        spacing: Theme.s
                        Label {
                            height: Theme.control
                            leftPadding: Theme.s
                            verticalAlignment: Text.AlignVCenter
                            text: qsTr("Each opens with")
                            color: sheet.tones.soft
                        }
                        ChoiceButton {
                            value: brief.chapterStyle
                            choices: brief.chapterStyles
                            onChosen: value => brief.chapterStyle = value
                        }
                    }
                }
                Hint {
                    visible: brief.chapters !== BriefForm.NoChapters
                    text: brief.chapters === BookKind.Event
                          ? qsTr("An event: photos with no gap of 3 hours or more. "
                                 + "Titles start as “Event #1”, “Event #2”…, yours to change in the book.")
                          : qsTr("Titles start as the month (“October 2026”), yours to change in the book.")
                }
            }
            Part {
                title: qsTr("Book")
                enabled: brief.known
                ChoiceButton {
                    value: brief.format
                    choices: brief.formats
                    onChosen: value => brief.format = value
                }
                Flow {
                    width: parent.width
                    spacing: Theme.s
                    Stepper {
                        value: brief.pages
                        text: qsTr("%Ln page(s)", "", brief.pages)
                        less: qsTr("Fewer pages")
                        more: qsTr("More pages")
                        from: brief.leastPages; to: brief.mostPages; step: 2
                        onChosen: value => brief.pages = value
                    }
                    ChoicePicker {
                        Accessible.name: qsTr("Photos per page")
                        value: brief.density
                        choices: brief.densities
                        onChosen: value => brief.density = value
                    }
                    Label {
                        height: Theme.control
                        verticalAlignment: Text.AlignVCenter
                        text: qsTr("About %Ln photo(s)", "", brief.photos)
                        font: Theme.caption
                        color: sheet.tones.faint
                    }
                }
            }
        }
    }

    actions: [
        Row {
            anchors { left: parent.left; right: ends.left; rightMargin: Theme.l; verticalCenter: parent.verticalCenter }
            spacing: Theme.s
            Spinner {
                id: turning
                visible: brief.working
                color: sheet.tones.accent
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                width: parent.width - (turning.visible ? turning.width + parent.spacing : 0)
                anchors.verticalCenter: parent.verticalCenter
                text: brief.working ? qsTr("Choosing photos and laying out pages…")
                    : brief.problem ? brief.problem
                    : brief.isNew ? (brief.canRun ? "" : qsTr("Give it a name, and choose who or when."))
                    : qsTr("Photos you added stay, and those already in the album stay while they fit the brief; "
                           + "the book is laid out again.")
                font: Theme.caption
                color: brief.problem && !brief.working ? sheet.tones.warn : sheet.tones.faint
                wrapMode: Text.Wrap
            }
        },
        Row {
            id: ends
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: Theme.s
            ActionButton { text: qsTr("Cancel"); onClicked: sheet.close() }
            ActionButton {
                kind: ActionButton.Primary
                enabled: brief.canRun
                text: brief.isNew ? qsTr("Create Album") : qsTr("Update Album")
                onClicked: brief.run()
            }
        }
    ]
}
