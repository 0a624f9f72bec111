#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Book.h"
#include "Albums/Planning/AlbumCandidate.h"

namespace AlbumPlanner
{
// A chapter with its photos.
struct ChapterPhotos {
    BookChapter chapter;
    QList<AlbumCandidate> photos;
};

// The photos come in the order of the book; those without a date are a chapter of their own at its end.
QList<ChapterPhotos> chapters(const QList<AlbumCandidate> &photos, ChapterMode mode);
// The smallest neighbours join until there are no more than `target` chapters; those of one day sooner than others.
QList<ChapterPhotos> merged(const QList<ChapterPhotos> &chapters, int target, ChapterMode mode);
// Title and time of a chapter; `number` counts from 1.
BookChapter chapter(const QList<AlbumCandidate> &photos, ChapterMode mode, int number);

// Shares pages among chapters with so many photos. Each gets what its photos need at least, even when that is more.
QList<int> allocatePages(int pages, const QList<int> &photos);
} // namespace AlbumPlanner
