#include "Files/Metadata/PendingTurns.h"

#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QUuid>

namespace
{
const QString notes = QStringLiteral("turning:"); // starts the keys

// What this run of the program notes, it settles itself.
const QString &thisRun()
{
    static const QString name = QUuid::createUuid().toString(QUuid::Id128);
    return name;
}

struct Note {
    QString filename;
    int turns = 0;
    int orientation = 0; // of the file before
    QString run;
    qint64 time = 0; // seconds since 1970

    QString key() const { return notes + filename; }
    QString text() const { return QStringLiteral("%1 %2 %3 %4").arg(turns).arg(orientation).arg(run).arg(time); }
    static Note from(const QString &key, const QString &text)
    {
        const QStringList parts = text.split(u' ');
        return {key.sliced(notes.size()), parts.value(0).toInt() & 3, parts.value(1).toInt(), parts.value(2),
                parts.value(3).toLongLong()};
    }
    // Another computer may be writing the file right now.
    bool isFresh() const
    {
        constexpr qint64 longestWrite = 600;
        return QDateTime::currentSecsSinceEpoch() - time < longestWrite;
    }
};

QList<Note> notesOf(SQLiteDB &db)
{
    QList<Note> found;
    const bool done = MetaTable::table().read(db, {&MetaTable::Row::key, &MetaTable::Row::value},
                                              QStringLiteral("WHERE key >= 'turning:' AND key < 'turning;'"), {},
                                              [&](const MetaTable::Row &row) {
                                                  const Note note = Note::from(row.key, row.value.value_or(QString()));
                                                  if (note.run != thisRun())
                                                      found.append(note);
                                              });
    return done ? found : QList<Note>();
}
} // namespace

Result<bool> PendingTurns::note(FolderWriter &databases, const QString &photo, int turns)
{
    const auto data = ExifReader::read(photo);
    if (!data)
        return Failure{QCoreApplication::translate("MetadataWriter", "unreadable")};
    const Note note{FileNames::nameOf(photo), turns & 3, data->orientation, thisRun(),
                    QDateTime::currentSecsSinceEpoch()};
    bool isTurned = false;
    const auto noted = databases.writeAndWait(FileNames::folderOf(photo), [&](SQLiteDB::Transaction &transaction) {
        const auto stored = DecisionTable::find(transaction.database(), note.filename);
        const auto before = MetaTable::value(transaction.database(), note.key());
        isTurned =
            !stored || stored->decision().rotation == 0 || (before && Note::from(note.key(), *before).run == thisRun());
        if (!isTurned)
            MetaTable::set(transaction, note.key(), note.text());
    });
    return noted ? Result<bool>(!isTurned) : noted.failure();
}

void PendingTurns::settle(SQLiteDB::Transaction &transaction, const QString &filename)
{
    const auto text = MetaTable::value(transaction.database(), notes + filename);
    if (!text)
        return;
    const Note note = Note::from(notes + filename, *text);
    for (const QString &table : {QStringLiteral("photos"), QStringLiteral("decisions")}) {
        transaction.exec(QStringLiteral("UPDATE %1 SET rotation = ((COALESCE(rotation, 0) - ?) % 4 + 4) % 4 "
                                        "WHERE filename = ?")
                             .arg(table),
                         {note.turns, filename});
    }
    forget(transaction, filename);
}

void PendingTurns::forget(SQLiteDB::Transaction &transaction, const QString &filename)
{
    MetaTable::set(transaction, notes + filename, std::nullopt);
}

bool PendingTurns::areLeft(SQLiteDB &db)
{
    return !notesOf(db).isEmpty();
}

void PendingTurns::recover(FolderWriter &databases, const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    const QList<Note> left = db && *db ? notesOf(**db) : QList<Note>();
    for (const Note &note : left) {
        const QString photo = FileNames::join(folder, note.filename);
        const auto data = ExifReader::read(photo);
        if (!data && Files::exists(photo))
            continue; // unreadable for now: the next reading tries again
        // As noted; or another program has turned it upright, and the noted turns are done with as well.
        const bool wasWritten = data && data->orientation != note.orientation;
        if (!wasWritten && note.isFresh())
            continue; // whoever is writing it still needs the note
        const auto settled = databases.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
            wasWritten ? settle(transaction, note.filename) : forget(transaction, note.filename);
        });
        if (!settled)
            return;
    }
}
