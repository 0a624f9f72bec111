import QtQuick
import Quirn.Book
import Quirn.Bridge
import Quirn.Controls

/** The layouts that the page can have, a row for each number of photos. */
Column {
    id: section

    required property BookModel model
    required property PageContent page
    property Tones tones: Theme.around(section)

    /** The keyboard goes to the layouts, to the page's own one. */
    function takeKeys() {
        for (let i = 0; i < rows.count; ++i) {
            const buttons = rows.itemAt(i).children;
            for (let k = 0; k < buttons.length; ++k) {
                if ((buttons[k] as TemplateButton)?.current)
                    return buttons[k].forceActiveFocus(Qt.TabFocusReason);
            }
        }
    }

    spacing: Theme.xs
    Item {
        width: parent.width
        height: Theme.controlSmall
        Label {
            id: heading
            anchors.verticalCenter: parent.verticalCenter
            text: qsTr("Page %1 Layout").arg(section.page.page + 1)
            font: Theme.heading
        }
        Label {
            anchors {
                left: heading.right
                leftMargin: Theme.s
                right: parent.right
                verticalCenter: parent.verticalCenter
            }
            horizontalAlignment: Text.AlignRight
            text: BookLayouts.title(section.page.layout)
            font: Theme.caption
            color: section.tones.faint
        }
    }
    Repeater {
        id: rows
        model: BookLayouts.mostPhotos
        Row {
            id: row
            required property int index
            spacing: Theme.xs
            Label {
                width: Theme.m
                anchors.verticalCenter: parent.verticalCenter
                text: row.index + 1
                font: Theme.caption
                color: section.tones.faint
            }
            Repeater {
                model: BookLayouts.withPhotos(row.index + 1)
                TemplateButton {
                    required property int modelData
                    width: Math.floor((section.width - Theme.m - 4 * Theme.xs) / 4)
                    layout: modelData
                    format: section.model.format
                    onRight: section.page.onRight
                    current: section.page.layout === layout
                    onClicked: section.model.setTemplate(layout, section.page.page)
                }
            }
        }
    }
    Item { width: 1; height: Theme.xs }
    Flow {
        width: parent.width
        spacing: Theme.xs
        ActionButton {
            implicitHeight: Theme.controlSmall
            text: qsTr("Add Two Pages")
            tip: qsTr("Add a spread after this page (Blurb prints an even number of pages)")
            onClicked: section.model.addPages(section.page.page)
        }
        ActionButton {
            implicitHeight: Theme.controlSmall
            text: qsTr("Remove Spread")
            tip: qsTr("Remove this page and the one facing it")
            enabled: section.model.pageCount > 2
            onClicked: section.model.removeSpread(section.page.page)
        }
    }
}
