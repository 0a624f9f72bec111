/*
 * Runs a catalog on drives that can be pulled, moved or made to hang, and checks what it tells
 * about folders, photos, dates and faces. The fixture writes photos, starts the catalog and turns
 * its state into short strings. Answers come through callbacks or a later state, so the tests wait
 * for them with eventually(). An opendir of its own stands before the C library's, by which a test
 * can hold up or count listings below hangingPath. DamagedCatalogTest adds the means to spoil one
 * table of the database.
 */
#include "Catalog/Catalog.h"

#include "Catalog/CatalogFaces.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/Drives.h"
#include "Catalog/RootAccess.h"
#include "Files/Tables/FolderDatabase.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QSignalSpy>
#include <QTest>
#include <atomic>
#include <dirent.h>
#include <dlfcn.h>
#include <mutex>

namespace
{
// While a test holds the lock, whoever lists a folder below this path waits, as for a server that has gone.
std::mutex hanging;
// Has no lock of its own: opendir reads it only after it has seen one of the atomic flags set, and
// by then the path is written.
QByteArray hangingPath; // written before the next ones are set
std::atomic<bool> isHanging = false;
// Or it is only counted how often that happens.
std::atomic<bool> isCounting = false;
// Is not set back anywhere, so a second test that counts would have to start from the value it
// finds.
std::atomic<int> listed = 0;
} // namespace

// Takes the place of the C library's function for the whole test program, whichever thread calls
// it. With both flags off it just passes the call on.
extern "C" DIR *opendir(const char *name)
{
    // RTLD_NEXT finds the next definition after this one; calling opendir by name would end up
    // here again. It is looked up once, at the first call.
    static const auto open = reinterpret_cast<DIR *(*)(const char *)>(::dlsym(RTLD_NEXT, "opendir"));
    if (isCounting && QByteArray(name).startsWith(hangingPath))
        ++listed;
    // The guard lives for this statement alone. A caller waits until the test lets go of the lock,
    // then frees it before the real call, so listings don't hold up one another.
    if (isHanging && QByteArray(name).startsWith(hangingPath))
        const std::lock_guard wait(hanging);
    return open(name);
}

namespace
{
// The catalog as the program uses it, with a drive that can be pulled out.
class CatalogTest : public testing::Test
{
protected:
    void add(const QString &path)
    {
        QDir().mkpath(FileNames::folderOf(path));
        // The photo has 120 by 90 pixels and the thumbnail inside it 64 by 48, so a cut from the
        // photo itself can show more than one from the thumbnail.
        const QByteArray thumbnail = PhotoFiles::jpeg(PhotoFiles::fourFields({64, 48}));
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(PhotoFiles::fourFields({120, 90}), {.thumbnail = thumbnail}));
    }
    void start()
    {
        // Closes the old catalog before the new one opens the same directory. startSync is left to
        // the test that needs it, which can connect to signals first.
        m_catalog.reset();
        m_catalog = std::make_unique<Catalog>(m_drives.home() + QStringLiteral("/catalog"),
                                              [this] { return m_drives.mounts(); });
    }
    // Own photos of each folder of the tree, by its path.
    QString tree() const
    {
        // Gives "path:count" for each folder, sorted as text so that the order in the state
        // doesn't matter. As '/' comes before ':', "Trip/Day 1:1" stands before "Trip:1". The top
        // of a drive has an empty path and reads ":1".
        QStringList folders;
        for (const CatalogFolder &folder : m_catalog->state()->folders)
            folders << QStringLiteral("%1:%2").arg(folder.relPath).arg(folder.photoCount);
        folders.sort();
        return folders.join(u' ');
    }
    void expectTree(const QString &wanted)
    {
        // Waits, as the catalog may still be at work. A tree that doesn't come in time is printed
        // as it is then, and the test goes on.
        EXPECT_TRUE(eventually([&] { return tree() == wanted; })) << tree().toStdString();
    }
    std::optional<CatalogListing> listing(const CatalogNeighbour::Request &request)
    {
        // The outer optional tells whether an answer has come, the inner one whether there is a
        // listing. Both are needed, as "no such folder" is an answer too.
        std::optional<std::optional<CatalogListing>> answer;
        m_catalog->listing(request, [&](const auto &listing) { answer = listing; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
        return answer.value_or(std::nullopt);
    }
    qint64 folder(const QString &path) const
    {
        const auto &folders = m_catalog->state()->folders;
        const auto found =
            std::find_if(folders.begin(), folders.end(), [&](const auto &each) { return each.relPath == path; });
        // Paths are relative to their drive, so two drives can have the same one; then whichever
        // is found first counts. No real folder is expected to have the id 0.
        return found == folders.end() ? 0 : found->id;
    }
    static QString names(const std::optional<CatalogListing> &listing)
    {
        QStringList names;
        // No listing and an empty one both give an empty string; a test that must tell them apart
        // looks at the optional itself.
        for (const CatalogListing::Entry &entry : listing ? listing->entries : QList<CatalogListing::Entry>())
            names << entry.photoID();
        return names.join(u' ');
    }

    // The order matters: m_card is worked out from the drives, and the catalog, whose callback
    // uses them, is destroyed before them.
    Drives m_drives{{QStringLiteral("home"), QStringLiteral("card")}};
    // Stays the place where the card was at first, also after moveTo has put the card, or another
    // drive, somewhere else.
    const QString m_card = m_drives.path(QStringLiteral("card"));
    std::unique_ptr<Catalog> m_catalog;
};

TEST_F(CatalogTest, FollowsWhatHappensInItsFolders)
{
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    start();
    QStringList indexed;
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, [&](const QStringList &folders) { indexed = folders; });
    expectTree(QStringLiteral("Trip:1"));
    EXPECT_TRUE(eventually([&] { return !indexed.isEmpty(); }));
    EXPECT_EQ(indexed, QStringList{m_card + QStringLiteral("/Trip")});

    // No rescan is asked for here: the catalog has to notice by itself the new folders, and the
    // one inside another.
    add(m_card + QStringLiteral("/Trip/Day 1/Late/b.jpg"));
    add(m_card + QStringLiteral("/Trip/Day 1/c.jpg"));
    expectTree(QStringLiteral("Trip/Day 1/Late:1 Trip/Day 1:1 Trip:1"));
    const auto before = listing({.folder = m_card + QStringLiteral("/Trip"), .subfolders = true});
    EXPECT_EQ(names(before), QStringLiteral("a.jpg Day 1/c.jpg Day 1/Late/b.jpg"));

    ASSERT_TRUE(QDir().rename(m_card + QStringLiteral("/Trip/Day 1"), m_card + QStringLiteral("/Trip/Day 2")));
    expectTree(QStringLiteral("Trip/Day 2/Late:1 Trip/Day 2:1 Trip:1"));
    const auto after = listing({.folder = m_card + QStringLiteral("/Trip"), .subfolders = true});
    ASSERT_EQ(after->entries.size(), 3);
    // The renamed folder must keep its photos' ids. The entries can be compared one by one, as Day
    // 1 and Day 2 sort alike between the same neighbours.
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(after->entries[i].ref.id, before->entries[i].ref.id);
    add(m_card + QStringLiteral("/Trip/Day 2/d.jpg")); // its watches have moved along
    expectTree(QStringLiteral("Trip/Day 2/Late:1 Trip/Day 2:2 Trip:1"));
}

TEST_F(CatalogTest, PhotosOfADriveThatIsAwayAreStillSeen)
{
    const QString photo = m_card + QStringLiteral("/Trip/IMG_20240309_101112.jpg");
    add(photo);
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    expectTree(QStringLiteral("Trip:1"));
    // The picture is made while the drive is there; further down it must still load when the photo
    // itself is out of reach.
    EXPECT_TRUE(eventually([&] { return !m_catalog->pictures()->load(photo).isNull(); }));
    ASSERT_TRUE(eventually([&] { return m_catalog->date(QStringLiteral("2024-03-09")).has_value(); }));
    const CatalogDate day = *m_catalog->date(QStringLiteral("2024-03-09"));
    const CatalogNeighbour::Request onThatDay{
        .collection = LibraryCollection{LibraryCollection::Date, day.id, day.longTitle, day.start, day.end}};
    // In a collection, a photo is named by its whole path without the leading slash, as its folder
    // isn't given by the page.
    EXPECT_EQ(names(listing(onThatDay)), photo.mid(1));

    const qint64 folder = m_catalog->state()->tree.first();
    m_drives.disconnect(QStringLiteral("card"));
    m_catalog->rescan();
    m_catalog->refresh(CatalogNeighbour::All);
    // An empty path means that the folder can't be reached now. Its id stays valid, and the
    // listing is asked for by that.
    ASSERT_TRUE(eventually([&] { return m_catalog->folderPath(folder).isEmpty(); }));
    const auto away = listing({.folderID = folder});
    ASSERT_TRUE(away);
    EXPECT_FALSE(away->online);
    EXPECT_EQ(away->path, m_card + QStringLiteral("/Trip"));
    EXPECT_EQ(names(away), QStringLiteral("IMG_20240309_101112.jpg"));
    EXPECT_TRUE(m_catalog->pictures()->knows(photo));
    EXPECT_FALSE(m_catalog->pictures()->load(photo).isNull());
    // A folder's page goes on showing photos that are away, while the page of a date leaves them
    // out and counts them in awayCount.
    const auto emptyDay = listing(onThatDay);
    EXPECT_EQ(names(emptyDay), QString());
    EXPECT_EQ(emptyDay->awayCount, 1) << "the page says why it is empty";

    m_drives.connect(QStringLiteral("card"));
    m_catalog->rescanUnwatched(); // the user comes back from the file manager
    ASSERT_TRUE(eventually([&] { return !m_catalog->folderPath(folder).isEmpty(); }));
    // Equal entries mean that the photos were recognised, not taken in as new ones.
    EXPECT_EQ(listing({.folderID = folder})->entries, away->entries);
}

TEST_F(CatalogTest, ADriveThatHangsCountsAsAwayAndHoldsUpNothing)
{
    const QString home = m_drives.path(QStringLiteral("home"));
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    add(home + QStringLiteral("/Party/b.jpg"));
    add(home + QStringLiteral("/Work/c.jpg"));
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    m_catalog->add(home + QStringLiteral("/Party"), true, {});
    m_catalog->add(home + QStringLiteral("/Work"), true, {});
    expectTree(QStringLiteral("Party:1 Trip:1 Work:1"));
    const qint64 trip = folder(QStringLiteral("Trip"));

    // With 200 milliseconds, the drive that hangs soon counts as away and the test needn't wait
    // long.
    HangingDrives::instance()->setPatience(std::chrono::milliseconds(200));
    hangingPath = m_card.toLocal8Bit();
    isHanging = true;
    // From here until the unlock, this thread must not list a folder on the card itself, as it
    // would wait for its own lock. If an assertion leaves the test early, the destructor frees
    // those who wait.
    std::unique_lock server(hanging);
    m_catalog->rescan();
    ASSERT_TRUE(eventually([&] { return m_catalog->folderPath(trip).isEmpty(); }));
    // With a minute, a folder at home that is merely slow isn't taken for one that hangs, while
    // the card already counts as away.
    HangingDrives::instance()->setPatience(std::chrono::minutes(1));
    add(home + QStringLiteral("/Party/d.jpg"));
    m_catalog->removeFolder(folder(QStringLiteral("Work")));
    // The new photo and the removal must get through while a listing of the card still waits. Trip
    // keeps its count of 1 although it is away.
    expectTree(QStringLiteral("Party:2 Trip:1"));

    add(m_card + QStringLiteral("/Trip/e.jpg"));
    server.unlock();
    // Once the listing gets through, the photo added in the meantime is found without another
    // rescan.
    expectTree(QStringLiteral("Party:2 Trip:2"));
    EXPECT_TRUE(eventually([&] { return !m_catalog->folderPath(trip).isEmpty(); }));
    isHanging = false;
}

TEST_F(CatalogTest, AFolderThatComesBackIsFoundWithoutAskingForTheOthers)
{
    const QString party = m_drives.path(QStringLiteral("home")) + QStringLiteral("/Party");
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    add(party + QStringLiteral("/b.jpg"));
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    m_catalog->add(party, true, {});
    expectTree(QStringLiteral("Party:1 Trip:1"));
    // The snapshot is used after the catalog has been closed. An open catalog could list the card
    // as well and spoil the count.
    const auto state = m_catalog->state();
    m_catalog.reset();

    hangingPath = m_card.toLocal8Bit();
    isCounting = true;
    ASSERT_TRUE(QDir().rename(party, party + QStringLiteral(" 2")));
    RootAccess access;
    access.check(state);
    // Waits for both: Party is found missing, and the card has been asked once. Otherwise its
    // first listing could still come after the folder is back.
    ASSERT_TRUE(eventually([&] { return access.missing().size() == 1 && listed > 0; }));
    ASSERT_TRUE(QDir().rename(party + QStringLiteral(" 2"), party));
    EXPECT_TRUE(eventually([&] { return access.missing().isEmpty(); }));
    // Still 1: finding Party again must not have listed the card a second time, which could wake
    // or hang a slow drive.
    EXPECT_EQ(listed, 1);
    isCounting = false;
}

// With the database that the people index writes.
TEST_F(CatalogTest, KnowsWhoIsOnAPhotoAndShowsTheirFaces)
{
    const QString photo = m_card + QStringLiteral("/Trip/a.jpg");
    add(photo);
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    ASSERT_TRUE(eventually([&] { return !m_catalog->pictures()->load(photo).isNull(); }));
    const auto ask = [&] {
        std::optional<QList<CatalogNeighbour::IndexedFace>> faces;
        // A photo without faces may be absent from the answer; value() then gives an empty list,
        // which still counts as answered.
        m_catalog->peopleOf({photo}, [&](const auto &found) { faces = found.value(photo); });
        EXPECT_TRUE(eventually([&] { return faces.has_value(); }));
        return faces.value_or(QList<CatalogNeighbour::IndexedFace>());
    };
    EXPECT_TRUE(ask().isEmpty());

    // The faces refer to the photo by the catalog's own id, so the photo must be known before the
    // rows are written.
    const qint64 id = m_catalog->pictures()->ref(photo)->id;
    const auto people = SQLiteDB::open(m_catalog->directory() + QStringLiteral("/people.db"), SQLiteDB::Access::Create);
    // Person 1 has a name, person 2 is hidden, and person 3 has no name and is marked as unknown.
    for (const char *sql : {"CREATE TABLE persons (id INTEGER PRIMARY KEY, name TEXT, hidden INTEGER DEFAULT 0, "
                            "unknown INTEGER DEFAULT 0)",
                            "CREATE TABLE faces (id INTEGER PRIMARY KEY, file_id, x, y, w, h, area, rotation, "
                            "embedding, person_id, confidence)",
                            "INSERT INTO persons VALUES (1, 'Anna', 0, 0), (2, 'Ben', 1, 0), (3, NULL, 0, 1)"})
        ASSERT_TRUE((*people)->exec(QString::fromLatin1(sql)));
    // The position from the top, the width and the height are the same for each face. The area is
    // given apart and needn't fit them, so the order can be tested by itself.
    const auto face = [&](int number, double x, double area, int person) {
        return (*people)->exec(QStringLiteral("INSERT INTO faces VALUES (?, ?, ?, 0.1, 0.2, 0.2, ?, 0, ?, ?, NULL)"),
                               {number, id, x, area, QList<float>{3, 4}, person});
    };
    ASSERT_TRUE(face(11, 0.1, 0.04, 1) && face(12, 0.6, 0.05, 1) && face(13, 0.2, 0.09, 2) && face(14, 0.3, 0.08, 3));

    const auto found = ask();
    ASSERT_EQ(found.size(), 3) << "a hidden person's face isn't told";
    // Anna's face 12 with area 0.05 comes before her 11 with 0.04. The unknown person's 14 comes
    // last, although its 0.08 is more than either.
    EXPECT_EQ(found[0].face, 12);
    EXPECT_EQ(found[0].personName, QStringLiteral("Anna"));
    // The print has length 1: 3 and 4 make a length of 5, and divided by that they give 0.6 and
    // 0.8.
    EXPECT_EQ(found[0].print, (QList<float>{0.6f, 0.8f}));
    EXPECT_EQ(found[1].face, 11);
    EXPECT_TRUE(found[2].unknown);
    std::optional<QHash<QString, CatalogNeighbour::PersonFace>> faces;
    m_catalog->facesOfPerson(1, [&](const auto &best) { faces = best; });
    ASSERT_TRUE(eventually([&] { return faces.has_value(); }));
    // Anna is on this photo twice, but one face is told for each photo, here the larger.
    EXPECT_EQ(faces->value(photo).face, 12);

    CatalogFaces images(
        m_catalog->directory(), [this] { return m_drives.mounts(); }, m_catalog->pictures());
    QImage image;
    const Request request = images.image(12, [&](const QImage &cut) { image = cut; });
    ASSERT_TRUE(eventually([&] { return !image.isNull(); }));
    EXPECT_EQ(image.size(), images.cached(12).size());
    // The face is 0.2 of each side, 24 by 18 pixels of the photo, and yet the cut must be square
    // to within a pixel.
    EXPECT_NEAR(image.width(), image.height(), 1);
    images.lookAgain();
    EXPECT_EQ(images.cached(12), image) << "only those are made again that may look different";

    // Shown large, it comes from the photo itself; while the drive is away, the small one stays.
    const auto sharp = [&](int side) {
        // A null image is an answer as well, namely that there is no sharp one, so it must differ
        // from not having been answered.
        std::optional<QImage> answer;
        const Request wanted = images.sharpImage(12, side, [&](const QImage &cut) { answer = cut; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
        return answer.value_or(QImage());
    };
    // The sharp cut must be more than half as wide again as the small one: for a width of 40 it
    // would need more than 60.
    EXPECT_GT(sharp(256).width(), image.width() * 3 / 2);
    m_drives.disconnect(QStringLiteral("card"));
    EXPECT_TRUE(sharp(128).isNull());
}

TEST_F(CatalogTest, ADamagedCatalogIsKeptAsideAndNoIdComesTwice)
{
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    expectTree(QStringLiteral("Trip:1"));
    // Kept to compare with the id that the same photo gets in the catalog made afterwards.
    const qint64 before = listing({.folder = m_card + QStringLiteral("/Trip")})->entries.first().ref.id;
    m_catalog.reset();
    QFile file(m_drives.home() + QStringLiteral("/catalog/catalog.db"));
    // ReadWrite leaves the rest of the file in place. The first 8192 bytes include SQLite's
    // header, so the file can't be read as a database any more.
    ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.write(QByteArray(8192, 'x')) == 8192);
    file.close();

    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    expectTree(QStringLiteral("Trip:1"));
    // The new catalog must go on above the old ids. If it began at 1 again, an id remembered from
    // before could lead to another photo.
    EXPECT_GT(listing({.folder = m_card + QStringLiteral("/Trip")})->entries.first().ref.id, before);
    EXPECT_EQ(
        QDir(m_drives.home() + QStringLiteral("/catalog")).entryList({QStringLiteral("catalog-damaged-*")}).size(), 1);
}

// As when the program ended while it made another one.
TEST_F(CatalogTest, FoldersComeBackIntoACatalogThatWasHardlyBegun)
{
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    expectTree(QStringLiteral("Trip:1"));
    m_catalog.reset();
    const QString catalog = m_drives.home() + QStringLiteral("/catalog/catalog.db");
    // These belong to the old content: a log left behind could bring its pages back into the
    // emptied file.
    for (const char *part : {"-wal", "-shm"})
        QFile::remove(catalog + QString::fromLatin1(part));
    // SQLite takes a file of 0 bytes for a new, empty database, so opening it gives no error that
    // would tell of a loss.
    ASSERT_TRUE(QFile::resize(catalog, 0));
    start();
    // Nobody adds the folder again, so it has to come from something kept outside catalog.db.
    EXPECT_TRUE(eventually([this] { return m_catalog->rootPaths().size() == 1; }));
}

// A disk loses a part of the file: in one test what drives and folders are called, in the other their photos.
class DamagedCatalogTest : public CatalogTest, public testing::WithParamInterface<const char *>
{
protected:
    // All pages that belong to a table.
    void damage(const QString &file, const char *table)
    {
        // Looks up the table's root page and overwrites that one. SQLite reaches the table's other
        // pages through it, so the table can't be read from there on.
        QList<qint64> pages;
        {
            // The inner block closes the database before its file is changed. The checkpoint comes
            // first, so that no intact copy of the page is left in the log.
            const auto db = SQLiteDB::open(file);
            ASSERT_TRUE((*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
            ASSERT_TRUE((*db)->query(QStringLiteral("SELECT rootpage FROM sqlite_master WHERE name = ?"),
                                     {QString::fromLatin1(table)},
                                     [&](const SQLiteDB::Row &row) { pages << row.integer(0).value_or(0); }));
        }
        ASSERT_EQ(pages.size(), 1);
        QFile bytes(file);
        // SQLite numbers pages from 1, so page 5 begins at 4 * 4096 = 16384.
        ASSERT_TRUE(bytes.open(QIODevice::ReadWrite) && bytes.seek((pages.first() - 1) * 4096));
        bytes.write(QByteArray(4096, '\x5a'));
    }
};

TEST_P(DamagedCatalogTest, KeepsWhatTheUserAddedAlsoOnADriveThatIsAway)
{
    const QString home = m_drives.path(QStringLiteral("home"));
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    add(m_card + QStringLiteral("/Trip/Private/b.jpg"));
    add(home + QStringLiteral("/Party/c.jpg"));
    start();
    m_catalog->add(m_card + QStringLiteral("/Trip"), true, {});
    m_catalog->add(home + QStringLiteral("/Party"), true, {});
    expectTree(QStringLiteral("Party:1 Trip/Private:1 Trip:1"));
    // Taking a folder out is a choice of the user's too, and must outlast the damage just like the
    // folders that were added.
    m_catalog->removeFolder(folder(QStringLiteral("Trip/Private")));
    expectTree(QStringLiteral("Party:1 Trip:1"));
    // With the card away, the catalog can't find out again from the disk what was on it.
    m_drives.disconnect(QStringLiteral("card"));
    m_catalog.reset();
    damage(m_drives.home() + QStringLiteral("/catalog/catalog.db"), GetParam());

    start();
    // Connected before startSync, so that the signal can't be missed.
    QSignalSpy mended(m_catalog.get(), &Catalog::mended);
    m_catalog->startSync();
    ASSERT_TRUE(eventually([&] { return m_catalog->rootPaths().size() == 2; }));
    EXPECT_EQ(mended.size(), 1) << "the user is told";
    // Looks for Party alone, as what is shown of the card while it is away isn't settled here.
    EXPECT_TRUE(eventually([&] { return tree().contains(QStringLiteral("Party:1")); })) << tree().toStdString();
    m_drives.connect(QStringLiteral("card"));
    m_catalog->rescan();
    // Trip/Private must not come back, although its photo is still on the card and the rescan goes
    // through the folder around it.
    expectTree(QStringLiteral("Party:1 Trip:1"));
    // Also while the program runs.
    damage(m_drives.home() + QStringLiteral("/catalog/catalog.db"), GetParam());
    // Gives the running catalog a change to write down, so it has to deal with the damage without
    // being started again.
    add(home + QStringLiteral("/Party/d.jpg"));
    m_catalog->refresh(CatalogNeighbour::All);
    expectTree(QStringLiteral("Party:2 Trip:1"));
}
// These are names of tables in catalog.db. damage() insists on exactly one match, so a table that
// is renamed there must be renamed here.
INSTANTIATE_TEST_SUITE_P(Parts, DamagedCatalogTest, testing::Values("volumes", "roots", "folders", "files"));

TEST_F(CatalogTest, AFolderBehindALinkIsTheSameFolder)
{
    const QString link = m_drives.path(QStringLiteral("home")) + QStringLiteral("/Link");
    add(m_card + QStringLiteral("/Trip/a.jpg"));
    add(m_card + QStringLiteral("/Trip/Day/b.jpg"));
    ASSERT_TRUE(QFile::link(m_card + QStringLiteral("/Trip"), link));
    start();
    m_catalog->add(link, false, {});
    m_catalog->show(link); // opening it doesn't bring the subfolders in
    // The tree shows the folder under its real place on the card, and not as Link on the other
    // drive.
    expectTree(QStringLiteral("Trip:1"));
    add(m_card + QStringLiteral("/Trip/c.jpg"));
    m_catalog->rescan();
    expectTree(QStringLiteral("Trip:2"));
    // Added by its real path or asked for through the link, a photo must be found either way.
    EXPECT_TRUE(m_catalog->pictures()->ref(link + QStringLiteral("/a.jpg")).has_value());

    QStringList indexed;
    m_catalog->add(link, true, [&](const QStringList &folders) { indexed = folders; });
    EXPECT_TRUE(eventually([&] { return !indexed.isEmpty(); }));
    // The answer uses the path that was asked for, link included, also for the subfolder that is
    // now taken in.
    EXPECT_EQ(indexed, (QStringList{link, link + QStringLiteral("/Day")}));
}

// All cards of one camera have the same name, and begin in the same folder.
TEST_F(CatalogTest, AnotherCardInTheSamePlaceIsNotTheOneThatIsAway)
{
    const QString trip = m_card + QStringLiteral("/Trip");
    add(trip + QStringLiteral("/a.jpg"));
    start();
    m_catalog->add(trip, true, {});
    expectTree(QStringLiteral("Trip:1"));
    const qint64 away = folder(QStringLiteral("Trip"));
    m_drives.disconnect(QStringLiteral("card"));
    m_catalog->refresh(CatalogNeighbour::All);
    // As long as nothing else is in its place, the card that is away is still found by its old
    // path.
    EXPECT_TRUE(eventually([&] { return names(listing({.folder = trip})) == QStringLiteral("a.jpg"); }));
    EXPECT_TRUE(m_catalog->pictures()->ref(trip + QStringLiteral("/a.jpg")));

    // The other drive now stands where the card was, so the same path leads to a different Trip
    // with b.jpg in it.
    m_drives.moveTo(QStringLiteral("home"), QStringLiteral("card"));
    add(trip + QStringLiteral("/b.jpg"));
    m_catalog->refresh(CatalogNeighbour::All);
    // Either the path leads to no known drive, or to one on which the catalog has no such folder
    // yet.
    EXPECT_TRUE(eventually([&] { // also what the catalog has in memory
        const auto place = m_catalog->state()->locate(trip);
        return !place || !m_catalog->state()->byPath.contains(*place);
    }));
    EXPECT_FALSE(listing({.folder = trip}));
    EXPECT_FALSE(m_catalog->pictures()->ref(trip + QStringLiteral("/a.jpg")));
    m_catalog->show(trip);
    // Two folders with the same relative path on two drives: one holds a.jpg and is away, the
    // other holds b.jpg.
    expectTree(QStringLiteral("Trip:1 Trip:1"));
    EXPECT_EQ(names(listing({.folder = trip})), QStringLiteral("b.jpg"));
    // The first card's photo isn't lost; it is asked for by the path that the catalog now gives
    // for that folder.
    EXPECT_TRUE(m_catalog->pictures()->ref(m_catalog->lastKnownPath(away) + QStringLiteral("/a.jpg")));
}

TEST_F(CatalogTest, AnotherCardThatIsOpenedAtOnceJoinsTheLibrary)
{
    const QString trip = m_card + QStringLiteral("/Trip");
    add(trip + QStringLiteral("/a.jpg"));
    start();
    m_catalog->add(trip, true, {});
    expectTree(QStringLiteral("Trip:1"));
    start(); // it has nothing left to do that would show it the drives once more
    expectTree(QStringLiteral("Trip:1"));
    m_drives.disconnect(QStringLiteral("card"));
    m_drives.moveTo(QStringLiteral("home"), QStringLiteral("card"));
    add(trip + QStringLiteral("/b.jpg"));
    // No rescan or refresh goes before this, so show() must find out by itself that another drive
    // has come.
    m_catalog->show(trip);
    expectTree(QStringLiteral("Trip:1 Trip:1"));
}

TEST_F(CatalogTest, ADriveBelowAFolderIsAPlaceOfItsOwn)
{
    const QString pictures = m_drives.path(QStringLiteral("home")) + QStringLiteral("/Pictures");
    // Mounts the card inside the folder that is added below, so one call to add() has to take in
    // two drives.
    m_drives.moveTo(QStringLiteral("card"), QStringLiteral("home/Pictures/NAS"));
    add(pictures + QStringLiteral("/a.jpg"));
    add(pictures + QStringLiteral("/NAS/b.jpg"));
    start();
    m_catalog->add(pictures, true, {});
    // The card's top folder has an empty path, hence ":1". Its photo must not count for Pictures,
    // although it lies below it.
    expectTree(QStringLiteral(":1 Pictures:1"));
    add(pictures + QStringLiteral("/NAS/c.jpg")); // seen by itself, and by its own place alone
    expectTree(QStringLiteral(":2 Pictures:1"));

    // Taken out, it stays out until the user adds the folder again.
    m_catalog->removeFolder(folder({}));
    expectTree(QStringLiteral("Pictures:1"));
    add(pictures + QStringLiteral("/d.jpg"));
    m_catalog->rescan();
    // The rescan passes by the mounted drive again, and still must not bring it back.
    expectTree(QStringLiteral("Pictures:2"));
    m_catalog->add(pictures, true, {});
    expectTree(QStringLiteral(":2 Pictures:2"));

    // Elsewhere it is the same place.
    m_drives.moveTo(QStringLiteral("card"), QStringLiteral("media"));
    m_catalog->rescan();
    // The new place has to be noted before the drive is pulled; otherwise lastKnownPath could
    // still name the old one.
    const auto isNoted = [&] {
        const auto &volumes = m_catalog->state()->volumes;
        return std::any_of(volumes.begin(), volumes.end(),
                           [](const auto &each) { return each.lastMount.endsWith(u"/media"); });
    };
    ASSERT_TRUE(eventually(isNoted));
    m_drives.disconnect(QStringLiteral("card"));
    m_catalog->refresh(CatalogNeighbour::All);
    ASSERT_TRUE(eventually([&] { return m_catalog->folderPath(folder({})).isEmpty(); }));
    EXPECT_TRUE(m_catalog->lastKnownPath(folder({})).endsWith(u"/media"));
    expectTree(QStringLiteral(":2 Pictures:2"));
}

TEST_F(CatalogTest, WithoutACatalogEveryQuestionHasAnAnswer)
{
    const QString trip = m_card + QStringLiteral("/Trip");
    add(trip + QStringLiteral("/a.jpg"));
    // A plain file stands where the catalog's directory should be, so the directory can't be made.
    QFile inTheWay(m_drives.home() + QStringLiteral("/catalog"));
    ASSERT_TRUE(inTheWay.open(QIODevice::WriteOnly));
    start();
    QStringList answers;
    m_catalog->add(trip, true, [&](const QStringList &found) { answers << QStringLiteral("add") + found.join(u' '); });
    m_catalog->findMoved(trip, [&](const QString &found) { answers << QStringLiteral("moved") + found; });
    // Adds "listing" for a missing listing and an empty string for a real one, so a wrong answer
    // shows in the comparison.
    m_catalog->listing({.folder = trip}, [&](const auto &found) { answers << (found ? QString() : "listing"); });
    m_catalog->topicsOf(trip + QStringLiteral("/a.jpg"),
                        [&](const QStringList &found) { answers << QStringLiteral("topics") + found.join(u' '); });
    EXPECT_TRUE(eventually([&] { return answers.size() == 4; }));
    // The callbacks may come in any order. As each result is appended to its word, the bare words
    // show that the results were empty.
    answers.sort();
    EXPECT_EQ(answers, (QStringList{"add", "listing", "moved", "topics"}));
    EXPECT_FALSE(m_catalog->failure().isEmpty());
}

// The folder's own database stays as it is while photos come, change and go.
TEST_F(CatalogTest, CountsAnalysedPhotosAsTheyAreNow)
{
    const QString trip = m_card + QStringLiteral("/Trip");
    for (const char *name : {"/a.jpg", "/b.jpg", "/c.jpg"})
        add(trip + QString::fromLatin1(name));
    const auto analyzed = [&] {
        // A folder that isn't there yet gives a default entry, so this can be asked from the
        // start.
        return m_catalog->state()->folders.value(folder(QStringLiteral("Trip"))).analyzedCount;
    };
    const auto expect = [&](int count) {
        EXPECT_TRUE(eventually([&] { return analyzed() == count; })) << analyzed() << " of " << count;
    };
    {
        const auto db = FolderDatabase::open(trip);
        for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
            // A row counts for a photo as long as size and time of change still fit, so they are
            // taken from the file itself.
            const auto file = Files::status(FileNames::join(trip, QString::fromLatin1(name)));
            ASSERT_TRUE((*db)->exec(
                QStringLiteral("INSERT INTO photos (filename, file_size, mtime, analyzed) VALUES (?, ?, ?, 1)"),
                {QString::fromLatin1(name), file->size, file->modified}));
        }
    }
    start();
    m_catalog->add(trip, true, {});
    expect(3);
    QFile changed(trip + QStringLiteral("/a.jpg"));
    // Four bytes more, and the row of a.jpg no longer fits its file: 3 becomes 2, though the
    // database hasn't changed.
    ASSERT_TRUE(changed.open(QIODevice::Append) && changed.write("more") == 4);
    changed.close();
    expect(2);
    // newb.jpg and newc.jpg have no rows, so they must not count, even though their content is
    // that of photos that do.
    for (const char *name : {"/b.jpg", "/c.jpg"})
        add(trip + QStringLiteral("/new") + QString::fromLatin1(name).mid(1));
    // The row of b.jpg stays behind without its file. With a.jpg changed, c.jpg alone is left.
    ASSERT_TRUE(QFile::remove(trip + QStringLiteral("/b.jpg")));
    expect(1);
}

TEST_F(CatalogTest, WhatWasTakenOutStaysOutUntilItIsAddedAgain)
{
    // '%' and '_' are wildcards for LIKE in SQL: taken as a pattern, "50%_off" would match "50%
    // off" as well, and taking out the one would take the other along.
    for (const char *name :
         {"/Photos/a.jpg", "/Photos/50%_off/b.jpg", "/Photos/50% off/c.jpg", "/Photos/50%_off/deep/d.jpg"})
        add(m_card + QString::fromLatin1(name));
    start();
    m_catalog->add(m_card + QStringLiteral("/Photos"), true, {});
    const QString all = QStringLiteral("Photos/50% off:1 Photos/50%_off/deep:1 Photos/50%_off:1 Photos:1");
    expectTree(all);
    // The loop runs over this snapshot, which is kept while removeFolder changes the catalog's own
    // state.
    const auto state = m_catalog->state();
    for (const CatalogFolder &folder : state->folders) {
        if (folder.relPath == QStringLiteral("Photos/50%_off"))
            m_catalog->removeFolder(folder.id);
    }
    // The folder inside, deep, goes along with the one that is taken out.
    expectTree(QStringLiteral("Photos/50% off:1 Photos:1"));
    m_catalog->rescan();
    add(m_card + QStringLiteral("/Photos/50%_off/e.jpg"));
    add(m_card + QStringLiteral("/Photos/f.jpg"));
    // f.jpg shows that the catalog has looked at the folder since; e.jpg, written before it, must
    // still be left out.
    expectTree(QStringLiteral("Photos/50% off:1 Photos:2"));
    // Alone, a folder inside comes back without the rest.
    m_catalog->add(m_card + QStringLiteral("/Photos/50%_off/deep"), false, {});
    expectTree(QStringLiteral("Photos/50% off:1 Photos/50%_off/deep:1 Photos:2"));
    m_catalog->add(m_card + QStringLiteral("/Photos/50%_off"), true, {});
    // Now e.jpg counts too, with b.jpg, although it was written while the folder was out.
    expectTree(QStringLiteral("Photos/50% off:1 Photos/50%_off/deep:1 Photos/50%_off:2 Photos:2"));
}
} // namespace
