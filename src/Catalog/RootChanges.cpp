#include "RootChanges.h"

#include "Catalog/CrawlRules.h"
#include "Catalog/NestedDrives.h"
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
        if (other.isEmpty() && !place.isEmpty())
            continue; // a whole drive comes back only as such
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

Result<void> RootChanges::move(const CatalogDatabase::Scope &from, const Volume &volume, const QString &path)
{
    CatalogChanges changes(m_db);
    const qint64 id = changes.noteVolume(volume);
    const QString top = MountTable::relative(path, volume.mount);
    const auto roots = m_db.roots();
    const auto excluded = m_db.excluded(from.volume);
    const auto folders = m_db.folders(from), others = m_db.folders({id, top, true});
    if (!roots || !excluded || !folders || !others)
        return Failure{m_db.connection().lastError()};
    const auto isCovering = [&](const CatalogDatabase::RootRow &root) { return root.volume == id && root.covers(top); };
    if (!others->isEmpty() || std::any_of(roots->begin(), roots->end(), isCovering))
        return {};
    const auto moved = [&](const QString &place) {
        const QString rest = MountTable::relative(place, from.path);
        return top.isEmpty() || rest.isEmpty() ? top + rest : top + u'/' + rest;
    };
    for (const CatalogDatabase::RootRow &root : *roots) {
        if (root.volume != from.volume || !CrawlRules::isBelow(root.path, from.path))
            continue;
        changes.removeRoot(root.id);
        changes.addRoot(id, moved(root.path), root.recursive);
    }
    changes.addRoot(id, top, true); // unless it was one already
    for (const QString &other : *excluded) {
        if (!CrawlRules::isBelow(other, from.path))
            continue;
        changes.include(from.volume, other);
        changes.exclude(id, moved(other));
    }
    for (const CatalogDatabase::FolderRow &folder : *folders) {
        const QString place = moved(folder.path);
        changes.moveFolder(folder.id, id, place == top ? std::nullopt : folder.parent, place,
                           place.isEmpty() ? volume.name : FileNames::nameOf(place));
        // Each drive has its own previews.
        for (const auto &photo : m_db.files(folder.id).value_or(QList<CatalogDatabase::FileRow>()))
            changes.markChanged(photo.id, {folder.id, photo.name, photo.size, photo.mtime, photo.inode});
    }
    return changes.commit();
}

// What other roots cover stays.
void RootChanges::removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path)
{
    const auto roots = m_db.roots();
    const auto folders = m_db.folders({volume, path, true});
    if (!roots || !folders)
        return;
    QList<CatalogDatabase::FolderRow> gone;
    for (const CatalogDatabase::FolderRow &folder : *folders) {
        const bool isCovered = std::any_of(roots->begin(), roots->end(), [&](const CatalogDatabase::RootRow &root) {
            return root.volume == volume && root.covers(folder.path);
        });
        if (!isCovered)
            gone << folder;
    }
    removeFolders(changes, gone);
}

void RootChanges::removeFolders(CatalogChanges &changes, const QList<CatalogDatabase::FolderRow> &folders)
{
    QList<qint64> ids;
    for (const CatalogDatabase::FolderRow &folder : folders) {
        ids << folder.id;
        for (const auto &photo : m_db.files(folder.id).value_or(QList<CatalogDatabase::FileRow>()))
            m_removed[folder.volume] << photo.id;
    }
    changes.removeFolders(ids);
}

Result<void> RootChanges::remove(qint64 id)
{
    const NestedDrives nested(m_db, m_mounts);
    CatalogChanges changes(m_db);
    for (const auto &root : m_db.roots().value_or(QList<CatalogDatabase::RootRow>())) {
        if (root.id != id)
            continue;
        changes.removeRoot(id);
        removeSubtree(changes, root.volume, root.path);
        if (root.path.isEmpty() && nested.contains(root.volume))
            changes.exclude(root.volume, {});
    }
    return changes.commit();
}

Result<void> RootChanges::exclude(qint64 volume, const QString &path)
{
    const bool isNested = path.isEmpty() && NestedDrives(m_db, m_mounts).contains(volume);
    CatalogChanges changes(m_db);
    if (isNested)
        changes.exclude(volume, {});
    for (const auto &root : m_db.roots().value_or(QList<CatalogDatabase::RootRow>())) {
        if (root.volume == volume && CrawlRules::isBelow(root.path, path))
            changes.removeRoot(root.id);
        else if (root.volume == volume && root.covers(path))
            changes.exclude(volume, path);
    }
    removeFolders(changes, m_db.folders({volume, path, true}).value_or(QList<CatalogDatabase::FolderRow>()));
    changes.removeEmptyFolders();
    return changes.commit();
}
