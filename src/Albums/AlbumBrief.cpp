#include "AlbumBrief.h"

#include <QCoreApplication>

namespace
{
QString translated(const char *text)
{
    return QCoreApplication::translate("Books", text);
}
} // namespace

QString AlbumBrief::title(Density density)
{
    static const char *const titles[] = {QT_TRANSLATE_NOOP("Books", "Airy"), QT_TRANSLATE_NOOP("Books", "Balanced"),
                                         QT_TRANSLATE_NOOP("Books", "Full")};
    return translated(titles[int(density)]);
}

QString AlbumBrief::title(ChapterMode mode)
{
    static const char *const titles[] = {QT_TRANSLATE_NOOP("Books", "Month"), QT_TRANSLATE_NOOP("Books", "Event")};
    return translated(titles[int(mode)]);
}

QString AlbumBrief::title(ChapterStyle style)
{
    static const char *const titles[] = {QT_TRANSLATE_NOOP("Books", "A title page"),
                                         QT_TRANSLATE_NOOP("Books", "A caption on its first page")};
    return translated(titles[int(style)]);
}
