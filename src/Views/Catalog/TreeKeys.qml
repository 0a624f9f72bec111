import QtQuick
import QtQuick.Templates as T
import Quirn.Controls

/** The arrow keys go through the rows of a page as through every tree: right unfolds, left folds or goes to what holds
    the row. A letter goes to the next row that begins with it. */
QtObject {
    id: keys

    required property Flickable page
    required property Item rowsRoot

    function rowsIn(item: Item, found: var): var {
        (item as Column)?.forceLayout();             // what has just unfolded may not be in its place yet
        for (let i = 0; i < item.children.length; ++i) {
            const child = item.children[i];
            if (child.visible && child instanceof T.ItemDelegate)
                found.push(child);
            else if (child.visible)
                rowsIn(child, found);
        }
        return found;
    }
    function top(row: Item): real { return row.mapToItem(rowsRoot, 0, 0).y }
    // Pages make only the rows that are in view.
    function show(y: real) {
        const view = y + rowsRoot.y;
        const wanted = Math.min(Math.max(page.contentY, view + 2 * Theme.row - page.height), view - Theme.row);
        page.contentY = Math.max(0, Math.min(wanted, page.contentHeight - page.height));
    }
    function rows(): var { return rowsIn(rowsRoot, []).sort((a, b) => top(a) - top(b)) }
    function depth(row: T.ItemDelegate): int { return (row as ListRow)?.depth ?? 1 }
    function choose(row: T.ItemDelegate): bool {
        if (!row)
            return false;
        show(top(row));
        row.forceActiveFocus(Qt.TabFocusReason);
        return true;
    }

    function step(row: T.ItemDelegate, by: int) {
        show(top(row));
        const all = rows();
        choose(all[all.indexOf(row) + by]);
    }
    // The first that fits on the way; a page further each time, since what holds a row may be far above it.
    function seek(start: real, by: int, fits: var): bool {
        const before = page.contentY;
        for (let y = start; y > -page.height && y < rowsRoot.height + page.height; y += by * page.height / 2) {
            show(Math.max(0, Math.min(y, rowsRoot.height)));
            const beyond = rows().filter(row => by * (top(row) - start) > 0 && fits(row));
            if (choose(by > 0 ? beyond[0] : beyond[beyond.length - 1]))
                return true;
        }
        page.contentY = before;
        return false;
    }
    function seekHolder(row: T.ItemDelegate) { seek(top(row), -1, above => depth(above) < depth(row)) }
    function jump(row: T.ItemDelegate, letter: string) {
        const begins = other => other.text.toLowerCase().startsWith(letter);
        seek(top(row), 1, begins) || seek(-1, 1, begins);
    }

    function press(event: var) {
        const row = rowsRoot.Window.activeFocusItem as T.ItemDelegate;
        const folder = row as ListRow;
        if (!row || event.modifiers & (Qt.ControlModifier | Qt.AltModifier | Qt.MetaModifier))
            return;
        event.accepted = true;
        if (event.key === Qt.Key_Down)
            step(row, 1);
        else if (event.key === Qt.Key_Up)
            step(row, -1);
        else if (event.key === Qt.Key_Right)
            folder?.folds && !folder.unfolded ? folder.foldClicked() : step(row, 1);
        else if (event.key === Qt.Key_Left)
            folder?.folds && folder.unfolded ? folder.foldClicked() : seekHolder(row);
        else if (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)
            row.clicked();
        else if (event.text.trim() !== "")
            jump(row, event.text.toLowerCase());
        else
            event.accepted = false;
    }
}
