import QtQuick
import Quirn.Bridge
import Quirn.Controls

/** One page of the first start without its window's surroundings, to be drawn into a file. */
Window {
    id: picture

    required property int page
    required property int usage

    width: Theme.onboarding.width
    height: Theme.onboarding.height
    color: Theme.desktop.ground
    Component.onCompleted: {
        Theme.still = true;
        Theme.dark = Desktop.dark;
    }

    Onboarding { anchors.fill: parent; page: picture.page; usage: picture.usage }
}
