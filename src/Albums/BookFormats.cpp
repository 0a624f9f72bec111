#include "BookFormats.h"

#include "Albums/BookGeometry.h"

#include <QCoreApplication>

namespace
{
struct Format {
    BookFormat format;
    const char *title;
    QSizeF size;
};

// The landscape page is narrower than its name says: the printer trims it so.
const Format formats[] = {
    {BookFormat::SmallSquare, QT_TRANSLATE_NOOP("Books", "Small Square, 7 × 7 in"), {7, 7}},
    {BookFormat::StandardLandscape, QT_TRANSLATE_NOOP("Books", "Standard Landscape, 10 × 8 in"), {9.5, 8}},
    {BookFormat::StandardPortrait, QT_TRANSLATE_NOOP("Books", "Standard Portrait, 8 × 10 in"), {8, 10}},
    {BookFormat::LargeLandscape, QT_TRANSLATE_NOOP("Books", "Large Landscape, 13 × 11 in"), {13, 11}},
    {BookFormat::LargeSquare, QT_TRANSLATE_NOOP("Books", "Large Square, 12 × 12 in"), {12, 12}},
};
} // namespace

const QList<BookFormat> &BookFormats::all()
{
    static const QList<BookFormat> all = [] {
        QList<BookFormat> list;
        for (const Format &format : formats)
            list.append(format.format);
        return list;
    }();
    return all;
}

QString BookFormats::title(BookFormat format)
{
    return QCoreApplication::translate("Books", formats[int(format)].title);
}

QSizeF BookFormats::size(BookFormat format)
{
    return formats[int(format)].size;
}

double BookFormats::textWidth(BookFormat format)
{
    return width(format) - BookGeometry::outerMargin - BookGeometry::gutter;
}
