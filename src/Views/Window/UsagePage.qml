import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Asks what the program is for. */
Item {
    id: page

    required property int usage
    property Tones tones: Theme.around(page)
    readonly property bool low: height < 440         // a small screen
    signal chosen(int usage)

    Column {
        anchors.centerIn: parent
        width: Math.min(parent.width, Theme.column)
        spacing: page.low ? Theme.m : 22

        Column {
            width: parent.width
            spacing: 6
            Image {
                visible: !page.low
                anchors.horizontalCenter: parent.horizontalCenter
                width: 72; height: 72
                sourceSize { width: 72; height: 72 }
                source: "quirn.svg"
            }
            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: qsTr("Welcome to Quirn"); font: Theme.display }
            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: qsTr("What will you use it for?"); color: page.tones.soft }
        }
        Column {
            width: parent.width
            spacing: Theme.s
            Repeater {
                model: [
                    { usage: Usage.Cull, symbol: "review", title: qsTr("Culling"),
                      detail: qsTr("Sort a folder of photos fast, then hand the keepers to Lightroom or another app.") },
                    { usage: Usage.Catalog, symbol: "photos", title: qsTr("Culling and browsing"),
                      detail: qsTr("Also catalog your whole photo collection and browse it by date, people and topics.") },
                    { usage: Usage.Edit, symbol: "edit", title: qsTr("Culling, browsing and editing"),
                      detail: qsTr("Also adjust light, colour and crop of your best photos, right in Quirn.") }
                ]
                ChoiceCard {
                    required property var modelData
                    width: parent.width
                    symbol: modelData.symbol
                    text: modelData.title
                    detail: modelData.detail
                    checked: modelData.usage === page.usage
                    onClicked: page.chosen(modelData.usage)
                }
            }
        }
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: qsTr("You can change this later in Settings.")
            font: Theme.caption
            color: page.tones.faint
        }
    }
}
