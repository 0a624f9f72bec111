#include "Library/Reading/FolderReading.h"

#include "Files/DatabaseWriter.h"
#include "Files/Metadata/PendingTurns.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Library/Reading/FolderRows.h"
#include "Platform/System/Files.h"
#include "Platform/System/NaturalText.h"

#include <algorithm>

namespace
{
FolderReading::Read readOnce(const QString &folder, int source, QList<Photo> listed, DatabaseWriter *writer)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (db && *db) {
        if (writer && PendingTurns::areLeft(**db))
            PendingTurns::recover(*writer, folder);
        return FolderRows(folder, source, std::move(listed)).read(**db);
    }
    FolderReading::Read read;
    read.photos = std::move(listed);
    read.isUnreadable = !db;
    return read;
}
} // namespace

Result<QList<PhotoFile>> FolderReading::photoFiles(const QString &folder)
{
    const auto names = Files::regularNames(folder);
    if (!names)
        return names.failure();
    QList<PhotoFile> files;
    files.reserve(names->size());
    for (const QString &name : *names) {
        if (Photo::isPhotoName(name))
            files << PhotoFile{name, FileNames::join(folder, name), {}};
    }
    return files;
}

bool FolderReading::holdsPhotos(const QString &folder, bool below)
{
    if (!below) {
        const auto files = photoFiles(folder);
        return files && !files->isEmpty();
    }
    int seen = 0;
    bool found = false;
    Files::walk(folder, [&](const QString &path, const FileStatus &status) {
        found = ++seen > 5000 || (status.kind == FileStatus::Kind::File && Photo::isPhotoName(FileNames::nameOf(path)));
        return !found;
    });
    return found;
}

FolderReading::Read FolderReading::readFolder(const QString &folder, int source, QList<Photo> listed,
                                              DatabaseWriter *writer)
{
    Read read = readOnce(folder, source, std::move(listed), writer);
    if (!read.isUnreadable || !writer || !writer->repair(folder))
        return read;
    for (Photo &photo : read.photos) {
        const Photo partlyRead = std::exchange(photo, {});
        photo.id = partlyRead.id;
        photo.filename = partlyRead.filename;
        photo.path = partlyRead.path;
        photo.source = partlyRead.source;
        photo.capturedAt = partlyRead.capturedAt;
    }
    return readOnce(folder, source, std::move(read.photos), writer);
}

QHash<QString, FileStamp> FolderReading::analyzedStamps(SQLiteDB &db, const QString &prefix)
{
    QHash<QString, FileStamp> stamps;
    using Row = PhotoTable::Row;
    (void)PhotoTable::table().read(db, {&Row::filename, &Row::fileSize, &Row::mtime}, PhotoTable::Analyzed, {},
                                   [&](const Row &row) { stamps[prefix + row.filename] = row.stamp(); });
    const auto unreadable = UnreadablePhotos.read(db);
    for (auto photo = unreadable.cbegin(); photo != unreadable.cend(); ++photo)
        stamps[prefix + photo.key()] = *photo;
    return stamps;
}

void FolderReading::turnFaces(QList<Photo> &photos)
{
    for (Photo &photo : photos) {
        const int missing = (photo.rotation - photo.analyzedRotation) & 3;
        if (missing == 0 || photo.faces.isEmpty())
            continue;
        for (Face &face : photo.faces)
            face.rect = Face::turned(face.rect, missing);
    }
}

PhotoList FolderReading::sorted(QList<Photo> photos)
{
    QList<Photo *> dated, undated;
    for (Photo &photo : photos)
        (photo.capturedAt ? dated : undated) << &photo;
    std::sort(dated.begin(), dated.end(), [](const Photo *a, const Photo *b) {
        return a->capturedAt != b->capturedAt ? *a->capturedAt < *b->capturedAt : NaturalText::isLess(a->id, b->id);
    });
    std::vector<std::pair<QCollatorSortKey, Photo *>> named;
    named.reserve(undated.size());
    for (Photo *photo : std::as_const(undated))
        named.emplace_back(NaturalText::key(photo->id), photo);
    std::sort(named.begin(), named.end(), [](const auto &a, const auto &b) {
        const int order = a.first.compare(b.first);
        return order != 0 ? order < 0 : NaturalText::isLess(a.second->id, b.second->id);
    });

    PhotoList result;
    for (Photo *photo : std::as_const(dated))
        result.append(std::move(*photo));
    for (const auto &[key, photo] : named)
        result.append(std::move(*photo));
    return result;
}
