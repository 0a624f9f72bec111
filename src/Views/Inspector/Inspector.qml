import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing
import Quirn.Inspector
import Quirn.Keys

/** The selected photo in words and numbers. */
Item {
    id: inspector

    property Tones tones: Theme.around(inspector)
    readonly property bool hasPhoto: Library.selection.photo.id !== ""
    // In their order, each with its page; one that isn't offered leaves its place to the first.
    readonly property var tabs: [
        { value: "cull", title: qsTr("Cull"), tip: qsTr("Verdict and scores"), page: cull, offered: true },
        { value: "edit", title: qsTr("Edit"), tip: qsTr("Light, colour and crop"), page: edit, head: steady,
          offered: Settings.photoEditing },
        { value: "info", title: qsTr("Info"), tip: qsTr("The file and how it was taken"), page: info, offered: true }
    ].filter(tab => tab.offered)
    readonly property var tab: tabs.find(tab => tab.value === Settings.inspectorTab) ?? tabs[0]

    implicitWidth: Theme.inspector

    Item {
        id: head
        width: parent.width
        height: Theme.toolbar
        ChoicePicker {
            anchors { left: parent.left; leftMargin: Theme.m; verticalCenter: parent.verticalCenter }
            room: head.width - Theme.m - Theme.control - 2 * Theme.s
            value: inspector.tab.value
            choices: inspector.tabs
            onChosen: value => Settings.inspectorTab = value
        }
        ActionButton {
            anchors { right: parent.right; rightMargin: Theme.s; verticalCenter: parent.verticalCenter }
            kind: ActionButton.Quiet
            iconOnly: true
            symbol: "panel"
            text: qsTr("Inspector")
            tip: qsTr("Hide the inspector")
            key: Commands.inspector.keyText
            onClicked: Settings.inspectorShown = false
        }
    }

    Loader {                                         // doesn't scroll
        id: top
        readonly property Tones tones: inspector.tones
        x: Theme.m
        y: head.height + Theme.xs
        width: parent.width - 2 * x
        height: item ? item.implicitHeight + Theme.s : 0
        sourceComponent: inspector.hasPhoto ? inspector.tab.head ?? null : null
    }
    Divider {
        visible: top.item && page.contentY > 0
        anchors { left: parent.left; right: parent.right; bottom: page.top }
    }
    Flickable {
        id: page
        anchors {
            left: parent.left
            right: parent.right
            top: top.item ? top.bottom : head.bottom
            bottom: date.visible ? date.top : parent.bottom
        }
        contentHeight: content.height + Theme.l
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: Scroller {}
        WheelGlide { flickable: page }

        Loader {
            id: content
            readonly property Tones tones: inspector.tones
            x: Theme.m
            y: Theme.xs
            width: parent.width - 2 * x
            sourceComponent: inspector.hasPhoto ? inspector.tab.page : nothing
        }
    }
    DateFooter {
        id: date
        // Dates are read by the analysis: before it, nobody knows whether there is one.
        visible: inspector.hasPhoto && inspector.tab.value !== "edit"
                 && (opinion.date !== "" || Library.selection.photo.analyzed)
        anchors {
            left: parent.left
            right: parent.right
            bottom: parent.bottom
            margins: Theme.m
        }
        verdict: opinion
    }

    PhotoVerdict { id: opinion; library: Library }

    Component { id: cull; CullTab { verdict: opinion } }
    Component { id: edit; EditPanel {} }
    Component { id: steady; EditHead {} }
    Component { id: info; InfoTab {} }
    Component {
        id: nothing
        Label {
            visible: !Library.loading.isLoadingListing
            topPadding: Theme.xxl
            horizontalAlignment: Text.AlignHCenter
            text: qsTr("No photo selected")
            color: inspector.tones.soft
        }
    }
}
