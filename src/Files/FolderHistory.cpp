#include "FolderHistory.h"

#include "Files/FolderAccess.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/RecentDocuments.h"
#include "Platform/System/StepTimer.h"

#include <tuple>

namespace
{
constexpr qsizetype mostRecent = 10;

QStringList resolved(const QList<QByteArray> &bookmarks,
                     std::optional<QString> (*resolve)(const QByteArray &) = FolderAccess::resolve)
{
    // A drive that hangs is waited for long: for all its folders at once.
    constexpr int atOnce = 32;
    std::vector<std::optional<QString>> found(bookmarks.size());
    Threads::parallel(int(found.size()), atOnce, [&](int i) { found[i] = resolve(bookmarks[i]); });
    QStringList folders;
    for (const auto &folder : found) {
        if (folder)
            folders.append(*folder);
    }
    return folders;
}
} // namespace

// Not in m_persistence, where lastFolder() would wait for it: recent folders may lie on drives that take long.
FolderHistory::FolderHistory(SettingsStore &settings, QObject *parent) : QObject(parent), m_settings(settings)
{
    QList<QByteArray> known = settings.get(Setting::knownFolders);
    std::reverse(known.begin(), known.end());
    const auto resolve = [recent = settings.stored(Setting::recentFolders).value_or(known)](std::stop_token) {
        return resolved(recent);
    };
    m_loading.start(Threads::pool(Urgency::Utility), resolve, [this](const QStringList &loaded) { merge(loaded); });
}

// A folder may have been opened before the stored list was there.
void FolderHistory::merge(const QStringList &loaded)
{
    QStringList recent = m_recent;
    for (const QString &folder : loaded) {
        if (!recent.contains(folder))
            recent.append(folder);
    }
    if (m_recent.isEmpty()) {
        setRecent(recent);
        return;
    }
    setRecent(recent.first(std::min(recent.size(), mostRecent)));
    saveRecents();
}

void FolderHistory::setRecent(const QStringList &recent)
{
    if (m_recent == recent)
        return;
    m_recent = recent;
    Q_EMIT recentChanged();
}

void FolderHistory::opened(const QString &folder)
{
    const QString path = FileNames::standardized(folder);
    m_persistence.async([this, path] { m_settings.set(Setting::lastFolder, FolderAccess::bookmark(path)); });
    remember(path);
    QStringList recent = m_recent;
    recent.removeAll(path);
    recent.prepend(path);
    setRecent(recent.first(std::min(recent.size(), mostRecent)));
    saveRecents();
    // The desktop has such a list as well. Nobody misses what can't be noted there.
    m_desktop.async([path] { std::ignore = RecentDocuments::add(path); });
    StepTimer::mark(QStringLiteral("noteRecent"));
}

void FolderHistory::saveRecents()
{
    m_persistence.async([this, recent = m_recent] {
        QList<QByteArray> bookmarks;
        for (const QString &folder : recent)
            bookmarks.append(FolderAccess::bookmark(folder));
        // Those on drives that are away now come back with them.
        const QList<QByteArray> stored = m_settings.get(Setting::recentFolders);
        const QStringList there = resolved(stored);
        for (const QByteArray &bookmark : stored) {
            if (bookmarks.size() < 2 * mostRecent && !bookmarks.contains(bookmark) &&
                !there.contains(FileNames::fromBytes(bookmark)))
                bookmarks.append(bookmark);
        }
        m_settings.set(Setting::recentFolders, bookmarks);
    });
}

void FolderHistory::remember(const QString &folder)
{
    const QString path = FileNames::standardized(folder);
    if (m_queuedKnown.contains(path))
        return;
    m_queuedKnown.insert(path);
    const QMutexLocker locker(&m_lock);
    m_news.append(FolderAccess::bookmark(path));
    if (m_news.size() == 1)
        m_persistence.async([this] { saveKnown(); });
}

// A library brings thousands, and each time the whole list is stored.
void FolderHistory::saveKnown()
{
    QMutexLocker locker(&m_lock);
    const QList<QByteArray> news = std::exchange(m_news, {});
    locker.unlock();
    QList<QByteArray> known = m_settings.get(Setting::knownFolders);
    const QSet<QByteArray> before(known.begin(), known.end());
    std::copy_if(news.begin(), news.end(), std::back_inserter(known),
                 [&](const QByteArray &bookmark) { return !before.contains(bookmark); });
    if (known.size() > before.size())
        m_settings.set(Setting::knownFolders, known);
}

void FolderHistory::lastFolder(std::function<void(const QString &)> answer)
{
    m_persistence.async([this, answer = std::move(answer)] {
        const auto stored = m_settings.stored(Setting::lastFolder);
        const QString folder = stored ? FolderAccess::resolve(*stored).value_or(QString()) : QString();
        if (stored && folder.isEmpty())
            m_settings.remove(Setting::lastFolder);
        Threads::onMain([answer, folder] { answer(folder); });
    });
}

QString FolderHistory::lastName() const
{
    return FileNames::fromBytes(m_settings.get(Setting::lastFolder));
}

// A folder that was opened a moment ago counts, though it is still being written down.
QStringList FolderHistory::known() const
{
    m_persistence.wait();
    return resolved(m_settings.get(Setting::knownFolders));
}

QStringList FolderHistory::knownAnywhere() const
{
    m_persistence.wait();
    return resolved(m_settings.get(Setting::knownFolders), FolderAccess::resolveAnywhere);
}
