#include "PhotoLookup.h"

#include "Catalog/CatalogDate.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Files/Identity/SamePhoto.h"
#include "Files/Identity/SeenPhoto.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <cmath>

namespace
{
constexpr double Endless = std::numeric_limits<double>::infinity();
constexpr double LatestDate = 1e11; // what lies beyond is no date that a calendar knows

std::optional<double> dateOf(const SQLiteDB::Row &row, int captured, const QString &name, int mtime)
{
    std::optional<double> date;
    row.get(captured, date);
    if (!date)
        date = CatalogDate::guess(name, row.number(mtime).value_or(0));
    return date && std::abs(*date) < LatestDate ? date : std::nullopt;
}

// A file of this name that was taken so long before or after is another photo; clocks are set right by less.
bool isOtherPhoto(std::optional<double> one, std::optional<double> other)
{
    constexpr double twoDays = 2 * 86400;
    return one && other && std::abs(*one - *other) > twoDays;
}

// Or it is the same one, whose date the user has corrected by more: that hardly changes its size, and copies in a
// backup still have the old date.
bool isDatedAnew(qint64 size, qint64 copy)
{
    constexpr qint64 MostWritten = 65536;
    return size >= 0 && std::abs(size - copy) < MostWritten;
}

bool isSameMoment(std::optional<double> one, std::optional<double> other)
{
    return one && other && CatalogDate::isOneMoment(*one - *other);
}

// The picture of a file that isn't as the catalog has seen it. Nothing when it can't be read now.
std::optional<qint64> newPicture(const NotedFile &photo, const QString &path)
{
    const FileStamp file = SeenPhoto::now(path).file;
    const auto imprint = file.size < 0 || photo.isLike(file) ? std::nullopt : Imprint::read(path);
    return imprint == photo.imprint ? std::nullopt : imprint;
}
} // namespace

QString PhotoLookup::listOf(const QList<qint64> &numbers)
{
    QStringList texts;
    for (const qint64 number : numbers)
        texts << QString::number(number);
    return u'[' + texts.join(u',') + u']';
}

Result<void> PhotoLookup::open()
{
    if (m_db)
        return {};
    auto opened = CatalogDatabase::open(m_directory);
    if (!opened)
        return opened.failure();
    m_db = *opened;
    return {};
}

Result<QHash<qint64, PhotoLookup::Home>> PhotoLookup::homes()
{
    const auto volumes = m_db->volumes();
    const auto folders = volumes ? m_db->folders() : std::nullopt;
    if (!folders)
        return Failure{m_db->connection().lastError()};
    const MountTable mounts = m_mounts();
    QHash<qint64, Home> homes;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        const Volume *connected = mounts.withKey(volume.key);
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            if (folder.volume == volume.id && !CatalogDatabase::isRejected(folder.path))
                homes[folder.id] = {MountTable::absolute(connected ? connected->mount : volume.mount, folder.path),
                                    connected == nullptr};
        }
    }
    return homes;
}

Result<PhotoLookup::Photos> PhotoLookup::photos(const std::optional<QList<qint64>> &ids, std::optional<double> from,
                                                std::optional<double> to)
{
    Photos found;
    if (ids && ids->isEmpty())
        return found;
    if (const auto opened = open(); !opened)
        return opened.failure();
    const auto homes = this->homes();
    if (!homes)
        return homes.failure();
    const double first = from.value_or(-Endless), end = to.value_or(Endless);
    const bool isDated = from || to;
    QStringList conditions{QStringLiteral("1")};
    SQLiteDB::Values values;
    if (ids) {
        conditions << QStringLiteral("f.id IN (SELECT value FROM json_each(?))");
        values << listOf(*ids);
    }
    if (isDated) {
        conditions << QStringLiteral("((f.captured_at >= ? AND f.captured_at < ?) OR f.captured_at IS NULL)");
        values << first << end;
    }
    const QString sql = QStringLiteral("SELECT f.id, f.folder_id, f.name, f.captured_at, %1, f.width, f.height "
                                       "FROM files f WHERE ")
                            .arg(CatalogDatabase::FirstTime) +
                        conditions.join(QStringLiteral(" AND "));
    const bool isRead = m_db->connection().query(sql, values, [&](const SQLiteDB::Row &row) {
        const auto home = homes->constFind(row.integer(1).value_or(0));
        if (home == homes->cend())
            return;
        Photo photo{.id = row.integer(0).value_or(0), .folder = home->path};
        row.get(2, photo.name);
        photo.time = dateOf(row, 3, photo.name, 4);
        if (isDated && !(photo.time && *photo.time >= first && *photo.time < end))
            return;
        row.get(5, photo.width);
        row.get(6, photo.height);
        if (home->isAway)
            found.away.insert(photo.id);
        else
            found.photos.append(photo);
    });
    return isRead ? Result<Photos>(found) : Failure{m_db->connection().lastError()};
}

Result<QHash<qint64, PhotoLookup::Lost>> PhotoLookup::lost(const QList<Known> &photos)
{
    QList<qint64> ids;
    for (const Known &photo : photos)
        ids.append(photo.id);
    QHash<qint64, Lost> lost;
    bool isRead = m_db->connection().query(
        QStringLiteral("SELECT value, d.name, d.size, d.mtime, d.imprint FROM json_each(?) "
                       "LEFT JOIN departed d ON d.id = value WHERE value NOT IN (SELECT id FROM files)"),
        {listOf(ids)}, [&](const SQLiteDB::Row &row) {
            lost[row.integer(0).value_or(0)] = {
                row.string(1), {row.integer(2).value_or(-1), row.number(3).value_or(-1)}, row.integer(4).value_or(0)};
        });
    QHash<qint64, std::pair<double, qint64>> present;
    isRead = isRead &&
             m_db->connection().query(
                 QStringLiteral("SELECT id, captured_at, size FROM files WHERE id IN (SELECT value "
                                "FROM json_each(?)) AND captured_at IS NOT NULL"),
                 {listOf(ids)}, [&](const SQLiteDB::Row &row) {
                     present[row.integer(0).value_or(0)] = {row.number(1).value_or(0), row.integer(2).value_or(-1)};
                 });
    for (const Known &photo : photos) {
        const auto now = present.constFind(photo.id);
        if (now != present.cend() && isOtherPhoto(now->first, photo.time))
            lost[photo.id] = {{}, {now->second, -1}};
    }
    return isRead ? Result(lost) : Failure{m_db->connection().lastError()};
}

// Compares photos that are lost with all that the catalog has, which takes one look at each.
class PhotoLookup::Search
{
public:
    Search(const QList<Known> &photos, const QHash<qint64, Lost> &lost) : m_lost(lost)
    {
        for (const Known &photo : photos) {
            const auto gone = lost.constFind(photo.id);
            if (gone == lost.cend())
                continue;
            m_photos.append(photo);
            m_byName[gone->name.value_or(FileNames::nameOf(photo.path))].append(photo);
        }
    }
    QStringList names() const { return m_byName.keys(); }
    QList<qint64> imprints() const
    {
        QList<qint64> imprints;
        for (const Lost &photo : m_lost) {
            if (photo.imprint)
                imprints.append(photo.imprint);
        }
        return imprints;
    }

    void compare(const SQLiteDB::Row &row, const Home &home)
    {
        const qint64 id = row.integer(0).value_or(0), imprint = row.integer(6).value_or(0);
        const QString path = FileNames::join(home.path, row.string(2).value_or(QString()));
        const auto time = row.number(3);
        const FileStamp file{row.integer(4).value_or(-1), row.number(5).value_or(-1)};
        if (imprint && !home.isAway)
            m_pictures[imprint] = std::max(m_pictures.value(imprint), id);
        for (const Known &photo : m_byName.value(FileNames::nameOf(path))) {
            const Lost gone = m_lost[photo.id];
            const bool isSame = isSameMoment(time, photo.time), wasKnown = gone.name.has_value();
            const bool isThere = path == photo.path;
            if (isThere && (isSame || (!time && !wasKnown)))
                m_found[photo.id] = id;
            else if (wasKnown && gone.stamp.isSame(file) && !home.isAway)
                m_copies[photo.id] = std::max(m_copies.value(photo.id), id);
            else if (isSame && !wasKnown && !isDatedAnew(gone.stamp.size, file.size))
                m_alike[photo.id].append(id);
            else if (isThere && time)
                m_replaced << photo.id;
        }
    }

    QHash<qint64, qint64> numbers()
    {
        for (auto photo = m_alike.cbegin(); photo != m_alike.cend(); ++photo) {
            if (photo->size() == 1 && !m_found.contains(photo.key()))
                m_found[photo.key()] = photo->first();
        }
        QStringList formerPaths; // of those that have copies
        for (const Known &photo : std::as_const(m_photos)) {
            const qint64 same = m_pictures.value(m_lost[photo.id].imprint);
            if (same && !m_copies.contains(photo.id))
                m_copies[photo.id] = same;
            if (m_copies.contains(photo.id) && !m_replaced.contains(photo.id))
                formerPaths << photo.path;
        }
        // Whoever only took a folder out of the library may add it again.
        const QSet<QString> present = HangingDrives::instance()->existing(formerPaths);
        for (const Known &photo : std::as_const(m_photos)) {
            if (m_copies.contains(photo.id) && !m_found.contains(photo.id) && !present.contains(photo.path))
                m_found[photo.id] = m_copies[photo.id];
        }
        return m_found;
    }

private:
    const QHash<qint64, Lost> m_lost;
    QList<Known> m_photos; // those that are lost
    QHash<QString, QList<Known>> m_byName;
    QHash<qint64, qint64> m_found, m_copies;
    QHash<qint64, qint64> m_pictures; // the newest file of each
    QHash<qint64, QList<qint64>> m_alike;
    QSet<qint64> m_replaced; // other photos have their places
};

Result<QHash<qint64, qint64>> PhotoLookup::newNumbers(const QList<Known> &photos)
{
    if (const auto opened = open(); !opened)
        return opened.failure();
    const auto lost = this->lost(photos);
    if (!lost || lost->isEmpty())
        return lost ? Result(QHash<qint64, qint64>()) : lost.failure();
    const auto homes = this->homes();
    if (!homes)
        return homes.failure();
    Search search(photos, *lost);
    const QJsonDocument names(QJsonArray::fromStringList(search.names()));
    const bool isRead = m_db->connection().query(
        QStringLiteral("SELECT id, folder_id, name, captured_at, size, mtime, imprint FROM files "
                       "WHERE name IN (SELECT value FROM json_each(?)) OR imprint IN (SELECT value FROM json_each(?))"),
        {QString::fromUtf8(names.toJson(QJsonDocument::Compact)), listOf(search.imprints())},
        [&](const SQLiteDB::Row &row) {
            const auto home = homes->constFind(row.integer(1).value_or(0));
            if (home != homes->cend())
                search.compare(row, *home);
        });
    return isRead ? Result(search.numbers()) : Failure{m_db->connection().lastError()};
}

Result<QHash<qint64, NotedFile>> PhotoLookup::noted(const QList<Known> &photos)
{
    if (const auto opened = open(); !opened)
        return opened.failure();
    QList<qint64> ids;
    for (const Known &photo : photos)
        ids.append(photo.id);
    QHash<qint64, NotedFile> noted;
    const QString sql =
        QStringLiteral("WITH wanted AS (SELECT value AS id FROM json_each(?)) "
                       "SELECT id, name, size, mtime, captured_at, imprint FROM files WHERE id IN wanted "
                       "UNION ALL SELECT id, name, size, mtime, NULL, imprint FROM departed WHERE id IN wanted");
    const bool isRead = m_db->connection().query(sql, {listOf(ids)}, [&](const SQLiteDB::Row &row) {
        const FileStamp file{row.integer(2).value_or(-1), row.number(3).value_or(-1)};
        noted[row.integer(0).value_or(0)] = {
            row.string(1).value_or(QString()), file, file, false, row.number(4), row.integer(5)};
    });
    return isRead ? Result(noted) : Failure{m_db->connection().lastError()};
}

Result<QSet<qint64>> PhotoLookup::replaced(const QList<Known> &photos)
{
    const auto noted = this->noted(photos);
    if (!noted)
        return noted.failure();
    constexpr int AtOnce = 16; // a share takes its time for each file, but not longer for many
    QList<std::optional<qint64>> pictures(photos.size());
    Threads::parallel(int(photos.size()), AtOnce, [&, all = pictures.data()](int i) {
        const auto photo = noted->constFind(photos[i].id);
        if (photo != noted->cend() && !HangingDrives::instance()->contains(photos[i].path))
            all[i] = newPicture(*photo, photos[i].path);
    });
    AnalyzedPhotos catalog(*m_db, m_mounts());
    QHash<QString, QHash<QString, AnalyzedPhotos::File>> folders;
    QSet<qint64> replaced;
    for (qsizetype i = 0; i < photos.size(); ++i) {
        if (!pictures[i])
            continue;
        const auto &[id, path, time] = photos[i];
        const NotedFile &photo = *noted->constFind(id);
        const QString folder = FileNames::folderOf(path);
        if (!folders.contains(folder))
            folders[folder] = catalog.files(folder);
        // A copy may stand for the photo: where its picture isn't known, only the dates tell.
        const qint64 there = photo.imprint ? folders[folder].value(FileNames::nameOf(path)).id : 0;
        if ((there && there != id) || SamePhoto::isAnother(photo, path, pictures[i]))
            replaced.insert(id);
    }
    return replaced;
}

// Raw files of one camera may all have the same size: only the name and the moment with it tell that two are the same.
Result<QHash<qint64, QString>> PhotoLookup::copiesOf(const QList<qint64> &ids)
{
    if (const auto opened = open(); !opened)
        return opened.failure();
    const auto homes = this->homes();
    if (!homes)
        return homes.failure();
    QList<std::pair<qint64, QString>> found;
    const QString sql = QStringLiteral(
        "WITH lost AS (SELECT id, name, size, captured_at, NULL AS mtime FROM files "
        "WHERE id IN (SELECT value FROM json_each(?1)) AND captured_at IS NOT NULL "
        "UNION ALL SELECT id, name, size, NULL, mtime FROM departed WHERE id IN (SELECT value FROM json_each(?1))) "
        "SELECT lost.id, f.folder_id, f.name FROM lost CROSS JOIN files f ON f.name = lost.name AND f.size = lost.size "
        "AND f.id <> lost.id AND (f.captured_at = lost.captured_at OR ABS(f.mtime - lost.mtime) < 0.01)");
    const bool isRead = m_db->connection().query(sql, {listOf(ids)}, [&](const SQLiteDB::Row &row) {
        const auto home = homes->constFind(row.integer(1).value_or(0));
        if (home != homes->cend() && !home->isAway)
            found.append({row.integer(0).value_or(0), FileNames::join(home->path, row.string(2).value_or(QString()))});
    });
    QStringList paths;
    for (const auto &[id, path] : std::as_const(found))
        paths.append(path);
    const QSet<QString> present = HangingDrives::instance()->existing(paths);
    QHash<qint64, QString> copies;
    for (const auto &[id, path] : std::as_const(found)) {
        if (present.contains(path) && !copies.contains(id))
            copies.insert(id, path);
    }
    return isRead ? Result(copies) : Failure{m_db->connection().lastError()};
}

Result<PhotoLookup::Areas> PhotoLookup::withPeople(const QList<qint64> &persons)
{
    Areas areas;
    const QString file = FileNames::join(m_directory, QStringLiteral("people.db"));
    if (!Files::exists(file)) // nobody was looked for yet
        return areas;
    if (const auto opened = open(); !opened)
        return opened.failure();
    if (!m_db->attach(file, QStringLiteral("peopledb")))
        return Failure{m_db->connection().lastError()};
    // Who was merged into somebody else since is that person now.
    const bool hasMerges = !m_db->connection().columns(QStringLiteral("merged")).isEmpty();
    const QString merges = hasMerges ? QStringLiteral(" UNION SELECT asked, into_id FROM now "
                                                      "JOIN peopledb.merged ON person_id = now.id")
                                     : QString();
    const QString sql = QStringLiteral("WITH RECURSIVE now(asked, id) AS (SELECT value, value FROM json_each(?)%1) "
                                       "SELECT file_id, asked, MAX(area) FROM now "
                                       "JOIN peopledb.faces ON person_id = now.id GROUP BY file_id, asked");
    const bool isRead = m_db->connection().query(sql.arg(merges), {listOf(persons)}, [&](const SQLiteDB::Row &row) {
        std::optional<double> area;
        row.get(2, area);
        areas[row.integer(0).value_or(0)][row.integer(1).value_or(0)] = area.value_or(0);
    });
    return isRead ? Result<Areas>(areas) : Failure{m_db->connection().lastError()};
}
