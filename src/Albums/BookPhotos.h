#pragma once

#include "Albums/AlbumPhoto.h"
#include "Albums/Book.h"

#include <QHash>
#include <QList>

// The photos that lie on the page, in the order of its places.
QList<BookSlot> filledSlots(const BookPage &page);

// The photos of an album, in their order and by their number in the catalog.
class BookPhotos
{
public:
    BookPhotos() = default;
    // The first one counts where a photo comes twice.
    explicit BookPhotos(const QList<AlbumPhoto> &ordered);

    const QList<AlbumPhoto> &ordered() const { return m_ordered; }
    // Null for a photo that isn't in the album.
    const AlbumPhoto *find(qint64 fileID) const;
    const AlbumPhoto *find(const std::optional<BookSlot> &slot) const { return slot ? find(slot->fileID) : nullptr; }
    // Those that are in the album, in the order of the places.
    QList<AlbumPhoto> in(const QList<BookSlot> &slots) const;
    QList<AlbumPhoto> on(const BookPage &page) const { return in(filledSlots(page)); }
    // The same album with these photos too.
    BookPhotos with(const QList<AlbumPhoto> &more) const;

private:
    QList<AlbumPhoto> m_ordered;
    QHash<qint64, qsizetype> m_places; // in the list
};
