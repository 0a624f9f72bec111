#include "DatabaseWriter.h"

#include "Files/FolderDatabaseRescue.h"
#include "Files/Identity/KeptWork.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Files.h"
#include "Platform/System/Unsaved.h"

namespace
{
constexpr qsizetype mostOpen = 12;
constexpr std::chrono::milliseconds shortPatience(100);
constexpr std::chrono::milliseconds lastPatience(9000); // a program that ends is stopped soon after that
constexpr auto idlePause = std::chrono::seconds(5);
constexpr std::chrono::milliseconds mountsKept(100);

// Why the folder's database doesn't open.
SQLiteDB::Fault faultOf(const QString &folder)
{
    const QString file = FolderDatabase::path(folder);
    if (Files::exists(file) && !Files::isWritable(file))
        return SQLiteDB::Fault::Place;
    const auto db = SQLiteDB::open(file);
    if (!db)
        return SQLiteDB::Fault::Other;
    (*db)->setPatience({});
    const bool isFree = (*db)->exec(QStringLiteral("BEGIN IMMEDIATE"));
    return isFree ? SQLiteDB::Fault::Other : (*db)->fault();
}
} // namespace

// Whoever writes into a database that was deleted or replaced writes into nothing, and SQLite doesn't mind.
bool DatabaseWriter::Connection::isStill() const
{
    const auto file = Files::status(db->path());
    return file && file->device == device && file->inode == inode;
}

DatabaseWriter::~DatabaseWriter()
{
    setHurried(true); // first what can be stored at once
    wait();
    m_patience = std::min(m_usualPatience, lastPatience);
    for (Lane *lane : lanes()) {
        lane->queue.sync([&] {
            lane->locked.clear();
            for (const QString &folder : lane->waiting.keys()) {
                if (const auto stored = storeWaiting(*lane, folder); !stored)
                    qWarning("%lld changes in %s couldn't be stored: %s", qlonglong(lane->waiting[folder].size()),
                             qPrintable(folder), qPrintable(stored.reason()));
            }
        });
    }
}

DatabaseWriter::Lane &DatabaseWriter::laneOf(const QString &folder)
{
    const QString path = FileNames::standardized(folder);
    const QMutexLocker locker(&m_lock);
    Lane *&lane = m_laneOf[path];
    if (!lane) {
        // Photos of a person or a year may lie in thousands of folders, which come at once.
        const auto now = std::chrono::steady_clock::now();
        if (now - m_mountsSeen > mountsKept) {
            m_mounts = MountTable::now();
            m_mountsSeen = now;
        }
        const Volume *volume = m_mounts.holding(path);
        lane = &m_lanes.try_emplace(volume ? volume->mount : QString(), *m_own, m_patience).first->second;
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
    ++lane.underway;
    lane.queue.async([this, &lane, folder = FileNames::standardized(folder),
                      write = Write{std::move(work), std::move(answer), std::make_shared<const Unsaved>()}] {
        lane.waiting[folder].append(write);
        (void)storeWaiting(lane, folder);
        --lane.underway;
    });
}

Result<void> DatabaseWriter::writeAndWait(const QString &folder, const Work &work)
{
    const Unsaved unsaved;
    Result<void> result;
    Lane &lane = laneOf(folder);
    lane.queue.sync([&] {
        result = storeWaiting(lane, FileNames::standardized(folder));
        if (result)
            result = store(lane, folder, work);
    });
    return result;
}

// Why nothing can be stored there now, when that is so.
Result<void> DatabaseWriter::storeWaiting(Lane &lane, const QString &folder)
{
    while (lane.waiting.contains(folder)) {
        QList<Write> &waiting = lane.waiting[folder];
        Result<void> result = store(lane, folder, waiting.first().work);
        setLocked(folder, lane.fault == SQLiteDB::Fault::Lock);
        if (lane.fault == SQLiteDB::Fault::Lock)
            return result;
        if (const Answer answer = waiting.takeFirst().answer)
            Threads::onMain([result = std::move(result), answer] { answer(result); });
        if (waiting.isEmpty())
            lane.waiting.remove(folder);
    }
    return {};
}

bool DatabaseWriter::isWriting() const
{
    const QList<Lane *> all = lanes();
    return std::any_of(all.begin(), all.end(), [](const Lane *lane) { return lane->underway > 0; });
}

void DatabaseWriter::setLocked(const QString &folder, bool isLocked)
{
    QMutexLocker locker(&m_lock);
    const bool isNews = isLocked && !m_locked.contains(folder);
    if (isNews)
        m_locked.insert(folder);
    else if (!isLocked)
        m_locked.remove(folder);
    locker.unlock();
    if (isNews)
        Q_EMIT lockedOut(folder);
}

QStringList DatabaseWriter::locked() const
{
    const QMutexLocker locker(&m_lock);
    return m_locked.values();
}

bool DatabaseWriter::isLocked(const QString &folder)
{
    const auto isWaiting = [&] { return locked().contains(FileNames::standardized(folder)); };
    wait({folder});
    if (isWaiting())
        (void)writeAndWait(folder, [](SQLiteDB::Transaction &) {});
    return isWaiting();
}

void DatabaseWriter::release(const QString &folder)
{
    for (Lane *lane : lanes()) {
        lane->queue.async([this, lane, folder] {
            for (const QString &waiting : lane->waiting.keys()) {
                if (FileNames::isInside(waiting, folder))
                    (void)storeWaiting(*lane, waiting);
            }
            lane->release(folder);
        });
    }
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

// An open database keeps its drive from being ejected: all are closed after a pause. That also tries again what waits
// for a lock, and while something does, writes in other folders don't put it off.
void DatabaseWriter::releaseSoon()
{
    Threads::onMain([this, idle = std::weak_ptr(m_idle)] {
        const auto pause = idle.lock();
        if (pause && (!pause->isWaiting() || locked().isEmpty()))
            pause->after(idlePause, [this] { release(QStringLiteral("/")); });
    });
}

Result<void> DatabaseWriter::store(Lane &lane, const QString &folder, const Work &work)
{
    if (m_effect == Effect::None)
        return {};
    releaseSoon();
    const Result<void> result = lane.attempt(folder, work);
    // Looking for damage reads the whole file: not on a full disk, with each key that is pressed.
    if (result || lane.fault == SQLiteDB::Fault::Lock || lane.fault == SQLiteDB::Fault::Place)
        return result;
    return replaceDamaged(lane, folder) ? lane.attempt(folder, work) : result;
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
    if (!FolderDatabaseRescue::isDamaged(database))
        return false;
    lane.connections.removeIf(
        [key = FileNames::standardized(folder)](const Connection &open) { return open.folder == key; });
    const Result<QString> kept = FolderDatabaseRescue::rescue(database);
    if (kept && !kept->isEmpty())
        Q_EMIT repaired(folder, *kept);
    else if (!kept)
        qWarning("The damaged database %s can't be replaced (%s)", qPrintable(database), qPrintable(kept.reason()));
    return bool(kept);
}

// In short attempts: the user may want to quit meanwhile. A folder that is known to be locked gets only one.
Result<void> DatabaseWriter::Lane::attempt(const QString &folder, const Work &work)
{
    const QString key = FileNames::standardized(folder);
    const auto start = std::chrono::steady_clock::now();
    Result<void> result;
    do
        result = attemptOnce(key, work);
    while (fault == SQLiteDB::Fault::Lock && !locked.contains(key) &&
           std::chrono::steady_clock::now() - start < patience.load());
    if (fault == SQLiteDB::Fault::Lock)
        locked.insert(key);
    else
        locked.remove(key);
    return result;
}

Result<void> DatabaseWriter::Lane::attemptOnce(const QString &folder, const Work &work)
{
    const auto found = connection(folder);
    if (!found)
        return found.failure();
    Connection &open = **found;
    open.db->setPatience(shortPatience);
    Result<void> result;
    {
        SQLiteDB::Transaction transaction(*open.db);
        if (!transaction.hasFailed()) {
            own.follow(open.folder, transaction, open.seen);
            work(transaction);
        }
        result = transaction.commit();
        fault = transaction.fault();
    }
    if (result) {
        follow(open);
        for (const Connection &known : std::as_const(connections)) {
            if (underway <= 1 && (&known == &open || known.kept->isBehind()))
                known.kept->keepNews();
        }
    } else if (fault != SQLiteDB::Fault::Lock) { // a drive may have been taken out and put back
        connections.removeLast();
    }
    return result;
}

Result<DatabaseWriter::Connection *> DatabaseWriter::Lane::connection(const QString &folder)
{
    for (qsizetype i = 0; i < connections.size(); ++i) {
        if (connections[i].folder != folder)
            continue;
        if (!connections[i].isStill()) {
            connections.removeAt(i);
            break;
        }
        connections.move(i, connections.size() - 1);
        return &connections.last();
    }
    auto opened = FolderDatabase::open(folder, shortPatience);
    if (!opened && faultOf(folder) == SQLiteDB::Fault::Other) // whoever held it may have let go just now
        opened = FolderDatabase::open(folder);
    if (!opened) {
        fault = faultOf(folder);
        return opened.failure();
    }
    if (connections.size() >= mostOpen) {
        finish(connections.first());
        connections.removeFirst();
    }
    // Room for the names of 50,000 photos, which may be decided on at once.
    (void)(*opened)->exec(QStringLiteral("PRAGMA cache_size = -16384"));
    const FileStatus file = Files::status((*opened)->path()).value_or(FileStatus());
    connections.append({folder, *opened, file.device, file.inode, std::make_shared<KeptWork>(*opened, folder)});
    return &connections.last();
}
