#include "Files/KeptWork.h"

#include "Files/DatabaseRescue.h"
#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/FolderDatabase.h"
#include "Files/GonePhotos.h"
#include "Files/PhotoMoves.h"
#include "Files/PhotoNames.h"
#include "Files/StampNotes.h"
#include "Photos/Photo.h"
#include "Platform/System/Directories.h"
#include "Platform/System/HangingDrives.h"

#include <QDateTime>

namespace
{
constexpr qint64 keptDays = 365; // after the folder has gone
constexpr qint64 daysUnseen = 30;
constexpr qsizetype atOnce = 200;
constexpr std::chrono::milliseconds usualPatience(5000);
constexpr std::chrono::milliseconds shortPatience(10); // the next decision waits as well
constexpr std::chrono::milliseconds lastPatience(200);

// Whose rows have changed, 1 where that may be a decision and 2 where an edit was taken back: what is only learnt of a
// file may be older than what is kept. Other programs write into files, which are told by their new size and time then.
constexpr std::array changesToNote{
    "INSERT ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "UPDATE ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "INSERT ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "UPDATE ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "DELETE ON main.edits BEGIN INSERT INTO changed_work VALUES (old.filename, 2)",
    "INSERT ON main.photos BEGIN INSERT INTO changed_work VALUES (new.filename, 0)",
    "UPDATE OF file_size, mtime ON main.photos BEGIN INSERT INTO changed_work VALUES (new.filename, 0)",
    "INSERT ON main.meta WHEN new.key LIKE 'changed:%' BEGIN INSERT INTO changed_work VALUES (substr(new.key, 9), 0)",
};

QString keptFile()
{
    return Directories::data() + QStringLiteral("/work.db");
}

Result<void> makeTables(SQLiteDB &db)
{
    (void)db.exec(QStringLiteral("PRAGMA journal_mode = WAL")); // fails while somebody else makes the file
    for (const char *statement :
         {"PRAGMA synchronous = NORMAL",
          "CREATE TABLE IF NOT EXISTS folders (id INTEGER PRIMARY KEY, path TEXT UNIQUE, drive TEXT, day INTEGER)",
          "CREATE TABLE IF NOT EXISTS work (filename TEXT, file_size INTEGER, mtime REAL, folder INTEGER, flag TEXT, "
          "rating INTEGER, source TEXT, rating_source TEXT, rotation INTEGER, settings TEXT)",
          "CREATE INDEX IF NOT EXISTS work_file ON work(filename, file_size)",
          "CREATE INDEX IF NOT EXISTS work_stamp ON work(file_size, mtime)"}) {
        if (!db.exec(QString::fromLatin1(statement)))
            return Failure{db.lastError()};
    }
    return {};
}

std::shared_ptr<SQLiteDB> openKept(std::chrono::milliseconds patience)
{
    const auto db =
        Files::makeFolder(Directories::data()) ? SQLiteDB::open(keptFile(), SQLiteDB::Access::Create) : Failure{};
    if (!db)
        return {};
    const bool isMade = bool(makeTables(**db)); // once: whoever makes them at the same moment is waited for
    (*db)->setPatience(patience);
    return isMade ? *db : nullptr;
}

// Whether it was damaged and is sound again. Reads all of it.
bool mendKept()
{
    if (!DatabaseRescue::isDamaged(keptFile()))
        return false;
    const auto damaged = DatabaseRescue::rescue(
        keptFile(), {.makeTables = &makeTables, .tables = {QStringLiteral("folders"), QStringLiteral("work")}});
    if (damaged && !damaged->isEmpty()) { // only a copy
        (void)Files::remove(*damaged);
        (void)Files::remove(*damaged + QStringLiteral("-wal"));
    }
    return bool(damaged);
}

// The folder in which the drive begins.
QString driveOf(const MountTable &mounts, const QString &folder)
{
    const Volume *volume = mounts.holding(folder);
    return volume ? volume->mount : QString();
}

// Nothing while its drive is away. A new folder of the same name has no database at first.
std::optional<bool> isGone(const QString &folder, const QString &drive, const MountTable &mounts)
{
    const auto look = [folder](const auto &) {
        if (Files::isGone(folder))
            return true;
        const auto database = FolderDatabase::openExisting(folder);
        return database && !*database;
    };
    return drive == driveOf(mounts, folder) ? HangingDrives::instance()->ask(folder, look) : std::nullopt;
}

qint64 today()
{
    return QDateTime::currentSecsSinceEpoch() / (24 * 3600);
}

// Folders are looked at now and then: the last day on which one was there counts.
void forgetOld(SQLiteDB &db, const MountTable &mounts)
{
    SQLiteDB::Values old, others;
    const auto look = [&](const SQLiteDB::Row &row) {
        if (!isGone(row.string(1).value_or(QString()), row.string(2).value_or(QString()), mounts).value_or(false))
            others << row.value(0);
        else if (row.integer(3).value_or(0) < today() - keptDays)
            old << row.value(0);
    };
    (void)db.query(QStringLiteral("SELECT id, path, drive, day FROM folders WHERE day < ?"), {today() - daysUnseen},
                   look);
    if (old.isEmpty() && others.isEmpty())
        return;
    SQLiteDB::Transaction transaction(db);
    for (const SQLiteDB::Value &id : std::as_const(others))
        transaction.exec(QStringLiteral("UPDATE folders SET day = ? WHERE id = ?"), {today(), id});
    for (const SQLiteDB::Value &id : std::as_const(old))
        transaction.exec(QStringLiteral("DELETE FROM folders WHERE id = ?"), {id});
    if (!old.isEmpty())
        transaction.exec(QStringLiteral("DELETE FROM work WHERE folder NOT IN (SELECT id FROM folders)"));
    (void)transaction.commit();
}

// In SQL: files under other names that may be this one. Where there are many, none tells anything.
constexpr int mostAlike = 20;
const QString AreLike =
    QStringLiteral("filename != ? AND file_size = ? AND mtime BETWEEN ? AND ? LIMIT %1").arg(mostAlike);
SQLiteDB::Values like(const SeenPhoto &photo)
{
    constexpr double cutOff = 2; // seconds, on memory cards
    const FileStamp &file = photo.file;
    return {FileNames::nameOf(photo.path), file.size, file.mtime - cutOff, file.mtime + cutOff};
}

// Uncompressed raw photos are all equally large: their neighbours in a burst look the same where times are cut off.
bool isTelling(const QString &name, const FileStamp &file)
{
    return file.mtime != std::floor(file.mtime) || !Photo::rawExtensions().contains(FileNames::extensionOf(name));
}

// Whether the rows of this name in a folder's database are those of this file.
bool isKnown(SQLiteDB &db, const QString &name, const FileStamp &file)
{
    const auto noted = NotedFile::read(db, PhotoTable::table().name(), QStringLiteral("WHERE filename = ?"), {name});
    return !noted.isEmpty() && noted.first().isLike(file);
}

// What somebody did with a photo.
struct Work {
    DecisionTable::Row decision = {};
    std::optional<QString> settings = {};

    // From six columns, which both databases have.
    static Work from(const SQLiteDB::Row &row, int first, const QString &name)
    {
        Work work{{name}};
        DecisionTable::Row &decision = work.decision;
        row.get(first, decision.flag);
        row.get(first + 1, decision.rating);
        row.get(first + 2, decision.source);
        row.get(first + 3, decision.ratingSource);
        row.get(first + 4, decision.rotation);
        row.get(first + 5, work.settings);
        if (decision.isOnlySuggested())
            decision = {.filename = name, .rotation = decision.rotation};
        return work;
    }
    SQLiteDB::Values values() const
    {
        return {decision.flag, decision.rating, decision.source, decision.ratingSource, decision.rotation, settings};
    }
    bool isDecided() const { return !decision.isOnlySuggested() || decision.rotation; }
    bool isNothing() const { return !isDecided() && !settings; }
};

// For one that has gone from where it was.
struct KeptPhoto : Work {
    SeenPhoto photo; // as it is now
    qint64 row = 0;
    QString folder, name; // where it was
    bool isFolderGone = false;
};

class WorkSearch
{
public:
    WorkSearch(SQLiteDB &db, const QString &folder) : m_db(db), m_folder(FileNames::resolved(folder))
    {
        forgetOld(db, m_mounts);
    }

    // What was done last with this new photo: under its name in folders that are gone, or else under another one.
    std::optional<KeptPhoto> find(const SeenPhoto &photo)
    {
        const QString now = FileNames::nameOf(photo.path);
        std::optional<KeptPhoto> same, renamed;
        QHash<QString, SQLiteDB::Values> others; // under other names, by folder
        bool isUnclear = !isTelling(now, photo.file);
        const auto read = [&](const SQLiteDB::Row &row) {
            KeptPhoto work{Work::from(row, 5, now), photo};
            row.get(0, work.row);
            row.get(1, work.name);
            row.get(3, work.folder);
            const auto isFolderGone = this->isFolderGone(work.folder, row.string(4).value_or(QString()));
            if (!photo.file.isSame({photo.file.size, row.number(2).value_or(-1)}) || !isFolderGone)
                return;
            const QString before = FileNames::join(work.folder, work.name);
            const FileStamp there = SeenPhoto::now(before).file;
            const bool isCopy = there.isSame(photo.file);
            isUnclear |= isCopy;
            if (isCopy || (there.size < 0 && !Files::isGone(before)))
                return;
            work.isFolderGone = *isFolderGone;
            const bool isHere = FileNames::resolved(work.folder) == m_folder;
            if (work.name != now && isHere && hasLeft(work.name, photo.file))
                return;
            if (work.name != now) {
                isUnclear |= isHere || others.value(work.folder, work.values()) != work.values();
                others[work.folder] = work.values();
                if (!renamed || work.row > renamed->row)
                    renamed = work;
            } else if (work.isFolderGone && (!same || work.row > same->row)) {
                same = work;
            }
        };
        const QString look = QStringLiteral("SELECT work.rowid, filename, mtime, path, drive, flag, rating, source, "
                                            "rating_source, rotation, settings FROM work JOIN folders ON "
                                            "folders.id = folder WHERE ");
        bool isRead = m_db.query(look + QStringLiteral("filename = ? AND file_size = ?"), {now, photo.file.size}, read);
        int alike = 0;
        if (isRead && !same && !isUnclear)
            isRead = m_db.query(QStringLiteral("SELECT 1 FROM work WHERE ") + AreLike, like(photo),
                                [&](const SQLiteDB::Row &) { ++alike; });
        isUnclear |= alike == mostAlike;
        if (isRead && alike > 0 && !isUnclear)
            isRead = m_db.query(look + AreLike, like(photo), read);
        return !isRead ? std::nullopt : same || isUnclear ? same : renamed;
    }

private:
    std::optional<bool> isFolderGone(const QString &folder, const QString &drive)
    {
        if (!m_gone.contains(folder))
            m_gone.insert(folder, isGone(folder, drive, m_mounts));
        return m_gone[folder];
    }

    // Its rows went on to another folder: what was kept of it here is older.
    bool hasLeft(const QString &name, const FileStamp &file)
    {
        if (!m_own) {
            const auto db = FolderDatabase::openExisting(m_folder);
            m_own = db ? *db : nullptr;
        }
        return m_own && !isKnown(*m_own, name, file);
    }

    SQLiteDB &m_db;
    const QString m_folder;
    std::shared_ptr<SQLiteDB> m_own; // the folder's database
    const MountTable m_mounts = MountTable::now();
    QHash<QString, std::optional<bool>> m_gone;
};

// In the database of its former folder, where more may be known of it. Answers whether that is so.
bool rename(const KeptPhoto &work, SQLiteDB::Transaction &transaction)
{
    const QString &now = work.decision.filename;
    PhotoNames names(transaction);
    if (!names.isOf(work.name, work.photo.file) || names.isOf(now, work.photo.file))
        return false;
    if (names.find(now)) { // another photo has the name there
        GonePhotos::putAway(work.name, transaction, now);
        return true;
    }
    GonePhotos::makeRoom(now, work.photo.file, transaction);
    PhotoNames::rename(transaction, work.name, now);
    return true;
}

void bringBackLost(SQLiteDB &kept, qint64 number, const QString &folder, SQLiteDB::Transaction &transaction)
{
    PhotoNames names(transaction);
    const auto bringBack = [&](const SQLiteDB::Row &row) {
        const QString name = row.string(0).value_or(QString());
        const Work work = Work::from(row, 3, name);
        const bool isDecisionLost = work.isDecided() && !DecisionTable::find(transaction.database(), name);
        const bool isEditLost = work.settings && !EditTable::find(transaction, name);
        if (!isDecisionLost && !isEditLost)
            return;
        const SeenPhoto photo = SeenPhoto::now(FileNames::join(folder, name));
        if (!photo.file.isSame({row.integer(1).value_or(-1), row.number(2).value_or(-1)}) || names.claim(photo) != name)
            return; // the next one of its name
        if (isDecisionLost)
            DecisionTable::put(transaction, work.decision);
        if (isEditLost)
            EditTable::put(transaction, {name, *work.settings});
    };
    (void)kept.query(QStringLiteral("SELECT filename, file_size, mtime, flag, rating, source, rating_source, rotation, "
                                    "settings FROM work WHERE folder = ?"),
                     {number}, bringBack);
}
} // namespace

KeptWork::KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder)
    : m_db(std::move(db)), m_path(folder), m_kept(openKept(shortPatience))
{
    // A full disk elsewhere keeps no decision from being stored.
    bool isNoted = m_kept && m_db->exec(QStringLiteral("PRAGMA temp_store = MEMORY")) &&
                   m_db->exec(QStringLiteral("CREATE TEMP TABLE changed_work (filename TEXT, change INTEGER)"));
    for (size_t i = 0; i < changesToNote.size() && isNoted; ++i)
        isNoted = m_db->exec(QStringLiteral("CREATE TEMP TRIGGER note%1 AFTER %2; END").arg(i).arg(changesToNote[i]));
    if (isNoted)
        return;
    qWarning("Decisions in %s aren't kept a second time", qPrintable(folder));
    m_kept.reset();
}

KeptWork::~KeptWork()
{
    if (m_kept)
        m_kept->setPatience(lastPatience);
    keepRest();
}

void KeptWork::keepRest()
{
    // Whoever decides on all photos, and once more, has them noted each time.
    if (m_kept)
        (void)m_db->exec(QStringLiteral("DELETE FROM changed_work WHERE rowid NOT IN "
                                        "(SELECT max(rowid) FROM changed_work GROUP BY filename, change)"));
    while (keepLast(200))
        continue;
}

bool KeptWork::keepLast(int most)
{
    if (!m_kept)
        return false;
    const QString last = QStringLiteral("(SELECT rowid FROM changed_work ORDER BY rowid DESC LIMIT %1)").arg(most);
    m_isBehind = true;
    if (keep(last) && m_db->exec(QStringLiteral("DELETE FROM changed_work WHERE rowid IN ") + last)) {
        m_isBehind = m_db->changes() == most;
        return m_db->changes() > 0;
    }
    if (m_kept->isBusy() || m_db->isBusy())
        return false;
    qWarning("Decisions in %s aren't kept a second time (%s)", qPrintable(m_path), qPrintable(m_kept->lastError()));
    m_kept.reset(); // so that a full disk slows no decision down
    m_isBehind = false;
    return false;
}

bool KeptWork::findFolder()
{
    const auto read = [this](const SQLiteDB::Row &row) { m_folder = row.integer(0).value_or(0); };
    return m_kept->query(
        QStringLiteral("INSERT INTO folders (path, drive, day) VALUES (?, ?, ?) ON CONFLICT(path) DO UPDATE SET "
                       "drive = excluded.drive, day = excluded.day RETURNING id"),
        {m_path, driveOf(MountTable::now(), m_path), today()}, read);
}

void KeptWork::keepAll(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    KeptWork work(*db, FileNames::standardized(folder));
    if (work.m_kept) {
        work.m_kept->setPatience(usualPatience);
        (void)(*db)->exec(QStringLiteral("INSERT INTO changed_work SELECT filename, -1 FROM (SELECT filename FROM "
                                         "decisions UNION SELECT filename FROM edits)"));
        work.keepRest();
    }
    if (!work.m_kept && mendKept())
        keepAll(folder);
}

void KeptWork::bringBackLost(const QString &database, SQLiteDB::Transaction &transaction)
{
    const auto kept = SQLiteDB::open(keptFile());
    const auto look = [&](const SQLiteDB::Row &row) {
        const QString folder = row.string(1).value_or(QString());
        if (FolderDatabase::isOf(folder, database))
            ::bringBackLost(**kept, row.integer(0).value_or(0), folder, transaction);
    };
    if (kept)
        (void)(*kept)->query(QStringLiteral("SELECT id, path FROM folders"), {}, look);
}

bool KeptWork::keep(const QString &changes)
{
    struct News : Work {
        FileStamp file;
        qint64 change;
    };
    QList<News> all;
    const auto read = [&](const SQLiteDB::Row &row) {
        const auto changed = row.string(4);
        const FileStamp file = changed ? StampNotes::stampFrom(*changed)
                                       : FileStamp{row.integer(2).value_or(-1), row.number(3).value_or(-1)};
        all << News{Work::from(row, 5, row.string(1).value_or(QString())), file, row.integer(0).value_or(0)};
    };
    const QString sql = QStringLiteral(
        "SELECT change, photos.filename, file_size, mtime, "
        "(SELECT value FROM meta WHERE key = 'changed:' || photos.filename), "
        "flag, rating, source, rating_source, decisions.rotation, settings FROM "
        "(SELECT filename, max(change) AS change FROM changed_work WHERE rowid IN %1 GROUP BY 1) changes "
        "JOIN photos ON photos.filename = changes.filename "
        "LEFT JOIN decisions ON decisions.filename = changes.filename "
        "LEFT JOIN edits ON edits.filename = changes.filename WHERE file_size IS NOT NULL");
    if (!m_db->query(sql.arg(changes), {}, read) || (!all.isEmpty() && m_folder == 0 && !findFolder()))
        return false;
    SQLiteDB::Transaction transaction(*m_kept);
    for (const News &now : std::as_const(all)) {
        const QString &name = now.decision.filename;
        SQLiteDB::Values before;
        bool isNews = true;
        const auto compare = [&](const SQLiteDB::Row &row) {
            if (!now.file.isSame({now.file.size, row.number(1).value_or(-1)}))
                return;
            before << row.value(0);
            const Work kept = Work::from(row, 3, name);
            const qint64 folder = row.integer(2).value_or(0);
            if (folder == m_folder)
                isNews = kept.values() != now.values();
            else // another folder's gives way to decisions alone, or when it is this one under its former name
                isNews = (now.change > 0 || (now.change < 0 && hasGone(folder))) &&
                         (now.settings || !kept.settings || now.change == 2) && isNewer(now.decision, kept.decision);
        };
        transaction.query(QStringLiteral("SELECT rowid, mtime, folder, flag, rating, source, rating_source, "
                                         "rotation, settings FROM work WHERE filename = ? AND file_size = ?"),
                          {name, now.file.size}, compare);
        // That there is nothing any more has to be kept as well, or older work would come back.
        if (before.isEmpty() ? now.isNothing() : !isNews)
            continue;
        for (const SQLiteDB::Value &id : std::as_const(before))
            transaction.exec(QStringLiteral("DELETE FROM work WHERE rowid = ?"), {id});
        transaction.exec(QStringLiteral("INSERT INTO work VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)"),
                         SQLiteDB::Values{name, now.file.size, now.file.mtime, m_folder} + now.values());
        forgetFormerNames({name, now.file}, transaction);
    }
    return bool(transaction.commit());
}

// What was kept of a photo before it was renamed here is older, and would make it look like two.
void KeptWork::forgetFormerNames(const SeenPhoto &photo, SQLiteDB::Transaction &transaction)
{
    struct Other {
        qint64 row;
        QString name;
        FileStamp file;
    };
    QList<Other> others;
    transaction.query(QStringLiteral("SELECT rowid, filename, mtime FROM work WHERE folder = ? AND ") + AreLike,
                      SQLiteDB::Values{m_folder} + like(photo), [&](const SQLiteDB::Row &row) {
                          others << Other{row.integer(0).value_or(0),
                                          row.string(1).value_or(QString()),
                                          {photo.file.size, row.number(2).value_or(-1)}};
                      });
    for (const Other &other : others.size() < mostAlike ? others : QList<Other>()) {
        if (photo.file.isSame(other.file) && !isKnown(*m_db, other.name, photo.file))
            transaction.exec(QStringLiteral("DELETE FROM work WHERE rowid = ?"), {other.row});
    }
}

// Not what was only taken over from the photo's file.
bool KeptWork::isNewer(const DecisionTable::Row &now, const DecisionTable::Row &kept) const
{
    return PhotoMoves::merged(now, kept, FileNames::join(m_path, now.filename)).decision() == now.decision();
}

bool KeptWork::hasGone(qint64 folder)
{
    if (!m_gone.contains(folder)) {
        const auto look = [&](const SQLiteDB::Row &row) {
            m_gone[folder] =
                isGone(row.string(0).value_or(QString()), row.string(1).value_or(QString()), MountTable::now())
                    .value_or(false);
        };
        (void)m_kept->query(QStringLiteral("SELECT path, drive FROM folders WHERE id = ?"), {folder}, look);
    }
    return m_gone.value(folder);
}

KeptWork::Restored KeptWork::restore(const QHash<QString, FileStamp> &files, const QString &folder,
                                     DatabaseWriter &writer)
{
    if (files.isEmpty())
        return {};
    const auto db = openKept(usualPatience);
    if (!db)
        return mendKept() ? restore(files, folder, writer) : Restored();
    WorkSearch search(*db, folder);
    QList<KeptPhoto> found;
    QHash<qint64, int> takers;
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        const auto work = search.find({FileNames::join(folder, file.key()), *file});
        if (!work && db->isDamaged() && mendKept())
            return restore(files, folder, writer);
        if (work && !work->isNothing()) {
            found << *work;
            ++takers[work->row];
        }
    }
    found.removeIf([&](const KeptPhoto &work) { return takers[work.row] > 1; }); // one of them only looks the same
    Restored restored;
    for (qsizetype first = 0; first < found.size(); first += atOnce) {
        QSet<QString> names;
        const auto give = [&](SQLiteDB::Transaction &transaction) {
            names.clear();
            for (const KeptPhoto &work : found.mid(first, atOnce)) {
                if (PhotoMoves::give(work.photo, work.isDecided() ? std::optional(work.decision) : std::nullopt,
                                     work.settings, transaction))
                    names << work.decision.filename;
            }
        };
        if (!writer.writeAndWait(folder, give))
            break;
        restored.photos += names;
    }
    QHash<QString, QList<KeptPhoto>> renamed; // by folder
    for (const KeptPhoto &work : std::as_const(found)) {
        if (!work.isFolderGone)
            renamed[work.folder] << work;
    }
    for (auto place = renamed.cbegin(); place != renamed.cend(); ++place) {
        const auto follow = [&](SQLiteDB::Transaction &transaction) {
            for (const KeptPhoto &work : *place) {
                if (rename(work, transaction))
                    restored.places.insert(place.key());
            }
        };
        (void)writer.writeAndWait(place.key(), follow);
    }
    return restored;
}
