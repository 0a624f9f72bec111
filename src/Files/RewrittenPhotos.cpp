#include "Files/RewrittenPhotos.h"

#include "Files/DatabaseWriter.h"
#include "Files/FolderDatabase.h"
#include "Files/GonePhotos.h"
#include "Photos/Photo.h"
#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Threads.h"

#include <numeric>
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
    // Empty without a date.
    QString look(const QString &name, double journey) const
    {
        return time ? RewrittenPhotos::lookOf(name, *time + journey, size) : QString();
    }
};

bool isNear(qint64 size, const std::set<qint64> &sizes)
{
    const auto next = sizes.lower_bound(size - MostNotes);
    return next != sizes.end() && *next <= size + MostNotes;
}

// Two cameras take photos in the same second, and all raw photos of some are equally large: a few new ones that look
// like deleted ones say nothing, only when most of them do.
bool isTelling(const QString &look)
{
    return !look.contains(QStringLiteral(".000 ")) && !Photo::rawExtensions().contains(look.section(u' ', 0, 0));
}

// Cameras tell no time zone: when this computer has travelled, all photos seem to be taken some hours earlier or later
// than before. Whole seconds fit by chance after some journey, and a steady rhythm after many: those tell of none.
double journeyOf(const QList<RewrittenPhotos::Before> &before, const QList<RewrittenPhotos::Now> &now,
                 const QList<std::optional<Capture>> &captures)
{
    constexpr int ZoneStep = 900, Farthest = 26 * 3600;
    constexpr qsizetype Fewest = 3, Enough = 200;
    QSet<QString> gone;
    for (const RewrittenPhotos::Before &photo : before) {
        if (photo.isGone)
            gone << photo.look;
    }
    QList<qsizetype> exact;
    for (qsizetype i = 0; i < now.size() && exact.size() < Enough; ++i) {
        if (captures[i] && captures[i]->time && *captures[i]->time != std::floor(*captures[i]->time))
            exact << i;
    }
    int journey = 0;
    qsizetype most = 0, next = 0;
    for (int seconds = -Farthest; seconds <= Farthest && exact.size() >= Fewest; seconds += ZoneStep) {
        const qsizetype fitting = std::count_if(exact.begin(), exact.end(), [&](qsizetype i) {
            return gone.contains(captures[i]->look(now[i].path, seconds));
        });
        next = std::max(next, std::min(most, fitting));
        if (fitting > most)
            journey = seconds;
        most = std::max(most, fitting);
    }
    return most >= Fewest && 2 * most >= exact.size() && 2 * next <= most ? journey : 0;
}

// Positions of photos with the same look.
struct Alike {
    QList<qsizetype> before, now;
};
QHash<QString, Alike> sorted(const QList<RewrittenPhotos::Before> &before, const QStringList &looks)
{
    QHash<QString, Alike> all;
    for (qsizetype i = 0; i < looks.size(); ++i) {
        if (!looks[i].isEmpty())
            all[looks[i]].now << i;
    }
    for (qsizetype i = 0; i < before.size(); ++i) {
        if (const auto alike = all.find(before[i].look); alike != all.end())
            alike->before << i;
    }
    all.removeIf([](const auto &alike) { return alike->before.isEmpty(); });
    return all;
}

QHash<QString, FileStamp> photoFiles(const QString &folder)
{
    QHash<QString, FileStamp> files;
    if (const auto all = Files::regularFiles(folder)) {
        for (const FolderEntry &file : *all) {
            if (Photo::isPhotoName(file.name))
                files.insert(file.name, FileStamp::of(file.status));
        }
    }
    return files;
}
} // namespace

QString RewrittenPhotos::lookOf(const QString &name, double capturedAt, const QSize &size)
{
    return QStringLiteral("%1 %2 %3 %4")
        .arg(FileNames::extensionOf(name), QString::number(capturedAt, 'f', 3))
        .arg(std::min(size.width(), size.height())) // it may have been turned
        .arg(std::max(size.width(), size.height()));
}

QList<RewrittenPhotos::Pair> RewrittenPhotos::match(const QList<Before> &before, const QList<Now> &now,
                                                    const std::function<void()> &read)
{
    std::set<qint64> gone;
    for (const Before &photo : before) {
        if (photo.isGone)
            gone.insert(photo.sizes.begin(), photo.sizes.end());
    }
    QList<std::optional<Capture>> captures(now.size());
    Threads::parallel(int(now.size()), Readers, [&, capture = captures.data()](int i) {
        capture[i] = isNear(now[i].size, gone) ? Capture::read(now[i].path) : std::nullopt;
        read();
    });
    const double journey = journeyOf(before, now, captures);
    QStringList looks;
    for (qsizetype i = 0; i < now.size(); ++i)
        looks << (captures[i] ? captures[i]->look(now[i].path, journey) : QString());
    const QHash<QString, Alike> all = sorted(before, looks);
    const auto explained =
        std::accumulate(all.begin(), all.end(), qsizetype(0),
                        [](qsizetype count, const Alike &alike) { return count + alike.now.size(); });
    QList<Pair> pairs;
    for (auto alike = all.cbegin(); alike != all.cend(); ++alike) {
        // Several with one date are versions of the same photo, which their sizes tell from each other.
        const qsizetype most = isTelling(alike.key()) ? MostVersions : explained * 2 >= now.size() ? 1 : 0;
        if (alike->before.size() > most || alike->now.size() > most)
            continue;
        const auto isLike = [&](qsizetype photo, qsizetype file) {
            return isNear(now[file].size, {before[photo].sizes.begin(), before[photo].sizes.end()});
        };
        for (const qsizetype photo : alike->before) {
            const auto isIt = [&](qsizetype file) { return isLike(photo, file); };
            const auto file = std::find_if(alike->now.begin(), alike->now.end(), isIt);
            if (before[photo].isGone && std::count_if(file, alike->now.end(), isIt) == 1 &&
                std::count_if(alike->before.begin(), alike->before.end(),
                              [&](qsizetype other) { return isLike(other, *file); }) == 1)
                pairs.append({photo, *file});
        }
    }
    return pairs;
}

QList<RewrittenPhotos::Match> RewrittenPhotos::find(const QString &folder, SQLiteDB &db)
{
    const QHash<QString, FileStamp> files = photoFiles(folder);
    QHash<QString, FileStamp> unknown = files;
    QList<NotedFile> known = NotedFile::read(db, PhotoTable::table().name());
    for (const NotedFile &photo : std::as_const(known)) {
        // One that was still being written when somebody looked is new as well.
        const auto file = unknown.constFind(photo.name);
        if (file != unknown.cend() && (photo.isMeasured || photo.isLike(*file)))
            unknown.erase(file);
    }
    if (unknown.isEmpty())
        return {};
    known.removeIf([](const NotedFile &photo) { return !photo.capturedAt; });
    const qsizetype aside = known.size();
    known += GonePhotos::read(
        db, QStringLiteral("WHERE captured_at IS NOT NULL AND filename NOT IN (SELECT filename FROM photos)"));
    QList<Before> before;
    FormerNames names(folder);
    for (const NotedFile &photo : std::as_const(known))
        before.append({lookOf(photo.name, *photo.capturedAt, photo.pixels),
                       {photo.first.size, photo.last.size},
                       !files.contains(photo.name) && names.isGone(photo.name)});
    QList<Now> now;
    for (auto file = unknown.cbegin(); file != unknown.cend(); ++file)
        now.append({FileNames::join(folder, file.key()), file->size});
    QList<Match> matches;
    for (const Pair &pair : match(before, now)) {
        const NotedFile &photo = known[pair.before];
        const QString name = FileNames::nameOf(now[pair.now].path);
        matches.append({photo.name, name, photo.first, files[name], pair.before >= aside});
    }
    return matches;
}

static bool noteDatesOf(const QStringList &names, const QString &folder, DatabaseWriter &writer)
{
    QList<FileStamp> files;
    for (const QString &name : names)
        files << SeenPhoto::now(FileNames::join(folder, name)).file;
    QList<std::optional<Capture>> captures(names.size());
    Threads::parallel(int(names.size()), Readers, [&names, &folder, capture = captures.data()](int i) {
        capture[i] = Capture::read(FileNames::join(folder, names[i]));
    });
    if (std::none_of(captures.begin(), captures.end(), [](const auto &capture) { return capture.has_value(); }))
        return true;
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
