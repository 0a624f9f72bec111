#pragma once

#include "Albums/Names.h"

#include <QList>
#include <QString>

// The layouts that a page of a book can have.
namespace PageTemplates
{
const QList<PageTemplate> &all();
// Those with photos: all but the chapter's title page.
const QList<PageTemplate> &photoLayouts();
// Those for so many photos; none for a number that no layout has.
QList<PageTemplate> with(int count);

QString title(PageTemplate layout);
int photoCount(PageTemplate layout);
// Whether its photos run to the edges of the page.
bool isBleed(PageTemplate layout);
} // namespace PageTemplates
