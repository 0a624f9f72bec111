#include "Files/Identity/RowCarrier.h"

#include "Files/Databases/FolderWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/MetaTable.h"
#include "Platform/Metadata/Imprint.h"

namespace
{
// What a row says of its first file changes with another photo, or when this program writes into it.
bool isStill(const PhotoTable::Row &row, const FileStamp &file)
{
    return !row.filename.isEmpty() && row.stamp().size == file.size && row.stamp().mtime == file.mtime;
}
} // namespace

RowCarrier::RowCarrier(SQLiteDB &source, bool isAside, const QString &from, const QString &to, FolderWriter &writer)
    : m_source(source), m_photos(isAside ? GonePhotos::Photos : PhotoTable::table().name(), PhotoTable::table()),
      m_faces(isAside ? GonePhotos::Faces : FaceTable::table().name(), FaceTable::table()), m_from(from), m_to(to),
      m_writer(writer)
{
}

QStringList RowCarrier::carry(const QList<Move> &moves)
{
    QList<Belongings> found;
    for (const Move &move : moves) {
        if (const auto belongings = read(move))
            found.append(*belongings);
    }
    const auto put = [&](SQLiteDB::Transaction &transaction) {
        takeVersion(transaction);
        for (const Belongings &belongings : found)
            insert(belongings, transaction);
    };
    if (found.isEmpty() || !m_writer.writeAndWait(m_to, put))
        return {};
    // From a medium that can't be written no photo was moved: it is out of its drive.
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

std::optional<RowCarrier::Belongings> RowCarrier::read(const Move &move)
{
    Belongings all{move.photo.name};
    const QString byName = QStringLiteral("WHERE filename = ?");
    const auto read = [&](const auto &table, const QString &which, const SQLiteDB::Value &key, const auto &take) {
        return table.read(m_source, table.all(), which, {key}, take);
    };
    const bool isRead =
        read(m_photos, byName, all.row, [&](const PhotoTable::Row &row) { all.photo = row; }) &&
        read(m_faces, QStringLiteral("WHERE photo_id = ?"), all.photo.id,
             [&](const FaceTable::Row &row) { all.faces << row; }) &&
        read(DecisionTable::table(), byName, all.row, [&](const DecisionTable::Row &row) { all.decision = row; }) &&
        read(EditTable::table(), byName, all.row, [&](const EditTable::Row &row) { all.edit = row.settings; });
    if (!isRead || !isStill(all.photo, move.photo.first)) // the next photo may have the name by now
        return {};
    // Bursts belong to their folder: the photo joins none until this one is scored again.
    all.photo.groupId = all.photo.groupRank = std::nullopt;
    all.photo.filename = move.now;
    if (all.decision)
        all.decision->filename = move.now;
    all.now = SeenPhoto::now(FileNames::join(m_to, move.now));
    if (all.now.file.size < 0) // it has moved on already
        all.now.file = move.file;
    else if (!all.now.file.isSame(move.file) && Imprint::read(all.now.path) != move.imprint)
        return {}; // another photo has got its name since
    all.imprint = move.imprint;
    return all;
}

// Without it, the next analysis would measure the photos anew.
void RowCarrier::takeVersion(SQLiteDB::Transaction &transaction)
{
    const auto version = MetaTable::value(m_source, MetaTable::AnalysisVersion);
    if (version && !PhotoTable::hasAnalyzed(transaction.database()))
        MetaTable::set(transaction, MetaTable::AnalysisVersion, version);
}

void RowCarrier::insert(const Belongings &all, SQLiteDB::Transaction &transaction)
{
    const QString &name = all.photo.filename;
    auto there = NotedFile::find(transaction.database(), name);
    if (there && there->imprint && all.imprint && there->imprint != all.imprint) { // of one that has gone
        GonePhotos::setAside({name}, transaction);
        there.reset();
    }
    if (!there || !there->isMeasuredAs(all.now.file))
        insertMeasurements(all, transaction);
    PhotoRows::give(transaction, all.now, all.decision, all.edit);
    if (all.imprint)
        PhotoTable::setImprint(transaction, name, *all.imprint, all.now.file);
    PhotoTable::setCapture(transaction, name, all.photo.capturedAt);
}

void RowCarrier::insertMeasurements(const Belongings &all, SQLiteDB::Transaction &transaction)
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

void RowCarrier::remove(const QList<Belongings> &given, SQLiteDB::Transaction &transaction) const
{
    for (const Belongings &all : given) {
        const auto there =
            NotedFile::read(transaction.database(), m_photos.name(), QStringLiteral("WHERE filename = ?"), {all.row});
        if (there.isEmpty() || !isStill(all.photo, there.first().first)) // the next photo has come meanwhile
            continue;
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE photo_id IN (SELECT id FROM %2 WHERE filename = ?)")
                             .arg(m_faces.name(), m_photos.name()),
                         {all.row});
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ?").arg(m_photos.name()), {all.row});
        PhotoRows::forgetWork(transaction, all.row);
    }
}
