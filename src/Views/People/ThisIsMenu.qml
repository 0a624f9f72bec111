import QtQuick
import QtQuick.Templates as T
import Quirn.Bridge
import Quirn.Controls
import Quirn.People

/** Whose face is it? Those with a name first, then those without, then someone new. As there may be thousands, only the
    lines in view are made; letters lead to a name. */
PopMenu {
    id: menu

    property double current: 0                       // the person that the faces belong to now, 0 for none
    property var faces: []                           // of whom it speaks, to show them when someone new gets a name
    property bool merges: false                      // asks which other person this one is
    signal picked(double person, string name)
    signal named(string name)                        // someone new
    signal dismissed                                 // nobody worth knowing

    function take(kind: int, person: double, name: string) {
        const window = T.Overlay.overlay;
        const shown = faces;
        dismiss();
        if (kind === PersonChoices.Person)
            picked(person, name);
        else if (kind === PersonChoices.Nobody)
            dismissed();
        else
            prompt.createObject(window, { faces: shown }).open();
    }

    implicitWidth: Theme.inspector + Theme.xxl
    readonly property real highest: (parent?.Window.height ?? Theme.windowLeast.height) - 4 * Theme.l
    implicitHeight: Math.min(lines.contentHeight, highest) + topPadding + bottomPadding
    onAboutToShow: {
        choices.refresh();
        lines.currentIndex = -1;
        lines.positionViewAtBeginning();
    }
    onOpened: {
        lines.forceActiveFocus();
        lines.isNew = true;
        if (!(parent as T.AbstractButton)?.hovered)    // opened with the keyboard: Return takes the first
            lines.step(1);
    }

    contentItem: ListView {
        id: lines

        readonly property Tones tones: menu.tones
        property bool isNew: true                    // no key was pressed: the first letter looks at the first line too

        function step(by: int) {
            for (let i = 0; i < count; ++i) {
                currentIndex = currentIndex < 0 && by < 0 ? count - 1 : (currentIndex + by + count) % count;
                if (currentItem?.enabled)
                    return;
            }
        }

        clip: true
        focus: true
        boundsBehavior: Flickable.StopAtBounds
        keyNavigationEnabled: false
        model: PersonChoices { id: choices; people: PeopleIndex; current: menu.current; merges: menu.merges }
        delegate: PersonLine {
            id: line
            width: ListView.view.width
            highlighted: ListView.isCurrentItem
            onHoveredChanged: if (hovered) ListView.view.currentIndex = index
            onClicked: menu.take(kind, person, name)
        }
        Keys.onUpPressed: { isNew = false; step(-1) }
        Keys.onDownPressed: { isNew = false; step(1) }
        Keys.onReturnPressed: (currentItem as PersonLine)?.clicked()
        Keys.onEnterPressed: (currentItem as PersonLine)?.clicked()
        Keys.onPressed: event => {
            const found = event.text.trim() ? choices.find(event.text, isNew ? -1 : currentIndex) : -1;
            isNew = false;
            if (found >= 0)
                currentIndex = found;
            event.accepted = found >= 0;
        }
        T.ScrollBar.vertical: Scroller {}
    }

    readonly property Component prompt: Component {
        WhoIsThis { id: who; onNamed: name => menu.named(name); onClosed: who.destroy() }
    }
}
