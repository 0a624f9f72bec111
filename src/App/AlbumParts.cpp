#include "AlbumParts.h"

#include "Albums/Planning/AlbumGatherer.h"
#include "Catalog/Catalog.h"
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
} // namespace

AlbumParts::AlbumParts(Catalog *catalog)
    : m_store(catalog->directory(), placesIn(catalog->directory())),
      m_books({.store = &m_store, .candidates = candidatesIn(catalog->directory())})
{
    QObject::connect(&m_store, &AlbumStore::photosChanged, catalog, &Catalog::albumPhotosChanged);
    QObject::connect(&m_books, &BookModels::editsChanged, catalog, [catalog] { Q_EMIT catalog->albumEditsChanged(); });
}

void AlbumParts::offerTo(QQmlEngine *engine)
{
    Bridge::offer(engine, &m_books);
}
