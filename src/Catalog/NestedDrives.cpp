#include "NestedDrives.h"

#include "Platform/System/FileNames.h"

bool NestedDrives::contains(qint64 id) const
{
    const auto volumes = m_db.volumes().value_or(QList<CatalogDatabase::VolumeRow>());
    return m_plan && std::any_of(volumes.begin(), volumes.end(), [&](const CatalogDatabase::VolumeRow &row) {
               const Volume *volume = m_mounts.withKey(row.key);
               return row.id == id && m_plan->reaches(volume ? volume->mount : row.mount);
           });
}

Result<QList<CatalogDatabase::RootRow>> NestedDrives::takeIn()
{
    const auto known = m_db.volumes();
    const auto roots = m_db.roots();
    if (!m_plan || !known || !roots)
        return Failure{m_db.connection().lastError()};
    QList<CatalogDatabase::RootRow> added;
    for (const Volume &volume : m_mounts.volumes()) {
        if (!m_plan->reaches(volume.mount) || isShown(volume, *known))
            continue;
        CatalogChanges changes(m_db);
        const qint64 id = changes.noteVolume(volume);
        // Its own folders belong to the whole of it now.
        for (const CatalogDatabase::RootRow &root : *roots) {
            if (root.volume == id)
                changes.removeRoot(root.id);
        }
        changes.addRoot(id, {}, true);
        changes.addFolder(id, {}, {}, volume.name);
        if (const auto stored = changes.commit(); !stored)
            return stored.failure();
        added.append({0, id, {}, true});
    }
    return added;
}

// All of it is in the library, was taken out of it, or is a part of another drive that the library has.
bool NestedDrives::isShown(const Volume &volume, const QList<CatalogDatabase::VolumeRow> &known) const
{
    const auto roots = m_db.roots().value_or(QList<CatalogDatabase::RootRow>());
    return std::any_of(known.begin(), known.end(), [&](const CatalogDatabase::VolumeRow &row) {
        const auto isCovered = [&](const QString &path) {
            return std::any_of(roots.begin(), roots.end(),
                               [&](const auto &root) { return root.volume == row.id && root.covers(path); });
        };
        if (row.key == volume.key)
            return isCovered({}) || m_db.excluded(row.id).value_or(QStringList()).contains(QString());
        if (!volume.key.startsWith(row.key) || !m_mounts.withKey(row.key))
            return false;
        const QString part = volume.key.mid(row.key.size());
        const bool isTwin = part.startsWith(u'@');
        return isTwin ? std::any_of(roots.begin(), roots.end(), [&](const auto &root) { return root.volume == row.id; })
                      : part.startsWith(QStringLiteral(":/")) && isCovered(part.mid(2));
    });
}

Result<void> NestedDrives::bringBack(const QString &folder)
{
    CatalogChanges changes(m_db);
    for (const CatalogDatabase::VolumeRow &row : m_db.volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
        const Volume *volume = m_mounts.withKey(row.key);
        if (volume && volume->mount != folder && FileNames::isInside(volume->mount, folder))
            changes.include(row.id, {});
    }
    return changes.commit();
}
