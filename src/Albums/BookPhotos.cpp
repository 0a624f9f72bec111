#include "BookPhotos.h"

#include "Albums/Planning/PageFill.h"

QList<BookSlot> filledSlots(const BookPage &page)
{
    QList<BookSlot> filled;
    for (const auto &slot : page.slots) {
        if (slot)
            filled.append(*slot);
    }
    return filled;
}

BookPhotos::BookPhotos(const QList<AlbumPhoto> &ordered) : m_ordered(ordered)
{
    m_places.reserve(ordered.size());
    for (qsizetype place = 0; place < ordered.size(); ++place) {
        if (!m_places.contains(ordered.at(place).id))
            m_places.insert(ordered.at(place).id, place);
    }
}

const AlbumPhoto *BookPhotos::find(qint64 fileID) const
{
    const auto place = m_places.constFind(fileID);
    return place == m_places.cend() ? nullptr : &m_ordered.at(*place);
}

QList<AlbumPhoto> BookPhotos::in(const QList<BookSlot> &slots) const
{
    QList<AlbumPhoto> photos;
    for (const BookSlot &slot : slots) {
        if (const AlbumPhoto *photo = find(slot.fileID))
            photos.append(*photo);
    }
    return photos;
}

BookPhotos BookPhotos::with(const QList<AlbumPhoto> &more) const
{
    QList<AlbumPhoto> all = m_ordered;
    for (const AlbumPhoto &photo : more) {
        if (!find(photo.id))
            all.append(photo);
    }
    return BookPhotos(PageFill::ordered(all, false));
}
