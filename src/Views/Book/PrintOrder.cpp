/*
 * Tells the views what a print order needs, such as sizes in points and places still empty, and
 * passes the book with its photos on to BookPrinting. Without a model the sizes are empty, and
 * without a book the check and the exports do nothing.
 */
#include "Views/Book/PrintOrder.h"

#include "Albums/BookFormats.h"
#include "Albums/BookGeometry.h"
#include "Albums/PageTemplates.h"
#include "Albums/Print/BookPrinting.h"
#include "Albums/Print/PrintLayout.h"
#include "Views/Bridge/Bridge.h"

static BookExport::Photos photosOf(const BookModel &model)
{
    BookExport::Photos photos;
    for (const AlbumPhoto &photo : model.photos().ordered())
        photos.insert(photo.id, photo);
    return photos;
}

void PrintOrder::setModel(BookModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    if (model)
        connect(model, &BookModel::bookChanged, this, &PrintOrder::changed);
    Q_EMIT changed();
}

QString PrintOrder::format() const
{
    return m_model ? BookFormats::title(m_model->format()) : QString();
}

QSizeF PrintOrder::trim() const
{
    return m_model ? BookFormats::size(m_model->format()) * BookGeometry::pointsPerInch : QSizeF();
}

QSizeF PrintOrder::paper() const
{
    // The width gets one bleed and the height two: if the bleed were 9 points, pages of 720 x 576
    // would need paper of 729 x 594.
    return trim() + QSizeF(PrintLayout::Bleed, 2 * PrintLayout::Bleed); // none where the pages are bound
}

double PrintOrder::bleed()
{
    return PrintLayout::Bleed;
}

int PrintOrder::emptyPlaces() const
{
    int empty = 0;
    for (const BookPage &page : m_model && m_model->hasBook() ? m_model->book()->pages : QList<BookPage>()) {
        const int places = PageTemplates::photoCount(page.layout);
        empty += places;
        // Slots may be fewer or more than the layout's places, and only those with a place count.
        // A layout for four with three slots, two of them filled, adds 4 - 2 = 2.
        for (int i = 0; i < std::min(places, int(page.slots.size())); ++i)
            empty -= page.slots[i].has_value();
    }
    return empty;
}

int PrintOrder::examplePage() const
{
    const QList<BookPage> pages = m_model && m_model->hasBook() ? m_model->book()->pages : QList<BookPage>();
    // Looks only at every other page, from index 0. If just page 3 has a photo, the answer is the
    // fallback, 0.
    for (int i = 0; i < pages.size(); i += 2) {
        if (std::ranges::any_of(pages[i].slots, [](const auto &place) { return place.has_value(); }))
            return i;
    }
    return 0;
}

QSizeF PrintOrder::usualCover(double spine) const
{
    return m_model ? PrintLayout::usualCover(m_model->format(), spine) : QSizeF();
}

BookPrinting *PrintOrder::printing() const
{
    // The engine is known through this object, so it has to belong to one before anything is
    // checked or exported.
    return Bridge::find<BookPrinting>(qmlEngine(this));
}

void PrintOrder::check() const
{
    if (!m_model || !m_model->hasBook())
        return;
    // Nobody tells what other computers do to the photos.
    m_model->load([self = QPointer(this)] {
        // By the time the photos are loaded, this object may be gone or have another model or
        // none, so all of it is looked up afresh.
        if (self && self->m_model && self->m_model->hasBook())
            self->printing()->check(*self->m_model->book(), photosOf(*self->m_model));
    });
}

void PrintOrder::exportPages() const
{
    if (m_model && m_model->hasBook())
        printing()->exportPages(*m_model->book(), photosOf(*m_model));
}

void PrintOrder::exportCover(double width, double height, double spine) const
{
    if (!m_model || !m_model->hasBook())
        return;
    // A cover without a photo, or with one that isn't found, is exported all the same, with
    // nullopt in its stead.
    const AlbumPhoto *photo = m_model->photos().find(m_model->book()->cover);
    printing()->exportCover(*m_model->book(), photo ? std::optional(*photo) : std::nullopt, {width, height}, spine);
}
