#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Book.h"
#include "Albums/Planning/AlbumCandidate.h"

#include <QStringList>

// Makes a photo book of a brief: chooses the photos that tell its story best, and lays them out. Pure computation, for
// any thread. The headers beside this one have its steps.
namespace AlbumPlanner
{
constexpr int leastPrinted = 20; // pages of a book that a printer accepts

struct Plan {
    QList<AlbumPhoto> photos; // of the album, in the order in which they were taken; the book shows most of them
    Book book;
    QStringList notes; // for the user: where it falls short of the brief
};

// How many photos a book with so many pages usually has.
int wantedPhotos(int pages, Density density);

// No photos when there is nothing to plan with; the notes say so.
Plan plan(const QList<AlbumCandidate> &candidates, const AlbumBrief &brief, const QString &title);
} // namespace AlbumPlanner
