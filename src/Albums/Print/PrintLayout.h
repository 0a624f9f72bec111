#pragma once

#include "Albums/Book.h"
#include "Albums/Print/PrintedPage.h"

#include <QHash>

// Where everything stands on the paper that a printing service wants: the pages of the book with an eighth of an inch
// around them that is cut off, except where they are bound.
namespace PrintLayout
{
constexpr double Bleed = 9;           // points
constexpr double NarrowestSpine = 22; // that still carries the title

QList<PrintedPage> pages(const Book &book, const QHash<qint64, AlbumPhoto> &photos);
// The size that a cover has unfolded, before the service has calculated it for the paper.
QSizeF usualCover(BookFormat format, double spine);
// Back, spine and front side by side, in the size that the service calculates for the book.
PrintedPage cover(const Book &book, const std::optional<AlbumPhoto> &photo, const QSizeF &size, double spine);
} // namespace PrintLayout
