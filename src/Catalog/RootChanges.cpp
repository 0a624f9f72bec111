#include "RootChanges.h"

#include "Catalog/CrawlRules.h"
#include "Platform/System/FileNames.h"

Result<CatalogDatabase::RootRow> RootChanges::add(const Volume &volume, const QString &path, bool recursive)
{
    CatalogChanges changes(m_db);
    const qint64 id = changes.noteVolume(volume);
    const QString place = MountTable::relative(path, volume.mount);
    const auto excluded = m_db.excluded(id);
    const auto roots = m_db.roots();
    if (!excluded || !roots)
        return Failure{m_db.connection().lastError()};
    // With its subfolders, a folder brings back all that was taken out above and below it.
    for (const QString &other : *excluded) {
        if (other == place || (recursive && (CrawlRules::isBelow(place, other) || CrawlRules::isBelow(other, place))))
            changes.include(id, other);
    }
    const bool isHidden = !recursive && std::any_of(excluded->begin(), excluded->end(), [&](const QString &other) {
        return other != place && CrawlRules::isBelow(place, other);
    });
    const auto covering = std::find_if(roots->begin(), roots->end(), [&](const CatalogDatabase::RootRow &root) {
        return root.volume == id && root.covers(place) && !isHidden && (!recursive || root.recursive);
    });
    if (covering == roots->end()) {
        for (const CatalogDatabase::RootRow &root : *roots) {
            if (recursive && root.volume == id && CrawlRules::isBelow(root.path, place))
                changes.removeRoot(root.id);
        }
        changes.addRoot(id, place, recursive);
        changes.addFolder(id, {}, place, place.isEmpty() ? volume.name : FileNames::nameOf(place));
    }
    const auto stored = changes.commit();
    if (!stored)
        return stored.failure();
    return covering == roots->end() ? CatalogDatabase::RootRow{0, id, place, recursive} : *covering;
}

// What other roots cover stays.
void RootChanges::removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path)
{
    const auto roots = m_db.roots();
    const auto folders = m_db.folders({volume, path, true});
    if (!roots || !folders)
        return;
    QList<qint64> gone;
    for (const CatalogDatabase::FolderRow &folder : *folders) {
        const bool isCovered = std::any_of(roots->begin(), roots->end(), [&](const CatalogDatabase::RootRow &root) {
            return root.volume == volume && root.covers(folder.path);
        });
        if (!isCovered)
            gone << folder.id;
    }
    changes.removeFolders(gone);
}

Result<void> RootChanges::remove(qint64 id)
{
    CatalogChanges changes(m_db);
    for (const auto &root : m_db.roots().value_or(QList<CatalogDatabase::RootRow>())) {
        if (root.id != id)
            continue;
        changes.removeRoot(id);
        removeSubtree(changes, root.volume, root.path);
    }
    return changes.commit();
}

Result<void> RootChanges::exclude(qint64 volume, const QString &path)
{
    CatalogChanges changes(m_db);
    for (const auto &root : m_db.roots().value_or(QList<CatalogDatabase::RootRow>())) {
        if (root.volume == volume && CrawlRules::isBelow(root.path, path))
            changes.removeRoot(root.id);
        else if (root.volume == volume && root.covers(path))
            changes.exclude(volume, path);
    }
    QList<qint64> gone;
    for (const auto &folder : m_db.folders({volume, path, true}).value_or(QList<CatalogDatabase::FolderRow>()))
        gone << folder.id;
    changes.removeFolders(gone);
    changes.removeEmptyFolders();
    return changes.commit();
}
