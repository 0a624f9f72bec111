import QtQuick
import Quirn.Bridge
import Quirn.Catalog
import Quirn.Controls

/** What is in the Library's photos: a row for each topic, once somebody wants them. */
Column {
    id: list

    required property Flickable page
    property Tones tones: Theme.around(list)

    component Message: Label {
        x: Theme.l + Theme.xs
        width: list.width - x - Theme.s
        font: Theme.caption
        color: list.tones.faint
        wrapMode: Text.Wrap
    }

    TopicRows {
        id: found
        topics: Topics
        catalog: Catalog
        library: Library
        query: search.text
        showAll: more.expanded
    }
    FindButton {
        visible: !Settings.topicsEnabled
        width: parent.width
        text: qsTr("Browse photos by what's in them: people, animals, food, landscapes… Found on this computer.")
        action: qsTr("Find Topics")
        onAsked: Settings.topicsEnabled = true
    }
    FindingProgress {
        visible: Settings.topicsEnabled && total >= 0
        width: parent.width
        done: Topics.done
        total: Topics.total
        tip: qsTr("Finding topics in the Library's photos")
    }
    Item {
        visible: Settings.topicsEnabled && found.total > 0
        width: parent.width
        height: search.height + Theme.s
        SearchField {
            id: search
            x: Theme.l + Theme.xs
            y: Theme.tiny
            width: parent.width - x - Theme.xs
            hint: qsTr("Search Topics")
            Keys.onEscapePressed: text ? clear() : Library.view.requestFocus()    // and back to the photos
        }
    }
    RowWindow {
        visible: Settings.topicsEnabled
        width: parent.width
        page: list.page
        count: visible ? found.count : 0
        delegate: Component { TopicRow { rows: found } }
    }
    Message {
        visible: Settings.topicsEnabled && search.text !== "" && found.count === 0
        text: qsTr("No topic matches “%1”").arg(search.text)
    }
    MoreRows {
        id: more
        x: Theme.l - Theme.xs
        visible: Settings.topicsEnabled && found.cut
        total: found.total
    }
    Message {
        visible: Settings.topicsEnabled && found.total === 0 && Topics.total < 0
        text: qsTr("No topics yet. Add folders to the Library.")
    }
}
