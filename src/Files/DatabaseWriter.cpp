#include "DatabaseWriter.h"

#include "Files/DatabaseRescue.h"
#include "Files/FolderDatabase.h"
#include "Platform/System/Files.h"
#include "Platform/System/MountTable.h"
#include "Platform/System/Unsaved.h"

namespace
{
constexpr qsizetype mostOpen = 12;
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

DatabaseWriter::Lane &DatabaseWriter::laneOf(const QString &folder)
{
    const QString path = FileNames::standardized(folder);
    const QMutexLocker locker(&m_lock);
    Lane *&lane = m_laneOf[path];
    if (!lane) {
        const MountTable mounts = MountTable::now();
        const Volume *volume = mounts.holding(path);
        lane = &m_lanes.try_emplace(volume ? volume->mount : QString(), *m_own).first->second;
    }
    return *lane;
}

QList<DatabaseWriter::Lane *> DatabaseWriter::lanes() const
{
    const QMutexLocker locker(&m_lock);
    const QList<Lane *> lanes = m_laneOf.values();
    return QSet<Lane *>(lanes.begin(), lanes.end()).values();
}

void DatabaseWriter::write(const QString &folder, Work work, Answer answer)
{
    Lane &lane = laneOf(folder);
    lane.queue.async([this, &lane, folder, work = std::move(work), answer = std::move(answer),
                      unsaved = std::make_shared<const Unsaved>()]() mutable {
        Result<void> result = store(lane, folder, work);
        if (answer)
            Threads::onMain([result = std::move(result), answer = std::move(answer)] { answer(result); });
    });
}

Result<void> DatabaseWriter::writeAndWait(const QString &folder, const Work &work)
{
    const Unsaved unsaved;
    Result<void> result;
    Lane &lane = laneOf(folder);
    lane.queue.sync([&] { result = store(lane, folder, work); });
    return result;
}

void DatabaseWriter::release(const QString &folder)
{
    for (Lane *lane : lanes())
        lane->queue.async([lane, folder] { lane->release(folder); });
}

void DatabaseWriter::Lane::release(const QString &folder)
{
    const auto isInside = [&](const Connection &open) { return FileNames::isInside(open.folder, folder); };
    for (Connection &open : connections) {
        if (isInside(open))
            finish(open);
    }
    connections.removeIf(isInside);
}

// Whoever closes a database last empties its log, which must not look like somebody else's write.
void DatabaseWriter::Lane::finish(Connection &open)
{
    open.db->setPatience({});
    (void)open.db->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)"));
    follow(open);
}

void DatabaseWriter::Lane::follow(Connection &open)
{
    open.db->setPatience({});
    SQLiteDB::Transaction transaction(*open.db);
    own.follow(open.folder, transaction, open.seen);
}

void DatabaseWriter::wait(const QStringList &folders)
{
    for (const QString &folder : folders)
        laneOf(folder).queue.sync([] {});
}

void DatabaseWriter::wait()
{
    for (Lane *lane : lanes())
        lane->queue.sync([] {});
}

// An open database keeps its drive from being ejected.
void DatabaseWriter::releaseSoon()
{
    Threads::onMain([this, idle = std::weak_ptr(m_idle)] {
        if (const auto pause = idle.lock())
            pause->after(idlePause, [this] { release(QStringLiteral("/")); });
    });
}

Result<void> DatabaseWriter::store(Lane &lane, const QString &folder, const Work &work)
{
    if (m_effect == Effect::None)
        return {};
    releaseSoon();
    const Result<void> result = lane.attempt(folder, work);
    // One that somebody else holds isn't damaged, and looking would take as long again.
    const bool isStuck = std::any_of(lane.connections.cbegin(), lane.connections.cend(), [&](const Connection &open) {
        return open.isStuck && open.folder == FileNames::standardized(folder);
    });
    return result || isStuck || !replaceDamaged(lane, folder) ? result : lane.attempt(folder, work);
}

bool DatabaseWriter::repair(const QString &folder)
{
    bool repaired = false;
    Lane &lane = laneOf(folder);
    lane.queue.sync([&] { repaired = replaceDamaged(lane, folder); });
    return repaired;
}

bool DatabaseWriter::replaceDamaged(Lane &lane, const QString &folder)
{
    const QString database = FolderDatabase::path(folder);
    if (!DatabaseRescue::isDamaged(database))
        return false;
    lane.connections.removeIf(
        [key = FileNames::standardized(folder)](const Connection &open) { return open.folder == key; });
    const Result<QString> kept = DatabaseRescue::rescue(database);
    if (kept)
        Q_EMIT repaired(folder, *kept);
    else
        qWarning("The damaged database %s can't be replaced (%s)", qPrintable(database), qPrintable(kept.reason()));
    return bool(kept);
}

Result<void> DatabaseWriter::Lane::attempt(const QString &folder, const Work &work)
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
        if (!transaction.hasFailed()) {
            own.follow(open.folder, transaction, open.seen);
            work(transaction);
        }
        result = transaction.commit();
        open.isStuck = transaction.isBusy();
        if (result || !open.isStuck || attempt == tries)
            break;
    }
    if (result)
        follow(open);
    else if (!open.isStuck) // a drive may have been taken out and put back: the next write opens the database anew
        connections.removeLast();
    return result;
}

Result<DatabaseWriter::Connection *> DatabaseWriter::Lane::connection(const QString &folder)
{
    const QString key = FileNames::standardized(folder);
    for (qsizetype i = 0; i < connections.size(); ++i) {
        if (connections[i].folder != key)
            continue;
        if (!isStill(connections[i].device, connections[i].inode, connections[i].db->path())) {
            connections.removeAt(i);
            break;
        }
        connections.move(i, connections.size() - 1);
        return &connections.last();
    }
    // Another program may never give the database back: what waits behind the first try is answered at once, or the
    // user would go on for an hour before hearing that nothing is stored.
    const auto opened = FolderDatabase::open(key, shut.contains(key) ? shortPatience : patience);
    if (!opened) {
        shut.insert(key);
        return opened.failure();
    }
    shut.remove(key);
    if (connections.size() >= mostOpen) {
        finish(connections.first());
        connections.removeFirst();
    }
    const FileStatus file = Files::status((*opened)->path()).value_or(FileStatus());
    connections.append({key, *opened, file.device, file.inode});
    return &connections.last();
}
