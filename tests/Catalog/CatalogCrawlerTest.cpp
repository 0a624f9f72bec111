#include "Catalog/CatalogCrawler.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/Drives.h"
#include "Catalog/PhotoHeader.h"
#include "Catalog/Topics/TopicDatabase.h"
#include "Files/DatabaseWriter.h"
#include "Files/Identity/RenamedFiles.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/Files.h"
#include "Support/LocklessDrive.h"
#include "Support/PhotoFiles.h"

#include <QThread>
#include <filesystem>

namespace
{
// A folder of photos with one below it, and something that happens after the first is read and before the second is.
class CatalogCrawlerTest : public testing::Test
{
protected:
    CatalogCrawlerTest()
    {
        QDir().mkpath(m_folder + "/below");
        for (const char *photo : {"/a.jpg", "/below/b.jpg"})
            EXPECT_TRUE(Files::writeAtomically(m_folder + photo, photo));
        m_crawler.open();
        m_crawler.add({m_folder}, true, [](const auto &) {});
        m_crawler.wait();
    }
    void scan(const std::function<void()> &between = {})
    {
        QThread::msleep(300); // progress is told now and then only
        m_between = between;
        m_crawler.scanAll();
        m_crawler.wait();
        EXPECT_FALSE(m_between);
    }
    QMap<QString, qint64> ids()
    {
        QMap<QString, qint64> ids;
        const auto db = CatalogDatabase::open(m_directory);
        const auto folders = (*db)->folders();
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            const auto files = (*db)->files(folder.id);
            for (const CatalogDatabase::FileRow &file : *files)
                ids[FileNames::nameOf(folder.path) + u'/' + file.name] = file.id;
        }
        return ids;
    }

    Drives m_drives{{QStringLiteral("home"), QStringLiteral("card")}};
    const QString m_folder = m_drives.path(QStringLiteral("home")) + "/photos";
    const QString m_directory = m_drives.home() + "/catalog";
    std::function<void()> m_between;
    QStringList m_moves, m_changed;
    CatalogThumbs m_thumbs{m_directory};
    CatalogCrawler m_crawler{m_directory, [this] { return m_drives.mounts(); }, m_thumbs,
                             CatalogCrawler::Reports{[this](const CatalogProgress &progress) {
                                                         if (progress.step == CatalogProgress::Indexing && m_between)
                                                             std::exchange(m_between, {})();
                                                     },
                                                     [] {}, [](const QString &) {}, [] {},
                                                     [this](const QList<CatalogMove> &photos) {
                                                         for (const CatalogMove &move : photos) {
                                                             const QString before =
                                                                 QStringList(move.before.values()).join(u' ');
                                                             for (const QString &name : move.files.keys())
                                                                 m_moves << before + " > " + move.folder + u'/' + name;
                                                             if (move.files.isEmpty())
                                                                 m_moves << move.folder;
                                                         }
                                                     },
                                                     [this](const QStringList &folders) { m_changed = folders; }}};
};

TEST_F(CatalogCrawlerTest, ADamagedFileOfPicturesIsMadeAnew)
{
    const QString volume = QStringLiteral("key-home");
    const QString file = m_directory + QStringLiteral("/Thumbnails/") + CatalogThumbs::fileName(volume);
    QImage picture(4, 3, QImage::Format_RGB32);
    picture.fill(Qt::red);
    for (const int damaged : {100, 5000}) { // its start, and all of it
        ASSERT_TRUE(Files::makeFolder(FileNames::folderOf(file)));
        ASSERT_TRUE(Files::writeAtomically(file, QByteArray(damaged, 'x')));
        CatalogThumbs(m_directory).store({CatalogThumbs::item(1, picture)}, volume, CatalogThumbs::Existing::Keep);
        EXPECT_EQ(CatalogThumbs(m_directory).load(1, volume).size(), picture.size());
    }
}

TEST_F(CatalogCrawlerTest, PhotosThatMoveWhileFoldersAreReadStayTheSame)
{
    const auto before = ids();
    ASSERT_EQ(before.keys(), (QStringList{"below/b.jpg", "photos/a.jpg"}));
    scan([this] { // each would be seen in both folders, or in none
        QFile::rename(m_folder + "/a.jpg", m_folder + "/below/a.jpg");
        QFile::rename(m_folder + "/below/b.jpg", m_folder + "/b.jpg");
    });
    scan();
    EXPECT_EQ(ids(), (QMap<QString, qint64>{{"below/a.jpg", before["photos/a.jpg"]},
                                            {"photos/b.jpg", before["below/b.jpg"]}}));
}

// Albums and people know photos by their numbers.
TEST_F(CatalogCrawlerTest, PhotosThatAreRenamedAndWrittenIntoStayTheSame)
{
    const QDateTime taken(QDate(2024, 5, 31), QTime(18, 20, 5));
    const auto write = [&](const char *name, int number, int more) {
        PhotoFiles::shoot(m_folder + name, taken.addSecs(number * 60), more);
    };
    write("/c.jpg", 1, 0);
    write("/d.jpg", 2, 0);
    write("/import.jpg", 3, 0);
    scan();
    const auto before = ids();
    write("/trip1.jpg", 1, 1000); // with a title
    write("/trip2.jpg", 2, 1000);
    write("/import.jpg", 4, 0); // from the next card
    ASSERT_TRUE(Files::remove(m_folder + "/c.jpg") && Files::remove(m_folder + "/d.jpg"));
    scan();
    const auto now = ids();
    EXPECT_EQ(now["photos/trip1.jpg"], before["photos/c.jpg"]);
    EXPECT_EQ(now["photos/trip2.jpg"], before["photos/d.jpg"]);
    EXPECT_FALSE(before.values().contains(now["photos/import.jpg"]));
    EXPECT_EQ(now.size(), 5);
}

// Whoever reads a folder's database without opening the folder would take the former photos' stars for theirs.
TEST_F(CatalogCrawlerTest, TellsWhereTheNextCardsPhotosHaveTheNamesOfFormerOnes)
{
    DatabaseWriter writer;
    const QString folder = m_folder + "/below";
    const auto note = [](SQLiteDB::Transaction &transaction) {
        PhotoTable::noteFile(transaction, QStringLiteral("b.jpg"), {7, 1000});
    };
    ASSERT_TRUE(writer.writeAndWait(folder, note));
    ASSERT_TRUE(Files::writeAtomically(folder + "/b.jpg", "next"));
    scan();
    EXPECT_EQ(m_changed, QStringList(folder)) << "pictures that are held in memory may be those of others";
    EXPECT_EQ(m_moves, QStringList(folder));
    RenamedFiles::settle(folder, writer);
    m_moves.clear();
    m_crawler.recheckAll();
    m_crawler.wait();
    EXPECT_EQ(m_moves, QStringList());
}

TEST_F(CatalogCrawlerTest, AFolderThatIsRenamedStaysTheSame)
{
    const auto folders = [this] {
        QMap<QString, qint64> ids;
        const auto db = CatalogDatabase::open(m_directory);
        const auto rows = (*db)->folders();
        for (const CatalogDatabase::FolderRow &folder : *rows)
            ids[folder.path] = folder.id;
        return ids;
    };
    QDir().mkpath(m_folder + "/trip/day");
    ASSERT_TRUE(Files::writeAtomically(m_folder + "/trip/day/c.jpg", "c"));
    ASSERT_TRUE(Files::writeAtomically(m_folder + "/below/d.jpg", "d"));
    scan();
    const auto before = folders();
    ASSERT_EQ(before.size(), 4);

    QDir().rename(m_folder + "/trip", m_folder + "/journey");
    ASSERT_TRUE(Files::writeAtomically(m_folder + "/journey/new.jpg", "new"));
    QDir().rename(m_folder + "/below", m_folder + "/split");
    QFile::rename(m_folder + "/split/d.jpg", m_folder + "/d.jpg");
    scan();
    const auto now = folders();
    EXPECT_EQ(now.keys(), (QStringList{"photos", "photos/journey", "photos/journey/day", "photos/split"}));
    EXPECT_EQ(now["photos/journey"], before["photos/trip"]);
    EXPECT_EQ(now["photos/journey/day"], before["photos/trip/day"]);
    EXPECT_NE(now["photos/split"], before["photos/below"]) << "its photos are in two folders";
    m_moves.sort();
    EXPECT_EQ(m_moves, (QStringList{m_folder + "/below > " + m_folder + "/d.jpg",
                                    m_folder + "/below > " + m_folder + "/split/b.jpg"}))
        << "a folder that is renamed as a whole takes its database along";
}

// Their names are known by then, and their dates aren't read yet.
TEST_F(CatalogCrawlerTest, PhotosThatTakeEachOthersNamesKeepTheirDatesAndPictures)
{
    const QString import = m_drives.path(QStringLiteral("home")) + "/import/";
    QDir().mkpath(import);
    const auto write = [&](const QString &name, int width, Qt::GlobalColor color, const QByteArray &taken) {
        QImage image(width, 48, QImage::Format_RGB32);
        image.fill(color);
        const QByteArray jpeg = PhotoFiles::jpeg(image);
        ASSERT_TRUE(
            Files::writeAtomically(import + name, PhotoFiles::jpeg(image, {.thumbnail = jpeg, .taken = taken})));
    };
    write(QStringLiteral("1.jpg"), 64, Qt::red, "2021:05:31 18:20:05");
    write(QStringLiteral("2.jpg"), 640, Qt::blue, "2022:05:31 18:20:05");
    m_crawler.add({import}, true, [&](const auto &) {
        QFile::rename(import + "1.jpg", import + "0.jpg");
        QFile::rename(import + "2.jpg", import + "1.jpg");
        QFile::rename(import + "0.jpg", import + "2.jpg");
    });
    m_crawler.wait();
    scan();
    const auto db = CatalogDatabase::open(m_directory);
    QMap<QString, int> years;
    QMap<QString, QColor> colors;
    ASSERT_TRUE((*db)->photos([&](const CatalogDatabase::PhotoRow &photo) {
        if (photo.capturedAt)
            years[photo.name] = QDateTime::fromSecsSinceEpoch(qint64(*photo.capturedAt)).date().year();
        const QImage image = m_thumbs.load(photo.id, QStringLiteral("key-home"));
        if (!image.isNull())
            colors[photo.name] = image.pixelColor(32, 24);
    }));
    EXPECT_EQ(years, (QMap<QString, int>{{"1.jpg", 2022}, {"2.jpg", 2021}}));
    EXPECT_GT(colors["1.jpg"].blue(), 200);
    EXPECT_GT(colors["2.jpg"].red(), 200);
}

TEST_F(CatalogCrawlerTest, PhotosThatAreWrittenAnewInARenamedFolderStayTheSame)
{
    ASSERT_TRUE(Files::writeAtomically(m_folder + "/below/c.jpg", "c"));
    scan();
    const auto before = ids();
    ASSERT_TRUE(QDir().rename(m_folder + "/below", m_folder + "/above"));
    ASSERT_TRUE(Files::writeAtomically(m_folder + "/above/b.jpg", "with stars of another program"));
    scan();
    EXPECT_EQ(ids(), (QMap<QString, qint64>{{"above/b.jpg", before["below/b.jpg"]},
                                            {"above/c.jpg", before["below/c.jpg"]},
                                            {"photos/a.jpg", before["photos/a.jpg"]}}));
}

TEST_F(CatalogCrawlerTest, PhotosOfATopFolderThatIsMissingStayWhateverHappensToThem)
{
    const auto before = ids();
    const QString renamed = m_drives.path(QStringLiteral("home")) + "/pictures";
    const auto rename = [this](const QString &from, const QString &to) {
        ASSERT_TRUE(QDir().rename(from, to));
        QThread::msleep(1500); // the system tells of it
        m_crawler.wait();
    };
    rename(m_folder, renamed);
    rename(renamed + "/below", renamed + "/above");
    EXPECT_EQ(ids(), before);
}

// Raw files of a burst often have the same size and time, and some drives number their files anew each time.
TEST_F(CatalogCrawlerTest, ShotsOfABurstStayTheSameOnADriveThatNumbersFilesAnew)
{
    const auto write = [](const QString &path) {
        ASSERT_TRUE(Files::writeAtomically(path, "of one size"));
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite) &&
                    file.setFileTime(QDateTime::fromSecsSinceEpoch(1700000000), QFileDevice::FileModificationTime));
    };
    for (const char *shot : {"/below/1.arw", "/below/2.arw", "/below/3.arw"})
        write(m_folder + shot);
    scan();
    const auto before = ids();
    const auto db = CatalogDatabase::open(m_directory);
    const QString shift("UPDATE files AS f SET inode = IFNULL((SELECT inode FROM files WHERE id = f.id + 1), 1)");
    ASSERT_TRUE((*db)->connection().exec(shift));
    const auto expectSame = [&](const QString &folder) {
        const auto now = ids();
        for (const char *shot : {"/1.arw", "/2.arw", "/3.arw"})
            EXPECT_EQ(now[folder + shot], before["below" + QString(shot)]) << shot;
    };
    ASSERT_TRUE(QDir().rename(m_folder + "/below", m_folder + "/above"));
    scan();
    expectSame("above");
    ASSERT_TRUE((*db)->connection().exec(shift) && QDir().rename(m_folder + "/above", m_drives.home() + "/.aside"));
    scan();
    ASSERT_TRUE(QDir().rename(m_drives.home() + "/.aside", m_folder + "/back"));
    scan();
    expectSame("back");
}

// Whoever needs more room moves all photos to a larger drive, and leaves a link.
TEST_F(CatalogCrawlerTest, PhotosOfATopFolderThatBecameALinkAreWhereItLeads)
{
    const auto before = ids();
    const auto expectMoved = [&] {
        m_crawler.scanAll(); // at once, as a start does, before the system tells of it
        m_crawler.wait();
        EXPECT_EQ(ids(), before);
        int photos = 0;
        const auto db = CatalogDatabase::open(m_directory);
        EXPECT_TRUE((*db)->photos([&](const CatalogDatabase::PhotoRow &) { ++photos; }));
        EXPECT_EQ(photos, 2);
    };
    const std::filesystem::path home = m_folder.toStdString();
    const std::filesystem::path card = (m_drives.path(QStringLiteral("card")) + "/photos").toStdString();
    std::filesystem::copy(home, card, std::filesystem::copy_options::recursive); // the files' times are new
    std::filesystem::remove_all(home);
    std::filesystem::create_symlink(card, home);
    m_crawler.add({m_folder}, true, [](const auto &) {});
    expectMoved();

    // One folder alone, while the program isn't running.
    const std::filesystem::path archive = (m_drives.path(QStringLiteral("home")) + "/archive").toStdString();
    std::filesystem::create_directory(archive);
    std::filesystem::rename(card / "below", archive / "below");
    std::filesystem::create_directory_symlink(archive / "below", card / "below");
    expectMoved();
    std::filesystem::remove(card / "below");
    std::filesystem::rename(archive / "below", card / "below");

    // Back to a drive that the library has as a whole.
    std::filesystem::remove(home);
    m_crawler.add({m_drives.path(QStringLiteral("home"))}, true, [](const auto &) {});
    m_crawler.wait();
    std::filesystem::rename(card, home);
    std::filesystem::create_symlink(home, card);
    expectMoved();
}

TEST_F(CatalogCrawlerTest, PhotosOfAFolderThatBecomesALinkStayTheSame)
{
    const auto before = ids();
    const std::filesystem::path below = (m_folder + "/below").toStdString();
    const std::filesystem::path archive = (m_drives.path(QStringLiteral("card")) + "/archive").toStdString();
    std::filesystem::rename(below, archive);
    std::filesystem::create_directory_symlink(archive, below);
    EXPECT_TRUE(eventually([this] { return ids().contains("archive/b.jpg"); })) << "once the system tells of it";
    EXPECT_EQ(ids().value("archive/b.jpg"), before["below/b.jpg"]);
}

// Also on a new computer, where the old one's files were put back.
TEST_F(CatalogCrawlerTest, PhotosStayTheSameOnANewDisk)
{
    const auto before = ids();
    const auto drive = [this] { // that has the library's folder now
        const auto db = CatalogDatabase::open(m_directory);
        return (*db)->connected(m_drives.mounts()).value((*db)->roots()->first().volume).name;
    };
    // Cards of one camera have the same names: so have their photos.
    const QString card = QStringLiteral("card");
    ASSERT_TRUE(QDir().mkpath(m_drives.path(card) + "/photos"));
    ASSERT_TRUE(Files::writeAtomically(m_drives.path(card) + "/photos/a.jpg", "another"));
    m_drives.disconnect(QStringLiteral("home"));
    m_drives.moveTo(card, QStringLiteral("home"));
    scan();
    EXPECT_EQ(drive(), QString());
    EXPECT_EQ(ids(), before);
    EXPECT_TRUE(AnalyzedPhotos(**CatalogDatabase::open(m_directory), m_drives.mounts()).files(m_folder).isEmpty());

    ASSERT_TRUE(QDir(m_folder).removeRecursively());
    ASSERT_TRUE(QDir().rename(m_drives.home() + "/.home/photos", m_folder));
    scan();
    EXPECT_EQ(drive(), card);
    EXPECT_EQ(ids(), before);
}

TEST_F(CatalogCrawlerTest, FoldersThatWereTakenOutStayOutOnANewDisk)
{
    const QString home = QStringLiteral("home"), card = QStringLiteral("card");
    m_crawler.add({m_drives.path(home)}, true, [](const auto &) {});
    m_crawler.exclude(1, QStringLiteral("photos/below"), [] {});
    m_crawler.wait();
    const auto before = ids();
    ASSERT_EQ(before.keys(), QStringList("photos/a.jpg"));
    m_drives.disconnect(home);
    m_drives.moveTo(card, home);
    ASSERT_TRUE(QDir().rename(m_drives.home() + "/.home/photos", m_folder));
    scan();
    EXPECT_EQ(ids(), before);
}

// Its decisions can't lie in the folder itself.
TEST_F(CatalogCrawlerTest, ATopFolderWithoutLocksIsRenamedWithItsStars)
{
    qputenv("XDG_DATA_HOME", m_drives.home().toUtf8());
    const QString renamed = m_drives.path(QStringLiteral("home")) + "/pictures";
    const LocklessDrive drive(m_drives.path(QStringLiteral("home")));
    {
        const auto db = FolderDatabase::open(m_folder);
        ASSERT_TRUE(db && (*db)->exec("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)"));
    }
    ASSERT_TRUE(QDir().rename(m_folder, renamed));
    m_crawler.add({renamed}, true, [](const auto &) {});
    scan();
    const auto db = FolderDatabase::openExisting(renamed);
    ASSERT_TRUE(db && *db);
    EXPECT_TRUE((*db)->query("SELECT sum(rating) FROM decisions", {},
                             [](const SQLiteDB::Row &row) { EXPECT_EQ(row.integer(0), 4); }));
}

TEST_F(CatalogCrawlerTest, AFolderIsAddedOnceAnotherProgramLetsGoOfTheCatalog)
{
    const QString other = m_drives.path(QStringLiteral("home")) + "/other";
    QDir().mkpath(other);
    ASSERT_TRUE(Files::writeAtomically(other + "/c.jpg", "c"));
    const auto holder = CatalogDatabase::open(m_directory);
    ASSERT_TRUE((*holder)->connection().exec("BEGIN IMMEDIATE"));
    std::atomic<bool> isAdded = false;
    m_crawler.add({other}, true, [&](const auto &) { isAdded = true; });
    QThread::msleep(6000); // a write waits for five seconds
    EXPECT_FALSE(isAdded);
    ASSERT_TRUE((*holder)->connection().exec("COMMIT"));
    m_crawler.wait();
    EXPECT_TRUE(isAdded);
    EXPECT_TRUE(ids().contains("other/c.jpg"));
}

TEST_F(CatalogCrawlerTest, TheCatalogOpensOnceAnotherProgramLetsGoOfIt)
{
    const auto holder = CatalogDatabase::open(m_directory);
    ASSERT_TRUE((*holder)->connection().exec("BEGIN IMMEDIATE"));
    QStringList told;
    std::atomic<bool> isOpen = false, isTold = false;
    CatalogCrawler later(m_directory, [this] { return m_drives.mounts(); }, m_thumbs,
                         {[](const auto &) {}, [&] { isOpen = true; },
                          [&](const QString &reason) { isTold = !(told << reason).isEmpty(); }, [] {}});
    later.open();
    EXPECT_TRUE(eventually([&] { return isTold.load(); })); // opening waits for five seconds
    EXPECT_FALSE(isOpen);
    ASSERT_TRUE((*holder)->connection().exec("COMMIT"));
    later.wait();
    EXPECT_TRUE(isOpen);
    EXPECT_EQ(told, (QStringList{"Another program is using the database.", ""}));
}

TEST_F(CatalogCrawlerTest, WhatIsJustBeingMadeIsNoPartOfTheCatalogYet)
{
    QTemporaryDir directory;
    ASSERT_TRUE(Files::writeAtomically(CatalogDatabase::path(directory.path()), {}));
    EXPECT_FALSE(CatalogDatabase::open(directory.path()));
    const auto catalog = CatalogDatabase::open(m_directory);
    const QString topics = m_directory + "/topics.db";
    ASSERT_TRUE(Files::writeAtomically(topics, {}));
    EXPECT_FALSE((*catalog)->attach(topics, "topicsdb"));
    ASSERT_TRUE(TopicDatabase::open(m_directory));
    EXPECT_TRUE((*catalog)->attach(topics, "topicsdb"));
}
} // namespace

// Books go by it.
TEST(PhotoHeader, TellsTheShapeInWhichAPhotoIsSeen)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("square.dng"));
    const QImage sensor = PhotoFiles::fourFields({640, 480});
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::dng(sensor, 1, 400, {80, 0, 480, 480})));
    const auto header = PhotoHeader::read(1, path).header;
    EXPECT_EQ(header.width, 480);
    EXPECT_EQ(header.height, 480);
}
