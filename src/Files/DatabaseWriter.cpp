#include "DatabaseWriter.h"

#include "Files/DatabaseRescue.h"
#include "Files/FolderDatabase.h"
#include "Platform/System/Files.h"

namespace
{
constexpr qsizetype openConnections = 12;
constexpr int tries = 4; // each waits for the lock with this patience
constexpr std::chrono::milliseconds patience(5000);
constexpr std::chrono::milliseconds shortPatience(100);
constexpr auto idlePause = std::chrono::seconds(5);

// Whoever writes into a database that was deleted or replaced writes into nothing, and SQLite doesn't mind.
bool isStill(quint64 device, quint64 inode, const QString &path)
{
    const auto file = Files::status(path);
    return file && file->device == device && file->inode == inode;
}
} // namespace

DatabaseWriter::~DatabaseWriter()
{
    wait();
}

void DatabaseWriter::write(const QString &folder, Work work, Answer answer)
{
    m_queue.async([this, folder, work = std::move(work), answer = std::move(answer)]() mutable {
        Result<void> result = store(folder, work);
        if (answer)
            Threads::onMain([result = std::move(result), answer = std::move(answer)] { answer(result); });
    });
}

Result<void> DatabaseWriter::writeAndWait(const QString &folder, const Work &work)
{
    Result<void> result;
    m_queue.sync([&] { result = store(folder, work); });
    return result;
}

void DatabaseWriter::release(const QString &folder)
{
    m_queue.async([this, folder] {
        m_connections.removeIf([&](const Connection &open) { return FileNames::isInside(open.folder, folder); });
    });
}

void DatabaseWriter::wait()
{
    m_queue.sync([] {});
}

// An open database keeps its drive from being ejected.
void DatabaseWriter::releaseSoon()
{
    Threads::onMain([this, idle = std::weak_ptr(m_idle)] {
        if (const auto pause = idle.lock())
            pause->after(idlePause, [this] { m_queue.async([this] { m_connections.clear(); }); });
    });
}

Result<void> DatabaseWriter::store(const QString &folder, const Work &work)
{
    if (m_effect == Effect::None)
        return {};
    releaseSoon();
    const Result<void> result = attempt(folder, work);
    // One that somebody else holds isn't damaged, and looking would take as long again.
    const bool isStuck = std::any_of(m_connections.cbegin(), m_connections.cend(), [&](const Connection &open) {
        return open.isStuck && open.folder == FileNames::standardized(folder);
    });
    return result || isStuck || !replaceDamaged(folder) ? result : attempt(folder, work);
}

bool DatabaseWriter::repair(const QString &folder)
{
    bool repaired = false;
    m_queue.sync([&] { repaired = replaceDamaged(folder); });
    return repaired;
}

bool DatabaseWriter::replaceDamaged(const QString &folder)
{
    const QString database = FolderDatabase::path(folder);
    if (!DatabaseRescue::isDamaged(database))
        return false;
    m_connections.removeIf(
        [key = FileNames::standardized(folder)](const Connection &open) { return open.folder == key; });
    const Result<QString> kept = DatabaseRescue::rescue(database);
    if (kept)
        Q_EMIT repaired(folder, *kept);
    else
        qWarning("The damaged database %s can't be replaced (%s)", qPrintable(database), qPrintable(kept.reason()));
    return bool(kept);
}

Result<void> DatabaseWriter::attempt(const QString &folder, const Work &work)
{
    const auto found = connection(folder);
    if (!found)
        return found.failure();
    Connection &open = **found;
    // What waits behind a stuck write must not wait as long as that one did: the user may want to quit.
    open.db->setPatience(open.isStuck ? shortPatience : patience);
    Result<void> result;
    for (int attempt = open.isStuck ? tries : 1;; ++attempt) {
        SQLiteDB::Transaction transaction(*open.db);
        if (!transaction.hasFailed())
            work(transaction);
        result = transaction.commit();
        open.isStuck = transaction.isBusy();
        if (result || !open.isStuck || attempt == tries)
            break;
    }
    // A drive may have been taken out and put back: the next write opens the database anew.
    if (!result && !open.isStuck)
        m_connections.removeLast();
    return result;
}

Result<DatabaseWriter::Connection *> DatabaseWriter::connection(const QString &folder)
{
    const QString key = FileNames::standardized(folder);
    for (qsizetype i = 0; i < m_connections.size(); ++i) {
        if (m_connections[i].folder != key)
            continue;
        if (!isStill(m_connections[i].device, m_connections[i].inode, m_connections[i].db->path())) {
            m_connections.removeAt(i);
            break;
        }
        m_connections.move(i, m_connections.size() - 1);
        return &m_connections.last();
    }
    const auto opened = FolderDatabase::open(key);
    if (!opened)
        return opened.failure();
    if (m_connections.size() >= openConnections)
        m_connections.removeFirst();
    const FileStatus file = Files::status((*opened)->path()).value_or(FileStatus());
    m_connections.append({key, *opened, file.device, file.inode});
    return &m_connections.last();
}
