#include "Library/FileChanges.h"

#include <cmath>

FileChanges FileChanges::find(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed,
                              const Known &known)
{
    FileChanges changes;
    changes.offered = known.offered;
    for (const PhotoFile &file : files) {
        const auto read = known.metadataRead.constFind(file.id);
        if (read == known.metadataRead.cend() || std::abs(*read - file.stamp.mtime) > known.tolerance)
            changes.outdated << file;
        if (analyzed.value(file.id).matches(file.stamp, known.tolerance) ||
            known.unusable.value(file.path).matches(file.stamp, known.tolerance))
            continue;
        ++changes.fresh[file.id.left(file.id.lastIndexOf(u'/') + 1)];
        changes.fingerprint += qHash(file.id, 1);
        FileStamp &offered = changes.offered[file.path];
        if (offered == file.stamp)
            continue;
        offered = file.stamp;
        changes.arrived << file;
    }
    return changes;
}
