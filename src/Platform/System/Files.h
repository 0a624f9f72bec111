#pragma once

#include "Platform/System/Result.h"

#include <QByteArray>
#include <QList>
#include <QString>
#include <functional>
#include <optional>
#include <sys/stat.h>

// What the program asks of the file system. Everything here may wait for a disk: never call it on the main thread.
struct FileStatus {
    enum class Kind { File, Folder, Other };

    Kind kind = Kind::File;
    qint64 size = 0;
    double modified = 0; // seconds since 1970: the one form in which times are stored and compared
    quint64 device = 0;
    quint64 inode = 0;

    bool operator==(const FileStatus &) const = default;
};

struct FolderEntry {
    QString name;
    FileStatus status;
};

namespace Files
{
double seconds(const timespec &time);
FileStatus statusFrom(const struct stat &info);

// Follows symbolic links; nothing when the path can't be read.
std::optional<FileStatus> status(const QString &path);
bool exists(const QString &path);
// Only when the system says that there is no such file: one that can't be read isn't gone.
bool isGone(const QString &path);
bool isWritable(const QString &path);

// The regular files and links to them directly inside a folder, hidden ones left out, in the order of the disk.
// Every list of photos comes from here. A folder that can't be read is a failure, never an empty list.
Result<QList<FolderEntry>> regularFiles(const QString &folder);
// Their names alone, which a disk knows much sooner.
Result<QStringList> regularNames(const QString &folder);
// Every entry that isn't hidden, folders as well.
Result<QList<FolderEntry>> entries(const QString &folder);
// Walks down, folders before what they hold; links to folders aren't followed. The visitor answers whether to go on.
void walk(const QString &folder, const std::function<bool(const QString &path, const FileStatus &)> &visit);

Result<QByteArray> read(const QString &path, qint64 atMost = std::numeric_limits<qint64>::max());
// The reader of the path sees the old bytes or the new ones, also after a crash.
Result<void> writeAtomically(const QString &path, const QByteArray &bytes);
Result<void> makeFolder(const QString &path);
// Neither of the two ever replaces an existing file. A copy keeps the times and is whole or not there.
Result<void> moveWithoutReplacing(const QString &from, const QString &to);
Result<void> copyWithoutReplacing(const QString &from, const QString &to);
Result<void> remove(const QString &path);
} // namespace Files
