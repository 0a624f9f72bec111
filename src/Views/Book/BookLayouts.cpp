/*
 * Gives QML the book formats and page layouts as plain ints, and turns such an int back into its
 * enum when a title, size or set of places is asked for. The casts check nothing, so pass the
 * numbers that formats() and withPhotos() gave.
 */
#include "Views/Book/BookLayouts.h"

#include "Albums/BookFormats.h"
#include "Albums/BookGeometry.h"
#include "Albums/PageTemplates.h"

QList<int> BookLayouts::formats() const
{
    QList<int> formats;
    for (const BookFormat format : BookFormats::all())
        formats.append(int(format));
    return formats;
}

// Counts up until no template is found, so a gap would end it: with templates for 1, 2 and 4
// photos it gives 2.
int BookLayouts::mostPhotos() const
{
    int count = 0;
    while (!PageTemplates::with(count + 1).isEmpty())
        ++count;
    return count;
}

double BookLayouts::margin() const
{
    return BookGeometry::outerMargin;
}

QString BookLayouts::formatTitle(int format) const
{
    return BookFormats::title(BookFormat(format));
}

QSizeF BookLayouts::size(int format) const
{
    return BookFormats::size(BookFormat(format));
}

QList<int> BookLayouts::withPhotos(int count) const
{
    QList<int> layouts;
    for (const PageTemplate layout : PageTemplates::with(count))
        layouts.append(int(layout));
    return layouts;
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
