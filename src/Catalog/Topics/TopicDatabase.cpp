#include "TopicDatabase.h"

#include "Catalog/Database/RemadeDatabase.h"
#include "Catalog/Topics/TopicTable.h"

static const QString FileName = QStringLiteral("topics.db");
static const QString Schema = QStringLiteral("topicsdb"); // as part of the catalog

Result<std::unique_ptr<TopicDatabase>> TopicDatabase::open(const QString &directory)
{
    const auto opened = RemadeDatabase::open(
        FileNames::join(directory, FileName),
        {QStringLiteral("CREATE TABLE IF NOT EXISTS tagged (file_id INTEGER PRIMARY KEY, size INTEGER, mtime REAL, "
                        "version INTEGER NOT NULL)"),
         QStringLiteral("CREATE TABLE IF NOT EXISTS topics (topic TEXT NOT NULL, file_id INTEGER NOT NULL, "
                        "confidence REAL, PRIMARY KEY (topic, file_id)) WITHOUT ROWID"),
         QStringLiteral("CREATE INDEX IF NOT EXISTS topics_file ON topics(file_id)")});
    if (!opened)
        return opened.failure();
    return std::unique_ptr<TopicDatabase>(new TopicDatabase(*opened));
}

std::optional<TopicDatabase::Difference> TopicDatabase::compare(CatalogDatabase &catalog, const QString &directory)
{
    Difference difference;
    if (!catalog.attach(FileNames::join(directory, FileName), Schema))
        return {};
    const bool isRead =
        catalog.connection().query(
            QStringLiteral("SELECT f.id, f.folder_id, f.name, f.size, f.mtime, t.version FROM files f "
                           "LEFT JOIN topicsdb.tagged t ON t.file_id = f.id AND t.size = f.size AND t.mtime = f.mtime "
                           "WHERE t.file_id IS NULL OR t.version <> ? ORDER BY f.id DESC"),
            {Version},
            [&](const SQLiteDB::Row &row) {
                if (row.integer(5) == Version - 1)
                    difference.before << row.integer(0).value_or(0);
                difference.unseen.append({.id = row.integer(0).value_or(0),
                                          .folder = row.integer(1).value_or(0),
                                          .name = row.string(2).value_or(QString()),
                                          .size = row.integer(3).value_or(-1),
                                          .mtime = row.number(4).value_or(-1)});
            }) &&
        catalog.connection().query(
            QStringLiteral("SELECT file_id FROM topicsdb.tagged WHERE file_id NOT IN (SELECT id FROM files)"), {},
            [&](const SQLiteDB::Row &row) { difference.gone << row.integer(0).value_or(0); });
    return isRead ? std::optional(difference) : std::nullopt;
}

Result<void> TopicDatabase::store(const QList<Tagged> &photos)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const Tagged &photo : photos) {
        transaction.exec(QStringLiteral("DELETE FROM topics WHERE file_id = ?"), {photo.photo});
        for (const FoundTopic &topic : photo.topics)
            transaction.exec(
                QStringLiteral("INSERT OR REPLACE INTO topics (topic, file_id, confidence) VALUES (?, ?, ?)"),
                {topic.id, photo.photo, topic.confidence});
        transaction.exec(
            QStringLiteral("INSERT OR REPLACE INTO tagged (file_id, size, mtime, version) VALUES (?, ?, ?, ?)"),
            {photo.photo, photo.stamp.size, photo.stamp.mtime, Version});
    }
    return transaction.commit();
}

Result<void> TopicDatabase::confirm(const QList<qint64> &photos)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const qint64 photo : photos)
        transaction.exec(QStringLiteral("UPDATE tagged SET version = ? WHERE file_id = ?"), {Version, photo});
    return transaction.commit();
}

Result<void> TopicDatabase::remove(const QList<qint64> &photos)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const qint64 photo : photos) {
        transaction.exec(QStringLiteral("DELETE FROM topics WHERE file_id = ?"), {photo});
        transaction.exec(QStringLiteral("DELETE FROM tagged WHERE file_id = ?"), {photo});
    }
    return transaction.commit();
}

std::optional<QList<CatalogTopic>> TopicDatabase::list(CatalogDatabase &catalog, const QString &directory,
                                                       const QList<qint64> &volumes, int least)
{
    QList<CatalogTopic> topics;
    const QString file = FileNames::join(directory, FileName);
    if (volumes.isEmpty() || !Files::exists(file))
        return topics;
    if (!catalog.attach(file, Schema))
        return {};
    QStringList places;
    for (const qint64 volume : volumes)
        places << QString::number(volume);
    const QString sql =
        QStringLiteral("SELECT t.topic, COUNT(*) AS n FROM topicsdb.topics t "
                       "JOIN files f ON f.id = t.file_id JOIN folders d ON d.id = f.folder_id "
                       "WHERE d.volume_id IN (%1) GROUP BY t.topic HAVING n >= ? ORDER BY n DESC, t.topic")
            .arg(places.join(u','));
    const bool isRead = catalog.connection().query(sql, {least}, [&](const SQLiteDB::Row &row) {
        if (const QString id = row.string(0).value_or(QString()); !TopicTable::isHidden(id))
            topics.append({id, int(row.integer(1).value_or(0))});
    });
    return isRead ? std::optional(topics) : std::nullopt;
}
