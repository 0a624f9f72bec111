#include "PhotoFacts.h"

#include "Catalog/CatalogThumbs.h"
#include "Platform/System/FileNames.h"

namespace
{
// The result of a query that fails part way is what it gave until then.
void read(const QString &directory, const QString &file, const QString &sql, const SQLiteDB::RowReader &row)
{
    if (const auto db = SQLiteDB::open(FileNames::join(directory, file), SQLiteDB::Access::ReadOnly))
        (void)(*db)->query(sql, {}, row);
}
} // namespace

PhotoFacts::Photos PhotoFacts::photos(const QString &directory, const QHash<QString, QString> &volumes)
{
    const QString catalog = QStringLiteral("catalog.db");
    QHash<qint64, QString> mounts;
    read(directory, catalog, QStringLiteral("SELECT id, key FROM volumes"), [&](const SQLiteDB::Row &row) {
        const auto mount = volumes.constFind(row.string(1).value_or(QString()));
        if (mount != volumes.constEnd())
            mounts.insert(row.integer(0).value_or(0), *mount);
    });
    Photos photos;
    QHash<qint64, QString> folders;
    read(directory, catalog, QStringLiteral("SELECT id, volume_id, rel_path, analyzed_count FROM folders"),
         [&](const SQLiteDB::Row &row) {
             const auto mount = mounts.constFind(row.integer(1).value_or(0));
             if (mount == mounts.constEnd())
                 return;
             const QString path = FileNames::standardized(FileNames::join(*mount, row.string(2).value_or(QString())));
             folders.insert(row.integer(0).value_or(0), path);
             if (row.integer(3).value_or(0) > 0)
                 photos.analyzedFolders.append(path);
         });
    read(directory, catalog, QStringLiteral("SELECT id, folder_id, name, captured_at FROM files"),
         [&](const SQLiteDB::Row &row) {
             const auto folder = folders.constFind(row.integer(1).value_or(0));
             const auto name = row.string(2);
             if (folder == folders.constEnd() || !name)
                 return;
             const QString path = FileNames::join(*folder, *name);
             photos.ids.insert(path, row.integer(0).value_or(0));
             if (const auto time = row.number(3))
                 photos.captured.insert(path, *time);
         });
    return photos;
}

QHash<qint64, QSet<qint64>> PhotoFacts::persons(const QString &directory)
{
    QHash<qint64, QSet<qint64>> persons;
    // Strangers aren't the same people because nobody knows them.
    read(directory, QStringLiteral("people.db"),
         QStringLiteral("SELECT file_id, person_id FROM faces WHERE person_id IS NOT NULL "
                        "AND person_id NOT IN (SELECT id FROM persons WHERE unknown = 1)"),
         [&](const SQLiteDB::Row &row) {
             if (const auto file = row.integer(0))
                 persons[*file].insert(row.integer(1).value_or(0));
         });
    return persons;
}

QHash<qint64, QString> PhotoFacts::personNames(const QString &directory)
{
    QHash<qint64, QString> names;
    read(directory, QStringLiteral("people.db"),
         QStringLiteral("SELECT id, name FROM persons WHERE hidden = 0 AND name IS NOT NULL AND name != ''"),
         [&](const SQLiteDB::Row &row) {
             if (const auto id = row.integer(0))
                 names.insert(*id, row.string(1).value_or(QString()));
         });
    return names;
}

QHash<qint64, QHash<QString, float>> PhotoFacts::topics(const QString &directory)
{
    QHash<qint64, QHash<QString, float>> topics;
    read(directory, QStringLiteral("topics.db"), QStringLiteral("SELECT file_id, topic, confidence FROM topics"),
         [&](const SQLiteDB::Row &row) {
             const auto file = row.integer(0);
             const auto topic = row.string(1);
             if (file && topic)
                 topics[*file].insert(*topic, static_cast<float>(row.number(2).value_or(0)));
         });
    return topics;
}

QHash<qint64, QByteArray> PhotoFacts::smallPictures(const QString &directory, const QString &volume,
                                                    const QList<qint64> &photos)
{
    QStringList wanted;
    for (const qint64 photo : photos)
        wanted << QString::number(photo);
    QHash<qint64, QByteArray> pictures;
    read(FileNames::join(directory, QStringLiteral("Thumbnails")), CatalogThumbs::fileName(volume),
         QStringLiteral("SELECT file_id, data FROM thumbs WHERE file_id IN (%1)").arg(wanted.join(u',')),
         [&](const SQLiteDB::Row &row) { pictures[row.integer(0).value_or(0)] = row.data(1).value_or(QByteArray()); });
    return pictures;
}
