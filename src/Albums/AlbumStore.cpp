#include "AlbumStore.h"

#include "Albums/AlbumDatabase.h"
#include "Albums/Planning/PhotoOrder.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Unsaved.h"

#include <QPointer>

struct AlbumStore::Worker {
    const QString directory;
    const Places places;
    const Turns turns;
    std::atomic<bool> isEnding = false;
    std::shared_ptr<AlbumDatabase> db;           // the queue's own
    SerialQueue queue{QStringLiteral("albums")}; // ends before anything above goes

    // Tried anew each time: a lock or a full disk passes.
    Result<AlbumDatabase *> open()
    {
        if (!db) {
            const auto opened = AlbumDatabase::open(directory);
            if (!opened)
                return opened.failure();
            db = *opened;
        }
        return db.get();
    }
};

namespace
{
// Photos are shown where the catalog has seen them last: another one may have their name by now.
void followMoves(QList<AlbumPhoto> &photos, const AlbumStore::Places &places)
{
    QList<qint64> ids;
    for (const AlbumPhoto &photo : std::as_const(photos))
        ids.append(photo.id);
    const QHash<qint64, QString> found = ids.isEmpty() || !places ? QHash<qint64, QString>() : places(ids);
    QStringList paths;
    for (const AlbumPhoto &photo : std::as_const(photos)) {
        if (const QString now = found.value(photo.id, photo.path); now != photo.path)
            paths << now << photo.path;
    }
    const QSet<QString> present = HangingDrives::instance()->existing(paths);
    for (AlbumPhoto &photo : photos) {
        const QString now = found.value(photo.id, photo.path);
        if (present.contains(now) || !present.contains(photo.path))
            photo.path = now;
    }
}

// The places that albums don't know yet, by the numbers that their photos have by now.
QHash<qint64, QString> newPlaces(const QList<AlbumPhoto> &photos, const QHash<qint64, qint64> &numbers,
                                 const AlbumStore::Places &places)
{
    QHash<qint64, QString> before;
    for (const AlbumPhoto &photo : photos)
        before[numbers.value(photo.id, photo.id)] = photo.path;
    auto now = places ? places(before.keys()) : QHash<qint64, QString>();
    now.removeIf([&](const auto &place) { return place.value() == before.value(place.key()); });
    return now;
}

// The end of the program waits for it, whatever is asked before.
template <typename Work>
auto saving(Work work)
{
    return
        [work = std::move(work), unsaved = std::make_shared<const Unsaved>()](AlbumDatabase &db) { return work(db); };
}
} // namespace

AlbumStore::AlbumStore(const QString &directory, Places places, Turns turns, QObject *parent)
    : QObject(parent), m_worker(new Worker{directory, std::move(places), std::move(turns)})
{
    refresh();
}

// What is only to be read doesn't hold up what is to be written: on a slow drive it can take longer than the end may.
AlbumStore::~AlbumStore()
{
    m_worker->isEnding = true;
}

template <typename T, typename Work>
void AlbumStore::ask(Work work, Answer<T> answer)
{
    m_worker->queue.async([worker = m_worker.get(), work = std::move(work), answer = std::move(answer)] {
        const auto db = worker->open();
        auto result = db ? Result<T>(work(**db)) : Result<T>(db.failure());
        Threads::onMain([answer, result = std::move(result)] { answer(result); });
    });
}

template <typename T, typename Work>
void AlbumStore::write(Work work, Answer<T> done, std::optional<qint64> changed)
{
    ask<T>(saving(std::move(work)), [self = QPointer(this), done = std::move(done), changed](const Result<T> &result) {
        if (self)
            self->refresh(); // first: whoever asks for more in `done` finds the albums listed when the answer comes
        if (done)
            done(result);
        if (!self)
            return;
        if (!result && !done)
            Q_EMIT self->failed(result.reason());
        if (result && changed)
            Q_EMIT self->photosChanged(*changed);
    });
}

void AlbumStore::refresh()
{
    ask<QList<AlbumSummary>>([](AlbumDatabase &db) { return db.albums(); },
                             [self = QPointer(this)](const Result<QList<AlbumSummary>> &albums) {
                                 if (!self)
                                     return;
                                 // What can't be read now isn't gone.
                                 self->m_pause = albums ? std::chrono::seconds(1) : 2 * self->m_pause;
                                 if (!albums)
                                     self->m_nextLook.after(self->m_pause, [self] { self->refresh(); });
                                 else if (std::exchange(self->m_albums, *albums) != *albums)
                                     Q_EMIT self->albumsChanged();
                             });
}

std::optional<AlbumSummary> AlbumStore::album(qint64 id) const
{
    const auto album =
        std::find_if(m_albums.begin(), m_albums.end(), [=](const AlbumSummary &each) { return each.id == id; });
    return album == m_albums.end() ? std::nullopt : std::optional(*album);
}

void AlbumStore::photos(qint64 album, Answer<QList<AlbumPhoto>> answer)
{
    ask<QList<AlbumPhoto>>(
        [album, worker = m_worker.get()](AlbumDatabase &db) {
            auto photos = db.photos(album);
            if (photos && !worker->isEnding) {
                followMoves(*photos, worker->places);
                if (worker->turns)
                    worker->turns(*photos);
                std::stable_sort((*photos).begin(), (*photos).end(), PhotoOrder::isEarlier);
            }
            return photos;
        },
        std::move(answer));
}

void AlbumStore::brief(qint64 album, Answer<std::optional<AlbumBrief>> answer)
{
    ask<std::optional<AlbumBrief>>([=](AlbumDatabase &db) { return db.brief(album); }, std::move(answer));
}

void AlbumStore::book(qint64 album, Answer<std::optional<Book>> answer)
{
    ask<std::optional<Book>>([=](AlbumDatabase &db) { return db.book(album); }, std::move(answer));
}

void AlbumStore::create(const QString &name, const std::optional<AlbumBrief> &brief, Answer<qint64> done)
{
    write<qint64>([=](AlbumDatabase &db) { return db.create(name, brief); }, std::move(done));
}

void AlbumStore::rename(qint64 album, const QString &name, Answer<void> done)
{
    if (const QString trimmed = name.trimmed(); !trimmed.isEmpty())
        write<void>([=](AlbumDatabase &db) { return db.rename(album, trimmed); }, std::move(done));
}

void AlbumStore::remove(qint64 album, Answer<void> done)
{
    write<void>([=](AlbumDatabase &db) { return db.remove(album); }, std::move(done));
}

void AlbumStore::setBrief(qint64 album, const AlbumBrief &brief, Answer<void> done)
{
    write<void>([=](AlbumDatabase &db) { return db.setBrief(album, brief); }, std::move(done));
}

void AlbumStore::saveBook(qint64 album, const Book &book, Answer<void> done)
{
    // The list of albums says nothing of books.
    ask<void>(saving([=](AlbumDatabase &db) { return db.saveBook(album, book); }),
              [self = QPointer(this), done = std::move(done)](const Result<void> &result) {
                  if (done)
                      done(result);
                  else if (self && !result)
                      Q_EMIT self->failed(result.reason());
              });
}

void AlbumStore::addPhotos(qint64 album, const QList<AlbumPhoto> &photos, Answer<void> done)
{
    if (!photos.isEmpty())
        write<void>([=](AlbumDatabase &db) { return db.addPhotos(album, photos); }, std::move(done), album);
}

void AlbumStore::removePhotos(qint64 album, const QList<qint64> &photos, Answer<void> done)
{
    if (!photos.isEmpty())
        write<void>([=](AlbumDatabase &db) { return db.removePhotos(album, photos); }, std::move(done), album);
}

void AlbumStore::addFound(std::optional<qint64> album, const QString &name, Find<AlbumPhoto> find, Answer<qint64> done)
{
    const auto work = [=, find = std::move(find)](AlbumDatabase &db) -> Result<qint64> {
        const auto photos = find();
        if (!photos || photos->isEmpty())
            return photos ? Result<qint64>(0) : photos.failure();
        const auto target = album ? Result(*album) : db.create(name, {});
        const auto added = target ? db.addPhotos(*target, *photos) : target.failure();
        return added ? target : added.failure();
    };
    write<qint64>(work, [self = QPointer(this), done = std::move(done)](const Result<qint64> &result) {
        done(result);
        if (self && result && *result)
            Q_EMIT self->photosChanged(*result);
    });
}

void AlbumStore::removeFound(qint64 album, Find<qint64> find)
{
    const auto work = [=, find = std::move(find)](AlbumDatabase &db) {
        const auto photos = find();
        return photos ? db.removePhotos(album, *photos) : photos.failure();
    };
    write<void>(work, {}, album);
}

void AlbumStore::replace(qint64 album, const QList<AlbumPhoto> &photos, const std::optional<AlbumBrief> &brief,
                         const Book &book, Answer<bool> done)
{
    write<bool>([=](AlbumDatabase &db) { return db.replace(album, photos, brief, book); }, std::move(done), album);
}

void AlbumStore::chosenCover(qint64 album, Answer<std::optional<BookSlot>> answer)
{
    ask<std::optional<BookSlot>>([=](AlbumDatabase &db) { return db.chosenCover(album); }, std::move(answer));
}

void AlbumStore::keepBook(qint64 album)
{
    ask<void>(saving([=](AlbumDatabase &db) { return db.keepBook(album); }),
              [self = QPointer(this)](const Result<void> &kept) {
                  if (self && !kept)
                      Q_EMIT self->failed(kept.reason());
              });
}

void AlbumStore::hasFormerBook(qint64 album, Answer<bool> answer)
{
    ask<bool>([=](AlbumDatabase &db) { return db.hasFormerBook(album); }, std::move(answer));
}

void AlbumStore::bringBackBook(qint64 album, Answer<void> done)
{
    write<void>([=](AlbumDatabase &db) { return db.bringBackBook(album); }, std::move(done), album);
}

void AlbumStore::leaveFormerBook(qint64 album, Answer<void> done)
{
    write<void>([=](AlbumDatabase &db) { return db.leaveFormerBook(album); }, std::move(done), album);
}

void AlbumStore::relink(const Numbers &numbers, const Places &places)
{
    // The catalog may have news of one folder after the other, and whoever opens an album waits for all that was asked.
    if (std::exchange(m_isRelinking, true)) {
        m_relinksAgain = true;
        return;
    }
    const auto work = [numbers, places](AlbumDatabase &db) -> Result<QSet<qint64>> {
        const auto photos = db.photos();
        if (!photos || photos->isEmpty())
            return photos ? Result(QSet<qint64>()) : photos.failure();
        const auto found = numbers(*photos);
        const auto albums = found.isEmpty() ? Result(QSet<qint64>()) : db.renumber(found);
        const auto moved = albums ? newPlaces(*photos, found, places) : QHash<qint64, QString>();
        const auto noted = moved.isEmpty() ? Result<void>() : db.notePlaces(moved);
        return noted ? albums : noted.failure();
    };
    ask<QSet<qint64>>(work, [self = QPointer(this), numbers, places](const Result<QSet<qint64>> &albums) {
        if (self) {
            self->m_isRelinking = false;
            if (std::exchange(self->m_relinksAgain, false))
                self->relink(numbers, places);
        }
        if (!albums)
            qWarning("Albums: photos can't be found again: %s", qPrintable(albums.reason()));
        if (!self || !albums || albums->isEmpty())
            return;
        self->refresh();
        for (const qint64 album : *albums) {
            Q_EMIT self->relinked(album);
            Q_EMIT self->photosChanged(album);
        }
    });
}
