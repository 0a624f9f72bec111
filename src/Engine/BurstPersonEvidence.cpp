#include "Engine/BurstPersonEvidence.h"

#include "Engine/ExactNumber.h"
#include "Files/FileStamp.h"
#include "Files/SQLiteDB.h"
#include "Photos/FacePlace.h"
#include "Platform/System/Files.h"

#include <algorithm>

namespace
{
using CatalogFile = BurstPersonEvidence::CatalogFile;
constexpr qsizetype FilesAtOnce = 400;

struct IndexedFace {
    QRectF box;
    int person = 0;
    int rotation = 0;
};

// The photos' records in the catalog; a file that has changed since has none, one that can't be reached now does.
QHash<qsizetype, CatalogFile> catalogued(const PhotoList &photos, const BurstPersonEvidence::CatalogFiles &filesOf)
{
    QHash<qsizetype, CatalogFile> known;
    QHash<QString, QHash<QString, CatalogFile>> folders;
    for (qsizetype i = 0; i < photos.size(); ++i) {
        const Photo &photo = photos[i];
        if (photo.faces.isEmpty())
            continue;
        const QString folder = FileNames::folderOf(photo.path);
        if (!folders.contains(folder))
            folders.insert(folder, filesOf(folder));
        const auto &files = folders[folder];
        const auto file = files.constFind(FileNames::nameOf(photo.path));
        if (file == files.cend())
            continue;
        const auto status = Files::status(photo.path);
        if (!status || FileStamp::of(*status).isSame({file->size, file->modified}))
            known.insert(i, *file);
    }
    return known;
}

QHash<qint64, QList<IndexedFace>> indexedFaces(SQLiteDB &people, const QHash<qint64, CatalogFile> &files)
{
    std::optional<qint64> unknown;
    (void)people.query(QStringLiteral("SELECT id FROM persons WHERE unknown = 1 LIMIT 1"), {},
                       [&](const SQLiteDB::Row &row) { unknown = row.integer(0); });
    QHash<qint64, QList<IndexedFace>> faces;
    const auto read = [&](const SQLiteDB::Row &row) {
        const auto file = row.integer(0);
        const auto person = row.integer(5);
        if (!file || !person || person == unknown || !files.contains(*file))
            return;
        const CatalogFile &record = files[*file];
        if (!FileStamp{row.integer(6).value_or(-1), row.number(7).value_or(0)}.isSame({record.size, record.modified}))
            return;
        const QRectF box(row.number(1).value_or(0), row.number(2).value_or(0), row.number(3).value_or(0),
                         row.number(4).value_or(0));
        faces[*file].append({box, int(*person), int(row.integer(8).value_or(0))});
    };
    QList<qint64> ids = files.keys();
    std::sort(ids.begin(), ids.end());
    for (qsizetype first = 0; first < ids.size(); first += FilesAtOnce) {
        SQLiteDB::Values chunk;
        for (qint64 id : ids.mid(first, FilesAtOnce))
            chunk.append(id);
        const QString marks = QStringList(chunk.size(), QStringLiteral("?")).join(u',');
        (void)people.query(QStringLiteral("SELECT f.file_id, f.x, f.y, f.w, f.h, f.person_id, s.size, s.mtime, "
                                          "f.rotation FROM faces f\n"
                                          "JOIN persons p ON p.id=f.person_id JOIN scanned s ON s.file_id=f.file_id\n"
                                          "WHERE p.hidden=0 AND f.file_id IN (%1)")
                               .arg(marks),
                           chunk, read);
    }
    return faces;
}

// Each face takes the nearest free one of the index, if that lies within it.
void match(Photo &photo, const QList<IndexedFace> &indexed)
{
    QList<QRectF> boxes;
    for (const IndexedFace &face : indexed)
        boxes.append(face.rotation == photo.analyzedRotation ? face.box : QRectF());
    for (Face &face : photo.faces) {
        const int place = FacePlace::find(face.rect, boxes);
        if (place < 0)
            continue;
        boxes[place] = {};
        face.selectionPerson = indexed[place].person;
    }
}
} // namespace

void BurstPersonEvidence::fill(PhotoList &photos) const
{
    if (m_peopleDatabase.isEmpty() || !m_catalogFiles)
        return;
    const auto people = SQLiteDB::open(m_peopleDatabase, SQLiteDB::Access::ReadOnly);
    if (!people)
        return;
    const QHash<qsizetype, CatalogFile> known = catalogued(photos, m_catalogFiles);
    QHash<qint64, CatalogFile> files;
    for (const CatalogFile &file : known)
        files.insert(file.id, file);
    const auto faces = indexedFaces(**people, files);
    for (auto photo = known.cbegin(); photo != known.cend(); ++photo) {
        if (faces.contains(photo->id))
            match(photos.edit(photo.key()), faces[photo->id]);
    }
}

QString BurstPersonEvidence::stamp() const
{
    QStringList pieces;
    for (const QString &file : {m_peopleDatabase, m_peopleDatabase + QStringLiteral("-wal")}) {
        const auto found = m_peopleDatabase.isEmpty() ? std::nullopt : Files::status(file);
        // Each start of the program leaves an empty log, which says nothing.
        const FileStatus status = found && found->size > 0 ? *found : FileStatus();
        pieces << exactNumber(status.modified) + u':' + QString::number(status.size);
    }
    return pieces.join(u'|');
}
