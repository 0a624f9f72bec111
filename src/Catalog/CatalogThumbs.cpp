#include "CatalogThumbs.h"

#include "Images/ImageDecoder.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Files.h"

#include <unistd.h>

namespace
{
constexpr int FlushPause = 500; // milliseconds

qint64 memoryLimit()
{
    const qint64 memory = qint64(::sysconf(_SC_PHYS_PAGES)) * ::sysconf(_SC_PAGESIZE);
    return std::min<qint64>(memory / 48, 192'000'000);
}

bool makeReady(SQLiteDB &db)
{
    return db.exec(QStringLiteral("PRAGMA journal_mode=WAL")) && db.exec(QStringLiteral("PRAGMA synchronous=NORMAL")) &&
           db.exec(QStringLiteral("CREATE TABLE IF NOT EXISTS thumbs (file_id INTEGER PRIMARY KEY, "
                                  "px INTEGER NOT NULL, data BLOB NOT NULL)"));
}
} // namespace

CatalogThumbs::CatalogThumbs(const QString &directory)
    : m_folder(FileNames::join(directory, QStringLiteral("Thumbnails"))), m_memory(memoryLimit())
{
}

CatalogThumbs::~CatalogThumbs()
{
    m_end.release();
    m_pauses.wait();
    m_queue.wait();
}

QString CatalogThumbs::fileName(const QString &volume)
{
    QString name = volume;
    for (QChar &character : name) {
        if (!character.isLetterOrNumber() && character != u'-')
            character = u'_';
    }
    return name + QStringLiteral(".db");
}

CatalogThumbs::Item CatalogThumbs::item(qint64 id, const QImage &image)
{
    return {id, std::max(image.width(), image.height()), JpegWriter::encode(Raster::inSrgb(image), 0.8)};
}

std::shared_ptr<SQLiteDB> CatalogThumbs::database(const QString &volume)
{
    if (const auto known = m_databases.value(volume))
        return known;
    if (!Files::makeFolder(m_folder))
        return nullptr;
    const QString file = FileNames::join(m_folder, fileName(volume));
    auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
    bool isReady = db && makeReady(**db);
    if (db && !isReady && (*db)->isDamaged()) {
        qWarning("%s is damaged and is made anew", qUtf8Printable(file));
        db = Failure{};
        for (const char *part : {"", "-wal", "-shm"})
            (void)Files::remove(file + QLatin1StringView(part));
        db = SQLiteDB::open(file, SQLiteDB::Access::Create);
        isReady = db && makeReady(**db);
    }
    if (!isReady)
        return nullptr;
    m_databases[volume] = *db;
    return *db;
}

QImage CatalogThumbs::load(qint64 id, const QString &volume)
{
    const QString key = QString::number(id);
    if (const auto known = m_memory.value(key))
        return *known;
    QByteArray jpeg;
    m_queue.sync([&] {
        if (const auto db = database(volume))
            (void)db->query(QStringLiteral("SELECT data FROM thumbs WHERE file_id = ?"), {id},
                            [&](const SQLiteDB::Row &row) { jpeg = row.data(0).value_or(QByteArray()); });
    });
    const auto file = jpeg.isEmpty() ? nullptr : ImageFile::fromBytes(jpeg);
    const QImage image = file ? ImageDecoder::image(*file, std::numeric_limits<int>::max()) : QImage();
    if (!image.isNull())
        m_memory.insert(key, image, costOf(image));
    return image;
}

bool CatalogThumbs::has(qint64 id, const QString &volume)
{
    bool isThere = m_memory.contains(QString::number(id));
    if (isThere)
        return true;
    m_queue.sync([&] {
        if (const auto db = database(volume))
            (void)db->query(QStringLiteral("SELECT 1 FROM thumbs WHERE file_id = ?"), {id},
                            [&](const SQLiteDB::Row &) { isThere = true; });
    });
    return isThere;
}

void CatalogThumbs::keep(const QImage &image, qint64 id, const QString &volume)
{
    m_memory.insert(QString::number(id), image, costOf(image));
    const Item made = item(id, image);
    if (made.jpeg.isEmpty())
        return;
    const QMutexLocker locker(&m_pendingLock);
    const bool isFirst = m_pending.isEmpty();
    m_pending[volume].append(made);
    if (!isFirst)
        return;
    // Many pictures come within a moment: they are written together.
    m_pauses.async([this] {
        if (m_end.tryAcquire(1, FlushPause))
            m_end.release();
        m_queue.async([this] { flush(); });
    });
}

void CatalogThumbs::flush()
{
    QHash<QString, QList<Item>> pending;
    {
        const QMutexLocker locker(&m_pendingLock);
        pending = std::exchange(m_pending, {});
    }
    for (auto volume = pending.cbegin(); volume != pending.cend(); ++volume)
        write(*volume, volume.key(), Existing::Replace);
}

void CatalogThumbs::store(const QList<Item> &items, const QString &volume, Existing existing)
{
    if (!items.isEmpty())
        m_queue.sync([&] { write(items, volume, existing); });
}

void CatalogThumbs::write(const QList<Item> &items, const QString &volume, Existing existing)
{
    const auto db = database(volume);
    if (!db)
        return;
    const QString sql = QStringLiteral("INSERT OR %1 INTO thumbs (file_id, px, data) VALUES (?, ?, ?)")
                            .arg(existing == Existing::Replace ? QStringLiteral("REPLACE") : QStringLiteral("IGNORE"));
    SQLiteDB::Transaction transaction(*db);
    for (const Item &item : items)
        transaction.exec(sql, {item.id, item.side, item.jpeg});
    (void)transaction.commit(); // they are made again when they are missing
}

void CatalogThumbs::remove(const QList<qint64> &ids, const QString &volume)
{
    if (ids.isEmpty())
        return;
    m_queue.sync([&] {
        const auto db = database(volume);
        if (!db)
            return;
        SQLiteDB::Transaction transaction(*db);
        for (const qint64 id : ids) {
            transaction.exec(QStringLiteral("DELETE FROM thumbs WHERE file_id = ?"), {id});
            m_memory.remove(QString::number(id));
        }
        (void)transaction.commit();
    });
}
