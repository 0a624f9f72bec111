#include "AnalysisRecount.h"

#include "Catalog/Database/CatalogChanges.h"
#include "Platform/System/HangingDrives.h"

using FolderRow = CatalogDatabase::FolderRow;

Result<void> AnalysisRecount::run(const QList<SyncPlan::Place> &places)
{
    QHash<qint64, AnalysisCounts> counted; // by folder
    for (const SyncPlan::Place &place : places) {
        const auto volume = m_volumes.constFind(place.root.volume);
        if (volume == m_volumes.cend())
            continue;
        for (const FolderRow &folder : outdated(place, volume->mount)) {
            const auto counts = count(folder, volume->mount);
            if (!counts)
                continue;
            counted[folder.id] = *counts;
            if (counts->isUnsettled)
                m_unsettled << MountTable::absolute(volume->mount, folder.path);
        }
    }
    if (counted.isEmpty())
        return {};
    CatalogChanges changes(m_db);
    for (auto folder = counted.cbegin(); folder != counted.cend(); ++folder)
        changes.setAnalysis(folder.key(), folder->analyzed, folder->rated, folder->stamp);
    return changes.commit();
}

// Those whose own database was written, or whose photos changed, since they were counted.
QList<FolderRow> AnalysisRecount::outdated(const SyncPlan::Place &place, const QString &mount) const
{
    const auto folders = m_db.folders({place.root.volume, place.path, place.recursive});
    const auto look = [folders = folders.value_or(QList<FolderRow>()), mount,
                       stop = m_stop](const HangingDrives::SignOfLife &alive) {
        QList<FolderRow> outdated;
        for (const FolderRow &folder : folders) {
            if (folder.photos == 0 || stop.stop_requested())
                continue;
            // Without a database there is nothing to count, unless there was one before.
            const double known = folder.analysisStamp.value_or(folder.analyzed > 0 ? -1 : 0);
            if (AnalysisCounts::stampOf(MountTable::absolute(mount, folder.path)) != known)
                outdated << folder;
            alive();
        }
        return outdated;
    };
    return HangingDrives::instance()->ask(mount, look).value_or(QList<FolderRow>());
}

std::optional<AnalysisCounts> AnalysisRecount::count(const FolderRow &folder, const QString &mount) const
{
    if (m_stop.stop_requested())
        return {};
    AnalysisCounts::Stamps files;
    for (const auto &file : m_db.files(folder.id).value_or(QList<CatalogDatabase::FileRow>()))
        files[file.name] = {file.size, file.mtime};
    const auto read = [path = MountTable::absolute(mount, folder.path), files](const HangingDrives::SignOfLife &alive) {
        return AnalysisCounts::read(path, files, alive);
    };
    return HangingDrives::instance()->ask(mount, read).value_or(std::nullopt);
}
