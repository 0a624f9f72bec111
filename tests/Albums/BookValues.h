#pragma once

#include "Albums/BookPhotos.h"
#include "Albums/PageTemplates.h"

// Photos and pages for tests, by their numbers.
namespace BookValues
{
// Taken so many hours after midnight.
inline AlbumPhoto photo(qint64 id, std::optional<double> hours, double aspect = 1.5, double score = 0.5)
{
    AlbumPhoto photo;
    photo.id = id;
    photo.path = QStringLiteral("/photos/%1.jpg").arg(id);
    photo.time = hours ? std::optional(*hours * 3600) : std::nullopt;
    photo.aspect = aspect;
    photo.score = score;
    return photo;
}

// Number n was taken n hours after midnight.
inline QList<AlbumPhoto> photos(int count)
{
    QList<AlbumPhoto> photos;
    for (int id = 1; id <= count; ++id)
        photos.append(photo(id, id));
    return photos;
}

// 0 is an empty place.
inline BookPage page(PageTemplate layout, const QList<qint64> &ids, std::optional<int> chapter = {})
{
    BookPage page{.layout = layout, .slots = {}, .chapter = chapter};
    for (const qint64 id : ids)
        page.slots.append(id ? std::optional(BookSlot{id}) : std::nullopt);
    page.slots.resize(PageTemplates::photoCount(layout));
    return page;
}

inline QList<qint64> ids(const BookPage &page)
{
    QList<qint64> ids;
    for (const auto &slot : page.slots)
        ids.append(slot ? slot->fileID : 0);
    return ids;
}

inline QList<QList<qint64>> ids(const Book &book)
{
    QList<QList<qint64>> all;
    for (const BookPage &page : book.pages)
        all.append(ids(page));
    return all;
}

inline QList<qint64> ids(const QList<AlbumPhoto> &photos)
{
    QList<qint64> ids;
    for (const AlbumPhoto &photo : photos)
        ids.append(photo.id);
    return ids;
}
} // namespace BookValues
