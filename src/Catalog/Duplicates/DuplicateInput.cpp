#include "DuplicateInput.h"

#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/DotProduct.h"

#include <QDir>

namespace
{
struct Home {
    QString path;
    QString volume;
    bool online = false;
    bool analyzed = false;
    QHash<QString, int> photos; // their positions by name
};
using Homes = QHash<qint64, Home>;

std::optional<Homes> readHomes(CatalogDatabase &db, const MountTable &mounts)
{
    const auto volumes = db.volumes();
    const auto folders = volumes ? db.folders() : std::nullopt;
    if (!folders)
        return {};
    Homes homes;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        const Volume *connected = mounts.withKey(volume.key);
        const QString mount = connected ? connected->mount : volume.lastPlace(mounts);
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            if (folder.volume == volume.id && !mount.isEmpty() && !CatalogDatabase::isRejected(folder.path))
                homes[folder.id] = {MountTable::absolute(mount, folder.path),
                                    volume.key,
                                    connected != nullptr,
                                    folder.analyzed > 0,
                                    {}};
        }
    }
    return homes;
}
} // namespace

std::optional<DuplicateInput> DuplicateInput::read(CatalogDatabase &db, const MountTable &mounts)
{
    auto homes = readHomes(db, mounts);
    if (!homes)
        return {};
    DuplicateInput input;
    const Volume *own = mounts.holding(FileNames::resolved(QDir::homePath()));
    const bool isRead = db.photos([&](const CatalogDatabase::PhotoRow &row) {
        const auto home = homes->find(row.folder);
        if (home == homes->end() || row.name.isEmpty())
            return;
        home->photos[row.name] = int(input.files.size());
        input.files.append({.id = row.id,
                            .name = row.name,
                            .path = FileNames::join(home->path, row.name),
                            .folder = home->path,
                            .online = home->online,
                            .volume = home->volume,
                            .isAtHome = own && own->key == home->volume,
                            .size = std::max<qint64>(row.size, 0),
                            .mtime = std::max(row.mtime, 0.),
                            .capturedAt = row.capturedAt,
                            .width = row.width,
                            .height = row.height});
    });
    if (!isRead)
        return {};
    input.embeddings.resize(input.files.size());
    for (const Home &home : std::as_const(*homes)) {
        if (home.analyzed && home.online)
            input.readAnalysis(home.path, home.photos);
    }
    return input;
}

void DuplicateInput::readAnalysis(const QString &folder, const QHash<QString, int> &photos)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    using Row = PhotoTable::Row;
    (void)PhotoTable::table().read(**db, {&Row::filename, &Row::embedding}, PhotoTable::Analyzed, {},
                                   [&](const Row &row) {
                                       const int place = photos.value(row.filename, -1);
                                       if (place < 0)
                                           return;
                                       files[place].analyzed = true;
                                       if (!row.embedding || row.embedding->isEmpty())
                                           return;
                                       embeddings[place] = normalized(*row.embedding);
                                       ++analyzed;
                                   });
}
