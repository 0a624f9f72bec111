#include "PhotoMoves.h"

#include "Files/DatabaseWriter.h"
#include "Files/EditTable.h"
#include "Files/FaceTable.h"
#include "Files/FolderDatabase.h"
#include "Files/GonePhotos.h"
#include "Files/KeptWork.h"
#include "Files/MetaTable.h"
#include "Files/MetadataWriter.h"
#include "Files/Sidecars.h"
#include "Files/StampNotes.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Threads.h"

#include <QDateTime>
#include <QFileInfo>
#include <cmath>

namespace
{
constexpr qsizetype namesAtOnce = 32; // so that no lock is held for long
constexpr qsizetype notedAtOnce = 200;
constexpr qsizetype mostAskedFor = 1000; // by their names; with more files, all rows are read

const QString photosTable = QStringLiteral("photos");
const QString facesTable = QStringLiteral("faces");

// A photo that another one has driven out is kept as "IMG_7.JPG/…", which no file can be called.
QString fileNameOf(const QString &row)
{
    return row.section(u'/', 0, 0);
}

// All that one database knows of a photo.
struct Belongings {
    QString row; // the name that it has there
    PhotoTable::Row photo = {};
    QList<FaceTable::Row> faces = {};
    std::optional<DecisionTable::Row> decision = {};
    std::optional<QString> edit = {};
    SeenPhoto now = {}; // in its new folder
    bool isDecidedThere = false;
};

class Carrier
{
public:
    Carrier(SQLiteDB &source, bool aside, const QString &from, const QString &to,
            const QHash<QString, FileStamp> &files, DatabaseWriter &writer)
        : m_files(files), m_source(source), m_photos(aside ? GonePhotos::Photos : photosTable, PhotoTable::table()),
          m_faces(aside ? GonePhotos::Faces : facesTable, FaceTable::table()), m_from(from), m_to(to), m_writer(writer)
    {
    }

    // The source gives its rows away only after the destination has them for good.
    // Answers which names it carried.
    QStringList carry(const QStringList &names)
    {
        QList<Belongings> found;
        for (const QString &name : names) {
            if (const auto belongings = read(name))
                found.append(*belongings);
        }
        const auto put = [&](SQLiteDB::Transaction &transaction) {
            takeVersion(transaction);
            for (Belongings &belongings : found)
                insert(belongings, transaction);
        };
        if (found.isEmpty() || !m_writer.writeAndWait(m_to, put))
            return {};
        // A medium that can't be written can't lose photos, but can be out of its drive.
        if (Files::isWritable(m_from)) {
            const Result<void> removed =
                m_writer.writeAndWait(m_from, [&](SQLiteDB::Transaction &transaction) { remove(found, transaction); });
            if (!removed)
                qWarning("Moved photos: their old rows stay (%s)", qPrintable(removed.reason()));
        }
        QStringList carried;
        for (const Belongings &belongings : found)
            carried.append(belongings.photo.filename);
        return carried;
    }

private:
    std::optional<Belongings> read(const QString &name)
    {
        Belongings all{name};
        const QString byName = QStringLiteral("WHERE filename = ?");
        const auto read = [&](const auto &table, const QString &which, const SQLiteDB::Value &key, const auto &take) {
            return table.read(m_source, table.all(), which, {key}, take);
        };
        const bool isRead =
            read(m_photos, byName, name, [&](const PhotoTable::Row &row) { all.photo = row; }) &&
            read(m_faces, QStringLiteral("WHERE photo_id = ?"), all.photo.id,
                 [&](const FaceTable::Row &row) { all.faces << row; }) &&
            read(DecisionTable::table(), byName, name, [&](const DecisionTable::Row &row) { all.decision = row; }) &&
            read(EditTable::table(), byName, name, [&](const EditTable::Row &row) { all.edit = row.settings; });
        if (!isRead || all.photo.filename.isEmpty())
            return {};
        // Bursts belong to their folder: the photo joins none until this one is scored again.
        all.photo.groupId = all.photo.groupRank = std::nullopt;
        all.photo.filename = fileNameOf(name);
        if (all.decision)
            all.decision->filename = all.photo.filename;
        all.now = SeenPhoto::now(FileNames::join(m_to, all.photo.filename));
        const FileStamp seen = m_files[all.photo.filename];
        if (all.now.file.size < 0) // it has moved on already
            all.now.file = seen;
        else if (NotedFile::isOtherPicture(all.now.file.size, seen.size)) // another photo has got its name since
            return {};
        return all;
    }

    // Without it, the next analysis would measure the photos anew.
    void takeVersion(SQLiteDB::Transaction &transaction)
    {
        const auto version = MetaTable::value(m_source, MetaTable::AnalysisVersion);
        if (version && !PhotoTable::hasAnalyzed(transaction.database()))
            MetaTable::set(transaction, MetaTable::AnalysisVersion, version);
    }

    static void insert(Belongings &all, SQLiteDB::Transaction &transaction)
    {
        const QString &name = all.photo.filename;
        if (const auto there = PhotoNames(transaction).find(name); !there || !there->isMeasuredAs(all.now.file))
            insertMeasurements(all, transaction);
        const auto own = DecisionTable::find(transaction.database(), name);
        const auto edit = EditTable::find(transaction, name);
        // The same may have come from elsewhere already: what stays would go to the next photo of that name.
        const bool isSame = own && all.decision && own->decision() == all.decision->decision();
        all.isDecidedThere = (own && !own->isOnlySuggested() && !isSame) || (edit && edit != all.edit);
        PhotoMoves::give(all.now, all.decision, all.edit, transaction);
    }

    static void insertMeasurements(const Belongings &all, SQLiteDB::Transaction &transaction)
    {
        static const auto insertPhoto = PhotoTable::table().insert(PhotoTable::table().all(1));
        static const auto insertFace = FaceTable::table().insert(FaceTable::table().all(1));
        PhotoTable::remove(transaction, all.photo.filename);
        insertPhoto(transaction, all.photo);
        const qint64 id = transaction.database().lastInsertRowID();
        for (FaceTable::Row face : all.faces) {
            face.photoId = id;
            insertFace(transaction, face);
        }
    }

    void remove(const QList<Belongings> &given, SQLiteDB::Transaction &transaction) const
    {
        for (const Belongings &all : given) {
            transaction.exec(QStringLiteral("DELETE FROM %1 WHERE photo_id IN (SELECT id FROM %2 WHERE filename = ?)")
                                 .arg(m_faces.name(), m_photos.name()),
                             {all.row});
            transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ?").arg(m_photos.name()), {all.row});
            if (all.isDecidedThere) // what wasn't taken over stays, for a photo that comes back
                ChangedFiles.forget(transaction, all.row);
            else
                PhotoNames::forgetWork(transaction, all.row);
        }
    }

    const QHash<QString, FileStamp> m_files; // in the new folder, as they were seen
    SQLiteDB &m_source;
    const Table<PhotoTable::Row> m_photos;
    const Table<FaceTable::Row> m_faces;
    const QString m_from;
    const QString m_to;
    DatabaseWriter &m_writer;
};

// Names of the rows for files that the table knows with this size and time, or that had them after their photo was
// measured. Rows that only say what a file was like have nothing to give: the photo may have been decided on in a later
// folder.
QStringList matches(const QHash<QString, FileStamp> &files, SQLiteDB &db, const QString &table)
{
    QHash<QString, bool> matched;
    const auto compare = [&](const QList<NotedFile> &photos) {
        for (const NotedFile &photo : photos) {
            if (const auto file = files.constFind(fileNameOf(photo.name)); file != files.cend())
                matched[photo.name] = photo.last.isSame(*file) || // the last row of a name decides
                                      (photo.first.isSame(*file) && !photo.isOfNext());
        }
    };
    QString givesSomething = QStringLiteral("WHERE (analyzed = 1");
    for (const QString &work : WorkTables) {
        if (db.tableExists(work))
            givesSomething +=
                QStringLiteral(" OR EXISTS (SELECT 1 FROM %1 WHERE %1.filename = %2.filename)").arg(work, table);
    }
    givesSomething += u')';
    if (table == GonePhotos::Photos || files.size() > mostAskedFor) { // the first has no index
        compare(NotedFile::read(db, table, givesSomething));
    } else {
        const QString marks = QStringList(files.size(), QStringLiteral("?")).join(u',');
        const QString areAsked = QStringLiteral(" AND filename IN (") + marks + u')';
        compare(NotedFile::read(db, table, givesSomething + areAsked, {files.keyBegin(), files.keyEnd()}));
    }
    matched.removeIf([](const auto &match) { return !match.value(); });
    return matched.keys();
}

// Whether something still waits for the lock on the folder's database, now that it was tried once more.
bool isLocked(const QString &folder, DatabaseWriter &writer)
{
    const auto isWaiting = [&] { return writer.locked().contains(FileNames::standardized(folder)); };
    writer.wait({folder});
    if (isWaiting())
        (void)writer.writeAndWait(folder, [](SQLiteDB::Transaction &) {});
    return isWaiting();
}

// Where photos were that have gone from there.
struct Place {
    std::shared_ptr<SQLiteDB> source;
    QString folder;
    bool isAside = false;
    QStringList names = {};
};

// Where a photo was copied on and its originals were deleted, several folders know it: its stars are where somebody
// gave them. A reject may have been one copy alone.
bool isWorkedOn(SQLiteDB &db, const QString &name)
{
    const auto row = DecisionTable::find(db, name);
    bool isWorked = row && !row->isOnlySuggested() && row->decision().decision.flag != Flag::Reject;
    (void)EditTable::table().read(db, {&EditTable::Row::filename}, QStringLiteral("WHERE filename = ?"), {name},
                                  [&](const EditTable::Row &) { isWorked = true; });
    return isWorked;
}
} // namespace

static bool isOtherPicture(const NotedFile &photo, const FileStamp &file)
{
    return photo.last.size >= 0 && NotedFile::isOtherPicture(file.size, photo.last.size);
}

static bool mayBeAnother(const NotedFile &photo, const FileStamp &file)
{
    return isOtherPicture(photo, file) ||
           (photo.last.size >= 0 && Photo::rawExtensions().contains(FileNames::extensionOf(photo.name)));
}

// In whichever time zone.
static bool isSameTime(double a, double b, double most)
{
    constexpr double quarter = 15 * 60, day = 26 * 3600;
    return std::abs(a - b) < day && std::abs(std::remainder(a - b, quarter)) <= most;
}

// When photos were taken that come straight from a camera: their files are as old. Those that somebody has retouched,
// or whose clock he has set right, are newer.
static QHash<QString, double> readCaptures(const QHash<QString, NotedFile> &former,
                                           const QHash<QString, FileStamp> &files, const QString &folder)
{
    constexpr int readers = 4;
    constexpr double longestWriting = 60; // after the capture
    QStringList names = former.keys();
    names.removeIf([&](const QString &name) { return !isOtherPicture(former[name], files[name]); });
    QList<std::optional<double>> times(names.size());
    Threads::parallel(int(names.size()), readers, [&, time = times.data()](int i) {
        const auto exif = ExifReader::read(FileNames::join(folder, names[i]));
        time[i] = exif && exif->dateTimeOriginal ? ExifReader::captureTime(*exif) : std::nullopt;
    });
    QHash<QString, double> captures;
    for (qsizetype i = 0; i < names.size(); ++i) {
        if (times[i] && isSameTime(files[names[i]].mtime, *times[i], longestWriting))
            captures.insert(names[i], *times[i]);
    }
    return captures;
}

// Nobody has decided on the new photo yet, and the former one was taken at another moment.
static bool isAnother(const NotedFile &photo, const FileStamp &file, double captured,
                      SQLiteDB::Transaction &transaction)
{
    PhotoNames names(transaction);
    if (names.isOf(photo.name, file) || !photo.first.isSame(photo.last))
        return false;
    PhotoTable::Row former;
    transaction.query(QStringLiteral("SELECT mtime, captured_at, file_time FROM %1 WHERE filename = ?")
                          .arg(names.find(photo.name) ? photosTable : GonePhotos::Photos),
                      {photo.name}, [&](const SQLiteDB::Row &row) {
                          former = {.mtime = row.number(0), .capturedAt = row.number(1), .fileTime = row.number(2)};
                      });
    return former.capturedAt && !former.isUndated() && !isSameTime(*former.capturedAt, captured, 2);
}

PhotoMoves::Former PhotoMoves::noteFiles(const QHash<QString, FileStamp> &files, const QString &folder,
                                         DatabaseWriter &writer)
{
    Former found = Former::None;
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return found;
    QHash<QString, FileStamp> others = files;
    QStringList news;
    QHash<QString, NotedFile> former;
    for (const NotedFile &photo : NotedFile::read(**db, photosTable)) {
        for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D})
            others.remove(photo.name.normalized(form)); // as other systems write it
        const auto file = files.constFind(photo.name);
        if (file == files.cend() || photo.isLike(*file))
            continue;
        // Its name may have gone on to another photo since somebody looked.
        const FileStamp now = SeenPhoto::now(FileNames::join(folder, photo.name)).file;
        if (photo.first.size >= 0 && !now.isSame(*file))
            continue;
        news.append(photo.name);
        if (mayBeAnother(photo, *file))
            former.insert(photo.name, photo);
    }
    QSet<QString> successors; // of photos that have gone
    for (const NotedFile &photo : GonePhotos::read(**db)) {
        const auto file = others.constFind(photo.name);
        if (file == others.cend() || photo.isLike(*file) || !mayBeAnother(photo, *file))
            continue;
        former.insert(photo.name, photo);
        successors << photo.name;
    }
    const auto hasRows = [&](const QString &table) {
        bool found = false;
        return (*db)->tableExists(table) && // the first versions had no edits
               (*db)->query(QStringLiteral("SELECT 1 FROM %1 LIMIT 1").arg(table), {},
                            [&](const SQLiteDB::Row &) { found = true; }) &&
               found;
    };
    const bool hasWork = std::any_of(WorkTables.begin(), WorkTables.end(), hasRows);
    news += hasWork ? others.keys() : successors.values();
    const QHash<QString, double> captures = readCaptures(former, files, folder);
    for (qsizetype first = 0; first < news.size(); first += notedAtOnce) {
        const QStringList some = news.mid(first, notedAtOnce);
        const auto note = [&](SQLiteDB::Transaction &transaction) {
            if (!former.isEmpty())
                GonePhotos::prepare(transaction);
            for (const QString &name : some) {
                const auto photo = former.constFind(name);
                if (photo == former.cend())
                    continue;
                const bool isCertain =
                    captures.contains(name) && isAnother(*photo, files[name], captures[name], transaction);
                const bool isKept = GonePhotos::keepForFormer(*photo, transaction);
                if (isKept)
                    found = std::max(found, Former::Possible);
                if (isCertain) {
                    found = Former::Certain;
                    PhotoNames::forgetWork(transaction, name);
                    PhotoTable::remove(transaction, name);
                }
                // What is decided from now on isn't the former one's.
                if (!isKept && !PhotoNames(transaction).find(name))
                    GonePhotos::makeRoom(name, files[name], transaction);
            }
            PhotoNames names(transaction);
            for (const QString &name : some)
                names.note({FileNames::join(folder, name), files[name]});
        };
        if (const auto noted = writer.writeAndWait(folder, note); !noted) {
            qWarning("Decisions on changed photos: a move would lose them (%s)", qPrintable(noted.reason()));
            break;
        }
    }
    return found;
}

void PhotoMoves::forgetFormers(const QString &name, SQLiteDB::Transaction &transaction)
{
    for (const QString &table : WorkTables) {
        QStringList columns = transaction.database().columns(table);
        columns.removeAll(QStringLiteral("filename"));
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ? AND EXISTS (SELECT %2 FROM %1 WHERE "
                                        "filename = ? INTERSECT SELECT %2 FROM %1 WHERE filename > ? AND "
                                        "filename < ?)")
                             .arg(table, SQLiteDB::quoted(columns)),
                         {name, name, name + u'/', name + QChar(u'/' + 1)});
    }
}

// Raw photos stay as they are when the user has their stars written: only the file beside them tells.
static bool isWrittenHere(const QString &photo)
{
    if (!Photo::rawExtensions().contains(FileNames::extensionOf(photo)))
        return false;
    const auto sidecar = Files::status(Sidecars().pathFor(photo));
    const QDateTime arrival = QFileInfo(photo).metadataChangeTime();
    return sidecar && sidecar->modified >= double(arrival.toMSecsSinceEpoch()) / 1000;
}

DecisionTable::Row PhotoMoves::merged(const DecisionTable::Row &own, const DecisionTable::Row &former,
                                      const QString &path)
{
    const StoredDecision decided = own.decision();
    const bool isEither = own.isOnlySuggested() || former.isOnlySuggested();
    const auto file =
        isEither || decided.hasSameStarsAndFlag(former.decision()) ? std::nullopt : MetadataWriter().read(path);
    if (!file)
        return own.over(former);
    const MetadataWriter::Desired inFile = MetadataWriter::decision(*file);
    const auto flag = own.isOwnFlag() ? decided.decision.flag : std::nullopt;
    const bool isFromFile = own.stars() == inFile.rating && flag == inFile.flag && !isWrittenHere(path);
    return isFromFile ? DecisionTable::Row{.filename = own.filename, .rotation = own.rotation}.over(former)
                      : own.over(former);
}

bool PhotoMoves::give(const SeenPhoto &photo, const std::optional<DecisionTable::Row> &decision,
                      const std::optional<QString> &edit, SQLiteDB::Transaction &transaction)
{
    const QString name = FileNames::nameOf(photo.path);
    PhotoTable::noteFile(transaction, name, photo.file);
    if (!PhotoNames(transaction).isOf(name, photo.file)) // it has changed since it was measured, and may move on
        ChangedFiles.note(transaction, name, photo.file);
    forgetFormers(name, transaction);
    const auto own = DecisionTable::find(transaction.database(), name);
    const auto now = own && decision ? merged(*own, *decision, photo.path) : decision;
    if (now)
        DecisionTable::put(transaction, *now);
    const bool takesEdit = edit && !EditTable::find(transaction, name);
    if (takesEdit)
        EditTable::put(transaction, {name, *edit});
    return takesEdit || (now && !(own && own->decision() == now->decision()));
}

PhotoMoves::Adoption PhotoMoves::adopt(const QHash<QString, FileStamp> &files, const QString &folder,
                                       const QStringList &others, DatabaseWriter &writer)
{
    Adoption adoption;
    QHash<QString, FileStamp> remaining = files;
    const auto carry = [&](const Place &place) {
        Carrier carrier(*place.source, place.isAside, place.folder, folder, files, writer);
        for (qsizetype i = 0; i < place.names.size(); i += namesAtOnce) {
            for (const QString &name : carrier.carry(place.names.mid(i, namesAtOnce))) {
                adoption.givers.insert(place.folder);
                remaining.remove(name);
            }
        }
    };
    QList<Place> undecided;
    bool isAnyLocked = false;
    for (const QString &other : others) {
        if (remaining.isEmpty())
            break;
        if (FileNames::resolved(other) == FileNames::resolved(folder))
            continue;
        if (isLocked(other, writer)) { // what waits there may be about these photos
            isAnyLocked = true;
            const QStringList names = remaining.keys();
            adoption.waiting += QSet<QString>(names.begin(), names.end());
            continue;
        }
        const auto source = FolderDatabase::openExisting(other);
        if (!source || !*source)
            continue;
        QHash<QString, FileStamp> successors; // that have the names of photos which moved here
        for (const bool aside : {false, true}) {
            const QString table = aside ? GonePhotos::Photos : photosTable;
            if (!(*source)->tableExists(table))
                continue;
            Place worked{*source, other, aside}, rest = worked;
            for (const QString &name : matches(remaining, **source, table)) {
                const QString path = FileNames::join(other, name);
                if (Files::isGone(path)) {
                    (isWorkedOn(**source, name) ? worked : rest).names.append(name);
                    continue;
                }
                adoption.waiting.insert(name);
                const FileStamp there = SeenPhoto::now(path).file;
                if (there.size >= 0 && !there.isSame(remaining[name]))
                    successors.insert(name, there);
            }
            if (!successors.isEmpty())
                noteFiles(std::exchange(successors, {}), other, writer); // which keeps what was known of the first ones
            carry(worked);
            if (!rest.names.isEmpty())
                undecided.append(rest);
        }
    }
    for (Place &place : undecided) {
        place.names.removeIf([&](const QString &name) { return !remaining.contains(fileNameOf(name)); });
        carry(place);
    }
    if (!isAnyLocked) { // what waits there may be newer than what is kept of folders that are gone
        const KeptWork::Restored restored = KeptWork::restore(remaining, folder, writer);
        if (!restored.places.isEmpty())
            adoption.givers += adopt(remaining, folder, restored.places.values(), writer).givers;
        for (const QString &name : restored.photos)
            remaining.remove(name);
    }
    adoption.count = int(files.size() - remaining.size());
    adoption.waiting.removeIf([&](const QString &name) { return !remaining.contains(name); });
    return adoption;
}
