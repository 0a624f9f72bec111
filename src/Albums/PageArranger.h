#pragma once

#include "Albums/BookPhotos.h"

// Lays photos out on single pages of a book, in the book's order.
class PageArranger
{
public:
    PageArranger(const BookPhotos &photos, BookFormat format, bool newestFirst)
        : m_photos(photos), m_format(format), m_newestFirst(newestFirst)
    {
    }

    // In the order of the book.
    QList<AlbumPhoto> inOrder(const QList<AlbumPhoto> &photos) const;

    // The page with these photos in place of its own, each as it is cropped. It stays in its chapter.
    BookPage arranged(const BookPage &page, const QList<BookSlot> &slots, PageTemplate layout) const;
    // The layout that suits them best; nothing for more than a page can hold, and for none.
    std::optional<PageTemplate> bestLayout(const QList<AlbumPhoto> &photos) const;
    // The same, unless the page's own does nearly as well.
    PageTemplate layoutFor(const QList<AlbumPhoto> &photos, PageTemplate present) const;
    // Of the page's photos the best ones, as many as the layout holds.
    QList<BookSlot> bestOf(const QList<BookSlot> &slots, PageTemplate layout) const;

private:
    const BookPhotos &m_photos;
    const BookFormat m_format;
    const bool m_newestFirst;
};
