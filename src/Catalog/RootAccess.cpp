#include "RootAccess.h"

#include "Platform/System/FolderListing.h"
#include "Platform/System/HangingDrives.h"

#include <QPointer>

void RootAccess::check(std::shared_ptr<const CatalogSnapshot> catalog)
{
    m_catalog = std::move(catalog);
    const QSet<qint64> tops(m_catalog->tree.begin(), m_catalog->tree.end());
    const auto isGone = [&](qint64 folder) {
        return !tops.contains(folder) || m_catalog->folderPath(folder).isEmpty();
    };
    if (m_unreadable.removeIf(isGone) + m_missing.removeIf(isGone) > 0)
        Q_EMIT changed();
    for (const qint64 folder : tops)
        ask(folder);
}

void RootAccess::ask(qint64 folder)
{
    const QString path = m_catalog->folderPath(folder);
    if (path.isEmpty() || m_asked.contains(folder))
        return;
    m_asked << folder;
    const QString mount = m_catalog->volumes.value(m_catalog->folders.value(folder).volumeID).mount;
    Threads::pool(Urgency::Utility)->start([self = QPointer(this), folder, path, mount] {
        const auto read = [path](const auto &) {
            return FolderListing::read(path, [](const QString &) { return false; }).state;
        };
        // One that hangs is shown as away: there is nothing that the user could allow.
        const auto state = HangingDrives::instance()->ask(mount, read).value_or(FolderListing::State::Read);
        Threads::onMain([self, folder, state] {
            if (self)
                self->answered(folder, state == FolderListing::State::Unreadable, state == FolderListing::State::Gone);
        });
    });
}

void RootAccess::answered(qint64 folder, bool isUnreadable, bool isMissing)
{
    m_asked.remove(folder);
    if (isUnreadable || isMissing)
        askAgain();
    if (m_unreadable.contains(folder) == isUnreadable && m_missing.contains(folder) == isMissing)
        return;
    isUnreadable ? void(m_unreadable.insert(folder)) : void(m_unreadable.remove(folder));
    isMissing ? void(m_missing.insert(folder)) : void(m_missing.remove(folder));
    Q_EMIT changed();
}

void RootAccess::askAgain()
{
    if (m_again.isWaiting())
        return;
    m_again.after(std::chrono::seconds(5), [this] {
        for (const qint64 folder : m_unreadable + m_missing)
            ask(folder);
    });
}
