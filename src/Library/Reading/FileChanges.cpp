#include "Library/Reading/FileChanges.h"

#include "Platform/System/FileNames.h"

namespace
{
// A photo that is moved away and comes back was moved here, like any other.
void forgetGone(const QList<PhotoFile> &files, QHash<QString, FileStamp> &offered)
{
    QSet<QString> present, folders;
    for (const PhotoFile &file : files) {
        present << file.path;
        folders << FileNames::folderOf(file.path);
    }
    offered.removeIf([&](const auto &known) {
        return !present.contains(known.key()) && folders.contains(FileNames::folderOf(known.key()));
    });
}
} // namespace

FileChanges FileChanges::find(QList<PhotoFile> files, const QHash<QString, FileStamp> &analyzed, const Known &known)
{
    FileChanges changes;
    changes.offered = known.offered;
    forgetGone(files, changes.offered);
    SeenPhotos::look(files);
    changes.look = FileLook::compare(known.seen, files);
    for (const PhotoFile &file : std::as_const(files)) {
        if (file.stamp.size < 0)
            continue;
        const auto read = known.metadataRead.constFind(file.id);
        if (read == known.metadataRead.cend() || !FileStamp::isSameTime(*read, file.stamp.mtime))
            changes.outdated << file;
        if (analyzed.value(file.id).isSame(file.stamp) || known.unusable.value(file.path).isSame(file.stamp))
            continue;
        ++changes.fresh[file.id.left(file.id.lastIndexOf(u'/') + 1)];
        FileStamp &offered = changes.offered[file.path];
        if (offered.isSame(file.stamp))
            continue;
        offered = file.stamp;
        changes.arrived << file;
    }
    return changes;
}
