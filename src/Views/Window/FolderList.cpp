#include "Views/Window/FolderList.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/NaturalText.h"

#include <QDir>

FolderList::FolderList(QObject *parent) : QObject(parent)
{
    setPath(QDir::homePath());
}

void FolderList::setPath(const QString &path)
{
    const QString home =
        path == QStringLiteral("~") || path.startsWith(QStringLiteral("~/")) ? QDir::homePath() : QString();
    const QString whole = FileNames::standardized(home.isEmpty() ? path : home + path.mid(1));
    if (whole == m_path)
        return;
    m_path = whole;
    Q_EMIT pathChanged();
    m_task.start(
        Threads::pool(Urgency::User), [whole](std::stop_token) { return Files::entries(whole); },
        [this](Result<QList<FolderEntry>> entries) {
            m_exists = bool(entries);
            m_names.clear();
            for (const FolderEntry &entry : entries ? *entries : QList<FolderEntry>())
                if (entry.status.kind == FileStatus::Kind::Folder)
                    m_names.append(entry.name);
            std::sort(m_names.begin(), m_names.end(), NaturalText::isLess);
            Q_EMIT namesChanged();
        });
}

void FolderList::enter(const QString &name)
{
    setPath(FileNames::join(m_path, name));
}

void FolderList::leave()
{
    setPath(FileNames::folderOf(m_path));
}
