#include "Views/Window/KeyCommands.h"

#include "Library/Library.h"
#include "Library/PhotoStore.h"
#include "Library/ViewState.h"
#include "Library/VisiblePhotos.h"

#include <QHash>

namespace
{
using Command = bool (*)(Library &library, QChar key);

const QHash<QChar, Command> &commands()
{
    static const QHash<QChar, Command> table = {
        {u'f',
         [](Library &library, QChar) {
             if (!library.view()->compare())
                 library.view()->setFilterPanelOpen(!library.view()->filterPanelOpen());
             return !library.view()->compare();
         }},
        {u'F',
         [](Library &library, QChar) {
             if (library.photos()->isAnalyzed())
                 library.view()->setShowFaces(!library.view()->showFaces());
             return true;
         }},
        {u'g',
         [](Library &library, QChar) {
             library.visible()->setOnePerGroup(!library.visible()->onePerGroup());
             return true;
         }},
        {u's',
         [](Library &library, QChar) {
             const bool applies = library.view()->loupe() && !library.view()->compare();
             if (applies)
                 library.view()->setFilmstripHidden(!library.view()->filmstripHidden());
             return applies;
         }},
        {u'o',
         [](Library &library, QChar) {
             ViewState &view = *library.view();
             const bool applies = view.loupe() && !view.compare() && !view.filmstripHidden();
             if (applies)
                 view.setFilmstripFocus(!view.filmstripFocus());
             return applies;
         }},
    };
    return table;
}
} // namespace

bool KeyCommands::run(Library &library, const QString &text)
{
    if (text.size() != 1)
        return false;
    const QChar key = commands().contains(text.front()) ? text.front() : text.front().toLower();
    const Command command = commands().value(key);
    return command && command(library, key);
}
