#include "Library/Reading/FileChanges.h"

#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"

#include <QThread>

namespace
{
// Looks at those that nobody has looked at. What is gone by now keeps no stamp.
void stamp(QList<PhotoFile> &files)
{
    PhotoFile *const file = files.data();
    Threads::parallel(int(files.size()), std::max(1, QThread::idealThreadCount() / 2), [file](int number) {
        if (file[number].stamp.size >= 0)
            return;
        if (const auto status = Files::status(file[number].path))
            file[number].stamp = FileStamp::of(*status);
    });
}
// A photo that is moved away and comes back was moved here, like any other. Answers with those that have gone.
QHash<QString, FileStamp> forgetGone(const QList<PhotoFile> &files, QHash<QString, FileStamp> &offered)
{
    QHash<QString, FileStamp> gone;
    QSet<QString> present, folders;
    for (const PhotoFile &file : files) {
        present << file.path;
        folders << FileNames::folderOf(file.path);
    }
    offered.removeIf([&](const auto &known) {
        const bool isGone = !present.contains(known.key()) && folders.contains(FileNames::folderOf(known.key()));
        if (isGone)
            gone.insert(known.key(), known.value());
        return isGone;
    });
    return gone;
}
} // namespace

FileChanges FileChanges::find(QList<PhotoFile> files, const QHash<QString, FileStamp> &analyzed, const Known &known)
{
    FileChanges changes;
    changes.offered = known.offered;
    changes.gone = forgetGone(files, changes.offered);
    stamp(files);
    for (const PhotoFile &file : std::as_const(files)) {
        if (file.stamp.size < 0)
            continue;
        const auto read = known.metadataRead.constFind(file.id);
        if (read == known.metadataRead.cend() || !FileStamp::isSameTime(*read, file.stamp.mtime))
            changes.outdated << file;
        if (analyzed.value(file.id).isSame(file.stamp) || known.unusable.value(file.path).isSame(file.stamp))
            continue;
        ++changes.fresh[file.id.left(file.id.lastIndexOf(u'/') + 1)];
        changes.fingerprint += qHash(file.id, 1);
        FileStamp &offered = changes.offered[file.path];
        if (offered.isSame(file.stamp))
            continue;
        offered = file.stamp;
        changes.arrived << file;
    }
    return changes;
}
