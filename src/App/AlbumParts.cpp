#include "AlbumParts.h"

#include "Albums/BookModel.h"
#include "Albums/Planning/AlbumGatherer.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Metadata/Sidecars.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/ViewState.h"
#include "Platform/System/MountTable.h"
#include "Views/Bridge/Bridge.h"

namespace
{
// A catalog that can't be read has no photos to offer: pages are filled from the album then.
PageSearch::Candidates candidatesIn(const QString &directory)
{
    return [directory](const AlbumBrief &brief) {
        const auto found = AlbumGatherer(directory, &MountTable::now).candidates(brief);
        if (!found)
            qWarning().noquote() << found.reason();
        return found ? found->candidates : QList<AlbumCandidate>();
    };
}

PageSearch::Looks looksIn(const QString &directory)
{
    return [directory](const QList<qint64> &photos) {
        AlbumGatherer gatherer(directory, &MountTable::now);
        auto found = gatherer.describe(photos);
        if (!found)
            return QList<AlbumCandidate>();
        gatherer.addLooks(found->candidates);
        return found->candidates;
    };
}

AlbumStore::Places placesIn(const QString &directory)
{
    return [directory](const QList<qint64> &photos) {
        const auto paths = AlbumGatherer(directory, &MountTable::now).paths(photos);
        return paths ? *paths : QHash<qint64, QString>();
    };
}

// Other programs note their crops in the photo's file, or beside it. Albums ask for them each time they are read.
class FileCrops
{
public:
    explicit FileCrops(const MetadataWriter *files) : m_files(files) {}

    std::optional<Crop> of(const AlbumPhoto &photo)
    {
        const auto status = Files::status(photo.path);
        if (!status || !m_files)
            return {};
        const std::pair files(status, Files::status(m_sidecars.pathFor(photo.path)));
        QMutexLocker locker(&m_lock);
        Known known = m_known.value(photo.path);
        if (known.files == files && known.turns == photo.rotation)
            return known.crop;
        locker.unlock();
        const auto file = m_files->read(photo.path, true);
        const auto edit = file ? file->editAfter(photo.rotation) : std::nullopt;
        known = {files, photo.rotation, edit ? edit->crop : std::nullopt};
        locker.relock();
        m_known[photo.path] = known;
        return known.crop;
    }

private:
    struct Known {
        std::pair<std::optional<FileStatus>, std::optional<FileStatus>> files; // the second is beside it
        int turns = 0;
        std::optional<Crop> crop;
    };
    const MetadataWriter *const m_files;
    Sidecars m_sidecars;
    QMutex m_lock; // for what follows
    QHash<QString, Known> m_known;
};

AlbumStore::Turns turnsIn(const QString &directory, const MetadataWriter *files)
{
    return [directory, crops = std::make_shared<FileCrops>(files)](QList<AlbumPhoto> &photos) {
        AlbumGatherer(directory, &MountTable::now).followChanges(photos, [&](const AlbumPhoto &photo) {
            return crops->of(photo);
        });
    };
}

AlbumStore::Numbers numbersIn(const QString &directory)
{
    return [directory](const QList<AlbumPhoto> &photos) {
        QList<PhotoLookup::Known> known;
        for (const AlbumPhoto &photo : photos)
            known.append({photo.id, photo.path, photo.time});
        const auto numbers = PhotoLookup(directory, &MountTable::now).newNumbers(known);
        return numbers ? *numbers : QHash<qint64, qint64>();
    };
}

// As the catalog has it, without a look at the disks.
AlbumStore::Places knownPlacesIn(const QString &directory)
{
    return [directory](const QList<qint64> &photos) {
        const auto found = PhotoLookup(directory, &MountTable::now).photos(photos);
        QHash<qint64, QString> places;
        for (const PhotoLookup::Photo &photo : found ? found->photos : QList<PhotoLookup::Photo>())
            places[photo.id] = FileNames::join(photo.folder, photo.name);
        return places;
    };
}

LibraryAlbums::Sources sourcesOf(Catalog *catalog)
{
    return {.number = [pictures = catalog->pictures()](const QString &path) { return pictures->number(path); },
            .describe =
                [directory = catalog->directory()](const QList<qint64> &photos) {
                    return AlbumGatherer(directory, &MountTable::now).photos(photos);
                }};
}
} // namespace

AlbumParts::AlbumParts(Catalog *catalog, Library *library, const AlbumAutoEdit &autoEdit)
    : m_store(catalog->directory(), placesIn(catalog->directory()),
              turnsIn(catalog->directory(), library->services().metadata)),
      m_books({.store = &m_store,
               .candidates = candidatesIn(catalog->directory()),
               .looks = looksIn(catalog->directory()),
               .autoEdit = [autoEdit](const auto &...asked) { return autoEdit.run(asked...); },
               .removeAutoEdits = [autoEdit](const auto &photos) { return autoEdit.remove(photos); }}),
      m_albums(library, &m_store, sourcesOf(catalog)),
      m_autoFill({&m_store, &m_books, catalog->directory(), &MountTable::now})
{
    QObject::connect(&m_store, &AlbumStore::photosChanged, catalog, &Catalog::albumPhotosChanged);
    QObject::connect(catalog, &Catalog::photosChanged, &m_store,
                     [this, numbers = numbersIn(catalog->directory()), places = knownPlacesIn(catalog->directory())] {
                         m_store.relink(numbers, places);
                     });
    const auto readAgain = [this, library] {
        if (const qint64 album = library->view()->bookAlbum())
            m_books.of(album)->load();
    };
    // Photos of the book on show may have gone elsewhere, or were cropped.
    QObject::connect(catalog, &Catalog::photosChanged, &m_books, readAgain);
    QObject::connect(library->edits(), &PhotoEdits::written, &m_books, readAgain);
    QObject::connect(&m_albums, &LibraryAlbums::removed, &m_books, &BookModels::forget);
    QObject::connect(&m_books, &BookModels::editsChanged, catalog, [catalog] { Q_EMIT catalog->albumEditsChanged(); });
}

void AlbumParts::offerTo(QQmlEngine *engine)
{
    Bridge::offer(engine, &m_books);
    Bridge::offer(engine, &m_albums);
    Bridge::offer(engine, &m_autoFill);
}
