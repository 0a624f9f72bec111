#pragma once

#include "Albums/AlbumPhoto.h"
#include "Platform/System/Result.h"

#include <QObject>
#include <functional>

class AlbumStore;
class Library;

// What the library does with albums: shows them, adds the photos on show to them, and takes them out again. Belongs to
// the main thread; the catalog is asked on a worker.
class LibraryAlbums : public QObject
{
    Q_OBJECT
    // Newest first.
    Q_PROPERTY(QList<AlbumSummary> all READ all NOTIFY changed)
    // The album on show; its id is 0 when there is none, or when it was deleted.
    Q_PROPERTY(AlbumSummary shown READ shown NOTIFY changed)
    Q_PROPERTY(bool isAlbumShown READ isAlbumShown NOTIFY changed)
public:
    struct Sources {
        // The photo's number in the catalog; called on a worker, as the other one is.
        std::function<std::optional<qint64>(const QString &path)> number;
        // What an album keeps of these photos. Those that can't be reached now are left out.
        std::function<Result<QList<AlbumPhoto>>(const QList<qint64> &ids)> describe;
    };

    LibraryAlbums(Library *library, AlbumStore *store, Sources sources, QObject *parent = nullptr);

    QList<AlbumSummary> all() const;
    AlbumSummary shown() const;
    bool isAlbumShown() const { return shown().id != 0; }

    Q_INVOKABLE void open(qint64 album, const QString &name = {});
    // Shows the album, and its photo book over it.
    Q_INVOKABLE void openBook(qint64 album, const QString &name = {});
    // Blank names are ignored.
    Q_INVOKABLE void rename(qint64 album, const QString &name);
    // Asks first. The photos stay where they are.
    Q_INVOKABLE void remove(qint64 album);

    // The photo that was clicked, with the others if it is one of several that are selected. Album 0 is a new one.
    Q_INVOKABLE void addToAlbum(qint64 album, const QString &clicked);
    Q_INVOKABLE void removeFromAlbum(const QString &clicked);

Q_SIGNALS:
    void changed();
    void removed(qint64 album);

private:
    QStringList albumTargets(const QString &clicked) const;
    void tell(qint64 album, qsizetype added, qsizetype unknown) const;

    Library *const m_library;
    AlbumStore *const m_store;
    const Sources m_sources;
};
