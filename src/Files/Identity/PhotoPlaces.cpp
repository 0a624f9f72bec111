#include "Files/Identity/PhotoPlaces.h"

#include "Files/Identity/PlacesDatabase.h"
#include "Files/Identity/SeenPhoto.h"
#include "Platform/System/Threads.h"

#include <QSet>

namespace
{
constexpr int Readers = 4;

QList<PhotoPlace> read(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values)
{
    QList<PhotoPlace> places;
    (void)PlacesDatabase::read(db, condition, values, [&](const PhotoPlace &place) { places << place; });
    return places;
}

// Of a file that an earlier version has noted without its picture.
QList<PhotoPlace> notedByFile(SQLiteDB &db, const QString &name, const FileStamp &file)
{
    constexpr double cutOff = 2; // seconds, on memory cards
    QList<PhotoPlace> places =
        read(db, QStringLiteral("imprint IS NULL AND file_size = ? AND mtime BETWEEN ? AND ? ORDER BY work.rowid DESC"),
             {file.size, file.mtime - cutOff, file.mtime + cutOff});
    places.removeIf([&](const PhotoPlace &place) { return !place.file.isSame(file); });
    // All raw photos of a camera may be equally large, and those of a burst have one time.
    QSet<QString> names;
    for (const PhotoPlace &place : std::as_const(places))
        names << place.name;
    if (names.size() > 1)
        places.removeIf([&](const PhotoPlace &place) { return place.name != name; });
    return places;
}

// Where a folder has several copies, only those count that are most like the file.
QList<PhotoPlace> likestOfEachFolder(const QList<PhotoPlace> &places, const SeenPhoto &photo)
{
    const auto like = [&](const PhotoPlace &place) { return likeness({place.name, place.file}, photo); };
    QHash<QString, int> best;
    for (const PhotoPlace &place : places)
        best[place.folder] = std::max(best.value(place.folder, 0), like(place));
    QList<PhotoPlace> likest = places;
    likest.removeIf([&](const PhotoPlace &place) { return like(place) < best[place.folder]; });
    return likest;
}

struct ReadPicture {
    SeenPhoto photo; // as it was then
    std::optional<qint64> imprint;
};

void remember(const QString &folder, const QList<ReadPicture> &pictures)
{
    const auto db = pictures.isEmpty() ? nullptr : PlacesDatabase::open();
    const auto number = db ? PlacesDatabase::numberOf(FileNames::standardized(folder), *db) : std::nullopt;
    if (!number)
        return;
    SQLiteDB::Transaction transaction(*db);
    for (const auto &[photo, imprint] : pictures) {
        const QString name = FileNames::nameOf(photo.path);
        if (imprint)
            transaction.exec(
                QStringLiteral("INSERT INTO work (folder, imprint, filename, file_size, mtime) SELECT ?, ?, "
                               "?, ?, ? WHERE NOT EXISTS (SELECT 1 FROM work WHERE folder = ? AND "
                               "imprint = ? AND filename = ?)"),
                {*number, *imprint, name, photo.file.size, photo.file.mtime, *number, *imprint, name});
    }
    (void)transaction.commit();
}
} // namespace

QHash<QString, QList<PhotoPlace>> PhotoPlaces::of(const QHash<QString, FileStamp> &files,
                                                  const QHash<QString, qint64> &imprints)
{
    QHash<QString, QList<PhotoPlace>> found;
    const auto db = PlacesDatabase::open();
    if (!db)
        return found;
    const auto order = [](const PhotoPlace &place) {
        return std::tuple(place.decision.flag == QStringLiteral("reject"), place.isNothing(), -place.decidedAt);
    };
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        const QString &name = file.key();
        if (file->size <= 0) // nothing tells it from others
            continue;
        const QString isSame = QStringLiteral("imprint = ? ORDER BY filename = ? DESC LIMIT 100"); // of identical files
        QList<PhotoPlace> places = notedByFile(*db, name, *file);
        if (const auto imprint = imprints.constFind(name); imprint != imprints.cend())
            places = read(*db, isSame, {*imprint, name}) + places;
        std::stable_sort(places.begin(), places.end(),
                         [&](const PhotoPlace &a, const PhotoPlace &b) { return order(a) < order(b); });
        if (!places.isEmpty())
            found.insert(name, likestOfEachFolder(places, {name, *file}));
    }
    return db->isDamaged() && PlacesDatabase::mend() ? of(files, imprints) : found;
}

QList<PhotoPlace> PhotoPlaces::in(const QString &folder)
{
    const auto db = PlacesDatabase::open();
    return db ? read(*db, QStringLiteral("path = ?"), {FileNames::standardized(folder)}) : QList<PhotoPlace>();
}

QStringList PhotoPlaces::folders()
{
    QStringList paths;
    if (const auto db = PlacesDatabase::open())
        (void)db->query(QStringLiteral("SELECT path FROM folders"), {},
                        [&](const SQLiteDB::Row &row) { paths << row.string(0).value_or(QString()); });
    return paths;
}

void PhotoPlaces::forget(const QList<PhotoPlace> &places)
{
    const auto db = places.isEmpty() ? nullptr : PlacesDatabase::open();
    if (!db)
        return;
    QHash<QString, std::optional<qint64>> folders;
    for (const PhotoPlace &place : places)
        folders.insert(place.folder, {});
    for (auto folder = folders.begin(); folder != folders.end(); ++folder)
        (void)db->query(QStringLiteral("SELECT id FROM folders WHERE path = ?"), {folder.key()},
                        [&](const SQLiteDB::Row &row) { *folder = row.integer(0); });
    SQLiteDB::Transaction transaction(*db);
    for (const PhotoPlace &place : places) {
        if (const auto folder = folders[place.folder])
            PlacesDatabase::remove(transaction, *folder, place.name, place.imprint);
    }
    (void)transaction.commit();
}

QHash<QString, qint64> PhotoPlaces::imprints(const QHash<QString, FileStamp> &files, const QString &folder,
                                             Reading reading)
{
    QHash<QString, qint64> known;
    for (const PhotoPlace &place : files.isEmpty() || reading == Reading::Again ? QList<PhotoPlace>() : in(folder)) {
        if (place.imprint && place.file.isExactly(files.value(place.name)))
            known.insert(place.name, *place.imprint);
    }
    QStringList names = files.keys();
    names.removeIf([&](const QString &name) { return known.contains(name); });
    QList<ReadPicture> read(names.size());
    Threads::parallel(int(names.size()), Readers, [&names = std::as_const(names), &folder, all = read.data()](int i) {
        all[i].photo = SeenPhoto::now(FileNames::join(folder, names[i]));
        all[i].imprint = all[i].photo.imprint();
    });
    remember(folder, read);
    for (qsizetype i = 0; i < names.size(); ++i) {
        if (read[i].imprint)
            known.insert(names[i], *read[i].imprint);
    }
    return known;
}
