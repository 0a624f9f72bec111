#include "CataloguedPersons.h"

#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/People/PeopleDatabase.h"

#include <algorithm>

namespace
{
using IndexedPhoto = BurstPersonEvidence::IndexedPhoto;
constexpr qsizetype FilesAtOnce = 400;

QHash<QString, AnalyzedPhotos::File> cataloguedFiles(const QString &directory, const MountTable &mounts,
                                                     const QString &folder)
{
    const auto catalog = CatalogDatabase::open(directory);
    return catalog ? AnalyzedPhotos(**catalog, mounts).files(folder) : QHash<QString, AnalyzedPhotos::File>();
}

// The faces of those that are as they were when the index took them over, by the files' ids.
void addFaces(SQLiteDB &people, QHash<qint64, IndexedPhoto> &photos)
{
    const auto unknown = PeopleDatabase::unknownPerson(people);
    const auto read = [&](const SQLiteDB::Row &row) {
        const auto photo = photos.find(row.integer(0).value_or(0));
        const auto person = row.integer(5);
        const FileStamp seen{row.integer(6).value_or(-1), row.number(7).value_or(0)};
        if (photo == photos.end() || !person || person == unknown || !seen.isSame(photo->file))
            return;
        const QRectF box(row.number(1).value_or(0), row.number(2).value_or(0), row.number(3).value_or(0),
                         row.number(4).value_or(0));
        photo->faces.append({box, int(*person), int(row.integer(8).value_or(0))});
    };
    QList<qint64> ids = photos.keys();
    std::sort(ids.begin(), ids.end());
    for (qsizetype first = 0; first < ids.size(); first += FilesAtOnce) {
        SQLiteDB::Values chunk;
        for (const qint64 id : ids.mid(first, FilesAtOnce))
            chunk.append(id);
        const QString marks = QStringList(chunk.size(), QStringLiteral("?")).join(u',');
        (void)people.query(
            QStringLiteral("SELECT f.file_id, f.x, f.y, f.w, f.h, f.person_id, s.size, s.mtime, "
                           "f.rotation FROM faces f "
                           "JOIN persons p ON p.id = f.person_id JOIN scanned s ON s.file_id = f.file_id "
                           "WHERE p.hidden = 0 AND f.file_id IN (%1)")
                .arg(marks),
            chunk, read);
    }
}
} // namespace

BurstPersonEvidence cataloguedPersons(const QString &directory, const std::function<MountTable()> &mounts)
{
    const QString database = PeopleDatabase::path(directory);
    return BurstPersonEvidence(database, [directory, mounts, database](const QString &folder) {
        QHash<QString, IndexedPhoto> photos;
        const auto people = SQLiteDB::open(database, SQLiteDB::Access::ReadOnly);
        if (!people)
            return photos;
        const auto files = cataloguedFiles(directory, mounts(), folder);
        QHash<qint64, IndexedPhoto> known;
        for (const AnalyzedPhotos::File &file : files)
            known[file.id].file = file.stamp;
        addFaces(**people, known);
        for (auto file = files.cbegin(); file != files.cend(); ++file) {
            if (const IndexedPhoto &photo = known[file->id]; !photo.faces.isEmpty())
                photos.insert(file.key(), photo);
        }
        return photos;
    });
}
