#pragma once

#include <QHash>
#include <QList>
#include <QMutex>
#include <QSet>
#include <optional>

// Every photo that the user rated in any analysed folder of the catalog, with what the catalog knows of who and what is
// on it. Only read, never written; made on a worker thread.
struct AnchorIndex {
    struct Entry {
        QString path;
        std::optional<double> capturedAt;
        int rating = 0;
        bool rejected = false;
        QList<float> embedding; // unit length, shared with the cache
        int rotation = 0;       // the user's clockwise quarter turns
    };

    // What was read of the folders' databases, so that the next index reads only those that changed. Thread-safe.
    class Cache
    {
    public:
        QList<Entry> photos(const QString &folder);

    private:
        using Stamp = std::pair<std::optional<double>, std::optional<double>>;
        struct Folder {
            Stamp stamp;
            QList<Entry> photos;
        };
        static Stamp stamp(const QString &database);

        QMutex m_lock; // never held while a database is read
        QHash<QString, Folder> m_folders;
    };

    QList<Entry> entries;
    QHash<QString, qint64> fileIDs; // by path
    QHash<qint64, QSet<qint64>> persons;
    QHash<qint64, QString> personNames;
    QHash<qint64, QHash<QString, float>> topics;

    // volumes: the mount point of each connected volume, by its key.
    static AnchorIndex build(const QString &catalogDirectory, const QHash<QString, QString> &volumes, Cache &cache);
};
