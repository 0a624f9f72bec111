/*
 * Puts a catalog with one folder on each of two drives through random mishaps, and checks that its
 * folders, notes and date counts still match the disk. Each round may close the catalog, takes one
 * or two steps, starts it again if need be, asks for a rescan and a refresh, and waits until
 * wrong() has nothing to say. The test parameter seeds the choice of steps, so the same steps are
 * chosen in each run.
 */
#include "Catalog/Catalog.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/Drives.h"
#include "Files/Databases/SQLiteDB.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTest>
#include <random>

namespace
{
// Drives are pulled, plugged in elsewhere, folders renamed and the catalog's file damaged, while the program runs or
// not. Whatever has happened, the library must say what is true, and forget nothing that the user added.
class CatalogNotesTest : public testing::TestWithParam<int>
{
public:
    CatalogNotesTest()
    {
        add(trip(), QStringLiteral("IMG_20240309_101112.jpg"));
        add(trip(), QStringLiteral("IMG_20240310_101112.jpg"));
        add(party(), QStringLiteral("IMG_20230101_101112.jpg"));
        start();
        m_catalog->add(trip(), true, {});
        m_catalog->add(party(), true, {});
    }
    QString trip() const { return m_drives.path(QStringLiteral("card")) + QStringLiteral("/Trip"); }
    QString party() const { return m_drives.path(QStringLiteral("home")) + QStringLiteral("/Party"); }
    static void add(const QString &folder, const QString &name)
    {
        QDir().mkpath(folder);
        QFile file(folder + u'/' + name);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(PhotoFiles::fourFields({120, 90})));
    }
    void start()
    {
        m_damages = 0;
        // The old catalog must be gone first: make_unique alone would open a second one on the
        // same directory before the first is closed.
        m_catalog.reset();
        m_catalog = std::make_unique<Catalog>(m_drives.home() + QStringLiteral("/catalog"),
                                              [this] { return m_drives.mounts(); });
        m_catalog->startSync();
    }

    void pullOrPlug()
    {
        const QString card = QStringLiteral("card");
        m_drives.isConnected(card) ? m_drives.disconnect(card) : m_drives.connect(card);
    }
    // Takes a new name each time, media1, media2 and so on, so the card doesn't come back to an
    // earlier one of these places.
    void mountElsewhere() { m_drives.moveTo(QStringLiteral("card"), QStringLiteral("media%1").arg(++m_places)); }
    void renameFolder()
    {
        // Goes back and forth between two names. party() keeps giving the first, so wrong()
        // expects a missing folder while the second is in use.
        const QString other = party() + QStringLiteral(" 2023");
        ASSERT_TRUE(QFile::exists(party()) ? QDir().rename(party(), other) : QDir().rename(other, party()));
    }
    void damage()
    {
        // Three pages at most are spoilt between two starts; the fourth call starts the catalog
        // again instead, which sets the count to 0.
        if (++m_damages > 3)
            return start();
        const QString path = m_drives.home() + QStringLiteral("/catalog/catalog.db");
        // Brings what is still in the write-ahead log into the file itself. Otherwise a newer copy
        // of the page in the log could hide the damage.
        if (const auto db = SQLiteDB::open(path))
            (void)(*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)"));
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        // Begins at a multiple of 4096: with 40960 bytes, one of the blocks 0 to 9, where block 0
        // holds the file's header.
        file.seek(4096 * qint64(m_random() % unsigned(file.size() / 4096)));
        file.write(QByteArray(4096, '\x5a'));
    }

    CatalogNote::Kind kindOf(const QString &name) const
    {
        for (const CatalogFolder &folder : m_catalog->state()->folders) {
            if (folder.relPath == name)
                return m_catalog->note(m_catalog->lastKnownPath(folder.id)).kind;
        }
        // A folder that isn't in the tree gets a kind that wrong() accepts for neither folder, so
        // the wait goes on.
        return CatalogNote::Mending;
    }
    int photosOf(const char *year) const
    {
        const auto date = m_catalog->date(QLatin1String(year));
        return date ? date->count : 0;
    }
    // Empty when all is as it should be.
    QString wrong() const
    {
        const bool isCardThere = m_drives.isConnected(QStringLiteral("card"));
        const bool isPartyThere = QFile::exists(party());
        const QStringList roots = m_catalog->rootPaths();
        // While it is away, nobody knows where the card will be next.
        if (roots.size() != 2 || !roots.contains(party()) || (isCardThere && !roots.contains(trip())))
            return QStringLiteral("folders: ") + m_catalog->rootPaths().join(u' ');
        if (kindOf(QStringLiteral("Trip")) != (isCardThere ? CatalogNote::Nothing : CatalogNote::DriveAway))
            return QStringLiteral("the card's note: %1").arg(kindOf(QStringLiteral("Trip")));
        if (kindOf(QStringLiteral("Party")) != (isPartyThere ? CatalogNote::Nothing : CatalogNote::Missing))
            return QStringLiteral("the folder's note: %1").arg(kindOf(QStringLiteral("Party")));
        // Photos out of reach don't count: with the card pulled and Party in place, 2024 must give
        // 0 and 2023 must give 1.
        if (photosOf("2024") != (isCardThere ? 2 : 0) || photosOf("2023") != (isPartyThere ? 1 : 0))
            return QStringLiteral("dates: %1 %2").arg(photosOf("2024")).arg(photosOf("2023"));
        return {};
    }

    // Declared before the catalog and so destroyed after it, as the catalog's callback asks for
    // the mounts here.
    Drives m_drives{{QStringLiteral("home"), QStringLiteral("card")}};
    std::unique_ptr<Catalog> m_catalog;
    std::mt19937 m_random{unsigned(GetParam())};
    int m_places = 0;
    int m_damages = 0;
};

TEST_P(CatalogNotesTest, SayWhatIsTrue)
{
    ASSERT_TRUE(eventually([&] { return wrong().isEmpty(); })) << wrong().toStdString();
    // The position is the number that a failure prints: 0 pulls or plugs, 1 mounts elsewhere, 2
    // renames, 3 damages, 4 starts.
    const std::array steps{&CatalogNotesTest::pullOrPlug, &CatalogNotesTest::mountElsewhere,
                           &CatalogNotesTest::renameFolder, &CatalogNotesTest::damage, &CatalogNotesTest::start};
    QStringList told;
    // Stops after the first failing round, so the printed steps end with those that led to it.
    for (int round = 0; round < 25 && !HasFailure(); ++round) {
        // About one round in four happens while the program is closed, unless a step starts it
        // again.
        const bool isOff = m_random() % 4 == 0;
        if (isOff)
            m_catalog.reset();
        for (int more = 1 + int(m_random() % 2); more > 0; --more) {
            const size_t step = m_random() % steps.size();
            told << QString::number(step);
            (this->*steps[step])();
        }
        if (!m_catalog)
            start();
        m_catalog->rescan();
        m_catalog->refresh(CatalogNeighbour::All);
        EXPECT_TRUE(eventually([&] { return wrong().isEmpty(); }))
            << wrong().toStdString() << " after " << told.join(u' ').toStdString();
    }
}
INSTANTIATE_TEST_SUITE_P(Worlds, CatalogNotesTest, testing::Range(0, 4));
} // namespace
