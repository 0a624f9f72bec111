#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Tables/FileStamp.h"

#include <QHash>
#include <QStringList>

// All notes on single photo files stand in the table `meta`, under one of these kinds and the file's name. They go
// wherever the photo goes: a new kind belongs here.
inline const QStringList FileNotes{QStringLiteral("changed:"), QStringLiteral("unreadable:"),
                                   QStringLiteral("turning:")};

// What single photo files were like at some moment, by name. Stored in the table `meta`.
class StampNotes
{
public:
    // The kind starts their keys and ends in a colon.
    explicit StampNotes(const QString &kind) : m_kind(kind) {}

    void note(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp) const;
    void forget(SQLiteDB::Transaction &transaction, const QString &filename) const;
    QHash<QString, FileStamp> read(SQLiteDB &db) const;
    static FileStamp stampFrom(const QString &text);

private:
    const QString m_kind;
};

// Files that another program has written since their photos were measured.
inline const StampNotes ChangedFiles(QStringLiteral("changed:"));
// Photos that the analysis couldn't decode: nobody tries them again by himself as long as their files stay the same.
inline const StampNotes UnreadablePhotos(QStringLiteral("unreadable:"));
