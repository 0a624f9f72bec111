/*
 * Keeps a path and the folders to offer for it, listed by a background task. setPath() tidies the
 * path and starts read(), which shows an empty, unknown content until the result replaces it.
 * choose() answers from that content, or leaves a wish in m_isWanted that the result fulfils.
 */
#include "Views/Window/FolderList.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/NaturalText.h"

#include <QDir>

FolderList::FolderList(QObject *parent) : QObject(parent), m_path(QDir::homePath()) {}

void FolderList::setPath(const QString &path)
{
    // As in a terminal that was just opened.
    const bool isBelowHome = path == QStringLiteral("~") || path.startsWith(QStringLiteral("~/"));
    // "~/Pictures" loses two characters and is resolved below home, as is a plain "Pictures"; an
    // absolute path stays as it is. Cleaning drops a trailing slash, so typing one doesn't read
    // again.
    const QString whole = QDir::cleanPath(QDir::home().filePath(isBelowHome ? path.mid(2) : path));
    if (whole == m_path)
        return;
    m_path = whole;
    Q_EMIT pathChanged();
    read();
}

// Runs on a pool thread, so it is static and works on its own copy of the path.
FolderList::Content FolderList::read(const QString &path)
{
    const auto folders = [](const QString &folder, const QString &start) -> std::optional<QStringList> {
        const Result<QList<FolderEntry>> entries = Files::entries(folder);
        if (!entries)
            return {};
        QStringList names;
        for (const FolderEntry &entry : *entries) {
            if (entry.status.kind == FileStatus::Kind::Folder && entry.name.startsWith(start, Qt::CaseInsensitive))
                names.append(entry.name);
        }
        std::sort(names.begin(), names.end(), NaturalText::isLess);
        return names;
    };
    if (const auto inside = folders(path, {}))
        return {Place::Exists, *inside};
    // For "/data/Pho" this lists the folders in "/data" that begin with "pho" in either case.
    const auto beside = folders(FileNames::folderOf(path), FileNames::nameOf(path));
    if (!beside)
        return {Place::Nowhere, {}};
    // Something that exists but couldn't be listed, such as a file, leaves no room for a new
    // folder of that name.
    return {Files::exists(path) ? Place::Nowhere : Place::New, *beside};
}

void FolderList::read()
{
    // A wish made for the previous path must not choose the new one.
    m_isWanted = false;
    show({});
    m_task.start(
        Threads::pool(Urgency::User), [path = m_path](std::stop_token) { return read(path); },
        [this](const Content &content) {
            show(content);
            if (m_isWanted)
                choose(m_canCreate);
        });
}

void FolderList::show(const Content &content)
{
    m_content = content;
    Q_EMIT namesChanged();
}

void FolderList::choose(bool canCreate)
{
    m_canCreate = canCreate;
    // While the path is being read its place is Unknown, so nothing is emitted below and the wish
    // waits for the result.
    m_isWanted = m_task.isRunning();
    if (exists() || (isNew() && canCreate))
        Q_EMIT chosen(m_path);
}

void FolderList::enter(const QString &name)
{
    // With a half-typed last name the list shows its neighbours, so the name replaces that part:
    // "/data/Pho" and "Photos" give "/data/Photos".
    setPath(FileNames::join(exists() ? m_path : FileNames::folderOf(m_path), name));
}

void FolderList::leave()
{
    setPath(FileNames::folderOf(m_path));
}
