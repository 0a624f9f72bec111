import QtQuick
import Quirn.Bridge
import Quirn.Controls
import Quirn.Editing

/** The photo without its colours: each colour becomes a grey of its own. */
EditSection {
    id: section

    readonly property var looks: PhotoEditor.looks
    readonly property bool on: looks.isBlackWhite
    readonly property int gap: Theme.lookGap

    title: qsTr("Black & White")
    changed: on
    onResetAsked: PhotoEditor.suggestions.setBlackWhite(false)

    ActionButton {
        width: section.width
        symbol: "black-white"
        text: qsTr("Black & White")
        tip: qsTr("Quirn's black & white for this photo: its colours and areas pulled apart in grey (B)")
        checkable: true
        checked: section.on
        onClicked: PhotoEditor.suggestions.setBlackWhite(!section.on)
    }
    Loader {
        width: section.width
        active: section.on
        visible: active
        sourceComponent: Column {
            topPadding: Theme.s
            spacing: Theme.tiny
            Flow {
                width: parent.width
                spacing: section.gap
                Repeater {
                    model: section.looks.filters()
                    LookChoice {
                        required property var modelData
                        width: (section.width - 3 * section.gap) / 4
                        filter: modelData.filter
                        text: modelData.title
                        tip: modelData.help
                        checked: section.looks.filter === modelData.filter
                        onClicked: section.looks.setFilter(modelData.filter)
                    }
                }
            }
            Item { width: 1; height: Theme.xs }
            EditRow {
                width: section.width
                label: section.looks.filter === Edits.Auto ? qsTr("Auto B&W") : qsTr("Strength")
                from: 0; to: 1; step: 0.01
                value: section.looks.blackWhiteAmount
                units: 100
                format: Sliders.percent
                onMoved: value => section.looks.setBlackWhiteAmount(value)
                onEnded: PhotoEditor.edit.endGesture(qsTr("Black & White Strength"))
                onResetAsked: section.looks.resetBlackWhiteAmount()
            }
            Disclosure {
                width: section.width
                title: qsTr("Mix")
                Repeater {
                    model: 8
                    EditRow {
                        required property int index
                        width: section.width
                        label: section.looks.bandName(index)
                        from: -1; to: 1; step: 0.01
                        colors: [
                            Theme.trackLight[0],
                            section.looks.swatch(section.looks.bandHue(index)),
                            Theme.trackLight[2]
                        ]
                        value: section.looks.mix[index] ?? 0
                        units: 100
                        format: value => Sliders.signed(100 * value, 0)
                        onMoved: value => section.looks.setBand(index, value)
                        onEnded: PhotoEditor.edit.endGesture(qsTr("Black & White Mix"))
                        onResetAsked: section.looks.resetBand(index)
                    }
                }
            }
        }
    }
}
