#pragma once

#include "Albums/Names.h"
#include "Albums/Planning/AlbumCandidate.h"

#include <span>

// How well the page templates suit some photos, by their shapes or by all that is known of them.
namespace AlbumPlanner
{
struct Fit {
    PageTemplate layout;
    double cost = 0;  // less is better
    QList<int> order; // for each slot, the photo that goes there
};

// All templates for as many photos, the best first.
QList<Fit> fits(const QList<double> &aspects, BookFormat format);
Fit fit(PageTemplate layout, const QList<double> &aspects, BookFormat format);
// The same, and no head is cut, no photo loses half of itself, and the best one lies in the large slot.
QList<Fit> photoFits(std::span<const AlbumCandidate> photos, BookFormat format);

// Width over height of each slot; none for a template whose slot takes the shape of its photo.
QList<double> slotAspects(PageTemplate layout, BookFormat format);

// 0 for the same shape, towards 1 the more they differ.
double mismatch(double aspect, double other);
// What a slot of this shape does to a photo: a deep cut, above all at top and bottom, or a cut head.
double damage(const AlbumCandidate &photo, double slot);
} // namespace AlbumPlanner
