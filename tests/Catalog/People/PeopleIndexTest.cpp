#include "Catalog/People/PeopleIndex.h"
#include "Catalog/Catalog.h"
#include "Catalog/People/PhotographedPeople.h"

#include <QSemaphore>
#include <QSignalSpy>
#include <QTest>

namespace
{
const QRectF Left{0.1, 0.2, 0.2, 0.3}, Right{0.6, 0.2, 0.2, 0.3};

struct PeopleIndexTest : testing::Test {
    PhotographedPeople world{2};
    const QString trip = world.drives.path(QStringLiteral("home")) + QStringLiteral("/Trip/");
    const QList<float> anna = world.crowd.anyone(), ben = world.crowd.anyone();
    Vision vision{QStringList()};
    std::unique_ptr<Catalog> catalog;
    std::unique_ptr<PeopleIndex> index;

    void SetUp() override
    {
        for (int i = 0; i < 4; ++i)
            world.photograph(photo(i), {{world.crowd.again(anna), Left}, {world.crowd.again(ben), Right}});
        world.crawler.scanAll();
        world.crawler.wait();
        start();
    }
    void start()
    {
        index.reset();
        catalog = std::make_unique<Catalog>(world.catalog, world.mounts);
        index = std::make_unique<PeopleIndex>(catalog.get(), vision, BackgroundGate(), world.mounts);
    }
    QString photo(int number) const { return trip + QStringLiteral("%1.jpg").arg(number); }
    template <typename Condition>
    static bool until(Condition condition)
    {
        return eventually(condition);
    }
    // Of the table of faces nothing is left.
    void damage()
    {
        const QString file = PeopleDatabase::path(world.catalog);
        qint64 page = 0;
        {
            const auto db = SQLiteDB::open(file);
            ASSERT_TRUE(db && (*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
            ASSERT_TRUE((*db)->query(QStringLiteral("SELECT rootpage FROM sqlite_master WHERE name = 'faces'"), {},
                                     [&](const SQLiteDB::Row &row) { page = *row.integer(0); }));
        }
        QFile bytes(file);
        ASSERT_TRUE(bytes.open(QIODevice::ReadWrite) && bytes.seek((page - 1) * 16384));
        bytes.write(QByteArray(16384, '\x5a'));
    }
    bool isStored(const std::function<void(PeopleIndex::Stored)> &change)
    {
        std::optional<bool> stored;
        change([&](bool isStored) { stored = isStored; });
        EXPECT_TRUE(until([&] { return stored.has_value(); }));
        return stored.value_or(false);
    }
};
} // namespace

TEST_F(PeopleIndexTest, FindsPeopleOnceAskedAndKeepsWhatIsSaid)
{
    QTest::qWait(50);
    EXPECT_TRUE(index->people().isEmpty()) << "nobody has asked";
    QSignalSpy parts(catalog.get(), &Catalog::partsChanged);
    index->setEnabled(true);
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    EXPECT_GE(parts.size(), 1);
    const qint64 first = index->people()[0].id, second = index->people()[1].id;
    EXPECT_NE(index->people()[0].coverFace, 0);

    EXPECT_TRUE(isStored([&](auto done) { index->rename(first, QStringLiteral("Anna"), done); }));
    EXPECT_FALSE(isStored([&](auto done) { index->rename(999, QStringLiteral("Nobody"), done); }));
    EXPECT_TRUE(isStored([&](auto done) { index->merge(second, first, done); }));
    ASSERT_TRUE(until([&] { return index->people().size() == 1; }));
    EXPECT_EQ(index->people()[0].name, QStringLiteral("Anna"));
    EXPECT_EQ(index->people()[0].merged, QList<qint64>{second});
    EXPECT_TRUE(isStored([&](auto done) { index->bringBack(second, done); }));
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    EXPECT_TRUE(index->people()[0].merged.isEmpty() && index->people()[1].merged.isEmpty());
    EXPECT_TRUE(isStored([&](auto done) { index->markUnknown(second, done); }));
    ASSERT_TRUE(until([&] { return index->people().size() == 2 && index->people()[1].unknown; }));
    EXPECT_TRUE(isStored([&](auto done) { index->hide(first, done); }));
    ASSERT_TRUE(until([&] { return index->hiddenPeople().size() == 1; }));
    EXPECT_EQ(index->person(first)->name, QStringLiteral("Anna"));

    start(); // the next day
    ASSERT_TRUE(until([&] { return index->hiddenPeople().size() == 1; }));
    EXPECT_TRUE(isStored([&](auto done) { index->unhide(first, done); }));
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
}

TEST_F(PeopleIndexTest, LooksForNobodyOnceItIsTurnedOff)
{
    ASSERT_TRUE(until([&] { return catalog->isLoaded(); }));
    QSemaphore isOff;
    const auto mounts = [&] { // asked for as a pass begins
        isOff.acquire();
        isOff.release();
        return world.drives.mounts();
    };
    index = std::make_unique<PeopleIndex>(catalog.get(), vision, BackgroundGate(), mounts);
    index->setEnabled(true);
    index->setEnabled(false);
    isOff.release();
    EXPECT_TRUE(until([&] { return !index->running(); }));
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM faces")), 0);
    index->setEnabled(true);
    EXPECT_TRUE(until([&] { return index->people().size() == 2; }));
    index.reset(); // it asks for the drives until then
}

TEST_F(PeopleIndexTest, FacesMoveAndComeBack)
{
    index->setEnabled(true);
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    const auto face = world.faces(photo(1))[0];
    std::optional<std::optional<QList<PeopleIndex::Move>>> followed;
    index->correct({.faces = {face.id}, .newName = QStringLiteral("Clara")},
                   [&](const auto &moves) { followed = moves; });
    ASSERT_TRUE(until([&] { return followed.has_value(); }));
    ASSERT_TRUE(*followed);
    EXPECT_EQ((*followed)->size(), 3) << "they look alike, and nobody had named the other one";
    const qint64 clara = world.faces(photo(1))[0].person;
    EXPECT_EQ(world.faces(photo(2))[0].person, clara);

    const auto moves = **followed + QList<PeopleIndex::Move>{{face.id, face.person}};
    EXPECT_TRUE(isStored([&](auto done) { index->restore(moves, done); }));
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(world.faces(photo(i))[0].person, face.person);

    followed.reset();
    index->correct({.faces = {12345}, .person = face.person}, [&](const auto &moves) { followed = moves; });
    ASSERT_TRUE(until([&] { return followed.has_value(); }));
    EXPECT_FALSE(*followed) << "there is no such face";
}

TEST_F(PeopleIndexTest, CorrectionsDontWaitForAPassAndTheEndWaitsForThem)
{
    index->setEnabled(true);
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    const qint64 person = index->people()[0].id;
    for (int i = 0; i < 20; ++i) {
        index->run();
        index->rename(person, QString::number(i));
    }
    index.reset();
    EXPECT_EQ(world.count(QStringLiteral("SELECT name FROM persons WHERE name IS NOT NULL")), 19);
}

TEST_F(PeopleIndexTest, SaysWhenNothingCanBeStored)
{
    world.people.reset();
    ASSERT_TRUE(QFile::remove(PeopleDatabase::path(world.catalog)));
    ASSERT_TRUE(QDir().mkdir(PeopleDatabase::path(world.catalog)));
    EXPECT_FALSE(isStored([&](auto done) { index->rename(1, QStringLiteral("Anna"), done); }));
    EXPECT_FALSE(isStored([&](auto done) { index->restore({{1, 1}}, done); }));
}

// A disk that spoils whatever is written to it.
TEST_F(PeopleIndexTest, GivesUpWhatIsDamagedAgainAndAgain)
{
    index.reset();
    world.people.reset();
    const auto spoil = [&] {
        damage();
        return world.drives.mounts(); // asked for as each pass begins
    };
    index = std::make_unique<PeopleIndex>(catalog.get(), vision, BackgroundGate(), spoil);
    index->setEnabled(true);
    EXPECT_TRUE(until([&] { return !index->running(); }));
}

// A disk error in the middle of the file: names are saved, and seen at once.
TEST_F(PeopleIndexTest, MendsADamagedFileAndGoesOn)
{
    index->setEnabled(true);
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    const qint64 person = index->people()[0].id, other = index->people()[1].id;
    ASSERT_TRUE(isStored([&](auto done) { index->rename(person, QStringLiteral("Anna"), done); }));
    ASSERT_TRUE(until([&] { return index->people()[0].name == QStringLiteral("Anna"); }));
    index.reset();
    world.people.reset();
    damage();

    start();
    index->setEnabled(true);
    EXPECT_TRUE(isStored([&](auto done) { index->markUnknown(other, done); }));
    ASSERT_TRUE(until([&] { return !index->running(); }));
    world.people = world.open();
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM faces WHERE person_id > 0")), 8)
        << "they are taken over once more";
    ASSERT_TRUE(until([&] { return index->people().size() == 2; }));
    EXPECT_EQ(world.count(QStringLiteral("SELECT COUNT(*) FROM persons WHERE name = 'Anna'")), 1);
}
