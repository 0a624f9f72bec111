import QtQuick
import Quirn.Controls

/** How a folder goes through the program, in three steps. */
Item {
    id: page

    required property bool editing
    property Tones tones: Theme.around(page)

    component Step: QtObject {
        required property string symbol
        required property string title
        required property string detail
    }
    readonly property list<Step> steps: [
        Step {
            symbol: "analyze"
            title: qsTr("Analyze")
            detail: qsTr("Open a folder: Quirn scores every photo on this computer "
                         + "(sharpness, eyes, smiles, light) and suggests stars.")
        },
        Step {
            symbol: "review"
            title: qsTr("Review")
            detail: qsTr("Guided Review asks only about the ratings Quirn is unsure of: "
                         + "confirm or change them in a few minutes.")
        },
        Step {
            symbol: page.editing ? "edit" : "hand-over"
            title: page.editing ? qsTr("Finish") : qsTr("Hand over")
            detail: page.editing
                    ? qsTr("Edit the best ones right in Quirn, "
                           + "or write your ratings into the files for Lightroom or another app.")
                    : qsTr("Write your ratings and picks into the files, for Lightroom or another app, "
                           + "or copy the picks to a folder.")
        }
    ]

    Column {
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.xl
        spacing: Theme.xxl + Theme.m
        Label {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: qsTr("How Quirn works")
            font: Theme.display
        }
        Row {
            width: parent.width
            Repeater {
                model: page.steps
                Column {
                    id: step
                    required property int index
                    required property string symbol
                    required property string title
                    required property string detail
                    width: parent.width / 3
                    spacing: Theme.m
                    Rectangle {
                        anchors.horizontalCenter: parent.horizontalCenter
                        id: circle
                        width: Theme.flowStep; height: width; radius: width / 2
                        color: page.tones.accentSoft
                        Icon {
                            anchors.centerIn: parent
                            size: Theme.xxl
                            name: step.symbol
                            color: page.tones.accent
                        }
                        Rectangle {
                            x: -Theme.tiny; y: x
                            width: Theme.xl + Theme.tiny; height: width; radius: width / 2
                            color: page.tones.accent
                            Label {
                                anchors.centerIn: parent
                                text: step.index + 1
                                font: Theme.heading
                                color: page.tones.onAccent
                            }
                        }
                        Icon {
                            visible: step.index < 2
                            x: circle.width + (step.width - circle.width - size) / 2
                            anchors.verticalCenter: parent.verticalCenter
                            size: Theme.iconLarge
                            name: "next"
                            color: page.tones.faint
                        }
                    }
                    Label {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        text: step.title
                        font: Theme.title
                    }
                    Label {
                        x: Theme.m
                        width: parent.width - 2 * x
                        horizontalAlignment: Text.AlignHCenter
                        text: step.detail
                        font: Theme.detail
                        color: page.tones.soft
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
