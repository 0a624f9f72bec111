#include "AnalyzedPhotos.h"

#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

std::optional<QSet<qint64>> AnalyzedPhotos::allFiles()
{
    QSet<qint64> files;
    const bool isRead = m_db.connection().query(QStringLiteral("SELECT id FROM files"), {},
                                                [&](const SQLiteDB::Row &row) { files << *row.integer(0); });
    return isRead ? std::optional(files) : std::nullopt;
}

std::optional<QList<AnalyzedPhotos::Folder>> AnalyzedPhotos::folders()
{
    const auto volumes = m_db.connected(m_mounts);
    QList<Folder> folders;
    qint64 current = 0;
    const bool isRead = m_db.connection().query(
        QStringLiteral(
            "SELECT d.id, d.volume_id, d.rel_path, f.id, f.name, f.size, f.mtime, d.analysis_stamp FROM folders d "
            "JOIN files f ON f.folder_id = d.id WHERE d.analyzed_count > 0 ORDER BY d.id"),
        {}, [&](const SQLiteDB::Row &row) {
            const auto volume = volumes.constFind(row.integer(1).value_or(0));
            if (volume == volumes.cend())
                return;
            if (current != *row.integer(0))
                folders.append({*row.integer(0),
                                row.number(7).value_or(0),
                                MountTable::absolute(volume->mount, row.string(2).value_or(QString())),
                                {}});
            current = *row.integer(0);
            folders.last().files[row.string(4).value_or(QString())] = {
                *row.integer(3), {row.integer(5).value_or(-1), row.number(6).value_or(-1)}};
        });
    return isRead ? std::optional(folders) : std::nullopt;
}

QHash<QString, AnalyzedPhotos::File> AnalyzedPhotos::files(const QString &folder)
{
    const QString path = FileNames::resolved(folder);
    const CatalogDatabase::VolumeRow *home = nullptr;
    QString start;
    const auto volumes = m_db.volumes().value_or(QList<CatalogDatabase::VolumeRow>());
    for (const CatalogDatabase::VolumeRow &volume : volumes) {
        const Volume *connected = m_mounts.withKey(volume.key);
        const QString mount = connected ? connected->mount : volume.lastPlace(m_mounts);
        if (!mount.isEmpty() && FileNames::isInside(path, mount) && (!home || mount.size() > start.size())) {
            home = &volume;
            start = mount;
        }
    }
    QHash<QString, File> files;
    const auto rows = home ? m_db.folders({home->id, MountTable::relative(path, start), false}) : std::nullopt;
    if (!rows || rows->isEmpty())
        return files;
    for (const auto &file : m_db.files(rows->first().id).value_or(QList<CatalogDatabase::FileRow>()))
        files[file.name] = {file.id, {file.size, file.mtime}};
    return files;
}

QHash<qint64, AnalyzedPhotos::Place> AnalyzedPhotos::places(const QSet<qint64> &files)
{
    const auto volumes = m_db.connected(m_mounts);
    QHash<qint64, Place> places;
    for (const qint64 file : files) {
        (void)m_db.connection().query(
            QStringLiteral("SELECT d.volume_id, d.rel_path, f.name, f.size, f.mtime FROM files f "
                           "JOIN folders d ON d.id = f.folder_id WHERE f.id = ?"),
            {file}, [&](const SQLiteDB::Row &row) {
                const auto volume = volumes.constFind(row.integer(0).value_or(0));
                if (volume == volumes.cend())
                    return;
                const QString folder = MountTable::absolute(volume->mount, row.string(1).value_or(QString()));
                places[file] = {FileNames::join(folder, row.string(2).value_or(QString())),
                                volume->key,
                                {row.integer(3).value_or(-1), row.number(4).value_or(-1)}};
            });
    }
    return places;
}

std::optional<AnalyzedPhotos::Place> AnalyzedPhotos::place(qint64 file)
{
    const auto found = places({file});
    if (found.isEmpty())
        return {};
    const auto isStill = [place = *found.cbegin()](const auto &) {
        const auto now = Files::status(place.path);
        return now && CatalogDatabase::isStill(place.stamp, FileStamp::of(*now));
    };
    const bool isThere = HangingDrives::instance()->ask(found.cbegin()->path, isStill).value_or(false);
    return isThere ? std::optional(*found.cbegin()) : std::nullopt;
}
