#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Platform/Image/MemoryCache.h"
#include "Platform/System/Threads.h"

#include <QImage>
#include <QSemaphore>

// A small picture of every catalogued photo, upright but without the user's turns, by the photo's id: one database for
// each volume, so that photos can be seen while their drive is away. Safe from every thread, but never for the main
// one.
class CatalogThumbs
{
public:
    static constexpr int Side = 384;
    struct Item {
        qint64 id = 0;
        int side = 0; // the longer one
        QByteArray jpeg;
    };

    // In the catalog's directory.
    explicit CatalogThumbs(const QString &directory);
    // Waits until all pictures are written.
    ~CatalogThumbs();

    // A null image when there is none.
    QImage load(qint64 id, const QString &volume);
    bool has(qint64 id, const QString &volume);
    // At hand at once, and written a little later.
    void keep(const QImage &image, qint64 id, const QString &volume);
    enum class Existing { Keep, Replace };
    void store(const QList<Item> &items, const QString &volume, Existing existing);
    void remove(const QList<qint64> &ids, const QString &volume);
    // Pictures are read again when they are wanted.
    void releaseMemory() { m_memory.clear(); }

    static Item item(qint64 id, const QImage &image);
    static QString fileName(const QString &volume);

private:
    std::shared_ptr<SQLiteDB> database(const QString &volume);
    void write(const QList<Item> &items, const QString &volume, Existing existing);
    void flush();

    const QString m_folder;
    MemoryCache<QImage> m_memory;
    QMutex m_pendingLock;
    QHash<QString, QList<Item>> m_pending;
    QHash<QString, std::shared_ptr<SQLiteDB>> m_databases; // the queue's own
    SerialQueue m_queue{QStringLiteral("catalog.thumbs")};
    QSemaphore m_end;
    SerialQueue m_pauses{QStringLiteral("catalog.thumbs.pauses")};
};
