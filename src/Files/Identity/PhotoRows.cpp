#include "Files/Identity/PhotoRows.h"

#include "Files/Identity/NotedFile.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Metadata/Sidecars.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"

#include <QDateTime>
#include <QFileInfo>

namespace
{
// The notes on a file, in `meta`.
const QString AreNotes =
    QStringLiteral("key IN (%1)").arg(QStringList(FileNotes.size(), QStringLiteral("?")).join(u','));
SQLiteDB::Values notesOn(const QString &name)
{
    SQLiteDB::Values keys;
    for (const QString &kind : FileNotes)
        keys << kind + name;
    return keys;
}

// Raw photos stay as they are when the user has their stars written: only the file beside them tells.
bool isWrittenHere(const QString &photo)
{
    if (!Photo::rawExtensions().contains(FileNames::extensionOf(photo)))
        return false;
    const auto sidecar = Files::status(Sidecars().pathFor(photo));
    const QDateTime arrival = QFileInfo(photo).metadataChangeTime();
    return sidecar && sidecar->modified >= double(arrival.toMSecsSinceEpoch()) / 1000;
}
} // namespace

QSet<QString> PhotoRows::namesWithWork(SQLiteDB &db)
{
    QSet<QString> names;
    for (const QString &table : Work) {
        if (db.tableExists(table)) // the first versions had no edits
            (void)db.query(QStringLiteral("SELECT filename FROM %1").arg(table), {},
                           [&](const SQLiteDB::Row &row) { names << row.string(0).value_or(QString()); });
    }
    return names;
}

void PhotoRows::rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    PhotoTable::rename(transaction, before, now);
    renameWork(transaction, before, now);
}

void PhotoRows::renameWork(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    for (const QString &table : Work)
        transaction.exec(QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(table),
                         {now, before});
    transaction.exec(QStringLiteral("UPDATE OR REPLACE meta SET key = substr(key, 1, instr(key, ':')) || ? WHERE ") +
                         AreNotes,
                     SQLiteDB::Values{now} + notesOn(before));
}

void PhotoRows::forgetWork(SQLiteDB::Transaction &transaction, const QString &name)
{
    for (const QString &table : Work)
        transaction.exec(QStringLiteral("DELETE FROM %1 WHERE filename = ?").arg(table), {name});
    transaction.exec(QStringLiteral("DELETE FROM meta WHERE ") + AreNotes, notesOn(name));
}

// Unless they belong to a file of their own: second rows would hide what these say.
void PhotoRows::takeOverSpelling(SQLiteDB::Transaction &transaction, const QString &path)
{
    const QString filename = FileNames::nameOf(path);
    for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
        const QString other = filename.normalized(form);
        if (other == filename)
            continue;
        const auto file = Files::status(FileNames::join(FileNames::folderOf(path), other));
        const auto own = file ? Files::status(path) : std::nullopt;
        if (file && !(own && own->inode == file->inode))
            continue;
        for (const QString &table : QStringList{PhotoTable::table().name()} + Work)
            transaction.exec(QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(table),
                             {filename, other});
    }
}

DecisionTable::Row PhotoRows::merged(const DecisionTable::Row &own, const DecisionTable::Row &former,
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

bool PhotoRows::give(SQLiteDB::Transaction &transaction, const SeenPhoto &photo,
                     const std::optional<DecisionTable::Row> &decision, const std::optional<QString> &edit)
{
    const QString name = FileNames::nameOf(photo.path);
    PhotoTable::noteFile(transaction, name, photo.file);
    const auto noted = NotedFile::find(transaction.database(), name);
    if (!noted || !noted->isLike(photo.file)) // it has changed since it was measured, and may move on
        ChangedFiles.note(transaction, name, photo.file);
    const auto own = DecisionTable::find(transaction.database(), name);
    const auto now = own && decision ? merged(*own, *decision, photo.path) : decision;
    if (now)
        DecisionTable::put(transaction, *now);
    const bool takesEdit = edit && !EditTable::find(transaction, name);
    if (takesEdit)
        EditTable::put(transaction, {name, *edit});
    return takesEdit || (now && !(own && own->decision() == now->decision()));
}
