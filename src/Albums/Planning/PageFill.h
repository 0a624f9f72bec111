#pragma once

#include "Albums/AlbumPhoto.h"

#include <QList>
#include <functional>
#include <limits>

// Chooses photos for a page that must be filled without the user placing each one.
namespace PageFill
{
enum class Source {
    Unplaced, // in the album, on no page
    Library,  // not in the album yet
};

struct Option {
    AlbumPhoto photo;
    Source source = Source::Unplaced;
    bool operator==(const Option &) const = default;
};

// Capture times in seconds since 1970, both ends included.
struct Window {
    double from = -std::numeric_limits<double>::infinity();
    double to = std::numeric_limits<double>::infinity();
    bool operator==(const Window &) const = default;
};

// In the order of the book.
QList<AlbumPhoto> ordered(QList<AlbumPhoto> photos, bool newestFirst);

// How badly photos fit into slots of these shapes, however they are arranged: 0 for perfectly, infinity when there are
// too few slots.
double loss(const QList<double> &aspects, const QList<double> &shapes);

// When the page's new photos should have been taken: around its own ones or else those of its neighbours.
Window period(const QList<double> &own, const QList<double> &before, const QList<double> &after);

// What the page has to go with, besides its own photos.
struct RestOfBook {
    QList<double> times;     // of the photos that it stands among: the nearer one was taken to them, the better
    QList<AlbumPhoto> shown; // elsewhere in the book
    std::function<bool(const AlbumPhoto &, const AlbumPhoto &)> showSame = {}; // the same scene: no book needs it twice
};

// At most `count` of the options, the most suitable one first. The shapes are those of all slots of the page.
QList<Option> choose(int count, const QList<double> &shapes, const QList<AlbumPhoto> &onPage,
                     const QList<Option> &options, const Window &window, const RestOfBook &rest = {});

struct Shifted {
    QList<AlbumPhoto> taken;
    QList<QList<AlbumPhoto>> pages; // what those that gave something have now
    bool operator==(const Shifted &) const = default;
};
// Takes photos off the neighbouring pages, which come nearest first, each with the photo on top that lies nearest. All
// of them move up, and only the farthest page gets fewer. Nothing when no page can spare that many.
std::optional<Shifted> shift(const QList<QList<AlbumPhoto>> &pages, int need);
} // namespace PageFill
