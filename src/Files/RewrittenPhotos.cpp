#include "Files/RewrittenPhotos.h"

#include "Files/DatabaseWriter.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoNames.h"
#include "Files/StampNotes.h"
#include "Photos/Photo.h"
#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Threads.h"

#include <set>

namespace
{
constexpr qint64 MostNotes = 64 << 10; // bytes that keywords and the like add to a file; pictures are never that alike
constexpr int Readers = 4;
constexpr qsizetype MostVersions = 8; // of one photo in a folder
constexpr qsizetype NotedAtOnce = 200;

struct Capture {
    std::optional<double> time; // nothing for a photo without a date of its own
    QSize size;

    // Nothing when the file can't be read.
    static std::optional<Capture> read(const QString &path)
    {
        const auto exif = ExifReader::read(path);
        const auto file = exif ? ImageFile::open(path) : nullptr;
        if (!file)
            return {};
        return Capture{exif->dateTimeOriginal ? ExifReader::captureTime(*exif) : std::nullopt, file->pixelSize()};
    }
};

// What stays the same of a photo: its kind of file, the moment of the capture and the number of pixels.
QString lookOf(const QString &name, double time, const QSize &size)
{
    return QStringLiteral("%1 %2 %3 %4")
        .arg(FileNames::extensionOf(name), QString::number(time, 'f', 3))
        .arg(std::min(size.width(), size.height())) // it may have been turned
        .arg(std::max(size.width(), size.height()));
}

struct Known : RewrittenPhotos::Match {
    QString look;
    QList<qint64> sizes; // when it was measured, and since
    bool isGone = false;
};

bool isNear(qint64 size, const std::set<qint64> &sizes)
{
    const auto next = sizes.lower_bound(size - MostNotes);
    return next != sizes.end() && *next <= size + MostNotes;
}

bool isNear(const QList<qint64> &some, const std::set<qint64> &sizes)
{
    return std::any_of(some.begin(), some.end(), [&](qint64 size) { return isNear(size, sizes); });
}

void read(SQLiteDB &db, const QString &table, const QString &condition, QList<Known> &known)
{
    const QHash<QString, FileStamp> changed = ChangedFiles.read(db);
    const auto add = [&](const SQLiteDB::Row &row) {
        const QString name = row.string(0).value_or(QString());
        const FileStamp file{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
        const QSize size(int(row.integer(4).value_or(0)), int(row.integer(5).value_or(0)));
        known.append({{name, {}, file, {}, table != PhotoTable::table().name()},
                      lookOf(name, row.number(3).value_or(0), size),
                      {file.size, changed.value(name, file).size}});
    };
    (void)db.query(QStringLiteral("SELECT filename, file_size, mtime, captured_at, width, height FROM %1 "
                                  "WHERE captured_at IS NOT NULL AND width IS NOT NULL %2")
                       .arg(table, condition),
                   {}, add);
}

QList<Known> readKnown(SQLiteDB &db)
{
    QList<Known> known;
    read(db, PhotoTable::table().name(), {}, known);
    if (const QString aside = QStringLiteral("gone_photos"); db.tableExists(aside))
        read(db, aside, QStringLiteral("AND filename NOT IN (SELECT filename FROM photos)"), known);
    return known;
}

// Those that the database never knew under these names. One that was still being written then is new as well.
QHash<QString, FileStamp> unknownFiles(const QString &folder, SQLiteDB &db)
{
    QHash<QString, FileStamp> files;
    if (const auto all = Files::regularFiles(folder)) {
        for (const FolderEntry &file : *all) {
            if (Photo::isPhotoName(file.name))
                files.insert(file.name, FileStamp::of(file.status));
        }
    }
    for (const NotedFile &photo : NotedFile::read(db, PhotoTable::table().name())) {
        const auto file = files.constFind(photo.name);
        if (file != files.cend() && (photo.isMeasured || photo.isLike(*file)))
            files.erase(file);
    }
    return files;
}

QList<std::optional<Capture>> readCaptures(const QStringList &names, const QString &folder)
{
    QList<std::optional<Capture>> captures(names.size());
    Threads::parallel(int(names.size()), Readers, [&names, &folder, capture = captures.data()](int i) {
        capture[i] = Capture::read(FileNames::join(folder, names[i]));
    });
    return captures;
}

// By what the files look like.
QHash<QString, QStringList> readLooks(const QStringList &names, const QString &folder)
{
    const auto captures = readCaptures(names, folder);
    QHash<QString, QStringList> files;
    for (qsizetype i = 0; i < names.size(); ++i) {
        if (captures[i] && captures[i]->time)
            files[lookOf(names[i], *captures[i]->time, captures[i]->size)] << names[i];
    }
    return files;
}

// Two cameras take photos in the same second, and all raw photos of some are equally large: a few new ones that look
// like deleted ones say nothing, only when most of them do.
bool isTelling(const QString &look)
{
    return !look.contains(QStringLiteral(".000 ")) && !Photo::rawExtensions().contains(look.section(u' ', 0, 0));
}

// Of one look. Several are versions of the same photo, which their sizes tell from each other.
void match(const QList<const Known *> &before, const QStringList &now, const QHash<QString, FileStamp> &files,
           qsizetype most, QList<RewrittenPhotos::Match> &matches)
{
    if (before.size() > most || now.size() > most)
        return;
    const auto isLike = [&](const Known *photo, const QString &name) {
        return isNear(photo->sizes, {files[name].size});
    };
    for (const Known *photo : before) {
        const auto isIt = [&](const QString &name) { return isLike(photo, name); };
        const auto name = std::find_if(now.begin(), now.end(), isIt);
        if (!photo->isGone || name == now.end() || std::count_if(now.begin(), now.end(), isIt) != 1 ||
            std::count_if(before.begin(), before.end(), [&](const Known *other) { return isLike(other, *name); }) != 1)
            continue;
        matches << *photo;
        matches.last().now = *name;
        matches.last().file = files[*name];
    }
}
} // namespace

QList<RewrittenPhotos::Match> RewrittenPhotos::find(const QString &folder, SQLiteDB &db)
{
    const QHash<QString, FileStamp> files = unknownFiles(folder, db);
    QList<Known> known = files.isEmpty() ? QList<Known>() : readKnown(db);
    std::set<qint64> sizes, gone;
    for (const FileStamp &file : files)
        sizes.insert(file.size);
    for (Known &photo : known) {
        photo.isGone = isNear(photo.sizes, sizes) && Files::isGone(FileNames::join(folder, photo.before));
        if (photo.isGone)
            gone.insert(photo.sizes.begin(), photo.sizes.end());
    }
    QStringList names;
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        if (isNear(file->size, gone))
            names << file.key();
    }
    const QHash<QString, QStringList> news = readLooks(names, folder);
    QHash<QString, QList<const Known *>> before;
    for (const Known &photo : std::as_const(known)) {
        if (news.contains(photo.look))
            before[photo.look] << &photo;
    }
    qsizetype explained = 0;
    for (auto look = before.cbegin(); look != before.cend(); ++look)
        explained += news[look.key()].size();
    QList<Match> matches;
    for (auto look = before.cbegin(); look != before.cend(); ++look) {
        const bool areVersions = isTelling(look.key());
        if (areVersions || explained * 2 >= files.size())
            match(*look, news[look.key()], files, areVersions ? MostVersions : 1, matches);
    }
    return matches;
}

static bool noteDatesOf(const QStringList &names, const QString &folder, DatabaseWriter &writer)
{
    QList<FileStamp> files;
    for (const QString &name : names)
        files << SeenPhoto::now(FileNames::join(folder, name)).file;
    const auto captures = readCaptures(names, folder);
    const auto note = [&](SQLiteDB::Transaction &transaction) {
        PhotoNames known(transaction);
        for (qsizetype i = 0; i < names.size(); ++i) {
            if (captures[i] && known.isOf(names[i], files[i]))
                transaction.exec(QStringLiteral("UPDATE photos SET captured_at = ?, width = ?, height = ? "
                                                "WHERE filename = ? AND analyzed = 0"),
                                 {captures[i]->time, captures[i]->size.width(), captures[i]->size.height(), names[i]});
        }
    };
    return bool(writer.writeAndWait(folder, note));
}

void RewrittenPhotos::noteDates(const QString &folder, DatabaseWriter &writer, Lending &lending)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    QStringList names;
    (void)(*db)->query(QStringLiteral("SELECT filename FROM photos WHERE analyzed = 0 AND width IS NULL"), {},
                       [&](const SQLiteDB::Row &row) { names << row.string(0).value_or(QString()); });
    bool isNoted = true;
    for (qsizetype first = 0; isNoted && first < names.size(); first += NotedAtOnce) {
        const QStringList some = names.mid(first, NotedAtOnce);
        isNoted &= lending.use([&] { isNoted = noteDatesOf(some, folder, writer); });
    }
}
