#pragma once

#include "Albums/Names.h"

#include <QList>
#include <QSizeF>
#include <QString>

// The sizes in which photo books are printed. Lengths are inches on the trimmed page.
namespace BookFormats
{
const QList<BookFormat> &all();
QString title(BookFormat format);
QSizeF size(BookFormat format);
inline double width(BookFormat format)
{
    return size(format).width();
}
inline double height(BookFormat format)
{
    return size(format).height();
}
// Between the margins: as wide as titles and captions may be.
double textWidth(BookFormat format);
} // namespace BookFormats
