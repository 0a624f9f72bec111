#include "AnalyzedPhotos.h"

QHash<qint64, QString> AnalyzedPhotos::mountPoints()
{
    QHash<qint64, QString> points;
    for (const auto &volume : m_db.volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
        if (const Volume *connected = m_mounts.withKey(volume.key))
            points[volume.id] = connected->mount;
    }
    return points;
}

std::optional<QSet<qint64>> AnalyzedPhotos::allFiles()
{
    QSet<qint64> files;
    const bool isRead = m_db.connection().query(QStringLiteral("SELECT id FROM files"), {},
                                                [&](const SQLiteDB::Row &row) { files << *row.integer(0); });
    return isRead ? std::optional(files) : std::nullopt;
}

std::optional<QList<AnalyzedPhotos::Folder>> AnalyzedPhotos::folders()
{
    const auto mounts = mountPoints();
    QList<Folder> folders;
    qint64 current = 0;
    const bool isRead = m_db.connection().query(
        QStringLiteral("SELECT d.id, d.volume_id, d.rel_path, f.id, f.name, f.size, f.mtime FROM folders d "
                       "JOIN files f ON f.folder_id = d.id WHERE d.analyzed_count > 0 ORDER BY d.id"),
        {}, [&](const SQLiteDB::Row &row) {
            const auto mount = mounts.constFind(row.integer(1).value_or(0));
            if (mount == mounts.cend())
                return;
            if (current != *row.integer(0))
                folders.append({MountTable::absolute(*mount, row.string(2).value_or(QString())), {}});
            current = *row.integer(0);
            folders.last().files[row.string(4).value_or(QString())] = {
                *row.integer(3), {row.integer(5).value_or(-1), row.number(6).value_or(-1)}};
        });
    return isRead ? std::optional(folders) : std::nullopt;
}

QHash<qint64, QString> AnalyzedPhotos::paths(const QSet<qint64> &files)
{
    const auto mounts = mountPoints();
    QHash<qint64, QString> paths;
    for (const qint64 file : files) {
        (void)m_db.connection().query(
            QStringLiteral("SELECT d.volume_id, d.rel_path, f.name FROM files f JOIN folders d ON d.id = f.folder_id "
                           "WHERE f.id = ?"),
            {file}, [&](const SQLiteDB::Row &row) {
                const auto mount = mounts.constFind(row.integer(0).value_or(0));
                if (mount != mounts.cend())
                    paths[file] = FileNames::join(MountTable::absolute(*mount, row.string(1).value_or(QString())),
                                                  row.string(2).value_or(QString()));
            });
    }
    return paths;
}
