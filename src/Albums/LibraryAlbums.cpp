#include "LibraryAlbums.h"

#include "Albums/AlbumStore.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Platform/System/Threads.h"

#include <QPointer>

namespace
{
// Photos that the catalog doesn't know have none.
QList<qint64> numbers(const LibraryAlbums::Sources &sources, const QStringList &paths)
{
    QList<qint64> ids;
    for (const QString &path : paths) {
        if (const auto id = sources.number(path))
            ids.append(*id);
    }
    return ids;
}

// What was looked up for an album, on a worker.
struct Found {
    qsizetype count = 0;
    QString failure;
};

AlbumStore::Find<AlbumPhoto> finding(const LibraryAlbums::Sources &sources, const QStringList &paths,
                                     const std::shared_ptr<Found> &found)
{
    return [=]() -> Result<QList<AlbumPhoto>> {
        const QList<qint64> ids = numbers(sources, paths);
        auto photos = ids.isEmpty() ? Result(QList<AlbumPhoto>()) : sources.describe(ids);
        if (!photos) {
            found->failure = photos.reason();
            return photos;
        }
        for (AlbumPhoto &photo : *photos)
            photo.manual = true;
        found->count = photos->size();
        return photos;
    };
}
} // namespace

LibraryAlbums::LibraryAlbums(Library *library, AlbumStore *store, Sources sources, QObject *parent)
    : QObject(parent), m_library(library), m_store(store), m_sources(std::move(sources))
{
    connect(store, &AlbumStore::albumsChanged, this, [this] {
        const AlbumSummary album = shown();
        if (album.id)
            m_library->loading()->renameCollection(album.name);
        Q_EMIT changed();
    });
    connect(store, &AlbumStore::failed, this, [this](const QString &reason) {
        m_library->status()->flash(tr("The album wasn't changed: %1").arg(reason));
    });
    connect(library->loading(), &Loading::openChanged, this, &LibraryAlbums::changed);
}

QList<AlbumSummary> LibraryAlbums::all() const
{
    return m_store->albums();
}

AlbumSummary LibraryAlbums::shown() const
{
    const auto &collection = m_library->loading()->collection();
    const bool isAlbum = collection && collection->kind == LibraryCollection::Album;
    return isAlbum ? m_store->album(collection->number()).value_or(AlbumSummary()) : AlbumSummary();
}

void LibraryAlbums::open(qint64 album, const QString &name)
{
    const auto found = m_store->album(album);
    if (const QString title = found ? found->name : name; !title.isEmpty())
        m_library->loading()->openCollection({LibraryCollection::Album, QString::number(album), title, {}, {}});
}

void LibraryAlbums::openBook(qint64 album, const QString &name)
{
    const auto &collection = m_library->loading()->collection();
    if (!collection || collection->kind != LibraryCollection::Album || collection->number() != album)
        open(album, name);
    m_library->view()->setDuplicatesOpen(false); // they would lie above it
    m_library->view()->setBookAlbum(album);
}

void LibraryAlbums::rename(qint64 album, const QString &name)
{
    m_store->rename(album, name);
}

void LibraryAlbums::remove(qint64 album)
{
    const auto found = m_store->album(album);
    if (!found || !m_library->services().prompts)
        return;
    const Question question{.message = tr("Delete “%1”?").arg(found->name),
                            .info = tr("The album and its book go; its photos stay where they are."),
                            .buttons = {tr("Delete Album")},
                            .cancellable = true,
                            .destructive = true};
    m_library->services().prompts->ask(question, [self = QPointer(this), album](const Answer &answer) {
        if (!self || answer.cancelled)
            return;
        if (self->m_library->view()->bookAlbum() == album)
            self->m_library->view()->setBookAlbum(0);
        self->m_store->remove(album);
        Q_EMIT self->removed(album);
    });
}

QStringList LibraryAlbums::albumTargets(const QString &clicked) const
{
    QStringList paths;
    for (const QString &id : m_library->decisions()->targets(clicked)) {
        if (const Photo *photo = m_library->photos()->photo(id))
            paths.append(photo->path);
    }
    return paths;
}

void LibraryAlbums::addToAlbum(qint64 album, const QString &clicked)
{
    const QStringList paths = albumTargets(clicked);
    if (paths.isEmpty() || !m_library->loading()->acceptsDecisions())
        return;
    const auto found = std::make_shared<Found>();
    const auto done = [self = QPointer(this), album, count = paths.size(), found](const Result<qint64> &added) {
        if (!self)
            return;
        if (!found->failure.isEmpty())
            self->m_library->status()->flash(tr("The photos weren't added: %1").arg(found->failure));
        else if (!added)
            Q_EMIT self->m_store->failed(added.reason());
        else
            self->tell(album, found->count, count - found->count);
    };
    m_store->addFound(album ? std::optional(album) : std::nullopt, tr("New Album"), finding(m_sources, paths, found),
                      done);
}

// A new album is seen in the sidebar.
void LibraryAlbums::tell(qint64 album, qsizetype added, qsizetype unknown) const
{
    QStringList notes;
    if (album && added > 0)
        notes << tr("Added %Ln photo(s) to “%1”", "", int(added))
                     .arg(m_store->album(album).value_or(AlbumSummary()).name);
    if (unknown > 0)
        notes << tr("%Ln photo(s) aren't in the Library yet: add their folder first", "", int(unknown));
    m_library->status()->flash(notes.join(QStringLiteral(" · ")));
}

void LibraryAlbums::removeFromAlbum(const QString &clicked)
{
    const AlbumSummary album = shown();
    const QStringList paths = albumTargets(clicked);
    if (album.id && !paths.isEmpty())
        m_store->removeFound(album.id, [sources = m_sources, paths] { return Result(numbers(sources, paths)); });
}
