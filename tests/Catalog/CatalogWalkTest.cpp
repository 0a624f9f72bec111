#include "Catalog/CatalogCrawler.h"
#include "Catalog/Drives.h"
#include "Photos/Photo.h"

#include <QDirIterator>
#include <filesystem>
#include <fstream>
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
    explicit World(unsigned seed) : m_random(seed) {}

    Drives drives{{QStringLiteral("home"), QStringLiteral("card"), QStringLiteral("archive")}};
    QMap<QString, int> photos; // by path: which photo it is
    QSet<int> unrecognisable;  // moved and changed at once
    QStringList told;          // what happened in the last round

    void change()
    {
        m_moved.clear();
        m_edited.clear();
        told.clear();
        if (pick(4) == 0)
            plug(); // what happened on a drive just before it went is seen when it comes back
        const int steps = 1 + pick(8);
        for (int step = 0; step < steps; ++step)
            (this->*oneOf(std::array{&World::edit, &World::rewrite, &World::rename, &World::move, &World::remove,
                                     &World::swap, &World::moveFolder, &World::removeFolder}))();
        // Last: a photo that nobody has seen yet, under the name of a known one, looks like that one rewritten.
        for (int news = pick(4); news > 0; --news)
            create();
        unrecognisable = m_moved & m_edited;
    }
    // By itself, and not for long: when both change places, nobody can tell.
    void removeCopy()
    {
        photos.remove(m_copy);
        fs::remove(m_copy.toStdString());
    }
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
        QString folder = anyDrive() + QStringLiteral("/Photos");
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
    void write(const QString &path) { std::ofstream(path.toStdString()) << std::string(size_t(100 + ++m_bytes), 'x'); }

    void create()
    {
        if (anyDrive().isEmpty())
            return;
        const QString path = newName(anyFolder());
        write(path);
        photos[path] = ++m_last;
        write(anyFolder() + QStringLiteral("/notes.txt"));
    }
    void edit()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            write(path);
            m_edited << photos[path];
            told << QStringLiteral("edit ") + path;
        }
    }
    void rewrite()
    {
        if (const QString path = anyPhoto(); !path.isEmpty()) {
            write(path + QStringLiteral(".tmp"));
            fs::rename((path + QStringLiteral(".tmp")).toStdString(), path.toStdString());
            told << QStringLiteral("rewrite ") + path;
            m_edited << photos[path];
        }
    }
    void put(const QString &from, const QString &to)
    {
        fs::rename(from.toStdString(), to.toStdString());
        const int photo = photos.take(from);
        photos[to] = photo;
        m_moved << photo;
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
        const auto driveOf = [](const QString &path) { return path.section(QStringLiteral("/Photos"), 0, 0); };
        if (a == b || driveOf(a) != driveOf(b))
            return; // on two drives, each looks rewritten
        const QString aside = a + QStringLiteral(".tmp");
        fs::rename(a.toStdString(), aside.toStdString());
        fs::rename(b.toStdString(), a.toStdString());
        fs::rename(aside.toStdString(), b.toStdString());
        std::swap(photos[a], photos[b]);
        m_moved << photos[a] << photos[b];
        told << QStringLiteral("swap %1 and %2").arg(a, b);
    }
    void moveFolder()
    {
        const QString from = anyDrive().isEmpty() ? QString() : anyFolder();
        const QString to = from.isEmpty() ? QString() : anyFolder() + QStringLiteral("/Moved %1").arg(++m_names);
        if (from.isEmpty() || from.endsWith(QStringLiteral("/Photos")) || FileNames::isInside(to, from))
            return;
        fs::rename(from.toStdString(), to.toStdString());
        told << QStringLiteral("move folder %1 to %2").arg(from, to);
        for (const QString &path : photos.keys()) {
            if (!FileNames::isInside(path, from))
                continue;
            const int photo = photos.take(path);
            photos[to + path.mid(from.size())] = photo;
            m_moved << photo;
        }
    }
    void removeFolder()
    {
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
    QSet<int> m_moved;
    QSet<int> m_edited;
};

class CatalogWalk : public testing::TestWithParam<int>
{
protected:
    void start()
    {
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
        EXPECT_EQ(now.keys(), m_world.photos.keys());
        for (auto row = now.cbegin(); row != now.cend(); ++row) {
            const int photo = m_world.photos.value(row.key());
            if (QFile::exists(row.key())) {
                EXPECT_EQ(row->size, QFileInfo(row.key()).size()) << row.key().toStdString();
            }
            const bool isFresh = m_world.unrecognisable.contains(photo);
            if (!m_ids.contains(photo) || isFresh)
                m_ids[photo] = row->id;
            EXPECT_EQ(m_ids[photo], row->id) << row.key().toStdString();
            const int owner = isFresh ? photo : m_owners.value(row->id, photo);
            EXPECT_TRUE(owner == photo) << "id " << row->id << " belonged to another photo";
            m_owners[row->id] = photo;
        }
    }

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
INSTANTIATE_TEST_SUITE_P(Worlds, CatalogWalk, testing::Range(0, 4));
} // namespace
