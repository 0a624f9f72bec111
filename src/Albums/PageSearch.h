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

    int need = 0;
    QList<double> shapes; // of the page's places
    QList<AlbumPhoto> onPage;
    PageFill::Window window;
    QList<AlbumPhoto> album;
    QSet<qint64> taken; // photos of the album that aren't to be had
    std::optional<AlbumBrief> brief;

    // At most as many as are needed.
    QList<PageFill::Option> run(const Candidates &candidates) const;

private:
    QList<PageFill::Option> fromLibrary(const Candidates &candidates) const;
};
