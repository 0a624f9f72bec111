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

struct LibraryAlbums::Found {
    QList<AlbumPhoto> photos;
    QString failure;
};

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
} // namespace

LibraryAlbums::Found LibraryAlbums::find(const Sources &sources, const QStringList &paths)
{
    const QList<qint64> ids = numbers(sources, paths);
    auto photos = ids.isEmpty() ? Result(QList<AlbumPhoto>()) : sources.describe(ids);
    if (!photos)
        return {{}, photos.reason()};
    for (AlbumPhoto &photo : *photos)
        photo.manual = true;
    return {*photos, {}};
}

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

template <typename Work, typename Done>
void LibraryAlbums::inBackground(Work work, Done done)
{
    Threads::pool(Urgency::User)->start([self = QPointer(this), sources = m_sources, work, done] {
        const auto result = work(sources);
        Threads::onMain([=] {
            if (self)
                done(result);
        });
    });
}

void LibraryAlbums::addToAlbum(qint64 album, const QString &clicked)
{
    const QStringList paths = albumTargets(clicked);
    if (paths.isEmpty() || !m_library->loading()->acceptsDecisions())
        return;
    inBackground([paths](const Sources &sources) { return find(sources, paths); },
                 [this, album, paths](const Found &found) { add(album, paths.size(), found); });
}

void LibraryAlbums::add(qint64 album, qsizetype wanted, const Found &found)
{
    if (!found.failure.isEmpty())
        return m_library->status()->flash(tr("The photos weren't added: %1").arg(found.failure));
    const qsizetype unknown = wanted - found.photos.size();
    const QString refused = unknown > 0
                                ? tr("%Ln photo(s) aren't in the Library yet: add their folder first", "", int(unknown))
                                : QString();
    if (found.photos.isEmpty() || !album)
        m_library->status()->flash(refused);
    if (found.photos.isEmpty())
        return;
    if (album)
        return addTo(album, found.photos, refused);
    m_store->create(tr("New Album"), {}, [self = QPointer(this), photos = found.photos](const Result<qint64> &made) {
        if (!self)
            return;
        if (made)
            self->m_store->addPhotos(*made, photos);
        else
            Q_EMIT self->m_store->failed(made.reason());
    });
}

// What was done is told once it is done, together with what wasn't.
void LibraryAlbums::addTo(qint64 album, const QList<AlbumPhoto> &photos, const QString &refused)
{
    m_store->addPhotos(album, photos,
                       [self = QPointer(this), album, count = photos.size(), refused](const Result<void> &added) {
                           if (!self)
                               return;
                           if (!added)
                               return Q_EMIT self->m_store->failed(added.reason());
                           const QString name = self->m_store->album(album).value_or(AlbumSummary()).name;
                           QStringList notes{tr("Added %Ln photo(s) to “%1”", "", int(count)).arg(name)};
                           if (!refused.isEmpty())
                               notes.append(refused);
                           self->m_library->status()->flash(notes.join(QStringLiteral(" · ")));
                       });
}

void LibraryAlbums::removeFromAlbum(const QString &clicked)
{
    const AlbumSummary album = shown();
    const QStringList paths = albumTargets(clicked);
    if (!album.id || paths.isEmpty())
        return;
    inBackground([paths](const Sources &sources) { return numbers(sources, paths); },
                 [this, album](const QList<qint64> &ids) { m_store->removePhotos(album.id, ids); });
}
