#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Planning/AlbumCandidate.h"
#include "Catalog/Database/PhotoLookup.h"
#include "Edits/Crop.h"

#include <stop_token>

// Collects what the databases of the catalog, the people index and the photo folders say of photos that a book could
// use. It waits for disks, so it belongs into a worker, one at a time. A failure means that something couldn't be
// read: that is never the same as no photos.
class AlbumGatherer
{
public:
    struct Found {
        QList<AlbumCandidate> candidates; // in no particular order
        // Photos that nothing can be said of now: on a drive that isn't connected, in a folder that can't be read, or
        // not where they were.
        QSet<qint64> away;
    };
    using IDs = QList<qint64>;

    AlbumGatherer(const QString &directory, std::function<MountTable()> mounts, std::stop_token stop = {})
        : m_lookup(directory, std::move(mounts)), m_stop(std::move(stop))
    {
    }

    // The photos that the brief means, among these ones if some are given. A brief that names neither people nor dates
    // means none by itself.
    Result<Found> candidates(const AlbumBrief &brief, const std::optional<IDs> &within = {});
    Result<Found> describe(const IDs &ids);
    // The same as an album keeps them: as good as their folder's analysis found them.
    Result<QList<AlbumPhoto>> photos(const IDs &ids);
    // What tells how alike the photos look. It is large: ask for as few as possible.
    void addLooks(QList<AlbumCandidate> &candidates);
    // Where the files are now; for one that is away, where its copy is.
    Result<QHash<qint64, QString>> paths(const IDs &ids);

    // Shows photos of an album as they are now: since they joined it the user may have turned or cropped them, and
    // files may have been damaged. One that is nowhere to be found isn't shown by another photo that has its name now.
    // The crop that a photo's own file holds counts while no edit of it is stored. Asked by several threads at once.
    using FileCrop = std::function<std::optional<Crop>(const AlbumPhoto &)>;
    void followChanges(QList<AlbumPhoto> &photos, const FileCrop &fileCrop = {});

private:
    Result<Found> describe(const Result<PhotoLookup::Photos> &photos, const PhotoLookup::Areas &areas);
    void missReplaced(QList<AlbumPhoto> &photos);

    PhotoLookup m_lookup;
    const std::stop_token m_stop;
};
