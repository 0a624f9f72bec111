#pragma once

#include "Albums/Book.h"
#include "Albums/Planning/AlbumCandidate.h"

namespace AlbumPlanner
{
// Lays photos out on so many pages, in their order, one to four on each: events stay together, the best photos get a
// page of their own, and neighbouring pages differ, above all those that face each other. `before` pages of the book
// come first. No pages when the photos can't fill them or don't fit on them.
QList<BookPage> paginate(const QList<AlbumCandidate> &photos, int pages, BookFormat format, int before = 0);
} // namespace AlbumPlanner
