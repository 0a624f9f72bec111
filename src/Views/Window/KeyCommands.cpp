/*
 * Turns a single typed character into a change to the library. run() finds the character's
 * function in a table and calls it with the library and the key, so that one function can serve
 * several keys. The result tells the caller whether the key was used or should go on to something
 * else. A new command needs a function of the same signature and an entry in the table.
 */
#include "Views/Window/KeyCommands.h"

#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Library.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"

#include <QHash>

namespace
{
// Answers whether the key meant something where the user is now.
using Command = bool (*)(Library &library, QChar key);

bool rate(Library &library, QChar key)
{
    // "3" sets 3 with true, while "0" passes 0 with false, which takes the rating away.
    library.decisions()->setRating(key.digitValue(), key != u'0');
    return true;
}

bool flag(Library &library, QChar key)
{
    // "p" and "x" set a flag with true; "u" passes an empty one with false to clear it.
    const bool clear = key == u'u';
    library.decisions()->setFlag(clear         ? QString()
                                 : key == u'p' ? QStringLiteral("pick")
                                               : QStringLiteral("reject"),
                                 !clear);
    return true;
}

bool acceptSuggestion(Library &library, QChar)
{
    library.suggestions()->acceptSuggestedRating();
    return true;
}

bool toggleFilterPanel(Library &library, QChar)
{
    ViewState &view = *library.view();
    // The panel can't be toggled while comparing. The key then counts as unused.
    if (!view.compare())
        view.setFilterPanelOpen(!view.filterPanelOpen());
    return !view.compare();
}

bool toggleFaces(Library &library, QChar)
{
    if (library.photos()->isAnalyzed())
        library.view()->setShowFaces(!library.view()->showFaces());
    // The key is taken even when nothing has been analyzed and so nothing changes.
    return true;
}

bool toggleOnePerGroup(Library &library, QChar)
{
    library.visible()->setOnePerGroup(!library.visible()->onePerGroup());
    return true;
}

bool toggleFilmstrip(Library &library, QChar)
{
    ViewState &view = *library.view();
    // The filmstrip can be toggled only in the loupe and outside of comparing; elsewhere the key
    // goes on.
    const bool applies = view.loupe() && !view.compare();
    if (applies)
        view.setFilmstripHidden(!view.filmstripHidden());
    return applies;
}

bool toggleFilmstripFocus(Library &library, QChar)
{
    ViewState &view = *library.view();
    // Focus can't go to a hidden filmstrip, so this asks for one condition more than
    // toggleFilmstrip().
    const bool applies = view.loupe() && !view.compare() && !view.filmstripHidden();
    if (applies)
        view.setFilmstripFocus(!view.filmstripFocus());
    return applies;
}

bool zoomOnFaces(Library &library, QChar)
{
    library.faceZoom()->toggleFaceZoom();
    return true;
}

const QHash<QChar, Command> &commands()
{
    // Built on first use and kept from then on. Only "F" has an entry of its own as a capital;
    // other capitals get here through run().
    static const QHash<QChar, Command> table = {
        {u'p', flag},
        {u'x', flag},
        {u'u', flag},
        {u'0', rate},
        {u'1', rate},
        {u'2', rate},
        {u'3', rate},
        {u'4', rate},
        {u'5', rate},
        {u'v', acceptSuggestion},
        {u'f', toggleFilterPanel},
        {u'F', toggleFaces},
        {u'g', toggleOnePerGroup},
        {u's', toggleFilmstrip},
        {u'o', toggleFilmstripFocus},
        {u'z', zoomOnFaces},
    };
    return table;
}
} // namespace

bool KeyCommands::run(Library &library, const QString &text)
{
    // Keys without text, such as a bare Shift, end here, and so does the empty result of a digit
    // lookup that found none.
    if (text.size() != 1)
        return false;
    // Lowering the case at once would make "F" toggle the filter panel instead of the faces.
    const QChar key = commands().contains(text.front()) ? text.front() : text.front().toLower();
    // An unknown key gives a null pointer, which the next line tests before it calls.
    const Command command = commands().value(key);
    return command && command(library, key);
}
