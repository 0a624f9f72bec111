#include "AlbumParts.h"

#include "Albums/Planning/AlbumGatherer.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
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

AlbumStore::Places placesIn(const QString &directory)
{
    return [directory](const QList<qint64> &photos) {
        const auto paths = AlbumGatherer(directory, &MountTable::now).paths(photos);
        return paths ? *paths : QHash<qint64, QString>();
    };
}

// Folders may have been opened by way of a link.
std::optional<qint64> numberOf(CatalogPictures &pictures, const QString &path)
{
    auto ref = pictures.ref(path);
    if (!ref)
        ref = pictures.ref(FileNames::resolved(path));
    return ref ? std::optional(ref->id) : std::nullopt;
}

LibraryAlbums::Sources sourcesOf(Catalog *catalog)
{
    return {.number = [pictures = catalog->pictures()](const QString &path) { return numberOf(*pictures, path); },
            .describe = [directory = catalog->directory()](const QList<qint64> &photos) -> Result<QList<AlbumPhoto>> {
                const auto found = AlbumGatherer(directory, &MountTable::now).describe(photos);
                if (!found)
                    return found.failure();
                QList<AlbumPhoto> described;
                for (const AlbumCandidate &candidate : found->candidates)
                    described.append(candidate.photo);
                return described;
            }};
}
} // namespace

AlbumParts::AlbumParts(Catalog *catalog, Library *library, const AlbumAutoEdit &autoEdit)
    : m_store(catalog->directory(), placesIn(catalog->directory())),
      m_books({.store = &m_store,
               .candidates = candidatesIn(catalog->directory()),
               .autoEdit = [autoEdit](const auto &...asked) { return autoEdit.run(asked...); },
               .removeAutoEdits = [autoEdit](const auto &photos) { return autoEdit.remove(photos); }}),
      m_albums(library, &m_store, sourcesOf(catalog)),
      m_autoFill({&m_store, &m_books, catalog->directory(), &MountTable::now})
{
    QObject::connect(&m_store, &AlbumStore::photosChanged, catalog, &Catalog::albumPhotosChanged);
    QObject::connect(&m_albums, &LibraryAlbums::removed, &m_books, &BookModels::forget);
    QObject::connect(&m_books, &BookModels::editsChanged, catalog, [catalog] { Q_EMIT catalog->albumEditsChanged(); });
}

void AlbumParts::offerTo(QQmlEngine *engine)
{
    Bridge::offer(engine, &m_books);
    Bridge::offer(engine, &m_albums);
    Bridge::offer(engine, &m_autoFill);
}
