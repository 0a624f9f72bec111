#include "Files/Identity/KeptWork.h"

#include "Files/Identity/NotedFile.h"
#include "Files/Identity/PlacesDatabase.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Files.h"

#include <QDateTime>
#include <array>

namespace
{
constexpr std::chrono::milliseconds UsualPatience(5000);
constexpr std::chrono::milliseconds ShortPatience(10); // the next decision waits as well
constexpr std::chrono::milliseconds LastPatience(200);

// Triggers that note which photos have changed: 0 the file, 1 a decision or edit, 2 the photo has left this name.
constexpr std::array ChangesToNote{
    "INSERT ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1, NULL)",
    "UPDATE ON main.decisions BEGIN INSERT INTO changed_work VALUES (new.filename, 1, NULL)",
    "INSERT ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1, NULL)",
    "UPDATE ON main.edits BEGIN INSERT INTO changed_work VALUES (new.filename, 1, NULL)",
    "DELETE ON main.decisions BEGIN INSERT INTO changed_work VALUES (old.filename, 1, NULL)",
    "DELETE ON main.edits BEGIN INSERT INTO changed_work VALUES (old.filename, 1, NULL)",
    "INSERT ON main.photos BEGIN INSERT INTO changed_work VALUES (new.filename, 0, NULL)",
    "INSERT ON main.meta WHEN new.key LIKE 'changed:%' BEGIN "
    "INSERT INTO changed_work VALUES (substr(new.key, 9), 0, NULL)",
    "UPDATE OF filename, file_size, mtime, imprint ON main.photos BEGIN "
    "INSERT INTO changed_work VALUES (new.filename, 0, NULL)",
    "UPDATE OF filename ON main.photos BEGIN INSERT INTO changed_work VALUES (old.filename, 2, old.imprint)",
};

SQLiteDB::Values workOf(const PhotoPlace &place)
{
    const DecisionTable::Row &decision = place.decision;
    return {decision.flag, decision.rating, decision.source, decision.ratingSource, decision.rotation, place.edit};
}

// From what the folder's database says of the file, and from six columns on what somebody did.
PhotoPlace placeFrom(const SQLiteDB::Row &row, const NotedFile &photo)
{
    PhotoPlace place{.name = photo.name, .file = photo.last, .imprint = photo.imprint};
    DecisionTable::Row &decision = place.decision;
    decision.filename = photo.name;
    row.get(0, decision.flag);
    row.get(1, decision.rating);
    row.get(2, decision.source);
    row.get(3, decision.ratingSource);
    row.get(4, decision.rotation);
    row.get(5, place.edit);
    if (decision.isOnlySuggested())
        decision = {.filename = photo.name, .rotation = decision.rotation};
    return place;
}

// Puts a photo in the place of what was kept of it. Somebody may have decided on it before its picture was read: then
// there are two rows.
void update(SQLiteDB::Transaction &transaction, qint64 folder, PhotoPlace now)
{
    QList<PhotoPlace> rows;
    (void)PlacesDatabase::read(transaction.database(),
                               QStringLiteral("folder = ? AND filename = ? ORDER BY decided_at DESC"),
                               {folder, now.name}, [&](const PhotoPlace &place) {
                                   const bool areTold = place.imprint && now.imprint;
                                   if (areTold ? place.imprint == now.imprint : place.file.isSame(now.file))
                                       rows << place;
                               });
    std::optional<PhotoPlace> before;
    for (const PhotoPlace &place : std::as_const(rows)) {
        now.imprint = now.imprint ? now.imprint : place.imprint;
        if (!before || before->isNothing())
            before = place;
    }
    const bool isNews = before ? workOf(*before) != workOf(now) : !now.isNothing();
    if (rows.size() == 1 && !isNews && before->file.isSame(now.file) && before->imprint == now.imprint)
        return;
    for (const PhotoPlace &place : std::as_const(rows))
        PlacesDatabase::remove(transaction, folder, now.name, place.imprint);
    now.decidedAt = isNews ? double(QDateTime::currentMSecsSinceEpoch()) / 1000 : before ? before->decidedAt : 0;
    PlacesDatabase::put(transaction, folder, now);
}
} // namespace

KeptWork::KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder)
    : m_db(std::move(db)), m_path(folder), m_places(PlacesDatabase::open(ShortPatience))
{
    // A full disk elsewhere keeps no decision from being stored.
    bool isNoted =
        m_places && m_db->exec(QStringLiteral("PRAGMA temp_store = MEMORY")) &&
        m_db->exec(QStringLiteral("CREATE TEMP TABLE changed_work (filename TEXT, change INTEGER, imprint)"));
    // Whoever only reads may find a table of an earlier version, without imprints.
    const bool isWriting = m_db->columns(QStringLiteral("photos")).contains(QStringLiteral("imprint"));
    for (size_t i = 0; i < ChangesToNote.size() && isNoted && isWriting; ++i)
        isNoted = m_db->exec(QStringLiteral("CREATE TEMP TRIGGER note%1 AFTER %2; END").arg(i).arg(ChangesToNote[i]));
    if (isNoted)
        return;
    qWarning("Decisions in %s aren't kept a second time", qPrintable(folder));
    m_places.reset();
}

KeptWork::~KeptWork()
{
    if (m_places)
        m_places->setPatience(LastPatience);
    keepRest();
}

void KeptWork::keepRest()
{
    // Whoever decides on all photos, and once more, has them noted each time.
    if (m_places)
        (void)m_db->exec(QStringLiteral("DELETE FROM changed_work WHERE rowid NOT IN "
                                        "(SELECT max(rowid) FROM changed_work GROUP BY filename, change, imprint)"));
    while (keepLast(200))
        continue;
}

bool KeptWork::keepLast(int most)
{
    if (!m_places)
        return false;
    const QString last = QStringLiteral("(SELECT rowid FROM changed_work ORDER BY rowid DESC LIMIT %1)").arg(most);
    m_isBehind = true;
    if (keep(last) && m_db->exec(QStringLiteral("DELETE FROM changed_work WHERE rowid IN ") + last)) {
        m_isBehind = m_db->changes() == most;
        return m_db->changes() > 0;
    }
    if (m_places->isBusy() || m_db->isBusy())
        return false;
    qWarning("Decisions in %s aren't kept a second time (%s)", qPrintable(m_path), qPrintable(m_places->lastError()));
    m_places.reset(); // so that a full disk slows no decision down
    m_isBehind = false;
    return false;
}

bool KeptWork::keep(const QString &changes)
{
    // First: somebody else may keep a newer decision meanwhile, and what was read before would replace it.
    SQLiteDB::Transaction transaction(*m_places);
    if (transaction.hasFailed())
        return false;
    QList<PhotoPlace> photos;
    const QString changed =
        QStringLiteral("SELECT flag, rating, source, rating_source, decisions.rotation, settings, %2 FROM "
                       "(SELECT DISTINCT filename FROM changed_work WHERE rowid IN %1) changes "
                       "JOIN photos ON photos.filename = changes.filename "
                       "LEFT JOIN decisions ON decisions.filename = changes.filename "
                       "LEFT JOIN edits ON edits.filename = changes.filename WHERE file_size IS NOT NULL");
    if (!m_db->query(changed.arg(changes, NotedFile::columns(QStringLiteral("photos"), *m_db)), {},
                     [&](const SQLiteDB::Row &row) { photos << placeFrom(row, NotedFile::from(row, 6)); }))
        return false;
    if (m_folder == 0 && !photos.isEmpty())
        m_folder = PlacesDatabase::numberOf(m_path, *m_places).value_or(0);
    if (m_folder == 0)
        return photos.isEmpty();
    const bool isRead = m_db->query(
        QStringLiteral("SELECT filename, imprint FROM changed_work WHERE change = 2 AND rowid IN ") + changes, {},
        [&](const SQLiteDB::Row &row) {
            PlacesDatabase::remove(transaction, m_folder, row.string(0).value_or(QString()), row.integer(1));
        });
    for (const PhotoPlace &photo : std::as_const(photos))
        update(transaction, m_folder, photo);
    const bool isKept = isRead && transaction.commit();
    if (!isKept)
        m_folder = 0; // its number may have been given just now
    return isKept;
}

bool KeptWork::keepAll(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return true; // there is nothing to keep
    KeptWork work(*db, FileNames::standardized(folder));
    if (work.m_places) {
        work.m_places->setPatience(UsualPatience);
        (void)(*db)->exec(QStringLiteral("INSERT INTO changed_work SELECT filename, -1, NULL FROM photos"));
        work.keepRest();
    }
    return work.m_places || (PlacesDatabase::mend() && keepAll(folder));
}

QStringList KeptWork::learn(const QStringList &folders)
{
    const auto places = PlacesDatabase::open();
    if (!places)
        return folders;
    PlacesDatabase::forgetOldFolders(*places);
    QHash<QString, double> learnt;
    (void)places->query(QStringLiteral("SELECT path, learnt FROM folders"), {}, [&](const SQLiteDB::Row &row) {
        learnt.insert(row.string(0).value_or(QString()), row.number(1).value_or(0));
    });
    QStringList missed;
    for (const QString &folder : folders) {
        const QString path = FileNames::standardized(folder), database = FolderDatabase::path(path);
        double written = 0;
        for (const char *part : {"", "-wal"}) {
            const auto file = Files::status(database + QLatin1String(part));
            written = std::max(written, file && file->size > 0 ? file->modified : 0);
        }
        if (written == 0 || written == learnt.value(path))
            continue;
        const auto number = keepAll(path) ? PlacesDatabase::numberOf(path, *places) : std::nullopt;
        if (!number || !places->exec(QStringLiteral("UPDATE folders SET learnt = ? WHERE id = ?"), {written, *number}))
            missed << folder;
    }
    return missed;
}
