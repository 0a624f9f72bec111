#include "Catalog/CatalogCrawler.h"
#include "Catalog/CatalogWalk.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/Database/PhotoLookup.h"
#include "Catalog/Drives.h"
#include "Support/PhotoFiles.h"

#include <QSemaphore>
#include <QThread>

namespace
{
// An import folder that is emptied for each card of a camera that counts anew, with an album of the first card's
// photos.
class NextCardTest : public testing::Test
{
protected:
    NextCardTest()
    {
        for (const QString &folder : {m_import, m_archive, m_outside})
            QDir().mkpath(folder);
        copyCard(1);
        start();
        m_crawler->add({m_library}, true, [](const auto &) {});
        scan();
        for (const QString &name : m_names) {
            m_album[name] = photoAt(m_import + name);
            EXPECT_GT(m_album[name].id, 0);
        }
    }
    void start()
    {
        const auto progress = [this](const CatalogProgress &now) {
            if (now.step == CatalogProgress::Indexing && m_between)
                std::exchange(m_between, {})();
        };
        m_crawler = std::make_unique<CatalogCrawler>(
            m_directory, [this] { return m_drives.mounts(); }, m_thumbs,
            CatalogCrawler::Reports{progress, [] {}, [](const QString &) {}, [] {}});
        m_crawler->open();
    }
    void copyCard(int card)
    {
        for (const QString &name : m_names)
            shoot(m_import + name, card);
    }
    // Its size says nothing, like that of raw photos.
    void shoot(const QString &path, int card)
    {
        const QDateTime taken(QDate(2024, card, 3), QTime(12, 0, int(m_names.indexOf(FileNames::nameOf(path)))));
        PhotoFiles::shoot(path, taken);
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.resize(5000) &&
                    file.setFileTime(taken.addSecs(2), QFileDevice::FileModificationTime));
    }
    void move(const QString &from, const QString &to)
    {
        for (const QString &name : m_names)
            ASSERT_TRUE(QFile::rename(from + name, to + name));
    }
    void scan(const std::function<void()> &between = {})
    {
        QThread::msleep(300); // progress is told now and then only
        m_crawler->wait();
        m_between = between;
        m_crawler->scanAll();
        m_crawler->wait();
        ASSERT_FALSE(m_between);
    }
    PhotoLookup::Known photoAt(const QString &path)
    {
        const auto db = CatalogDatabase::open(m_directory);
        const auto files = AnalyzedPhotos(**db, m_drives.mounts()).files(FileNames::folderOf(path));
        const qint64 id = files.value(FileNames::nameOf(path)).id;
        const auto photos = lookup().photos(QList<qint64>{id});
        return {id, path, photos && !photos->photos.isEmpty() ? photos->photos.first().time : std::nullopt};
    }
    PhotoLookup lookup() const
    {
        return PhotoLookup(m_directory, [this] { return m_drives.mounts(); });
    }
    // Where the album's photos are.
    QStringList album()
    {
        const auto numbers = lookup().newNumbers(m_album.values());
        QStringList places;
        for (const PhotoLookup::Known &photo : std::as_const(m_album)) {
            const auto found = lookup().photos(QList<qint64>{numbers->value(photo.id, photo.id)});
            for (const PhotoLookup::Photo &now : found->photos)
                places << FileNames::join(now.folder, now.name);
        }
        return places;
    }
    QStringList all(const QString &folder, const QString &prefix = {}) const
    {
        QStringList paths;
        for (const QString &name : m_names)
            paths << folder + prefix + name;
        return paths;
    }

    const QStringList m_names{QStringLiteral("IMG_1.JPG"), QStringLiteral("IMG_2.JPG"), QStringLiteral("IMG_3.JPG")};
    Drives m_drives{{QStringLiteral("home")}};
    const QString m_library = m_drives.path(QStringLiteral("home")) + "/photos";
    const QString m_import = m_library + "/import/", m_archive = m_library + "/archive/";
    const QString m_outside = m_drives.path(QStringLiteral("home")) + "/outside/";
    const QString m_directory = m_drives.home() + "/catalog";
    std::function<void()> m_between;
    QMap<QString, PhotoLookup::Known> m_album; // by the names that its photos had
    CatalogThumbs m_thumbs{m_directory};
    std::unique_ptr<CatalogCrawler> m_crawler;
};

TEST_F(NextCardTest, TheAlbumKeepsPhotosThatWereMovedBefore)
{
    move(m_import, m_archive);
    copyCard(2);
    scan();
    EXPECT_EQ(album(), all(m_archive));
}

TEST_F(NextCardTest, TheAlbumKeepsPhotosThatAreMovedMeanwhile)
{
    scan([this] {
        move(m_import, m_archive);
        copyCard(2);
    });
    scan();
    EXPECT_EQ(album(), all(m_archive));
}

// As programs do that move photos to another drive.
TEST_F(NextCardTest, TheAlbumKeepsPhotosThatWereCopiedFirst)
{
    for (const QString &name : m_names)
        ASSERT_TRUE(QFile::copy(m_import + name, m_archive + "2024 " + name));
    scan();
    copyCard(2);
    scan();
    EXPECT_EQ(album(), all(m_archive, "2024 "));
}

TEST_F(NextCardTest, TheAlbumFindsPhotosThatComeBackMonthsLater)
{
    move(m_import, m_outside);
    copyCard(2);
    scan();
    EXPECT_EQ(album(), QStringList()) << "never the next card's";
    for (const QString &name : m_names) {
        const auto photo = Files::read(m_outside + name);
        ASSERT_TRUE(photo && Files::writeAtomically(m_archive + "2024 " + name, *photo + "with stars"));
    }
    scan();
    EXPECT_EQ(album(), all(m_archive, "2024 "));
}

TEST_F(NextCardTest, ACatalogOfAnEarlierVersionLearnsItsPictures)
{
    m_crawler.reset();
    const auto db = CatalogDatabase::open(m_directory);
    for (const char *change : {"DROP INDEX files_unread", "ALTER TABLE files DROP COLUMN imprint",
                               "ALTER TABLE departed DROP COLUMN imprint"})
        ASSERT_TRUE((*db)->connection().exec(QString::fromLatin1(change)));
    start();
    scan();
    for (const QString &name : m_names) {
        const auto photo = Files::read(m_import + name);
        ASSERT_TRUE(photo && Files::writeAtomically(m_import + "trip " + name, *photo + "with stars"));
    }
    copyCard(2);
    scan();
    EXPECT_EQ(album(), all(m_import, "trip "));
}

// Nothing is decided about photos whose pictures nobody could read.
TEST_F(NextCardTest, PhotosStayWhatTheyAreUntilTheirPicturesAreRead)
{
    const QString home = QStringLiteral("home");
    const auto answer = std::make_shared<QSemaphore>();
    const auto wait = [answer](const auto &) { return answer->acquire(), true; };
    const struct {
        const char *what;
        std::function<bool()> happens; // answers whether the program ends
        std::function<void()> passes;
    } cases[] = {
        {"the program ends", [] { return true; }, [] {}},
        {"the drive goes", [&] { return m_drives.disconnect(home), false; }, [&] { m_drives.connect(home); }},
        {"the drive hangs", [&] { return HangingDrives::instance()->ask(m_drives.path(home), wait).has_value(); },
         [&] { answer->release(); }},
    };
    m_crawler.reset();
    const auto db = CatalogDatabase::open(m_directory);
    copyCard(2);
    HangingDrives::instance()->setPatience(std::chrono::milliseconds(200));
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        bool isReading = false;
        CatalogWalk walk(**db, {.isStopped = [&] { return std::exchange(isReading, false) && each.happens(); },
                                .mounts = [this] { return m_drives.mounts(); },
                                .listing = [](const auto &) {},
                                .found = [](int) {},
                                .isTorn = [] { return false; }});
        const CatalogDatabase::RootRow root = (*db)->roots()->first();
        walk.compare(root, m_drives.mounts().volumes().first(), root.path, true);
        isReading = true;
        (void)walk.store();
        EXPECT_FALSE(isReading);
        each.passes();
        EXPECT_TRUE(eventually([&] { return !m_drives.mounts().volumes().isEmpty(); }));
        EXPECT_EQ(album(), all(m_import));
    }
    HangingDrives::instance()->setPatience(std::chrono::seconds(8));
    start();
    scan();
    EXPECT_EQ(album(), QStringList());
}
} // namespace
