#include "Files/KeptWork.h"

#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoMoves.h"
#include "Files/PhotoNames.h"
#include "Files/StampNotes.h"
#include "Platform/System/Directories.h"
#include "Platform/System/HangingDrives.h"

#include <QDateTime>

namespace
{
constexpr qint64 keptDays = 365; // after the folder has gone
constexpr qsizetype atOnce = 200;

// Whose rows have changed, and 1 where somebody decided: what is only learnt of a file may be older than what is kept.
// Other programs write into files, which are told by their new size and time then.
constexpr std::array changesToNote{
    "INSERT ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "UPDATE ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "INSERT ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "UPDATE ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1)",
    "DELETE ON main.edits BEGIN INSERT INTO changed_work VALUES (old.filename, 1)",
    "INSERT ON main.photos BEGIN INSERT INTO changed_work VALUES (new.filename, 0)",
    "UPDATE OF file_size, mtime ON main.photos BEGIN INSERT INTO changed_work VALUES (new.filename, 0)",
    "INSERT ON main.meta WHEN new.key LIKE 'changed:%' BEGIN INSERT INTO changed_work VALUES (substr(new.key, 9), 0)",
};

std::shared_ptr<SQLiteDB> openKept()
{
    const QString file = Directories::data() + QStringLiteral("/work.db");
    const auto db = Files::makeFolder(Directories::data()) ? SQLiteDB::open(file, SQLiteDB::Access::Create) : Failure{};
    if (!db)
        return {};
    (void)(*db)->exec(QStringLiteral("PRAGMA journal_mode = WAL")); // fails while somebody else makes the file
    for (const char *statement :
         {"PRAGMA synchronous = NORMAL",
          "CREATE TABLE IF NOT EXISTS folders (id INTEGER PRIMARY KEY, path TEXT UNIQUE, drive TEXT, day INTEGER, "
          "whole INTEGER NOT NULL DEFAULT 0)",
          "CREATE TABLE IF NOT EXISTS work (filename TEXT, file_size INTEGER, mtime REAL, folder INTEGER, flag TEXT, "
          "rating INTEGER, source TEXT, rating_source TEXT, rotation INTEGER, settings TEXT)",
          "CREATE INDEX IF NOT EXISTS work_file ON work(filename, file_size)"}) {
        if ((*db)->exec(QString::fromLatin1(statement)))
            continue;
        if ((*db)->isDamaged()) // only a copy: the next one begins anew
            (void)Files::remove(file);
        return {};
    }
    return *db;
}

// The folder in which the drive begins.
QString driveOf(const MountTable &mounts, const QString &folder)
{
    const Volume *volume = mounts.holding(folder);
    return volume ? volume->mount : QString();
}

// Not while its drive is away. A new folder of the same name has no database at first.
bool isGone(const QString &folder, const QString &drive, const MountTable &mounts)
{
    const auto look = [folder](const auto &) {
        if (Files::isGone(folder))
            return true;
        const auto database = FolderDatabase::openExisting(folder);
        return database && !*database;
    };
    return drive == driveOf(mounts, folder) && HangingDrives::instance()->ask(folder, look).value_or(false);
}

qint64 today()
{
    return QDateTime::currentSecsSinceEpoch() / (24 * 3600);
}

void forgetOld(SQLiteDB &db, const MountTable &mounts)
{
    SQLiteDB::Values gone, others;
    const auto look = [&](const SQLiteDB::Row &row) {
        const bool isIt = isGone(row.string(1).value_or(QString()), row.string(2).value_or(QString()), mounts);
        (isIt ? gone : others) << row.value(0);
    };
    (void)db.query(QStringLiteral("SELECT id, path, drive FROM folders WHERE day < ?"), {today() - keptDays}, look);
    for (const SQLiteDB::Value &id : gone)
        (void)(db.exec(QStringLiteral("DELETE FROM work WHERE folder = ?"), {id}) &&
               db.exec(QStringLiteral("DELETE FROM folders WHERE id = ?"), {id}));
    for (const SQLiteDB::Value &id : others)
        (void)db.exec(QStringLiteral("UPDATE folders SET day = ? WHERE id = ?"), {today(), id});
}

struct KeptPhoto {
    QString path;
    FileStamp file;
    DecisionTable::Row decision = {};
    std::optional<QString> settings = {};

    bool isDecided() const { return !decision.isOnlySuggested() || decision.rotation; }
    // Answers whether the folder's database has learnt something. What it says itself is newer.
    bool give(SQLiteDB::Transaction &transaction) const
    {
        const QString &name = decision.filename;
        PhotoTable::noteFile(transaction, name, file);
        if (!PhotoNames(transaction).isOf(name, file)) // it has changed since it was measured, and may move on
            ChangedFiles.note(transaction, name, file);
        PhotoMoves::forgetFormers(name, transaction);
        const auto own = DecisionTable::find(transaction.database(), name);
        const DecisionTable::Row now = own ? PhotoMoves::merged(*own, decision, path) : decision;
        if (isDecided())
            DecisionTable::put(transaction, now);
        const bool takesEdit = settings && !EditTable::find(transaction, name);
        if (takesEdit)
            EditTable::put(transaction, {name, *settings});
        return takesEdit || (isDecided() && !(own && own->decision() == now.decision()));
    }
};
} // namespace

KeptWork::KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder) : m_db(std::move(db)), m_kept(openKept())
{
    bool isNoted =
        m_kept && m_db->exec(QStringLiteral("CREATE TEMP TABLE changed_work (filename TEXT, decided INTEGER)"));
    for (size_t i = 0; i < changesToNote.size() && isNoted; ++i)
        isNoted = m_db->exec(QStringLiteral("CREATE TEMP TRIGGER note%1 AFTER %2; END").arg(i).arg(changesToNote[i]));
    const auto read = [this](const SQLiteDB::Row &row) {
        m_folder = row.integer(0).value_or(0);
        m_isWhole = row.integer(1) == 1;
    };
    if (isNoted &&
        m_kept->query(QStringLiteral("INSERT INTO folders (path, drive, day) VALUES (?, ?, ?) ON CONFLICT(path) DO "
                                     "UPDATE SET drive = excluded.drive, day = excluded.day RETURNING id, whole"),
                      {folder, driveOf(MountTable::now(), folder), today()}, read))
        return;
    qWarning("Decisions in %s aren't kept a second time", qPrintable(folder));
    m_kept.reset();
}

void KeptWork::keepNews()
{
    const QString changed = QStringLiteral("SELECT DISTINCT filename FROM changed_work WHERE decided = %1");
    if (m_kept && keep(changed.arg(1), Age::New) && keep(changed.arg(0), Age::Unknown))
        (void)m_db->exec(QStringLiteral("DELETE FROM changed_work"));
}

void KeptWork::keepAll(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    KeptWork work(*db, FileNames::standardized(folder));
    if (work.m_kept && !work.m_isWhole &&
        work.keep(QStringLiteral("SELECT filename FROM decisions UNION SELECT filename FROM edits"), Age::Unknown))
        (void)work.m_kept->exec(QStringLiteral("UPDATE folders SET whole = 1 WHERE id = ?"), {work.m_folder});
}

bool KeptWork::keep(const QString &names, Age age)
{
    QList<SQLiteDB::Values> rows; // as they are kept, and before that whether there is anything to keep
    const auto read = [&](const SQLiteDB::Row &row) {
        const auto changed = row.string(4);
        const FileStamp file = changed ? StampNotes::stampFrom(*changed)
                                       : FileStamp{row.integer(2).value_or(-1), row.number(3).value_or(-1)};
        SQLiteDB::Values values{row.value(0), row.value(1), file.size, file.mtime, m_folder};
        for (int i = 5; i < 11; ++i)
            values << row.value(i);
        rows << values;
    };
    const QString sql =
        QStringLiteral("SELECT %1 OR decisions.rotation IS NOT NULL OR settings IS NOT NULL, photos.filename, "
                       "file_size, mtime, (SELECT value FROM meta WHERE key = 'changed:' || photos.filename), "
                       "flag, rating, source, rating_source, decisions.rotation, settings FROM (%2) names "
                       "JOIN photos ON photos.filename = names.filename "
                       "LEFT JOIN decisions ON decisions.filename = names.filename "
                       "LEFT JOIN edits ON edits.filename = names.filename WHERE file_size IS NOT NULL");
    if (!m_db->query(sql.arg(DecisionTable::isDecided(), names), {}, read))
        return false;
    for (qsizetype first = 0; first < rows.size(); first += atOnce) {
        SQLiteDB::Transaction transaction(*m_kept);
        for (SQLiteDB::Values &row : rows.mid(first, atOnce)) {
            const bool isWork = row.takeFirst() == SQLiteDB::Value(1);
            const FileStamp file{std::get<qint64>(row[1]), std::get<double>(row[2])};
            SQLiteDB::Values before;
            transaction.query(QStringLiteral("SELECT rowid, mtime FROM work WHERE filename = ? AND file_size = ?"),
                              row.first(2), [&](const SQLiteDB::Row &kept) {
                                  if (file.isSame({file.size, kept.number(1).value_or(-1)}))
                                      before << kept.value(0);
                              });
            // That there is nothing any more has to be kept as well, or older work would come back.
            if (before.isEmpty() ? !isWork : age == Age::Unknown)
                continue;
            for (const SQLiteDB::Value &id : before)
                transaction.exec(QStringLiteral("DELETE FROM work WHERE rowid = ?"), {id});
            transaction.exec(QStringLiteral("INSERT INTO work VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)"), row);
        }
        if (const auto stored = transaction.commit(); !stored) {
            qWarning("Decisions aren't kept a second time (%s)", qPrintable(stored.reason()));
            return false;
        }
    }
    return true;
}

QSet<QString> KeptWork::restore(const QHash<QString, FileStatus> &files, const QString &folder, DatabaseWriter &writer)
{
    const auto db = files.isEmpty() ? nullptr : openKept();
    if (!db)
        return {};
    const MountTable mounts = MountTable::now();
    forgetOld(*db, mounts);
    QHash<QString, bool> gone;
    QList<KeptPhoto> found;
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        const auto read = [&](const SQLiteDB::Row &row) {
            KeptPhoto work{FileNames::join(folder, file.key()), FileStamp::of(*file), {file.key()}};
            if (!work.file.isSame({file->size, row.number(0).value_or(-1)}))
                return;
            const QString former = row.string(1).value_or(QString());
            if (!gone.contains(former))
                gone.insert(former, isGone(former, row.string(2).value_or(QString()), mounts));
            if (!gone[former])
                return;
            if (const auto there = Files::status(FileNames::join(former, file.key()));
                there && work.file.isSame(FileStamp::of(*there)))
                return;
            row.get(3, work.decision.flag);
            row.get(4, work.decision.rating);
            row.get(5, work.decision.source);
            row.get(6, work.decision.ratingSource);
            row.get(7, work.decision.rotation);
            row.get(8, work.settings);
            if (work.isDecided() || work.settings)
                found << work;
        };
        (void)db->query(QStringLiteral("SELECT mtime, path, drive, flag, rating, source, rating_source, rotation, "
                                       "settings FROM work JOIN folders ON folders.id = folder "
                                       "WHERE filename = ? AND file_size = ?"),
                        {file.key(), file->size}, read);
    }
    QSet<QString> restored;
    for (qsizetype first = 0; first < found.size(); first += atOnce) {
        QSet<QString> names;
        const auto give = [&](SQLiteDB::Transaction &transaction) {
            names.clear();
            for (const KeptPhoto &work : found.mid(first, atOnce)) {
                if (work.give(transaction))
                    names << work.decision.filename;
            }
        };
        if (!writer.writeAndWait(folder, give))
            break;
        restored += names;
    }
    return restored;
}
