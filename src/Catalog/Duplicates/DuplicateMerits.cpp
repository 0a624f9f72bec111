#include "DuplicateMerits.h"

#include "Catalog/CatalogDate.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/Duplicates/PhotoNotes.h"
#include "Files/Identity/RowNames.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Files.h"
#include "Platform/System/StoredNames.h"
#include "Platform/System/Threads.h"

#include <QThread>

namespace
{
// Every file once, whatever groups it is in.
struct Listed {
    QList<DuplicateFile> files;
    QHash<qint64, int> places;
    QHash<QString, QHash<QString, int>> folders; // the places by the names of files whose drives are connected
    QSet<int> saved;                             // and of those that were saved anew, or from which others were

    Listed(const QList<QList<DuplicateGroup> *> &lists, const QString &directory, const MountTable &mounts)
    {
        for (const QList<DuplicateGroup> *groups : lists) {
            for (const DuplicateGroup &group : *groups) {
                for (const DuplicateFile &file : group.files) {
                    const int place = places.value(file.id, int(files.size()));
                    if (place == files.size())
                        files << file;
                    places[file.id] = place;
                    if (group.kind != DuplicateGroup::Kind::Identical)
                        saved << place;
                }
            }
        }
        follow(directory, mounts);
        for (int place = 0; place < files.size(); ++place) {
            DuplicateFile &file = files[place];
            const Volume *volume = mounts.withKey(file.volume);
            file.online = volume && FileNames::isInside(file.path, volume->mount);
            if (file.online)
                folders[file.folder][file.name] = place;
            else
                saved.remove(place);
        }
    }
    // Folders are renamed, and drives plugged in elsewhere.
    void follow(const QString &directory, const MountTable &mounts)
    {
        const auto catalog = CatalogDatabase::open(directory);
        const auto now = catalog ? AnalyzedPhotos(**catalog, mounts).places(QSet(places.keyBegin(), places.keyEnd()))
                                 : QHash<qint64, AnalyzedPhotos::Place>();
        for (auto found = now.cbegin(); found != now.cend(); ++found) {
            DuplicateFile &file = files[places[found.key()]];
            file.path = found->path;
            file.folder = FileNames::folderOf(found->path);
            file.name = FileNames::nameOf(found->path);
        }
    }
};

// The same places by the names under which the database knows the photos: it hears of new ones when somebody opens the
// folder, and tells by their files which photo is which. Nothing when it can't be read.
std::optional<QHash<QString, int>> asStored(SQLiteDB &db, const QHash<QString, int> &places, const DuplicateFile *files)
{
    using Row = PhotoTable::Row;
    QMultiHash<qint64, int> sizes;
    for (const int place : places)
        sizes.insert(files[place].size, place);
    QHash<int, QSet<QString>> names;
    const auto note = [&](const QString &name, const FileStamp &file) {
        for (auto place = sizes.constFind(file.size); place != sizes.cend() && place.key() == file.size; ++place) {
            if (files[*place].stamp().isSame(file))
                names[*place] << name;
        }
    };
    if (!PhotoTable::table().read(db, {&Row::filename, &Row::fileSize, &Row::mtime}, {}, {},
                                  [&](const Row &row) { note(row.filename, row.stamp()); }))
        return {};
    const auto changed = ChangedFiles.read(db);
    for (auto file = changed.cbegin(); file != changed.cend(); ++file)
        note(file.key(), *file);
    QHash<QString, int> stored;
    for (auto place = places.cbegin(); place != places.cend(); ++place) {
        const QSet<QString> known = names.value(*place);
        const QString name = known.size() == 1 ? *known.cbegin() : place.key();
        const DuplicateFile &file = files[*place];
        const bool hasLeft =
            name != place.key() && !SeenPhoto::now(FileNames::join(file.folder, name)).file.isSame(file.stamp());
        if (hasLeft)
            stored[name] = *place;
        else if (!stored.contains(place.key())) // it may have the name of one that has left
            stored[place.key()] = *place;
    }
    return stored;
}

void readDecisions(const QString &folder, const QHash<QString, int> &places, DuplicateFile *files)
{
    for (const int place : places) {
        files[place].work = {};
        files[place].setDecision({});
    }
    const auto read = [&](SQLiteDB &db) {
        const auto stored = asStored(db, places, files);
        if (!stored)
            return false;
        using Decision = DecisionTable::Row;
        using Edit = EditTable::Row;
        const DecisionTable::Members all{&Decision::filename, &Decision::flag,         &Decision::rating,
                                         &Decision::source,   &Decision::ratingSource, &Decision::rotation};
        const auto decide = [&](const Decision &row) {
            if (const auto place = StoredNames::find(*stored, row.filename); place != stored->cend())
                files[*place].setDecision(row.decision());
        };
        const auto edit = [&](const Edit &row) {
            if (const auto place = StoredNames::find(*stored, row.filename); place != stored->cend())
                files[*place].work.edit = row.settings;
        };
        return DecisionTable::table().read(db, all, {}, {}, decide) &&
               EditTable::table().read(db, {&Edit::filename, &Edit::settings}, {}, {}, edit);
    };
    const auto db = FolderDatabase::openExisting(folder);
    const bool isKnown = db && (!*db || read(**db));
    for (const int place : places)
        files[place].work.isKnown = isKnown;
}

// The albums of each photo; nothing when they can't be read now.
std::optional<QHash<qint64, QList<qint64>>> readAlbums(const QString &directory)
{
    QHash<qint64, QList<qint64>> albums;
    const QString path = FileNames::join(directory, QStringLiteral("albums.db"));
    if (Files::isGone(path))
        return albums;
    const auto db = SQLiteDB::open(path);
    const auto found = [&](const SQLiteDB::Row &row) {
        albums[row.integer(0).value_or(0)] << row.integer(1).value_or(0);
    };
    const bool isRead = db && (*db)->query(QStringLiteral("SELECT file_id, album_id FROM album_photos"), {}, found);
    return isRead ? std::optional(albums) : std::nullopt;
}

// Programs that save a photo write when, or keep the size that the camera noted. Some do neither: then the file itself
// is younger than the photo, and begins as those of programs do. Phones take HEIC: a JPEG beside it was made from it.
DuplicateFile::Origin originOf(const DuplicateFile &file, const std::optional<ExifData> &exif)
{
    if (!exif || exif->make.isEmpty() || !exif->dateTimeOriginal ||
        exif->dateTime.value_or(*exif->dateTimeOriginal) != *exif->dateTimeOriginal)
        return DuplicateFile::Unknown;
    const QSize noted = exif->notedSize, size = exif->pixelSize;
    if (!noted.isEmpty() && noted != size && noted != size.transposed())
        return DuplicateFile::Unknown;
    const QString extension = FileNames::extensionOf(file.name);
    if (extension == u"heic" || extension == u"heif")
        return DuplicateFile::Heic;
    constexpr double Writing = 30; // seconds, after a burst
    const bool isAsOld = file.capturedAt && CatalogDate::isOneMoment(file.mtime - *file.capturedAt, Writing);
    return isAsOld || !exif->hasJfif ? DuplicateFile::Untouched : DuplicateFile::Camera;
}

// As in its folder, stars and flags count until they are decided on here.
void readNotes(DuplicateFile &file)
{
    const auto notes = PhotoNotes::read(file.path);
    file.work.isKnown &= notes.has_value();
    if (!notes)
        return;
    const MetadataWriter::Desired &said = notes->decision;
    if (!file.isDecided && (said.rating > 0 || said.flag))
        file.setDecision({.decision = {.rating = said.rating, .flag = said.flag, .flagFollowsStars = !said.flag},
                          .hasDecision = true,
                          .rotation = file.work.turns});
    file.work.words = notes->words;
    file.work.hasPlace = notes->hasPlace;
}

// The same group as it is now. Who moved a photo aside means to throw it away: no copy may go for its sake.
DuplicateGroup renewed(const DuplicateGroup &group, const Listed &all)
{
    QList<DuplicateFile> files;
    for (const DuplicateFile &file : group.files) {
        const DuplicateFile &now = all.files[all.places[file.id]];
        if (!CatalogDatabase::isRejected(now.folder) && (!now.online || !Files::isGone(now.path)))
            files << now;
    }
    DuplicateGroup result(group.kind, files);
    result.id = group.id;
    return result;
}
} // namespace

void DuplicateMerits::read(const QString &directory, const MountTable &mounts,
                           const QList<QList<DuplicateGroup> *> &lists)
{
    Listed all(lists, directory, mounts);
    DuplicateFile *files = all.files.data();
    const auto inParallel = [](const auto &some, const auto &work) {
        Threads::parallel(int(some.size()), QThread::idealThreadCount(), [&](int i) { work(some[i]); });
    };
    Sidecars sidecars;
    inParallel(all.folders.keys(), [&](const QString &folder) {
        const QHash<QString, int> &places = *all.folders.constFind(folder);
        readDecisions(folder, places, files);
        for (const int place : places)
            files[place].work.sidecars = PhotoNotes::besides(files[place].path, sidecars);
    });
    inParallel(all.saved.values(), [&](int place) {
        files[place].origin = originOf(files[place], ExifReader::read(files[place].path));
        readNotes(files[place]);
    });
    const auto albums = readAlbums(directory);
    for (DuplicateFile &file : all.files) {
        file.work.albums = albums ? albums->value(file.id) : QList<qint64>();
        file.work.isKnown &= albums.has_value();
    }
    for (QList<DuplicateGroup> *groups : lists) {
        for (DuplicateGroup &group : *groups)
            group = renewed(group, all);
        groups->removeIf([](const DuplicateGroup &group) { return group.files.size() < 2; });
    }
}
