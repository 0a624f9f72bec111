#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Book.h"
#include "Albums/Planning/AlbumCandidate.h"

namespace AlbumPlanner
{
// Fills the book with chapters and pages of these photos, which come in its order, and finds its cover.
void layOut(Book &book, const QList<AlbumCandidate> &photos, const AlbumBrief &brief);
} // namespace AlbumPlanner
