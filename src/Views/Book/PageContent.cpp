/*
 * Holds a snapshot of one page, m_shown, from which QML reads most of its properties. When the
 * model reports a change, follow() takes a new snapshot with read() and stays silent if it equals
 * the old one, so changes on other pages don't redraw this one.
 */
#include "Views/Book/PageContent.h"

#include "Albums/BookGeometry.h"
#include "Views/Book/PageBleed.h"

namespace
{
template <typename Value>
QVariantList listed(const QList<Value> &values)
{
    QVariantList list;
    for (const Value &value : values)
        list.append(QVariant::fromValue(value));
    return list;
}
} // namespace

void PageContent::setModel(BookModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    if (m_model) {
        connect(m_model, &BookModel::bookChanged, this, &PageContent::follow);
        connect(m_model, &BookModel::photosChanged, this, &PageContent::follow);
    }
    // Announced without comparing, unlike in follow(): the model itself is a property, and
    // captionArea() reads the format straight from it.
    m_shown = read();
    Q_EMIT changed();
}

void PageContent::setPage(int page)
{
    if (page == m_page)
        return;
    m_page = page;
    m_shown = read();
    Q_EMIT changed();
}

void PageContent::follow()
{
    const Shown now = read();
    if (now == m_shown)
        return;
    m_shown = now;
    Q_EMIT changed();
}

PageContent::Shown PageContent::read() const
{
    const Book *book = m_model && m_model->book() ? &*m_model->book() : nullptr;
    // A page outside the book gives the empty snapshot, whose `exists` is false.
    if (!book || m_page < 0 || m_page >= book->pages.size())
        return {};
    const BookPage &page = book->pages[m_page];
    Shown shown{.exists = true, .layout = page.layout, .places = m_model->slotRects(m_page)};
    for (const std::optional<BookSlot> &slot : page.slots) {
        // An empty slot, or one whose photo isn't found, still adds an entry, so that photos and
        // places keep the same index.
        const AlbumPhoto *photo = m_model->photos().find(slot);
        shown.photos.append(photo ? BookPhoto(*photo, *slot) : BookPhoto());
    }
    // A page can have more or fewer slots than its layout has places: with two places, a third
    // photo is left out, and a single one is followed by an empty entry.
    shown.photos.resize(shown.places.size());
    shown.title = book->titlePage(m_page).value_or(QString());
    shown.caption = book->caption(m_page).value_or(QString());
    // A chapter number that points past the list counts as none and leaves -1.
    if (page.chapter && book->chapters && *page.chapter >= 0 && *page.chapter < book->chapters->size()) {
        shown.chapter = *page.chapter;
        shown.chapterTitle = book->chapters->at(*page.chapter).title;
    }
    return shown;
}

QRectF PageContent::captionArea() const
{
    constexpr double fromBottom = 0.85, height = 0.35;
    const BookFormat format = m_model ? m_model->format() : BookFormat();
    // The gutter is on the left of a right page, so the text starts after it there. On a page 8
    // inches high the line runs from 7.15 to 7.5.
    return {isOnRight() ? BookGeometry::gutter : BookGeometry::outerMargin, BookFormats::height(format) - fromBottom,
            BookFormats::textWidth(format), height};
}

QVariantList PageContent::places() const
{
    return listed(m_shown.places);
}

QVariantList PageContent::areas() const
{
    QList<QRectF> areas;
    for (const QRectF &place : m_shown.places)
        areas.append(PageBleed::area(place, m_model->format(), isOnRight()));
    return listed(areas);
}

QVariantList PageContent::photos() const
{
    return listed(m_shown.photos);
}

int PageContent::placeAt(double x, double y) const
{
    // Their right and lower edges don't count: places that touch have one each.
    for (int i = 0; i < m_shown.places.size(); ++i) {
        // Of places from 0 to 4 and from 4 to 8, x = 4 finds the second.
        const QRectF &place = m_shown.places[i];
        if (x >= place.left() && x < place.right() && y >= place.top() && y < place.bottom())
            return i;
    }
    return -1;
}
