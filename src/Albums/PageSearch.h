#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Planning/AlbumCandidate.h"
#include "Albums/Planning/PageFill.h"

#include <QSet>
#include <functional>

// Looks for the photos that a page lacks: first among those of the album, then in the whole catalog. A value that takes
// along all it needs: it runs on a worker.
struct PageSearch {
    // The catalog's photos that match a brief.
    using Candidates = std::function<QList<AlbumCandidate>(const AlbumBrief &)>;
    // Photos by their numbers, with what tells how alike they look.
    using Looks = std::function<QList<AlbumCandidate>(const QList<qint64> &)>;

    int need = 0;
    QList<double> shapes; // of the page's places
    QList<AlbumPhoto> onPage;
    PageFill::Window window;
    QList<AlbumPhoto> album;
    QSet<qint64> taken; // photos of the album that aren't to be had
    std::optional<AlbumBrief> brief;
    QList<double> times;      // of the photos that the page stands among
    QList<AlbumPhoto> placed; // on all pages

    // At most as many as are needed.
    QList<PageFill::Option> run(const Candidates &candidates, const Looks &looks = {}) const;

private:
    QList<PageFill::Option> fromLibrary(const Candidates &candidates) const;
    QList<PageFill::Option> choose(const QList<PageFill::Option> &options, const Looks &looks) const;
};
