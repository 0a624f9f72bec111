#include "Albums/Print/PrintLayout.h"

#include "Albums/BookFormats.h"
#include "Albums/BookGeometry.h"

namespace
{
using BookGeometry::pointsPerInch;

constexpr double TitleSize = 28;
constexpr double CaptionSize = 12;
constexpr double CaptionHeight = 0.35; // inches
constexpr double Near = 0.72;          // points between a photo and the cut that nobody can have meant

QRectF inPoints(const QRectF &inches)
{
    return {inches.topLeft() * pointsPerInch, inches.size() * pointsPerInch};
}

// Photos that reach the cut go on to the edge of the paper, or a white line would stay where the knife is a little off.
QRectF withBleed(QRectF area, const QRectF &trim, const QSizeF &paper)
{
    if (area.left() <= trim.left() + Near)
        area.setLeft(0);
    if (area.right() >= trim.right() - Near)
        area.setRight(paper.width());
    if (area.top() <= trim.top() + Near)
        area.setTop(0);
    if (area.bottom() >= trim.bottom() - Near)
        area.setBottom(paper.height());
    return area;
}

PrintedPhoto printed(const AlbumPhoto &photo, const std::optional<BookSlot> &place, const QRectF &area)
{
    const BookSlot crop = place.value_or(BookSlot{photo.id});
    return {photo,
            area,
            std::max(1., crop.zoom),
            {crop.focusX.value_or(photo.focus.x()), crop.focusY.value_or(photo.focus.y())}};
}

void placePhotos(PrintedPage &page, const Book &book, int index, const QHash<qint64, AlbumPhoto> &photos)
{
    const BookPage &source = book.pages[index];
    QList<std::optional<double>> aspects;
    for (const auto &place : source.slots) {
        const auto photo = place ? photos.constFind(place->fileID) : photos.cend();
        aspects.append(photo == photos.cend() ? std::nullopt : std::optional(photo->aspect));
    }
    const QList<QRectF> areas =
        BookGeometry::slots(source.layout, book.format, Book::isRight(index), aspects, book.caption(index).has_value());
    for (qsizetype i = 0; i < std::min(areas.size(), source.slots.size()); ++i) {
        const auto &place = source.slots[i];
        if (!place)
            continue;
        const auto photo = photos.constFind(place->fileID);
        if (photo == photos.cend())
            ++page.lost;
        else
            page.photos.append(printed(
                *photo, place, withBleed(inPoints(areas[i]).translated(page.trim.topLeft()), page.trim, page.paper)));
    }
}
} // namespace

QList<PrintedPage> PrintLayout::pages(const Book &book, const QHash<qint64, AlbumPhoto> &photos)
{
    const QSizeF size = BookFormats::size(book.format) * pointsPerInch;
    const double textWidth = BookFormats::textWidth(book.format) * pointsPerInch;
    QList<PrintedPage> result;
    for (int i = 0; i < book.pages.size(); ++i) {
        const bool isRight = Book::isRight(i);
        PrintedPage page{.paper = size + QSizeF(Bleed, 2 * Bleed), .trim = {{isRight ? 0 : Bleed, Bleed}, size}};
        if (const auto title = book.titlePage(i)) {
            const double margin = (size.width() - textWidth) / 2;
            page.lines.append({*title, page.trim.adjusted(margin, 0, -margin, 0), TitleSize});
        }
        if (const auto caption = book.caption(i)) {
            const double left = (isRight ? BookGeometry::gutter : BookGeometry::outerMargin) * pointsPerInch;
            const double height = CaptionHeight * pointsPerInch;
            const double bottom = page.trim.bottom() - BookGeometry::outerMargin * pointsPerInch;
            page.lines.append({*caption, {page.trim.left() + left, bottom - height, textWidth, height}, CaptionSize});
        }
        placePhotos(page, book, i, photos);
        result.append(page);
    }
    return result;
}

QSizeF PrintLayout::usualCover(BookFormat format, double spine)
{
    const QSizeF page = BookFormats::size(format) * pointsPerInch;
    return {2 * page.width() + spine + 2 * Bleed, page.height() + 2 * Bleed};
}

PrintedPage PrintLayout::cover(const Book &book, const std::optional<AlbumPhoto> &photo, const QSizeF &size,
                               double spine)
{
    const double side = (size.width() - spine) / 2;
    const QRectF front(side + spine, 0, side, size.height());
    const QString title = book.title.trimmed();
    const double band = title.isEmpty() ? 0 : 0.16 * size.height();
    PrintedPage page{.paper = size};
    if (photo)
        page.photos.append(printed(*photo, book.cover, front.adjusted(0, 0, 0, -band)));
    else if (book.cover)
        page.lost = 1;
    if (title.isEmpty())
        return page;
    const double margin = BookGeometry::outerMargin * pointsPerInch; // as far from the cut as the photos inside
    page.lines.append(
        {title, {front.left() + margin, front.bottom() - band, side - 2 * margin, band}, std::min(30., 0.32 * band)});
    if (spine >= NarrowestSpine)
        page.lines.append({title, {side, margin, spine, size.height() - 2 * margin}, std::min(16., 0.45 * spine), 90});
    return page;
}
