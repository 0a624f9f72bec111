import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** Asks what the program is for. */
Item {
    id: page

    required property int usage
    property Tones tones: Theme.around(page)
    readonly property bool low: height < Theme.onboardingLow         // a small screen
    signal chosen(int usage)

    component Choice: QtObject {
        required property int usage
        required property string symbol
        required property string title
        required property string detail
    }
    readonly property list<Choice> choices: [
        Choice {
            usage: Usage.Cull
            symbol: "review"
            title: qsTr("Culling")
            detail: qsTr("Sort a folder of photos fast, then hand the keepers to Lightroom or another app.")
        },
        Choice {
            usage: Usage.Catalog
            symbol: "photos"
            title: qsTr("Culling and browsing")
            detail: qsTr("Also catalog your whole photo collection and browse it by date, people and topics.")
        },
        Choice {
            usage: Usage.Edit
            symbol: "edit"
            title: qsTr("Culling, browsing and editing")
            detail: qsTr("Also adjust light, colour and crop of your best photos, right in Quirn.")
        }
    ]

    Column {
        anchors.centerIn: parent
        width: Math.min(parent.width, Theme.column)
        spacing: page.low ? Theme.m : Theme.xl

        Column {
            width: parent.width
            spacing: Theme.xs
            Image {
                visible: !page.low
                anchors.horizontalCenter: parent.horizontalCenter
                width: Theme.logo; height: Theme.logo
                sourceSize { width: Theme.logo; height: Theme.logo }
                source: "quirn.svg"
            }
            Label {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: qsTr("Welcome to Quirn")
                font: Theme.display
            }
            Label {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: qsTr("What will you use it for?")
                color: page.tones.soft
            }
        }
        Column {
            width: parent.width
            spacing: Theme.s
            Repeater {
                model: page.choices
                ChoiceCard {                         // takes its symbol and its detail from the choice
                    required property int usage
                    required property string title
                    width: parent.width
                    text: title
                    checked: usage === page.usage
                    onClicked: page.chosen(usage)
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
