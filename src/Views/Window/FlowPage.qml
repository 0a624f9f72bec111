import QtQuick
import Quirn.Controls

/** How a folder goes through the program, in three steps. */
Item {
    id: page

    required property bool editing
    property Tones tones: Theme.around(page)

    readonly property var steps: [
        { symbol: "analyze", title: qsTr("Analyze"),
          detail: qsTr("Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, light) and suggests stars.") },
        { symbol: "review", title: qsTr("Review"),
          detail: qsTr("Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.") },
        editing ? { symbol: "edit", title: qsTr("Finish"),
                    detail: qsTr("Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.") }
                : { symbol: "hand-over", title: qsTr("Hand over"),
                    detail: qsTr("Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.") }
    ]

    Column {
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.xl
        spacing: 44
        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: qsTr("How Quirn works"); font: Theme.display }
        Row {
            width: parent.width
            Repeater {
                model: page.steps
                Column {
                    id: step
                    required property int index
                    required property var modelData
                    width: parent.width / 3
                    spacing: Theme.m
                    Rectangle {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 84; height: 84; radius: 42
                        color: page.tones.accentSoft
                        Icon { anchors.centerIn: parent; size: 32; name: step.modelData.symbol; color: page.tones.accent }
                        Rectangle {
                            x: -2; y: -2; width: 26; height: 26; radius: 13
                            color: page.tones.accent
                            Label { anchors.centerIn: parent; text: step.index + 1; font: Theme.heading; color: page.tones.onAccent }
                        }
                        Icon {
                            visible: step.index < 2
                            x: 84 + (step.width - 84 - size) / 2
                            anchors.verticalCenter: parent.verticalCenter
                            size: 20
                            name: "next"
                            color: page.tones.faint
                        }
                    }
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: step.modelData.title; font: Theme.title }
                    Label {
                        x: Theme.m
                        width: parent.width - 2 * x
                        horizontalAlignment: Text.AlignHCenter
                        text: step.modelData.detail
                        font: Theme.detail
                        color: page.tones.soft
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
