import QtQuick
import Quirn.Grid

/** A section's heading, or the footer after the last one. */
Loader {
    id: extra

    property int index: -1
    required property GridGuide guide
    required property DateGuide dates
    property var section: guide.section(index)

    sourceComponent: section.title !== undefined ? heading : footer

    Connections {
        target: extra.guide
        function onSectionsChanged() { extra.section = extra.guide.section(extra.index) }
    }
    onIndexChanged: section = guide.section(index)

    Component {
        id: heading
        FlowHeading {
            title: extra.section.title ?? ""
            count: extra.section.count ?? 0
            opens: extra.section.opens === true
            onClicked: extra.guide.openSection(extra.index)
        }
    }
    Component { id: footer; FlowFooter { dates: extra.dates } }
}
