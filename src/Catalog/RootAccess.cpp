#include "RootAccess.h"

#include "Platform/System/FolderListing.h"
#include "Platform/System/HangingDrives.h"

#include <QPointer>

void RootAccess::check(const CatalogSnapshot &catalog)
{
    const QSet<qint64> tops(catalog.tree.begin(), catalog.tree.end());
    const auto isGone = [&](qint64 folder) { return !tops.contains(folder) || catalog.folderPath(folder).isEmpty(); };
    if (m_unreadable.removeIf(isGone) + m_missing.removeIf(isGone) > 0)
        Q_EMIT changed();
    for (const qint64 folder : tops) {
        const QString path = catalog.folderPath(folder);
        if (path.isEmpty() || m_asked.contains(folder))
            continue;
        m_asked << folder;
        const QString mount = catalog.volumes.value(catalog.folders.value(folder).volumeID).mount;
        Threads::pool(Urgency::Utility)->start([self = QPointer(this), folder, path, mount] {
            const auto read = [path](const auto &) {
                return FolderListing::read(path, [](const QString &) { return false; }).state;
            };
            // One that hangs is shown as away: there is nothing that the user could allow.
            const auto state = HangingDrives::instance()->ask(mount, read).value_or(FolderListing::State::Read);
            Threads::onMain([self, folder, state] {
                if (self)
                    self->answered(folder, state == FolderListing::State::Unreadable,
                                   state == FolderListing::State::Gone);
            });
        });
    }
}

void RootAccess::answered(qint64 folder, bool isUnreadable, bool isMissing)
{
    m_asked.remove(folder);
    if (m_unreadable.contains(folder) == isUnreadable && m_missing.contains(folder) == isMissing)
        return;
    isUnreadable ? void(m_unreadable.insert(folder)) : void(m_unreadable.remove(folder));
    isMissing ? void(m_missing.insert(folder)) : void(m_missing.remove(folder));
    Q_EMIT changed();
}
