#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/AlbumPhoto.h"
#include "Albums/Book.h"
#include "Platform/System/Result.h"
#include "Platform/System/Threads.h"

#include <QHash>
#include <QObject>
#include <functional>
#include <memory>

// The user's albums: named sets of photos from anywhere in the library, each with its brief and its book when it has
// them. Belongs to the main thread and never waits: work is done in the order of the calls, and answers come later, on
// the main thread. "Can't be read" always arrives as a failure, never as "there is none".
class AlbumStore : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int count READ count NOTIFY albumsChanged)
public:
    template <typename T>
    using Answer = std::function<void(Result<T>)>;
    // Where photos are now, by their numbers in the catalog; unknown ones are left out. Asked on a worker.
    using Places = std::function<QHash<qint64, QString>(const QList<qint64> &)>;
    // Shows photos as the user has turned them since they joined the album, and marks damaged ones. Called on a worker.
    using Turns = std::function<void(QList<AlbumPhoto> &)>;
    // The numbers that photos have since the catalog was made anew, by their old ones. Asked on a worker.
    using Numbers = std::function<QHash<qint64, qint64>(const QList<AlbumPhoto> &)>;

    AlbumStore(const QString &directory, Places places, Turns turns = {}, QObject *parent = nullptr);
    // Waits until everything is written.
    ~AlbumStore() override;

    // Newest first, as they were read last.
    const QList<AlbumSummary> &albums() const { return m_albums; }
    int count() const { return int(m_albums.size()); }
    std::optional<AlbumSummary> album(qint64 id) const;

    // By the time they were taken, those without one last.
    void photos(qint64 album, Answer<QList<AlbumPhoto>> answer);
    void brief(qint64 album, Answer<std::optional<AlbumBrief>> answer);
    void book(qint64 album, Answer<std::optional<Book>> answer);

    // Writes happen whole or not at all; the list of albums follows after their answers. Who passes no `done` leaves it
    // to failed() to tell the user.
    void create(const QString &name, const std::optional<AlbumBrief> &brief, Answer<qint64> done);
    void rename(qint64 album, const QString &name, Answer<void> done = {});
    void remove(qint64 album, Answer<void> done = {});
    void setBrief(qint64 album, const AlbumBrief &brief, Answer<void> done = {});
    // Refuses to write over a book that can't be read.
    void saveBook(qint64 album, const Book &book, Answer<void> done = {});
    // Photos that the album has already take the new values.
    void addPhotos(qint64 album, const QList<AlbumPhoto> &photos, Answer<void> done = {});
    void removePhotos(qint64 album, const QList<qint64> &photos, Answer<void> done = {});
    // Photos that have yet to be looked up, which happens on a worker: the end of the program waits for that, too.
    // Without an album they begin a new one of that name. The answer is the album, or 0 when there are none.
    template <typename T>
    using Find = std::function<Result<QList<T>>()>;
    void addFound(std::optional<qint64> album, const QString &name, Find<AlbumPhoto> find, Answer<qint64> done);
    void removeFound(qint64 album, Find<qint64> find);
    // The album was planned anew: photos, brief and book change together. A book that was changed by hand is kept, and
    // so is one that can't be read; the answer is whether there is one to bring back.
    void replace(qint64 album, const QList<AlbumPhoto> &photos, const std::optional<AlbumBrief> &brief,
                 const Book &book, Answer<bool> done = {});
    // Nothing while the cover is the one that was planned.
    void chosenCover(qint64 album, Answer<std::optional<BookSlot>> answer);
    // As it is stored now, until the next time.
    void keepBook(qint64 album);
    void hasFormerBook(qint64 album, Answer<bool> answer);
    // The kept book and the present one change places, with their photos and briefs.
    void bringBackBook(qint64 album, Answer<void> done = {});
    void leaveFormerBook(qint64 album, Answer<void> done = {});

    // Finds the photos again that the catalog doesn't know by their numbers any more, and notes where all of them are:
    // once their drive is away, another photo may have the name that they had elsewhere.
    void relink(const Numbers &numbers, const Places &places = {});

Q_SIGNALS:
    void albumsChanged();
    // Photos were added to the album, replaced in it or removed from it.
    void photosChanged(qint64 album);
    // Its photos have other numbers now, in its book too.
    void relinked(qint64 album);
    void failed(const QString &reason);

private:
    struct Worker;
    // work(AlbumDatabase &) runs on the queue, after all that was asked for before.
    template <typename T, typename Work>
    void ask(Work work, Answer<T> answer);
    template <typename T, typename Work>
    void write(Work work, Answer<T> done, std::optional<qint64> changed = {});
    void refresh();

    QList<AlbumSummary> m_albums;
    DelayedCall m_nextLook; // after one that failed
    std::chrono::seconds m_pause{1};
    bool m_isRelinking = false;
    bool m_relinksAgain = false; // when that has ended
    const std::unique_ptr<Worker> m_worker;
};
