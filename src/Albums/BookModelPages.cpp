#include "Albums/AlbumStore.h"
#include "Albums/BookGeometry.h"
#include "Albums/BookModel.h"
#include "Albums/BookPages.h"
#include "Albums/PageArranger.h"
#include "Albums/PageFiller.h"
#include "Albums/PageTemplates.h"

#include <algorithm>

// What can be done to the book. Each operation works on a copy, which change() shows and stores.

void BookModel::setTitle(const QString &title)
{
    if (!m_book)
        return;
    Book book = *m_book;
    book.title = title;
    change(book);
}

void BookModel::setFormat(BookFormat format)
{
    if (!m_book)
        return;
    Book book = *m_book;
    book.format = format;
    change(book);
}

void BookModel::setCover(const BookSlot &cover)
{
    if (!m_book || !m_photos.find(cover.fileID))
        return;
    Book book = *m_book;
    book.cover = cover;
    change(book);
}

void BookModel::setChapterTitle(int chapter, const QString &title)
{
    if (!m_book || !m_book->chapters || chapter < 0 || chapter >= m_book->chapters->size())
        return;
    Book book = *m_book;
    (*book.chapters)[chapter].title = title;
    change(book);
}

std::optional<BookSlot> BookModel::slot(SlotRef ref) const
{
    const auto *place = m_book ? BookPages::slotAt(*m_book, ref) : nullptr;
    return place ? *place : std::nullopt;
}

SlotRef BookModel::locationOf(qint64 fileID) const
{
    return m_book ? BookPages::find(*m_book, fileID) : SlotRef();
}

QList<QRectF> BookModel::slotRects(int page) const
{
    if (page < 0 || page >= pageCount())
        return {};
    const BookPage &present = m_book->pages.at(page);
    QList<std::optional<double>> aspects;
    for (const auto &slot : present.slots) {
        const AlbumPhoto *photo = m_photos.find(slot);
        aspects.append(photo ? std::optional(photo->aspect) : std::nullopt);
    }
    return BookGeometry::slots(present.layout, m_book->format, Book::isRight(page), aspects,
                               m_book->caption(page).has_value());
}

void BookModel::place(qint64 fileID, SlotRef target)
{
    if (!m_book || !m_photos.find(fileID))
        return;
    Book book = *m_book;
    if (!BookPages::place(book, fileID, target))
        return;
    change(book);
    setSelectedSlot(target);
}

void BookModel::clear(SlotRef ref)
{
    if (!m_book || !BookPages::slotAt(*m_book, ref))
        return;
    setSelectedSlot({});
    Book book = *m_book;
    BookPage &page = book.pages[ref.page];
    const std::optional<BookSlot> former = std::exchange(page.slots[ref.slot], std::nullopt);
    const PageArranger arranger(m_photos, book.format, m_brief && m_brief->newestFirst);
    const QList<BookSlot> kept = filledSlots(page);
    const QList<AlbumPhoto> photos = arranger.inOrder(m_photos.in(kept));
    page = arranger.arranged(page, kept, arranger.bestLayout(photos).value_or(PageTemplate::Single));
    if (kept.isEmpty())
        keep(); // its neighbours may have to give photos
    change(book);
    if (kept.isEmpty())
        m_filler->fill(ref.page, former ? std::optional(former->fileID) : std::nullopt);
}

void BookModel::cropSlot(SlotRef ref, const std::function<void(BookSlot &)> &crop)
{
    if (!slot(ref))
        return;
    Book book = *m_book;
    crop(**BookPages::slotAt(book, ref));
    change(book);
}

void BookModel::setZoom(SlotRef ref, double zoom)
{
    if (std::isfinite(zoom))
        cropSlot(ref, [zoom](BookSlot &slot) { slot.zoom = std::clamp(zoom, 1.0, BookSlot::mostZoom); });
}

void BookModel::setFocus(SlotRef ref, QPointF focus)
{
    if (!std::isfinite(focus.x()) || !std::isfinite(focus.y()))
        return;
    cropSlot(ref, [focus](BookSlot &slot) {
        slot.focusX = std::clamp(focus.x(), 0.0, 1.0);
        slot.focusY = std::clamp(focus.y(), 0.0, 1.0);
    });
}

void BookModel::resetCrop(SlotRef ref)
{
    cropSlot(ref, [](BookSlot &slot) { slot.resetCrop(); });
}

void BookModel::setTemplate(PageTemplate layout, int page)
{
    if (page < 0 || page >= pageCount() || filling().contains(page))
        return;
    setSelectedSlot({});
    const QList<BookSlot> present = filledSlots(m_book->pages.at(page));
    if (present.size() < PageTemplates::photoCount(layout)) {
        m_filler->extend(page, layout);
        return;
    }
    Book book = *m_book;
    const PageArranger arranger(m_photos, book.format, m_brief && m_brief->newestFirst);
    if (present.size() > PageTemplates::photoCount(layout))
        keep(); // nobody said which photos are to go
    book.pages[page] = arranger.arranged(book.pages.at(page), arranger.bestOf(present, layout), layout);
    change(book);
}

void BookModel::addPages(int after)
{
    if (!m_book)
        return;
    Book book = *m_book;
    const int first = BookPages::insertSpread(book, after);
    const bool hasNewEnd = book.pages.size() > pageCount() + 2;
    keep();
    change(book);
    m_filler->fill(first);
    m_filler->fill(first + 1);
    if (hasNewEnd)
        m_filler->fill(pageCount() - 1);
}

void BookModel::removeSpread(int page)
{
    if (!m_book)
        return;
    Book book = *m_book;
    BookPages::removeSpread(book, page);
    if (book != *m_book)
        keep();
    change(book);
    setSelectedSlot({});
    setSpread(m_spread);
}

QList<int> BookModel::filling() const
{
    return m_filler->pages();
}
