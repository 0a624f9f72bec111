#pragma once

#include "Catalog/AnalysisCounts.h"
#include "Catalog/SyncPlan.h"

#include <stop_token>

// Brings the catalog's numbers of analysed and rated photos up to date with the databases of their folders.
class AnalysisRecount
{
public:
    AnalysisRecount(CatalogDatabase &db, const MountTable &mounts, const std::stop_token &stop)
        : m_db(db), m_volumes(db.connected(mounts)), m_stop(stop)
    {
    }

    Result<void> run(const QList<SyncPlan::Place> &places);
    // Folders whose databases don't know all of their files yet.
    const QStringList &unsettled() const { return m_unsettled; }

private:
    QList<CatalogDatabase::FolderRow> outdated(const SyncPlan::Place &place, const QString &mount) const;
    std::optional<AnalysisCounts> count(const CatalogDatabase::FolderRow &folder, const QString &mount) const;

    CatalogDatabase &m_db;
    const QHash<qint64, Volume> m_volumes;
    const std::stop_token m_stop;
    QStringList m_unsettled;
};
