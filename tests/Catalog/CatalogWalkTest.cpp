/*
 * Makes random changes to files on three drives and, after each round, demands that a scanned
 * catalog lists just the photos World knows of. World gives each photo a number that doesn't
 * depend on its path, and the fixture remembers which catalog id each number got, so a photo that
 * was renamed, moved or edited must turn up with its old id. A round goes change, settle, check,
 * in that order, as check reads what the scan has stored. The seed decides the walk, and odd seeds
 * add bursts of photos that look alike.
 */
#include "Catalog/CatalogCrawler.h"
#include "Catalog/Drives.h"
#include "Photos/Photo.h"
#include "Support/PhotoFiles.h"

#include <QDirIterator>
#include <filesystem>
#include <random>

namespace
{
namespace fs = std::filesystem;

struct Row {
    qint64 id = 0;
    qint64 size = 0;
};
using Rows = QMap<QString, Row>; // by drive and path

// Does to files what people and programs do, and knows which photo is where.
class World
{
public:
    explicit World(unsigned seed) : m_random(seed), m_hasBursts(seed % 2) {}

    Drives drives{{QStringLiteral("home"), QStringLiteral("card"), QStringLiteral("archive")}};
    // Photos on an unplugged drive stay in here, and the catalog has to keep them too.
    QMap<QString, int> photos; // by path: which photo it is
    QSet<int> unrecognisable;  // so much happened to them at once
    QStringList told;          // what happened in the last round

    void change()
    {
        m_written.clear();
        m_retouched.clear();
        told.clear();
        // The state that the last scan saw. Only the difference to this counts: a photo moved away
        // and back within the round has not moved at all.
        const QMap<QString, int> before = photos;
        if (pick(4) == 0)
            plug(); // what happened on a drive just before it went is seen when it comes back
        const int steps = 1 + pick(8);
        for (int step = 0; step < steps; ++step)
            (this->*oneOf(std::array{&World::edit, &World::rewrite, &World::retouch, &World::rename, &World::move,
                                     &World::remove, &World::swap, &World::moveFolder, &World::removeFolder}))();
        // Imports use paths from before the round, so a new photo may land where an old one lay
        // until just now. With no such paths, as in the first round, photos are created instead.
        for (int news = pick(4); news > 0; --news)
            pick(2) && !before.isEmpty() ? importAs(oneOf(before.keys())) : create();
        findUnrecognisable(before);
    }
    // By itself, and not for long: when both change places, nobody can tell.
    void removeCopy()
    {
        photos.remove(m_copy);
        fs::remove(m_copy.toStdString());
    }
    // Same bytes, size and time as the original, but a number of its own, so check() fails if the
    // copy takes over the original's id. It gets no entry in m_bursts and has to be gone before
    // the next change().
    void copy()
    {
        if (const QString from = anyPhoto(); !from.isEmpty()) {
            const QString to = newName(anyFolder());
            fs::copy_file(from.toStdString(), to.toStdString());
            fs::last_write_time(to.toStdString(), fs::last_write_time(from.toStdString()));
            photos[to] = ++m_last;
            m_copy = to;
        }
    }

private:
    // Photos of a burst may be taken for each other then, also later on.
    void findUnrecognisable(const QMap<QString, int> &before)
    {
        for (auto photo = photos.cbegin(); photo != photos.cend(); ++photo) {
            // A photo that is new in this round has no former path. Its present one stands in, so
            // it counts as neither renamed nor moved.
            const QString was = before.key(*photo, photo.key());
            const bool hasNewName = FileNames::nameOf(was) != FileNames::nameOf(photo.key());
            const bool hasNewFolder = FileNames::folderOf(was) != FileNames::folderOf(photo.key());
            // A changed picture is known again by its whole path, so one new part of it is too
            // much. With the picture left alone, new bytes and a new name still keep the id; new
            // bytes, name and folder together may lose it. In worlds with bursts, a new name and
            // folder are enough for that.
            if ((m_retouched.contains(*photo) && (hasNewName || hasNewFolder)) ||
                ((m_written.contains(*photo) || m_hasBursts) && hasNewName && hasNewFolder))
                m_mixedUp << m_bursts[*photo];
        }
        unrecognisable.clear();
        // One mixed-up photo makes its whole burst doubtful, for the rest of the walk. Without
        // bursts each photo stands for itself, and the doubt ends with the round.
        for (const int photo : std::as_const(photos)) {
            if (m_mixedUp.contains(m_bursts[photo]))
                unrecognisable << photo;
        }
        if (!m_hasBursts)
            m_mixedUp.clear();
    }
    // Gives 0 to count - 1. The count must not be 0, so oneOf() needs a list with something in it.
    int pick(int count) { return int(m_random() % unsigned(count)); }
    template <typename List>
    typename List::value_type oneOf(const List &list)
    {
        return list[pick(int(list.size()))];
    }

    QString anyDrive()
    {
        QStringList connected;
        for (const Volume &volume : drives.mounts().volumes())
            connected << volume.mount;
        return connected.isEmpty() ? QString() : oneOf(connected);
    }
    QString anyFolder()
    {
        // Without a connected drive this would be /Photos at the root of the file system, so
        // callers first make sure of a drive or a reachable photo.
        QString folder = anyDrive() + QStringLiteral("/Photos");
        // In an SQL LIKE, % and _ are wildcards, and Trip is also the beginning of Trip 2. None of
        // these may be taken for another.
        static const QStringList names{QStringLiteral("2024"), QStringLiteral("Trip"), QStringLiteral("Trip 2"),
                                       QStringLiteral("50%_off"), QStringLiteral("b")};
        for (int depth = pick(4); depth > 0; --depth)
            folder += u'/' + oneOf(names);
        QDir().mkpath(folder);
        return folder;
    }
    QString anyPhoto()
    {
        QStringList reachable;
        for (const QString &path : photos.keys()) {
            if (QFile::exists(path))
                reachable << path;
        }
        return reachable.isEmpty() ? QString() : oneOf(reachable);
    }
    QString newName(const QString &folder) { return folder + QStringLiteral("/IMG_%1.JPG").arg(++m_names); }
    // With what somebody has written into it since.
    void write(const QString &path, int photo)
    {
        // The picture follows from the photo and its retouches: photo 3, retouched once, gives 3 *
        // 256 + 1 = 769. Edits change neither, so they leave the picture as it was.
        const QImage picture = PhotoFiles::moment({32, 32}, quint32(photo << 8 | m_looks.value(photo)));
        const QDateTime taken = QDateTime(QDate(2014, 5, 31), QTime(18, 20)).addDays(2 * m_bursts.value(photo));
        const QByteArray date = taken.toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1();
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        // One more blank with each write, so that the same picture written again has another size.
        file.write(PhotoFiles::jpeg(picture, {.taken = date}) + QByteArray(++m_bytes, ' '));
    }
    // Raw files of a burst look all the same from outside.
    void shoot(const QString &path, bool isNext)
    {
        photos[path] = ++m_last;
        // A burst has the number of its first photo: shots 5, 6 and 7 all get 5.
        m_bursts[m_last] = isNext ? m_bursts.value(m_last - 1) : m_last;
        write(path, m_last);
        QFile file(path);
        if (m_hasBursts) {
            // The time is set last, because resizing the file would change it again.
            ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.resize(10000) &&
                        file.setFileTime(QDateTime::fromSecsSinceEpoch(1'500'000'000 + m_bursts[m_last]),
                                         QFileDevice::FileModificationTime));
        }
    }

    void create()
    {
        if (anyDrive().isEmpty())
            return;
        const QString folder = anyFolder();
        for (int shots = m_hasBursts ? 1 + pick(4) : 1, shot = 0; shot < shots; ++shot)
            shoot(newName(folder), shot > 0);
        // A JPEG inside, but no photo by its name. It isn't entered in photos, so check() fails if
        // the catalog lists it.
        write(anyFolder() + QStringLiteral("/notes.txt"), m_last);
    }
    // Cameras count anew: the next card has the same names.
    void importAs(const QString &path)
    {
        // The drive may be gone or the folder moved by now. If a photo still lies at the path, it
        // is overwritten and its number drops out of photos.
        if (!QFile::exists(FileNames::folderOf(path)))
            return;
        shoot(path, false);
        told << QStringLiteral("import ") + path;
    }
    void edit()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            write(path, photos[path]);
            m_written << photos[path];
            told << QStringLiteral("edit ") + path;
        }
    }
    void rewrite()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            // Here another file takes over the name, where edit() writes into the old one. The
            // photo's number stays the same, and so must its id.
            write(path + QStringLiteral(".tmp"), photos[path]);
            fs::rename((path + QStringLiteral(".tmp")).toStdString(), path.toStdString());
            told << QStringLiteral("rewrite ") + path;
            m_written << photos[path];
        }
    }
    void retouch()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            ++m_looks[photos[path]];
            write(path, photos[path]);
            m_retouched << photos[path];
            told << QStringLiteral("retouch ") + path;
        }
    }
    void put(const QString &from, const QString &to)
    {
        fs::rename(from.toStdString(), to.toStdString());
        const int photo = photos.take(from);
        photos[to] = photo;
        told << QStringLiteral("move %1 to %2").arg(from, to);
    }
    void rename()
    {
        if (const QString path = anyPhoto(); !path.isEmpty())
            put(path, newName(FileNames::folderOf(path)));
    }
    void move()
    {
        const QString path = anyPhoto();
        const QString target = path.isEmpty() ? QString() : FileNames::join(anyFolder(), FileNames::nameOf(path));
        // A taken name is left alone, as the rename could replace the file there. This also covers
        // a move into the photo's own folder.
        if (!path.isEmpty() && !QFile::exists(target))
            put(path, target);
    }
    void remove()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            fs::remove(path.toStdString());
            photos.remove(path);
            told << QStringLiteral("remove ") + path;
        }
    }
    void swap()
    {
        const QString a = anyPhoto(), b = anyPhoto();
        // Both are empty when no photo can be reached, so that case ends here too. Among bursts, a
        // swap across folders could change name and folder at once.
        if (a == b || (m_hasBursts && FileNames::folderOf(a) != FileNames::folderOf(b)))
            return;
        const QString aside = a + QStringLiteral(".tmp");
        fs::rename(a.toStdString(), aside.toStdString());
        fs::rename(b.toStdString(), a.toStdString());
        fs::rename(aside.toStdString(), b.toStdString());
        std::swap(photos[a], photos[b]);
        told << QStringLiteral("swap %1 and %2").arg(a, b);
    }
    void moveFolder()
    {
        const QString from = anyDrive().isEmpty() ? QString() : anyFolder();
        const QString to = from.isEmpty() ? QString() : anyFolder() + QStringLiteral("/Moved %1").arg(++m_names);
        // The Photos folder itself stays, as the crawler was told to watch it, and a folder can't
        // be moved into itself.
        if (from.isEmpty() || from.endsWith(QStringLiteral("/Photos")) || FileNames::isInside(to, from))
            return;
        fs::rename(from.toStdString(), to.toStdString());
        told << QStringLiteral("move folder %1 to %2").arg(from, to);
        for (const QString &path : photos.keys()) {
            if (!FileNames::isInside(path, from))
                continue;
            const int photo = photos.take(path);
            // Keeps what follows the old folder, slash included: Trip/b/IMG_3.JPG becomes Moved
            // 4/b/IMG_3.JPG when Trip is moved.
            photos[to + path.mid(from.size())] = photo;
        }
    }
    void removeFolder()
    {
        // Two of three calls do nothing, as one that works may take many photos with it.
        const QString folder = pick(3) || anyDrive().isEmpty() ? QString() : anyFolder();
        if (folder.isEmpty() || folder.endsWith(QStringLiteral("/Photos")))
            return;
        fs::remove_all(folder.toStdString());
        told << QStringLiteral("remove folder ") + folder;
        photos.removeIf([&](const auto &photo) { return FileNames::isInside(photo.key(), folder); });
    }
    void plug()
    {
        static const QStringList names{QStringLiteral("card"), QStringLiteral("archive")};
        const QString drive = oneOf(names);
        told << QStringLiteral("plug or unplug ") + drive;
        drives.isConnected(drive) ? drives.disconnect(drive) : drives.connect(drive);
    }

    std::mt19937 m_random;
    QString m_copy;
    int m_last = 0;
    int m_names = 0;
    int m_bytes = 0;
    const bool m_hasBursts;
    QHash<int, int> m_bursts; // of each photo
    QSet<int> m_mixedUp;      // of these
    QHash<int, int> m_looks;  // how often each was retouched
    QSet<int> m_written, m_retouched;
};

class CatalogWalk : public testing::TestWithParam<int>
{
protected:
    void start()
    {
        // The old crawler must be gone before the next one opens the directory. The assignment
        // alone would build the new one first.
        m_crawler.reset();
        m_crawler = std::make_unique<CatalogCrawler>(
            m_directory, [this] { return m_world.drives.mounts(); }, m_thumbs,
            CatalogCrawler::Reports{[](const CatalogProgress &) {}, [] {}, [](const QString &) {}, [] {}});
        m_crawler->open();
    }
    void settle()
    {
        m_crawler->scanAll();
        m_crawler->wait();
    }
    Rows rows()
    {
        Rows rows;
        const auto db = CatalogDatabase::open(m_directory);
        const auto volumes = (*db)->volumes();
        const auto folders = (*db)->folders();
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            const auto volume = std::find_if(volumes->begin(), volumes->end(),
                                             [&](const auto &row) { return row.id == folder.volume; });
            const auto files = (*db)->files(folder.id);
            EXPECT_EQ(folder.photos, files->size()) << folder.path.toStdString();
            // A folder without photos may stay only if it is at the top or leads to other folders.
            EXPECT_TRUE(folder.photos > 0 || !folder.parent || hasChildren(**db, folder.id));
            for (const CatalogDatabase::FileRow &file : *files)
                rows[m_world.drives.path(volume->name) + u'/' + folder.path + u'/' + file.name] = {file.id, file.size};
        }
        return rows;
    }
    static bool hasChildren(CatalogDatabase &db, qint64 parent)
    {
        const auto folders = db.folders();
        return std::any_of(folders->begin(), folders->end(), [&](const auto &row) { return row.parent == parent; });
    }
    // What is on the disks, and that each photo has the id that it always had.
    void check()
    {
        const Rows now = rows();
        // Both maps are sorted by path, so a missing photo and a surplus one both show up here.
        EXPECT_EQ(now.keys(), m_world.photos.keys());
        for (auto row = now.cbegin(); row != now.cend(); ++row) {
            const int photo = m_world.photos.value(row.key());
            if (QFile::exists(row.key())) {
                EXPECT_EQ(row->size, QFileInfo(row.key()).size()) << row.key().toStdString();
            }
            const bool isFresh = m_world.unrecognisable.contains(photo);
            // A new or doubtful photo may have whatever id it got now. Later rounds hold it to
            // that one.
            if (!m_ids.contains(photo) || isFresh)
                m_ids[photo] = row->id;
            EXPECT_EQ(m_ids[photo], row->id) << row.key().toStdString();
            // Ids of removed photos stay in m_owners: if photo 5 had id 9 and was deleted, photo 8
            // fails here when it gets 9.
            const int owner = isFresh ? photo : m_owners.value(row->id, photo);
            EXPECT_EQ(owner, photo) << row.key().toStdString() << " has got another photo's id";
            m_owners[row->id] = photo;
        }
    }

    // The order of these members counts: the directory comes from the world and the thumbs from
    // the directory. The crawler uses them and, declared later, is destroyed before them.
    World m_world{unsigned(GetParam())};
    const QString m_directory = m_world.drives.home() + QStringLiteral("/catalog");
    CatalogThumbs m_thumbs{m_directory};
    std::unique_ptr<CatalogCrawler> m_crawler;
    QHash<int, qint64> m_ids;
    QHash<qint64, int> m_owners;
};

TEST_P(CatalogWalk, EndsLikeTheDisksWithTheSameIds)
{
    start();
    QStringList folders;
    for (const Volume &volume : m_world.drives.mounts().volumes()) {
        folders << volume.mount + QStringLiteral("/Photos");
        QDir().mkpath(folders.last());
    }
    m_crawler->add(folders, true, [](const auto &) {});
    m_crawler->wait();
    for (int round = 0; round < 60 && !HasFailure(); ++round) {
        SCOPED_TRACE(round);
        // Rounds 6, 13, 20 and so on. The catalog is checked once with the copy and, further down,
        // once more without it.
        if (round % 7 == 6) {
            m_world.copy();
            settle();
            check();
            m_world.removeCopy();
        } else {
            m_world.change();
        }
        if (round % 10 == 9)
            start(); // the program was off meanwhile
        settle();
        SCOPED_TRACE(m_world.told.join(u'\n').toStdString());
        check();
    }
}
// Seeds 0 to 3, of which 1 and 3 have bursts.
INSTANTIATE_TEST_SUITE_P(Worlds, CatalogWalk, testing::Range(0, 4));
} // namespace
