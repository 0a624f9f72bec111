#pragma once

#include "Files/PhotoTable.h"

#include <QSize>

// A photo as somebody saw it: its name may be another one's by now.
struct SeenPhoto {
    QString path;
    FileStamp file = {}; // nothing when nobody has looked at it
    bool isOld = false;  // the catalog knew it like this, perhaps long ago

    static SeenPhoto now(const QString &path);
};

// A photo's file as its folder's database knows it: when the photo was measured or decided on, and after other programs
// wrote into it.
struct NotedFile {
    QString name;
    FileStamp first = {}, last = {};
    bool isMeasured = false;
    std::optional<double> capturedAt = {}; // as far as somebody has looked
    QSize pixels = {};

    bool isMeasuredAs(const FileStamp &file) const { return isMeasured && first.isSame(file); }
    bool isLike(const FileStamp &file) const { return first.isSame(file) || last.isSame(file); }
    // Other programs that note something in a photo's file change its size by little.
    static bool isOtherPicture(qint64 size, qint64 before) { return std::abs(size - before) > 32 << 10; }
    // The next photo has had the name since the first one was measured, and what was decided is its own. A photo that
    // was measured anew is newer than what was noted before.
    bool isOfNext() const { return last.mtime > first.mtime && isOtherPicture(last.size, first.size); }
    // The table may be that of photos that were put away.
    static QList<NotedFile> read(SQLiteDB &db, const QString &table, const QString &condition = {},
                                 const SQLiteDB::Values &values = {});
};

// Names that the photos of a folder had. Memory cards and Windows drives know no capital letters: they find a file by
// its former name, too, when only those have changed.
class FormerNames
{
public:
    explicit FormerNames(const QString &folder) : m_folder(folder) {}
    bool isGone(const QString &name);

private:
    const QString m_folder;
    std::optional<QMultiHash<QString, QString>> m_names; // that files have, by their small letters
};

// The tables of what somebody did with photos.
inline const QStringList WorkTables{QStringLiteral("decisions"), QStringLiteral("edits")};

// Databases know photos by their names, and other programs give these to other photos at any moment. What a database
// says of the files tells which rows are the photo's. For one transaction of its folder.
class PhotoNames
{
public:
    explicit PhotoNames(SQLiteDB::Transaction &transaction) : m_transaction(transaction) {}
    // For many questions and no change: what the database says of all photos is read at once.
    void readAll();

    // For whoever stores something of the photo: the name of its rows. Another computer may have followed it to a new
    // one already. A photo that isn't measured gets a row that says what its file is like: moves and new names are told
    // by that.
    QString claim(const SeenPhoto &photo);
    // The same for many, whose files were seen: only in doubt it looks at the disk.
    QString note(const SeenPhoto &photo);

    // The name of the rows of a photo that somebody saw under this one: it unless they say that it is another photo's,
    // and only one other is like this.
    QString nameOf(const QString &name, const FileStamp &file);
    std::optional<NotedFile> find(const QString &name);
    // Whether the rows of this name are those of the photo with this file, or known to be another one's.
    bool isOf(const QString &name, const FileStamp &file);
    bool isAnothers(const QString &name, const FileStamp &file) { return find(name) && !isOf(name, file); }

    // Other systems write the same name in another Unicode form, and what they stored belongs to the same file.
    static void takeOverSpelling(SQLiteDB::Transaction &transaction, const QString &path);
    // All that goes by names, and that without the measurements: decisions, edits and the notes on single files.
    static void rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now);
    static void renameWork(SQLiteDB::Transaction &transaction, const QString &before, const QString &now);
    static void forgetWork(SQLiteDB::Transaction &transaction, const QString &name);

private:
    std::optional<FileStamp> firstOf(const QString &name); // when it was noted
    // With the rows of its name, and with the file that has the name now.
    QString note(const SeenPhoto &photo, const std::optional<NotedFile> &noted, const FileStamp &there);

    struct All {
        QHash<QString, NotedFile> files = {};
        QMultiHash<qint64, QString> names = {}; // by the sizes of their files
    };

    SQLiteDB::Transaction &m_transaction;
    std::optional<All> m_all; // read once, and only when a name has changed hands
};
