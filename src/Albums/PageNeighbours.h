#pragma once

#include "Albums/PageArranger.h"
#include "Albums/Planning/PageFill.h"

// What a page of a book has to do with those around it: its time in the story, and photos that they can spare.
namespace PageNeighbours
{
// When the photos on the page were taken, or else the one that was taken off and those before and after it.
QList<double> times(const Book &book, const BookPhotos &photos, int page, std::optional<double> former = {});
// When photos that belong on the page were taken.
PageFill::Window window(const Book &book, const BookPhotos &photos, int page, std::optional<double> former = {});

struct Shifted {
    QList<AlbumPhoto> taken;
    QList<std::pair<int, QList<AlbumPhoto>>> pages; // what those that gave something have now
};
// Photos for the page from the pages of its chapter, from the side where fewer pages change.
std::optional<Shifted> shift(const Book &book, const BookPhotos &photos, const PageArranger &arranger, int page,
                             int need);
// Lays those pages out with what they have now.
void rearrange(Book &book, const Shifted &shifted, const PageArranger &arranger);
} // namespace PageNeighbours
