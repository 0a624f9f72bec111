#include "Views/Window/FolderList.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/NaturalText.h"

#include <QDir>

FolderList::FolderList(QObject *parent) : QObject(parent), m_path(QDir::homePath()) {}

void FolderList::setPath(const QString &path)
{
    const QString home =
        path == QStringLiteral("~") || path.startsWith(QStringLiteral("~/")) ? QDir::homePath() : QString();
    const QString whole = FileNames::standardized(home.isEmpty() ? path : home + path.mid(1));
    if (whole == m_path)
        return;
    m_path = whole;
    Q_EMIT pathChanged();
    read();
}

void FolderList::read()
{
    m_isWanted = false;
    show(false, {});
    m_task.start(
        Threads::pool(Urgency::User), [path = m_path](std::stop_token) { return Files::entries(path); },
        [this](const Result<QList<FolderEntry>> &entries) {
            QStringList names;
            for (const FolderEntry &entry : entries ? *entries : QList<FolderEntry>())
                if (entry.status.kind == FileStatus::Kind::Folder)
                    names.append(entry.name);
            std::sort(names.begin(), names.end(), NaturalText::isLess);
            show(bool(entries), names);
            if (m_isWanted)
                choose();
        });
}

void FolderList::show(bool exists, const QStringList &names)
{
    m_exists = exists;
    m_names = names;
    Q_EMIT namesChanged();
}

void FolderList::choose()
{
    m_isWanted = m_task.isRunning();
    if (m_exists)
        Q_EMIT chosen(m_path);
}

void FolderList::enter(const QString &name)
{
    setPath(FileNames::join(m_path, name));
}

void FolderList::leave()
{
    setPath(FileNames::folderOf(m_path));
}
