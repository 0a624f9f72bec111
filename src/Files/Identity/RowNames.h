#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Identity/SeenPhoto.h"

// Databases know photos by their names, and other programs give these to other photos at any moment. What a database
// says of the files tells which rows are the photo's. For one transaction of its folder.
class RowNames
{
public:
    explicit RowNames(SQLiteDB::Transaction &transaction) : m_transaction(transaction) {}

    // For whoever stores something of the photo: the name of its rows. Another computer may have followed it to a new
    // one already. A photo that isn't measured gets a row that says what its file is like: moves and new names are told
    // by that.
    QString claim(const SeenPhoto &photo);
    // The same for a photo that somebody saw under this name a while ago: the name itself, unless its rows are another
    // photo's and exactly one other row fits the file.
    QString nameOf(const QString &name, const FileStamp &file);
    // Whether the rows of this name are known to be another photo's than the one with this file.
    bool isAnothers(const QString &name, const FileStamp &file);

private:
    QString exactNameOf(const QString &name, const FileStamp &file);
    QString formerNameOf(const SeenPhoto &photo, qint64 imprint);
    std::optional<FileStamp> firstOf(const QString &name); // when it was noted

    SQLiteDB::Transaction &m_transaction;
};
