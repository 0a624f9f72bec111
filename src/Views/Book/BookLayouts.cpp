#include "Views/Book/BookLayouts.h"

#include "Albums/BookFormats.h"
#include "Albums/BookGeometry.h"
#include "Albums/PageTemplates.h"

QVariantList BookLayouts::formats() const
{
    QVariantList formats;
    for (const BookFormat format : BookFormats::all())
        formats.append(QVariant(QVariantList{int(format), BookFormats::title(format)}));
    return formats;
}

QVariantList BookLayouts::byPhotos() const
{
    QVariantList rows;
    for (int count = 1; !PageTemplates::with(count).isEmpty(); ++count) {
        QVariantList row;
        for (const PageTemplate layout : PageTemplates::with(count))
            row.append(QVariant(QVariantList{int(layout), PageTemplates::title(layout)}));
        rows.append(QVariant(row));
    }
    return rows;
}

QSizeF BookLayouts::size(int format) const
{
    return BookFormats::size(BookFormat(format));
}

QString BookLayouts::title(int layout) const
{
    return PageTemplates::title(PageTemplate(layout));
}

QVariantList BookLayouts::places(int layout, int format, bool right) const
{
    QVariantList places;
    for (const QRectF &place : BookGeometry::slots(PageTemplate(layout), BookFormat(format), right, {1.5}))
        places.append(place);
    return places;
}
