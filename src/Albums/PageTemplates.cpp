#include "PageTemplates.h"

#include <QCoreApplication>

namespace
{
struct Layout {
    PageTemplate layout;
    const char *title;
    int photos;
    bool isBleed = false;
};

const Layout layouts[] = {
    {PageTemplate::FullBleed, QT_TRANSLATE_NOOP("Books", "Full Bleed"), 1, true},
    {PageTemplate::Single, QT_TRANSLATE_NOOP("Books", "Single"), 1},
    {PageTemplate::TwoColumns, QT_TRANSLATE_NOOP("Books", "Two Side by Side"), 2},
    {PageTemplate::TwoRows, QT_TRANSLATE_NOOP("Books", "Two Stacked"), 2},
    {PageTemplate::TwoColumnsBleed, QT_TRANSLATE_NOOP("Books", "Two Side by Side, to the Edges"), 2, true},
    {PageTemplate::TwoRowsBleed, QT_TRANSLATE_NOOP("Books", "Two Stacked, to the Edges"), 2, true},
    {PageTemplate::ThreeColumns, QT_TRANSLATE_NOOP("Books", "Three Columns"), 3},
    {PageTemplate::HeroTopTwo, QT_TRANSLATE_NOOP("Books", "One Large, Two Below"), 3},
    {PageTemplate::HeroSideTwo, QT_TRANSLATE_NOOP("Books", "One Large, Two Beside"), 3},
    {PageTemplate::Grid4, QT_TRANSLATE_NOOP("Books", "Grid of Four"), 4},
    {PageTemplate::HeroTopThree, QT_TRANSLATE_NOOP("Books", "One Large, Three Below"), 4},
    {PageTemplate::Title, QT_TRANSLATE_NOOP("Books", "Chapter Title"), 0},
};

QList<PageTemplate> select(bool (*isWanted)(const Layout &, int), int count = 0)
{
    QList<PageTemplate> found;
    for (const Layout &layout : layouts) {
        if (isWanted(layout, count))
            found.append(layout.layout);
    }
    return found;
}
} // namespace

const QList<PageTemplate> &PageTemplates::all()
{
    static const QList<PageTemplate> all = select([](const Layout &, int) { return true; });
    return all;
}

const QList<PageTemplate> &PageTemplates::photoLayouts()
{
    static const QList<PageTemplate> photos = select([](const Layout &layout, int) { return layout.photos > 0; });
    return photos;
}

QList<PageTemplate> PageTemplates::with(int count)
{
    return select([](const Layout &layout, int wanted) { return layout.photos > 0 && layout.photos == wanted; }, count);
}

QString PageTemplates::title(PageTemplate layout)
{
    return QCoreApplication::translate("Books", layouts[int(layout)].title);
}

int PageTemplates::photoCount(PageTemplate layout)
{
    return layouts[int(layout)].photos;
}

bool PageTemplates::isBleed(PageTemplate layout)
{
    return layouts[int(layout)].isBleed;
}
