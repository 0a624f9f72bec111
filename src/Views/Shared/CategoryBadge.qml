import QtQuick
import QtQuick.Templates as T
import Quirn.Controls
import Quirn.Shared

/** What the program thinks of a photo, with its score; the crown says what it means. */
T.Control {
    id: badge

    property alias photo: mark.photo
    property alias showScore: mark.showScore
    property alias size: mark.size

    implicitWidth: mark.implicitWidth
    implicitHeight: mark.implicitHeight
    hoverEnabled: mark.crowned
    contentItem: CategoryMark { id: mark }
    Tip { control: badge; text: mark.crowned ? qsTr("Best photo of its group") : "" }
}
