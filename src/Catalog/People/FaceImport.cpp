#include "FaceImport.h"

#include "Catalog/People/FaceMatching.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/DotProduct.h"
#include "Platform/System/HangingDrives.h"

#include <cmath>

namespace
{
constexpr double SmallestFace = 0.002; // of the photo: smaller ones can't be recognised
constexpr int MostFaces = 1000;        // in one photo: more come from no camera

// Before faces go: who was named, hidden, merged or placed by hand is recognised by them later.
void remember(SQLiteDB::Transaction &transaction, const QString &column, qint64 id)
{
    transaction.exec(QStringLiteral("INSERT INTO remembered (person_id, embedding, manual, face_id) "
                                    "SELECT f.person_id, f.embedding, f.manual, f.id FROM faces f "
                                    "JOIN persons p ON p.id = f.person_id WHERE f.%1 = ? AND f.embedding IS NOT NULL "
                                    "AND (p.name IS NOT NULL OR p.hidden = 1 OR p.kept = 1 OR f.manual = 1)")
                         .arg(column),
                     {id});
    transaction.exec(QStringLiteral("DELETE FROM faces WHERE %1 = ?").arg(column), {id});
}

QList<float> soundPrint(const std::optional<QList<float>> &print)
{
    const QList<float> unit = normalized(print.value_or(QList<float>()));
    const bool isSound = std::abs(dotProduct(unit, unit) - 1) < 0.01f; // also false for what is no number
    return isSound ? unit : QList<float>();
}

struct StoredFace : FaceMatching::Face {
    qint64 id = 0;
};
} // namespace

FaceImport::Look FaceImport::Look::at(const AnalyzedPhotos::Folder &folder)
{
    size_t files = 0; // whatever their order
    for (const AnalyzedPhotos::File &file : folder.files)
        files += qHashMulti(0, file.id, file.stamp.size, file.stamp.mtime);
    return {folder.analysis, qint64(files)};
}

bool FaceImport::readKnown()
{
    return m_people.query(QStringLiteral("SELECT DISTINCT file_id FROM faces"), {},
                          [this](const SQLiteDB::Row &row) { m_scanned[*row.integer(0)] = {}; }) &&
           m_people.query(QStringLiteral("SELECT file_id, size, mtime, measured FROM scanned"), {},
                          [this](const SQLiteDB::Row &row) {
                              m_scanned[*row.integer(0)] = {{row.integer(1).value_or(-1), row.number(2).value_or(-1)},
                                                            row.number(3).value_or(-1)};
                          }) &&
           m_people.query(QStringLiteral("SELECT folder_id, analysis, files FROM looked"), {},
                          [this](const SQLiteDB::Row &row) {
                              m_looks[*row.integer(0)] = {row.number(1).value_or(0), row.integer(2).value_or(0)};
                          });
}

Result<bool> FaceImport::run(const std::function<void(int done, int total)> &progress, const std::stop_token &stop)
{
    const bool isRead = readKnown();
    const auto all = m_photos.allFiles();
    const auto folders = all ? m_photos.folders() : std::nullopt;
    if (!isRead || !folders)
        return Failure{isRead ? QStringLiteral("The catalog can't be read.") : m_people.lastError()};
    QSet<qint64> gone;
    for (auto file = m_scanned.cbegin(); file != m_scanned.cend(); ++file) {
        if (!all->contains(file.key()))
            gone << file.key();
    }
    Result<bool> done = gone.isEmpty() ? Result(false) : forget(gone);
    if (done && !forgetLooks(*folders))
        done = Failure{m_people.lastError()};
    QList<AnalyzedPhotos::Folder> changed;
    int read = 0, total = 0;
    for (const AnalyzedPhotos::Folder &folder : *folders) {
        const auto look = m_looks.constFind(folder.id);
        if (look != m_looks.cend() && *look == Look::at(folder))
            continue;
        changed << folder;
        total += int(folder.files.size());
    }
    for (const AnalyzedPhotos::Folder &folder : std::as_const(changed)) {
        if (!done || stop.stop_requested())
            return done;
        progress(read, total);
        read += int(folder.files.size());
        const auto isNew = readFolder(folder);
        done = isNew ? Result(*done || *isNew) : isNew;
    }
    return done;
}

// A folder that went away, or whose drive did, is looked through when it comes back.
bool FaceImport::forgetLooks(const QList<AnalyzedPhotos::Folder> &folders)
{
    QSet<qint64> gone(m_looks.keyBegin(), m_looks.keyEnd());
    for (const AnalyzedPhotos::Folder &folder : folders)
        gone.remove(folder.id);
    if (gone.isEmpty())
        return true;
    SQLiteDB::Transaction transaction(m_people);
    for (const qint64 folder : std::as_const(gone))
        transaction.exec(QStringLiteral("DELETE FROM looked WHERE folder_id = ?"), {folder});
    return bool(transaction.commit());
}

Result<bool> FaceImport::forget(const QSet<qint64> &files)
{
    SQLiteDB::Transaction transaction(m_people);
    for (const qint64 file : files) {
        remember(transaction, QStringLiteral("file_id"), file);
        transaction.exec(QStringLiteral("DELETE FROM scanned WHERE file_id = ?"), {file});
    }
    const auto stored = transaction.commit();
    return stored ? Result(true) : stored.failure();
}

// Photos that were analysed as they are now, and whose faces aren't here yet.
std::optional<QList<FaceImport::Photo>> FaceImport::changed(SQLiteDB &db, const AnalyzedPhotos::Folder &folder) const
{
    QHash<qint64, double> measured;
    const bool isMeasured =
        db.query(QStringLiteral(
                     "SELECT photo_id, COUNT(*) + COUNT(embedding) * 0.5 + TOTAL(x + 2 * y + 3 * w + 5 * h) FROM faces "
                     "WHERE area >= ? GROUP BY photo_id"),
                 {SmallestFace},
                 [&](const SQLiteDB::Row &row) { measured[row.integer(0).value_or(0)] = row.number(1).value_or(0); });
    QList<Photo> photos;
    using Row = PhotoTable::Row;
    const bool isRead =
        isMeasured && PhotoTable::table().read(
                          db, {&Row::id, &Row::filename, &Row::rotation, &Row::fileSize, &Row::mtime},
                          PhotoTable::Analyzed, {}, [&](const Row &row) {
                              const auto file = folder.files.constFind(row.filename);
                              if (file == folder.files.cend() || (row.fileSize && !row.stamp().isSame(file->stamp)))
                                  return;
                              const int turns = int(row.rotation.value_or(0) & 3);
                              const Scan now{file->stamp, measured.value(row.id) + 1000 * turns};
                              const auto before = m_scanned.constFind(file->id);
                              const bool isKnown = before != m_scanned.cend() && before->stamp.isSame(now.stamp) &&
                                                   std::abs(before->measured - now.measured) < 1e-6;
                              if (!isKnown)
                                  photos.append({row.id, file->id, turns, now});
                          });
    return isRead ? std::optional(photos) : std::nullopt;
}

Result<bool> FaceImport::readFolder(const AnalyzedPhotos::Folder &folder)
{
    const auto isThere = [path = folder.path](const auto &) { return Files::exists(path); };
    if (!HangingDrives::instance()->ask(folder.path, isThere).value_or(false))
        return false;
    const auto opened = FolderDatabase::openExisting(folder.path);
    // Whatever can't be read now is looked at again next time.
    if (!opened || !*opened || !(*opened)->tableExists(FaceTable::table().name()))
        return false;
    SQLiteDB &db = **opened;
    const auto photos = changed(db, folder);
    if (!photos)
        return false;
    bool isWhole = true;
    SQLiteDB::Transaction transaction(m_people);
    for (const Photo &photo : *photos) {
        if (readPhoto(transaction, db, photo))
            transaction.exec(
                QStringLiteral("INSERT OR REPLACE INTO scanned (file_id, size, mtime, measured) VALUES (?, ?, ?, ?)"),
                {photo.file, photo.scan.stamp.size, photo.scan.stamp.mtime, photo.scan.measured});
        else
            isWhole = false;
    }
    if (const Look look = Look::at(folder); isWhole)
        transaction.exec(QStringLiteral("INSERT OR REPLACE INTO looked (folder_id, analysis, files) VALUES (?, ?, ?)"),
                         {folder.id, look.analysis, look.files});
    const auto stored = transaction.commit();
    return stored ? Result(!photos->isEmpty()) : stored.failure();
}

bool FaceImport::readPhoto(SQLiteDB::Transaction &transaction, SQLiteDB &db, const Photo &photo)
{
    using Row = FaceTable::Row;
    QList<FaceMatching::Face> now;
    QList<double> areas;
    const bool isRead =
        FaceTable::table().read(db, {&Row::x, &Row::y, &Row::w, &Row::h, &Row::area, &Row::embedding},
                                QStringLiteral("WHERE photo_id = ? AND area >= ? ORDER BY area DESC LIMIT ?"),
                                {photo.row, SmallestFace, MostFaces}, [&](const Row &row) {
                                    now.append({row.face().rect, photo.turns, soundPrint(row.embedding)});
                                    areas << row.area.value_or(0);
                                });
    if (!isRead)
        return false;
    QList<FaceMatching::Face> old;
    QList<qint64> ids;
    transaction.query(QStringLiteral("SELECT id, x, y, w, h, rotation, embedding FROM faces WHERE file_id = ?"),
                      {photo.file}, [&](const SQLiteDB::Row &row) {
                          const auto number = [&](int column) { return row.number(column).value_or(0); };
                          ids << *row.integer(0);
                          old.append({QRectF(number(1), number(2), number(3), number(4)),
                                      int(row.integer(5).value_or(0) & 3), row.floats(6).value_or(QList<float>())});
                      });
    const bool isSameFile = m_scanned.value(photo.file).stamp.isSame(photo.scan.stamp);
    const QList<int> same = FaceMatching::match(old, now, isSameFile);
    for (int i = 0; i < int(ids.size()); ++i) {
        if (!same.contains(i))
            remember(transaction, QStringLiteral("id"), ids[i]);
    }
    // The photo may have been turned since.
    for (const qint64 id : std::as_const(ids))
        transaction.exec(QStringLiteral("DELETE FROM portraits WHERE face_id = ?"), {id});
    for (int i = 0; i < int(now.size()); ++i) {
        const QRectF &rect = now[i].rect;
        const SQLiteDB::Value print = now[i].print.isEmpty() ? SQLiteDB::Value() : SQLiteDB::Value(now[i].print);
        const SQLiteDB::Values place{rect.x(), rect.y(), rect.width(), rect.height(), areas[i], photo.turns, print};
        if (same[i] >= 0)
            transaction.exec(QStringLiteral("UPDATE faces SET x = ?, y = ?, w = ?, h = ?, area = ?, rotation = ?, "
                                            "embedding = COALESCE(?, embedding) WHERE id = ?"),
                             place + SQLiteDB::Values{ids[same[i]]});
        else
            transaction.exec(QStringLiteral("INSERT INTO faces (x, y, w, h, area, rotation, embedding, file_id) "
                                            "VALUES (?, ?, ?, ?, ?, ?, ?, ?)"),
                             place + SQLiteDB::Values{photo.file});
    }
    return true;
}
