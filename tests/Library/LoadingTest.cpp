#include "Library/LibraryFixture.h"

#include "Edits/EditJson.h"
#include "Engine/Scoring/NativeScorer.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/UndoHistory.h"

#include <QTimer>
#include <random>
#include <sys/stat.h>
#include <unistd.h>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

using LoadingTest = LibraryTest;

TEST_F(LoadingTest, ShowsAPlainFolderInOrder)
{
    const QString path = folder("a", {"b10.jpg", "b9.jpg", "A.NEF", "late.jpg", "early.jpg", "notes.txt", ".h.jpg"});
    storePhoto(path, "late.jpg", 200);
    storePhoto(path, "early.jpg", 100);
    open(path);
    EXPECT_THAT(shown(), ElementsAre("early.jpg", "late.jpg", "A.NEF", "b9.jpg", "b10.jpg"));
    EXPECT_EQ(m_library->selection()->selectedID(), "early.jpg");
    EXPECT_TRUE(m_library->loading()->isCurrent(path + "/"));
    EXPECT_EQ(m_library->photos()->unanalyzedCount(), 3);
}

TEST_F(LoadingTest, NamesTellTheDayOfPhotosWithoutADate)
{
    const QString renamed = "20240501-0001.jpg", received = "IMG-20230512-WA0003.jpg";
    const auto time = [](QDate day, QTime time) { return double(QDateTime(day, time).toSecsSinceEpoch()); };
    const double fileTime = time({2024, 5, 1}, {9, 30});
    const QString path = folder("a", {renamed, received});
    for (const QString &name : {renamed, received})
        store(path, "INSERT INTO photos (filename, analyzed, mtime, captured_at) VALUES (?, 1, ?, ?)",
              {name, fileTime, fileTime});
    open(path);
    EXPECT_EQ(photo(renamed).capturedAt, fileTime) << "cameras' files carry the time of the capture";
    EXPECT_EQ(photo(received).capturedAt, time({2023, 5, 12}, {12, 0}));

    const auto write = [&](SQLiteDB::Transaction &transaction) {
        for (const double now : {fileTime + 86400, fileTime + 99999})
            PhotoTable::setStamp(transaction, received, {5, now});
    };
    ASSERT_TRUE(m_databases.writeAndWait(path, write));
    open(path);
    EXPECT_EQ(photo(received).capturedAt, time({2023, 5, 12}, {12, 0})) << "its stars were written into the file";
}

// One road for few photos, another one for many: both must give the same.
class FolderRowsTest : public LibraryTest, public testing::WithParamInterface<int>
{
};

TEST_P(FolderRowsTest, FillsPhotosFromTheDatabase)
{
    QStringList files{"a.jpg", "b.jpg", "c.jpg", "d.jpg"};
    for (int more = 0; more < GetParam(); ++more)
        files << QStringLiteral("x%1.jpg").arg(more);
    const QString path = folder("a", files);
    store(path, "INSERT INTO groups (id, size) VALUES (3, 2)");
    store(path,
          "INSERT INTO photos (id, filename, analyzed, captured_at, score_taste, score_overall, category, reasons, "
          "group_id, group_rank, embedding, rotation, rotation_hint) "
          "VALUES (7, 'a.jpg', 1, 5, 20, 9e999, 'best', '[\"blurry\"]', 3, 2, ?, 1, 5)",
          {QList<float>{1, 2}});
    store(path, "INSERT INTO photos (id, filename, analyzed, group_id, reasons) VALUES (8, 'b.jpg', 1, 9, 'no json')");
    store(path, "INSERT INTO photos (id, filename, analyzed, score_overall) VALUES (9, 'c.jpg', 0, 50)");
    store(path, "INSERT INTO photos (id, filename, analyzed) VALUES (10, 'gone.jpg', 1)");
    store(path, "INSERT INTO faces (photo_id, x, y, w, h, area, embedding) VALUES (7, 0.1, 0.2, 0.3, 0.4, 1, ?)",
          {QList<float>{3}});
    store(path, "INSERT INTO faces (photo_id, x, y, w, h, area) VALUES (7, 0, 0, 0.5, 0.5, 2), (8, 0, 0, 1, 1, 1)");
    store(path, "INSERT INTO decisions (filename, flag, rating, source, rating_source, rotation) "
                "VALUES ('a.jpg', 'reject', 3, 'user', 'confirmed', 2), ('b.jpg', NULL, NULL, NULL, NULL, 1), "
                "('d.jpg', 'reject', 99, NULL, 'auto', NULL)");
    open(path);

    const Photo &a = photo("a.jpg");
    EXPECT_EQ(a.scores.taste, 20);
    EXPECT_FALSE(a.scores.overall) << "an infinite score is none";
    EXPECT_EQ(a.category, Category::Best);
    EXPECT_THAT(a.reasons, ElementsAre("blurry"));
    EXPECT_EQ(a.groupID, 3);
    EXPECT_EQ(a.groupSize, 2);
    EXPECT_EQ(a.analyzedRotation, 1);
    EXPECT_EQ(a.rotationHint, 1);
    ASSERT_EQ(a.faces.size(), 2);
    EXPECT_EQ(a.faces[0].rect, QRectF(0.5, 0, 0.5, 0.5)) << "the largest first, turned once more than analysed";
    EXPECT_EQ(a.faces[1].identity, QList<float>{3});
    EXPECT_EQ(a.flag, Flag::Reject);
    EXPECT_FALSE(a.flagFollowsStars);
    EXPECT_TRUE(a.ratingConfirmed);
    EXPECT_EQ(m_library->grouping()->embeddings()->read()->value("a.jpg"), (QList<float>{1, 2}));
    EXPECT_EQ(m_library->reloading()->rowID("a.jpg"), 7);

    const Photo &b = photo("b.jpg");
    EXPECT_EQ(b.groupSize, 1);
    EXPECT_TRUE(b.reasons.isEmpty());
    EXPECT_FALSE(b.faces.value(0).identity) << "prints are for bursts";
    EXPECT_FALSE(b.hasDecision);
    EXPECT_TRUE(b.rotationSet);
    EXPECT_TRUE(b.flagFollowsStars);
    EXPECT_FALSE(photo("c.jpg").analyzed);
    EXPECT_EQ(photo("d.jpg").rating, 5);
    EXPECT_FALSE(photo("d.jpg").flagFollowsStars);
    EXPECT_EQ(m_library->photos()->count(), files.size());
}
INSTANTIATE_TEST_SUITE_P(FewAndMany, FolderRowsTest, testing::Values(0, 400, 6000));

// Stored here is what no grouping would find: the worse photo leads.
TEST_F(LoadingTest, GroupsAnewOnlyWhatWasGroupedOtherwise)
{
    const QString path = folder("a", {"a.jpg", "b.jpg", "c.jpg"});
    const QString inputs = NativeScorer(BurstPersonEvidence(), path).inputs(m_library->grouping()->params());
    store(path, "INSERT INTO groups (id, size) VALUES (1, 3)");
    for (int photo = 0; photo < 3; ++photo) {
        store(path,
              "INSERT INTO photos (filename, analyzed, captured_at, score_base, score_overall, group_id, group_rank, "
              "embedding) VALUES (?, 1, ?, ?, 50, 1, ?, ?)",
              {QStringList{"a.jpg", "b.jpg", "c.jpg"}[photo], photo, 90 - photo, 3 - photo, QList<float>{1, 0}});
    }
    const QString scoredWith = QStringLiteral(R"({"inputs":"%1"})").arg(inputs);
    store(path, "INSERT INTO meta (key, value) VALUES ('scored_with', ?)", {scoredWith});
    open(path);
    EXPECT_THAT(shown(), ElementsAre("c.jpg", "b.jpg", "a.jpg"));

    m_library->grouping()->setMaxGap(10);
    ASSERT_TRUE(eventually([this] { return photo("a.jpg").groupRank == 1; }));
    EXPECT_THAT(shown(), ElementsAre("a.jpg", "b.jpg", "c.jpg"));
    m_library->loading()->reopen();
    waitUntilRead();
    EXPECT_EQ(photo("a.jpg").groupRank, 1) << "stored for another gap";

    m_library->grouping()->setMaxGap(20);
    QFile::remove(path + "/c.jpg");
    m_library->loading()->reopen();
    waitUntilRead();
    EXPECT_EQ(photo("a.jpg").groupRank, 1) << "a photo of the burst is gone";
    EXPECT_EQ(photo("a.jpg").groupSize, 2);
}

TEST_F(LoadingTest, ReadsDatabasesOfOtherMakers)
{
    const QString path =
        folder("a", {"a.jpg", "b.jpg", QString::fromUtf8("é.jpg").normalized(QString::NormalizationForm_C)});
    const auto db = SQLiteDB::open(path + "/.pickframe-native.db", SQLiteDB::Access::Create);
    ASSERT_TRUE(db);
    ASSERT_TRUE(
        (*db)->exec("CREATE TABLE photos (id INTEGER PRIMARY KEY, filename, analyzed, score_overall, group_id)"));
    ASSERT_TRUE((*db)->exec("CREATE TABLE groups (id, size)"));
    ASSERT_TRUE((*db)->exec("INSERT INTO photos VALUES (-9223372036854775807, 'a.jpg', 1, 40, 9223372036854775807), "
                            "(5, 'a.jpg', 1, 50, 1), (9223372036854775807, 'b.jpg', 1, 60, -4), (6, ?, 1, 70, 1)",
                            {QString::fromUtf8("é.jpg").normalized(QString::NormalizationForm_D)}));
    open(path);
    EXPECT_THAT(shown(), ElementsAre("a.jpg", "b.jpg", testing::_));
    EXPECT_FALSE(photo("b.jpg").groupID);
    EXPECT_EQ(photo("b.jpg").scores.overall, 60);
    EXPECT_EQ(m_library->visible()->at(2).scores.overall, 70) << "the same name in another Unicode form";
}

TEST_F(LoadingTest, NamesOfAllKindsAreDifferentPhotos)
{
    const QString composed = QString::fromUtf8("é.jpg").normalized(QString::NormalizationForm_C);
    const QString decomposed = composed.normalized(QString::NormalizationForm_D);
    const QString bytes = FileNames::fromBytes("\xff\xfe.jpg");
    const QString path = folder("a", {"A.jpg", "a.jpg", composed, decomposed, bytes});
    ASSERT_EQ(::symlink("nowhere", (path + "/broken.jpg").toLocal8Bit().constData()), 0);
    ASSERT_EQ(::mkdir((path + "/folder.jpg").toLocal8Bit().constData(), 0755), 0);
    storeRating(path, decomposed, 2);
    storeRating(path, bytes, 3);
    open(path);
    EXPECT_THAT(shown(), UnorderedElementsAre("A.jpg", "a.jpg", composed, decomposed, bytes));
    EXPECT_EQ(photo(composed).rating, 0);
    EXPECT_EQ(photo(decomposed).rating, 2);
    EXPECT_EQ(photo(bytes).rating, 3);

    // What isn't a photo must not make the folder look changed for ever.
    const int generation = m_library->reloading()->generation();
    m_library->rescan()->rescanFolder();
    QTest::qWait(200);
    EXPECT_EQ(m_library->reloading()->generation(), generation);
}

TEST_F(LoadingTest, ATurnDoesNotHideStarsUnderAnotherFormOfTheName)
{
    const QString name = QString::fromUtf8("é.jpg").normalized(QString::NormalizationForm_C);
    const QString path = folder("a", {name});
    storeRating(path, name.normalized(QString::NormalizationForm_D), 4);
    open(path);
    m_library->rotation()->rotate({name}, 1);
    open(path);
    EXPECT_EQ(photo(name).rating, 4);
    EXPECT_EQ(photo(name).rotation, 1);
}

TEST_F(LoadingTest, SwitchingWildlyNeverMixesFolders)
{
    QStringList paths;
    for (int number = 0; number < 6; ++number) {
        // All folders have the same names: only scores, faces and groups tell them apart.
        QStringList files;
        for (int file = 0; file < 40 * (number + 1); ++file)
            files << QStringLiteral("%1.jpg").arg(file);
        paths << folder(QString::number(number), files);
        store(paths.last(),
              "WITH RECURSIVE n(i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM n WHERE i < 999) "
              "INSERT INTO photos (filename, analyzed, score_overall, captured_at) "
              "SELECT i || '.jpg', 1, ?, i FROM n",
              {number});
    }
    int published = 0;
    QObject::connect(m_library->photos(), &PhotoStore::published, [&] {
        const QString folder = m_library->loading()->folder();
        for (const Photo &photo : m_library->photos()->list()) {
            ASSERT_EQ(FileNames::folderOf(photo.path), folder);
            ASSERT_EQ(photo.scores.overall, folder.right(1).toInt());
        }
        published += m_library->photos()->count() > 0;
    });
    std::mt19937 random(3);
    for (int round = 0; round < 200; ++round) {
        m_library->loading()->open(paths[random() % paths.size()], false);
        if (random() % 3 == 0)
            m_library->grouping()->setMaxGap(1 + random() % 9);
        if (random() % 4 == 0)
            QTest::qWait(random() % 12);
    }
    waitUntilRead();
    EXPECT_GT(published, 0);
    EXPECT_EQ(m_library->photos()->count(), 40 * (m_library->loading()->folder().right(1).toInt() + 1));
}

TEST_F(LoadingTest, DecisionsMadeWhileReadingStay)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    store(path, "INSERT INTO photos (id, filename, analyzed) VALUES (1, 'a.jpg', 1)");
    store(path, "INSERT INTO faces (photo_id, x, y, w, h) VALUES (1, 0.1, 0.2, 0.3, 0.4)");
    storeRating(path, "a.jpg", 2);
    open(path);
    m_library->reloading()->reload();
    m_library->photos()->patch(0, [](Photo &photo) {
        photo.rating = 5;
        photo.rotation = 1;
        photo.faces[0].rect = Face::turned(photo.faces[0].rect, 1);
    });
    waitUntilRead();
    EXPECT_EQ(photo("a.jpg").rating, 5);
    EXPECT_EQ(photo("a.jpg").faces[0].rect, Face::turned(QRectF(0.1, 0.2, 0.3, 0.4), 1));

    // Only what was decided: the rest may be known to the database alone so far.
    store(path, "UPDATE decisions SET rating = 3, flag = 'reject', source = 'user' WHERE filename = 'a.jpg'");
    storeRating(path, "b.jpg", 3);
    m_library->reloading()->reload();
    m_library->decisions()->setFlagOf("b.jpg", FlagMark::Pick);
    waitUntilRead();
    EXPECT_EQ(photo("b.jpg").rating, 3);
    EXPECT_EQ(photo("b.jpg").flag, Flag::Pick);
    m_library->undoHistory()->undo();
    EXPECT_EQ(photo("b.jpg").rating, 3);
    EXPECT_FALSE(photo("b.jpg").flag);
    open(path);
    EXPECT_EQ(photo("b.jpg").rating, 3);

    // The same for changes of many photos, which replace the whole list.
    m_library->reloading()->reload();
    m_library->photos()->changeMany([](PhotoList &photos) {
        photos.edit(1).rating = 4;
        photos.edit(1).rotation = 3;
    });
    waitUntilRead();
    ASSERT_TRUE(eventually([this] { return photo("b.jpg").rating == 4; }));
    EXPECT_EQ(photo("b.jpg").rotation, 3);
}

TEST_F(LoadingTest, FlagsFollowTheirStars)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    storeRating(path, "a.jpg", 5);
    store(path, "INSERT INTO decisions (filename, flag, rating, source) VALUES ('b.jpg', 'pick', 3, 'suggested')");
    open(path);
    EXPECT_EQ(photo("a.jpg").flag, Flag::Pick);
    EXPECT_FALSE(photo("b.jpg").flag);
    m_databases.wait();
    const auto db = FolderDatabase::openExisting(path);
    QStringList flags;
    ASSERT_TRUE((*db)->query("SELECT flag FROM decisions ORDER BY filename", {},
                             [&](const SQLiteDB::Row &row) { flags << row.string(0).value_or("none"); }));
    EXPECT_THAT(flags, ElementsAre("pick", "none"));
}

TEST_F(LoadingTest, AFolderThatVanishesStaysOnShow)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    open(path);
    ASSERT_EQ(::rename(path.toLocal8Bit().constData(), (path + "-away").toLocal8Bit().constData()), 0);
    m_library->reloading()->reload();
    waitUntilRead();
    EXPECT_TRUE(m_library->reloading()->isUnreadable());
    EXPECT_THAT(shown(), ElementsAre("a.jpg", "b.jpg"));
    m_library->rescan()->rescanFolder();
    QTest::qWait(100);
    EXPECT_FALSE(m_library->reloading()->isReading());

    ASSERT_EQ(::rename((path + "-away").toLocal8Bit().constData(), path.toLocal8Bit().constData()), 0);
    m_library->rescan()->rescanFolder();
    ASSERT_TRUE(eventually([this] { return !m_library->reloading()->isUnreadable(); }));
    QTest::qWait(50);
    touch(path + "/c.jpg");
    EXPECT_TRUE(eventually([this] { return shown().size() == 3; })) << "it is watched again";
}

TEST_F(LoadingTest, AListingKeepsItsFoldersApart)
{
    const QString root = folder("root", {"x.jpg"});
    folder("root/a", {"x.jpg", "y.jpg"});
    folder("root/b/c", {"x.jpg"});
    storePhoto(root + "/a", "x.jpg", 10, 3);
    storePhoto(root + "/b/c", "x.jpg", 20, 3);
    storeRating(root + "/b/c", "x.jpg", 3);
    m_catalog.known =
        CatalogListing{.path = root, .entries = {entry("a", "x.jpg"), entry("b/c", "x.jpg", 20), entry("a", "y.jpg")}};
    m_library->loading()->setIncludeSubfolders(true);
    open(root);
    EXPECT_THAT(shown(), ElementsAre("a/x.jpg", "b/c/x.jpg", "a/y.jpg"));
    EXPECT_EQ(photo("a/x.jpg").groupID, 3 + (qint64(1) << 32));
    EXPECT_EQ(photo("b/c/x.jpg").groupID, 3 + (qint64(2) << 32));
    EXPECT_EQ(photo("b/c/x.jpg").path, root + "/b/c/x.jpg");
    EXPECT_EQ(photo("a/x.jpg").rating, 0);

    // A folder that joins in front of others moves their places: decisions must still reach the right one.
    folder("root/0", {"x.jpg"});
    m_catalog.known->entries.prepend(entry("0", "x.jpg"));
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    const auto note = [this](const QString &id) {
        m_library->sources()->writeDB(photo(id).source, FolderSources::Missing::Create, [](auto &transaction) {
            transaction.exec("INSERT INTO decisions (filename, rating) VALUES ('z.jpg', 1)");
        });
    };
    note("b/c/x.jpg");
    EXPECT_TRUE(eventually([this] { return shown().size() == 4; }));
    m_databases.wait();
    const auto db = FolderDatabase::openExisting(root + "/b/c");
    bool isThere = false;
    EXPECT_TRUE(
        (*db)->query("SELECT 1 FROM decisions WHERE filename = 'z.jpg'", {}, [&](const auto &) { isThere = true; }));
    EXPECT_TRUE(isThere);
}

// Another folder's drive doesn't answer: whatever reads its photos waits until the test ends.
class SlowReadingTest : public LibraryTest
{
protected:
    SlowReadingTest()
    {
        folder("root/here", {"a.jpg", "new.jpg"});
        folder("root/share", {"b.jpg"});
        storeRating(m_root + "/here", "a.jpg", 4);
        m_library->reloading()->setWaiting([this] {
            return [this](const QList<Photo> &photos) {
                if (std::any_of(photos.begin(), photos.end(),
                                [](const auto &photo) { return photo.id == "share/b.jpg"; }))
                    m_isHanging.wait(true);
            };
        });
        m_catalog.known = CatalogListing{.path = m_root, .entries = {entry("here", "a.jpg"), entry("share", "b.jpg")}};
        m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    }
    ~SlowReadingTest() override { answer(); }
    void answer()
    {
        m_isHanging = false;
        m_isHanging.notify_all();
    }
    void list(const QList<CatalogListing::Entry> &entries)
    {
        m_catalog.known->entries = entries;
        Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    }

    const QString m_root = m_home.filePath("root");
    std::atomic<bool> m_isHanging = true;
};

TEST_F(SlowReadingTest, ADriveThatIsKnownToHangHidesNoStars)
{
    ASSERT_TRUE(eventually([this] { return shown().size() == 2; }));
    EXPECT_EQ(photo("here/a.jpg").rating, 0) << "it isn't read yet";
    list({entry("here", "a.jpg")});
    ASSERT_TRUE(eventually([this] { return !m_library->reloading()->isReading(); }));
    EXPECT_THAT(shown(), ElementsAre("here/a.jpg"));
    EXPECT_EQ(photo("here/a.jpg").rating, 4);
}

TEST_F(SlowReadingTest, NewPhotosShowWhileOthersAreRead)
{
    ASSERT_TRUE(eventually([this] { return shown().size() == 2; }));
    list({entry("here", "a.jpg"), entry("here", "new.jpg"), entry("share", "b.jpg")});
    ASSERT_TRUE(eventually([this] { return shown().size() == 3; }));
    EXPECT_TRUE(m_library->reloading()->isReading());
    m_library->decisions()->setFlagOf("here/new.jpg", FlagMark::Pick);
    QList<qsizetype> counts;
    QObject::connect(m_library->photos(), &PhotoStore::published, [&] { counts << shown().size(); });
    answer();
    ASSERT_TRUE(eventually([this] { return photo("here/a.jpg").rating == 4; }));
    waitUntilRead();
    EXPECT_THAT(counts, testing::Each(3)) << "they don't vanish again";
    EXPECT_EQ(photo("here/new.jpg").flag, Flag::Pick);
    EXPECT_EQ(photo("share/b.jpg").source, 2);
}

TEST_F(SlowReadingTest, AReadingEndsWhileNewPhotosKeepComing)
{
    ASSERT_TRUE(eventually([this] { return shown().size() == 2; }));
    QTimer coming;
    QObject::connect(&coming, &QTimer::timeout, [this, isThere = false]() mutable {
        QList<CatalogListing::Entry> entries{entry("here", "a.jpg"), entry("share", "b.jpg")};
        isThere = !isThere;
        list(isThere ? entries << entry("here", "new.jpg") : entries);
    });
    coming.start(0);
    answer();
    EXPECT_TRUE(eventually([this] { return photo("here/a.jpg").rating == 4; }));
    coming.stop();
    waitUntilRead();
}

TEST_F(SlowReadingTest, UndoBringsBackStarsThatWereNotReadYet)
{
    ASSERT_TRUE(eventually([this] { return shown().size() == 2; }));
    m_library->selection()->setSelectedID("here/a.jpg");
    m_library->decisions()->setRating(5, false);
    m_databases.wait();
    QCoreApplication::processEvents();
    m_library->undoHistory()->undo();
    EXPECT_TRUE(m_library->reloading()->isReading());
    EXPECT_EQ(photo("here/a.jpg").rating, 4);
    m_library->undoHistory()->redo();
    EXPECT_EQ(photo("here/a.jpg").rating, 5);
    answer();
    waitUntilRead();
    EXPECT_EQ(photo("here/a.jpg").rating, 5);
    m_library->undoHistory()->undo();
    EXPECT_EQ(photo("here/a.jpg").rating, 4);
    m_databases.wait();
    const auto db = FolderDatabase::openExisting(m_root + "/here");
    EXPECT_EQ(DecisionTable::find(**db, "a.jpg")->rating, 4);
}

TEST_F(SlowReadingTest, UndoAtOnceBringsBackStarsThatWereNotReadYet)
{
    ASSERT_TRUE(eventually([this] { return shown().size() == 2; }));
    m_library->selection()->setSelectedID("here/a.jpg");
    m_library->decisions()->setRating(5, false);
    m_library->undoHistory()->undo();
    EXPECT_TRUE(eventually([this] { return photo("here/a.jpg").rating == 4; }));
    answer();
    waitUntilRead();
    EXPECT_EQ(photo("here/a.jpg").rating, 4);
    m_databases.wait();
    const auto db = FolderDatabase::openExisting(m_root + "/here");
    EXPECT_EQ(DecisionTable::find(**db, "a.jpg")->rating, 4);
}

TEST_F(SlowReadingTest, UndoBringsBackTurnsThatWereNotReadYet)
{
    const QString here = m_root + "/here";
    list({entry("here", "a.jpg"), entry("here", "new.jpg"), entry("share", "b.jpg")});
    ASSERT_TRUE(eventually([this] { return shown().size() == 3; }));
    PhotoEdit left; // as the photo lies with the turns that its database holds
    left.crop = Crop{.rect = {0, 0, 0.25, 1}};
    for (const QString name : {"a.jpg", "new.jpg"}) {
        store(here, "INSERT INTO edits (filename, settings) VALUES (?, ?)", {name, *EditJson::json(left)});
        store(here,
              "INSERT INTO decisions (filename, rotation) VALUES (?, 3) ON CONFLICT (filename) DO UPDATE "
              "SET rotation = 3",
              {name});
    }
    const auto holds = [&](const QString &name, int turns, const PhotoEdit &edit) {
        m_databases.wait();
        const auto db = FolderDatabase::openExisting(here);
        std::optional<PhotoEdit> stored;
        (void)(*db)->query("SELECT settings FROM edits WHERE filename = ?", {name},
                           [&](const auto &row) { stored = EditJson::read(*row.string(0)); });
        return DecisionTable::find(**db, name)->rotation == turns && stored == edit;
    };
    for (const QString name : {"a.jpg", "new.jpg"}) {
        const QString id = "here/" + name;
        m_library->rotation()->rotate({id}, 1);
        EXPECT_EQ(photo(id).rotation, 1) << "as the user sees it";
        const bool isStored = name == "new.jpg" || eventually([&] { return holds(name, 1, left.turned(-2)); });
        EXPECT_TRUE(isStored) << "the other one is undone before";
        m_library->undoHistory()->undo();
        EXPECT_TRUE(eventually([&] { return photo(id).rotation == 3 && holds(name, 3, left); })) << name.toStdString();
        m_library->undoHistory()->redo();
        EXPECT_EQ(photo(id).rotation, 1);
        EXPECT_TRUE(eventually([&] { return holds(name, 1, left.turned(-2)); }));
    }
    answer();
    waitUntilRead();
    m_library->undoHistory()->undo();
    EXPECT_TRUE(eventually([&] { return photo("here/new.jpg").rotation == 3 && holds("new.jpg", 3, left); }));
    EXPECT_EQ(photo("here/a.jpg").rotation, 1);
    EXPECT_EQ(photo("here/a.jpg").rating, 4);
}

static QString storedFlag(const QString &folder, const QString &photo)
{
    const auto db = FolderDatabase::openExisting(folder);
    return DecisionTable::find(**db, photo)->flag.value_or(QString());
}

TEST_F(LoadingTest, NoFlagReachesANamesakeWhileNewFoldersAreListed)
{
    const QString root = m_home.filePath("root");
    for (const char *name : {"root/a", "root/b", "root/c"})
        folder(name, {"1.jpg"});
    store(root + "/b", "INSERT INTO decisions (filename, flag, source) VALUES ('1.jpg', 'reject', 'user')");
    storeRating(root + "/c", "1.jpg", 5); // which lacks its flag
    m_catalog.known = CatalogListing{.path = root, .entries = {entry("b", "1.jpg"), entry("c", "1.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    m_catalog.known->entries.prepend(entry("a", "1.jpg"));
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree); // in the middle of the reading
    ASSERT_TRUE(eventually([this] { return shown().size() == 3; }));
    waitUntilRead();
    m_databases.wait();
    EXPECT_EQ(storedFlag(root + "/b", "1.jpg"), "reject");
    EXPECT_EQ(storedFlag(root + "/c", "1.jpg"), "pick");
}

TEST_F(LoadingTest, AFlagStaysThatIsSetWhileItsFolderIsRead)
{
    const QString path = folder("trip", {"a.jpg"});
    open(path);
    storeRating(path, "a.jpg", 5); // which lacks its flag
    m_library->reloading()->reload();
    Threads::pool(Urgency::User)->waitForDone();
    m_library->decisions()->setFlagOf("a.jpg", FlagMark::Reject);
    waitUntilRead();
    m_databases.wait();
    EXPECT_EQ(storedFlag(path, "a.jpg"), "reject");
}

TEST_F(LoadingTest, AGuessLeavesTheStarsThatAreReadMeanwhile)
{
    const QString path = folder("trip", {"a.jpg"});
    store(path, "INSERT INTO photos (filename, analyzed, category) VALUES ('a.jpg', 1, 'maybe')");
    std::atomic<bool> isSlow = false;
    m_library->reloading()->setWaiting([&] { return [&](const auto &) { isSlow.wait(true); }; });
    const auto once = Qt::ConnectionType(Qt::DirectConnection | Qt::SingleShotConnection);
    const auto rateElsewhere = [&] {
        storeRating(path, "a.jpg", 5);
        isSlow = true;
        m_library->reloading()->reload();
    };
    QObject::connect(m_library->reloading(), &Reloading::loaded, m_library.get(), rateElsewhere, once);
    m_library->loading()->open(path, false);
    EXPECT_TRUE(eventually([this] { return m_library->photos()->find("a.jpg").ratingAuto; }));
    isSlow = false;
    isSlow.notify_all();
    waitUntilRead();
    EXPECT_EQ(photo("a.jpg").rating, 5);
}

TEST_F(LoadingTest, APersonsPhotosStayWhatTheyAreInTheirFolder)
{
    const QString path = folder("trip", {"a.jpg", "b.jpg", "c.jpg"});
    for (int i = 0; i < 3; ++i) {
        store(path,
              "INSERT INTO photos (filename, analyzed, category, score_overall, score_base, group_id, group_rank) "
              "VALUES (?, 1, 'maybe', ?2, ?2, ?3, 1)",
              {QString(QChar(u'a' + i)) + ".jpg", 40 + 20 * i, i + 1});
        store(path, "INSERT INTO groups (id, size) VALUES (?, 1)", {i + 1});
    }
    store(path, "INSERT INTO meta (key, value) VALUES ('scored_with', ?)",
          {R"({"inputs":")" + NativeScorer::rules() + R"(|-|20|0.86|-"})"});
    open(path);
    ASSERT_TRUE(eventually([this] { return photo("b.jpg").rating == 3; }));

    m_catalog.known = CatalogListing{.path = path, .entries = {entry("", "b.jpg"), entry("", "c.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Person, "1", "Anna"});
    waitUntilRead();
    ASSERT_TRUE(eventually([this] { return m_library->suggestions()->unconfirmedShown() == 2; }));
    EXPECT_EQ(photo("b.jpg").rating, 3) << "though it is the lesser one of two";
    EXPECT_EQ(photo("c.jpg").category, Category::Maybe) << "though it is the better one";
}

TEST_F(LoadingTest, ACollectionThatNobodyKnowsIsEmpty)
{
    m_library->loading()->openCollection({LibraryCollection::Topic, "cats", "Cats"});
    waitUntilRead();
    EXPECT_TRUE(m_library->loading()->isOpen());
    EXPECT_EQ(m_library->loading()->folder(), "");
    EXPECT_EQ(m_library->loading()->collectionID(), "topic:cats");
    EXPECT_EQ(m_library->photos()->count(), 0);
}

TEST_F(LoadingTest, LateListingsOfOtherCollectionsAreDropped)
{
    const QString root = folder("root", {"x.jpg", "y.jpg"});
    m_catalog.isSlow = true;
    m_library->loading()->openCollection({LibraryCollection::Album, "1", "One"});
    m_library->loading()->openCollection({LibraryCollection::Album, "2", "Two"});
    EXPECT_TRUE(m_library->loading()->isLoadingListing());
    m_catalog.pending[1](CatalogListing{.path = root, .entries = {entry("", "y.jpg")}});
    m_catalog.pending[0](CatalogListing{.path = root, .entries = {entry("", "x.jpg")}});
    waitUntilRead();
    EXPECT_THAT(shown(), ElementsAre("y.jpg"));
}

TEST_F(LoadingTest, AnOfflineFolderShowsWhatTheCatalogKnows)
{
    m_catalog.known =
        CatalogListing{.folderID = 4, .path = "/media/away", .online = false, .entries = {entry("", "x.jpg", 5)}};
    m_library->loading()->setIncludeSubfolders(true);
    open("/media/away");
    EXPECT_TRUE(m_library->loading()->offline());
    EXPECT_THAT(shown(), ElementsAre("x.jpg"));
    EXPECT_EQ(photo("x.jpg").capturedAt, 5);
    EXPECT_FALSE(m_library->sources()->writeDB(0, FolderSources::Missing::Create, [](auto &) {}));
}

TEST_F(LoadingTest, ReopeningSelectsTheSamePhoto)
{
    const QString path = folder("a", {"a.jpg", "b.jpg", "c.jpg"});
    open(path);
    m_library->selection()->setSelectedID("b.jpg");
    m_library->loading()->reopen();
    waitUntilRead();
    EXPECT_EQ(m_library->selection()->selectedID(), "b.jpg");
}

// Keys that are pressed meanwhile would decide on another one.
TEST_F(LoadingTest, APhotoThatIsNamedShowsAtOnceWhereItsFolderIsOpen)
{
    const QString path = folder("a", {"a.jpg", "b.jpg"});
    open(path);
    QString shown;
    QObject::connect(m_library->view(), &ViewState::loupeChanged, m_library.get(),
                     [&] { shown = m_library->selection()->selectedID(); });
    m_library->loading()->openNamed(path + "/b.jpg");
    ASSERT_TRUE(eventually([this] { return m_library->view()->loupe(); }));
    EXPECT_EQ(shown, "b.jpg");
    waitUntilRead();
}

TEST_F(LoadingTest, UndoBringsBackStarsThatCouldNotBeRead)
{
    const QString path = folder("a", {"a.jpg"});
    storeRating(path, "a.jpg", 4);
    m_databases.release(path);
    m_databases.wait();
    const QString database = path + "/.pickframe-native.db";
    ASSERT_TRUE(QFile::rename(database, database + "-away"));
    ASSERT_TRUE(QDir().mkdir(database));
    open(path);
    ASSERT_TRUE(m_library->sources()->list()[0].isUnreadable);
    QDir().rmdir(database);
    ASSERT_TRUE(QFile::rename(database + "-away", database));
    m_library->selection()->setSelectedID("a.jpg");
    m_library->decisions()->setRating(5, false);
    m_library->undoHistory()->undo();
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 4; }));
    m_databases.wait();
    const auto db = FolderDatabase::openExisting(path);
    EXPECT_EQ(DecisionTable::find(**db, "a.jpg")->rating, 4);
}

TEST_F(LoadingTest, PhotosStayAsTheyAreWhileTheirDatabaseCannotBeRead)
{
    const QString root = m_home.filePath("root");
    for (const QString path : {folder("root/a", {"1.jpg"}), folder("root/b", {"1.jpg"})}) {
        storePhoto(path, "1.jpg", 10, 1);
        storeRating(path, "1.jpg", 4);
    }
    m_catalog.known = CatalogListing{.path = root, .entries = {entry("b", "1.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    waitUntilRead();
    m_databases.release(root);
    m_databases.wait();
    const QString database = root + "/b/.pickframe-native.db";
    ASSERT_TRUE(QFile::rename(database, database + "-away"));
    ASSERT_TRUE(QDir().mkdir(database));
    m_catalog.known->entries.prepend(entry("a", "1.jpg"));
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    ASSERT_TRUE(eventually([this] { return m_library->photos()->find("a/1.jpg").rating == 4; }));
    ASSERT_TRUE(m_library->sources()->list()[2].isUnreadable);
    EXPECT_EQ(photo("b/1.jpg").rating, 4);
    EXPECT_EQ(photo("b/1.jpg").source, 2);
    EXPECT_TRUE(photo("b/1.jpg").groupID);
    EXPECT_NE(photo("a/1.jpg").groupID, photo("b/1.jpg").groupID) << "they are no burst";
}

TEST_F(LoadingTest, DecisionsOfALockedDatabaseComeLater)
{
    const QString path = folder("a", {"a.jpg"});
    storeRating(path, "a.jpg", 4);
    m_databases.release(path);
    m_databases.wait();
    const QString database = path + "/.pickframe-native.db";
    ASSERT_TRUE(QFile::rename(database, database + "-away"));
    ASSERT_TRUE(QDir().mkdir(database)); // nothing that can be read now, nor is it damaged
    open(path);
    EXPECT_TRUE(m_library->sources()->list()[0].isUnreadable);
    EXPECT_EQ(photo("a.jpg").rating, 0);
    EXPECT_FALSE(m_library->status()->note().isEmpty());
    QDir().rmdir(database);
    ASSERT_TRUE(QFile::rename(database + "-away", database));
    EXPECT_TRUE(eventually([this] { return photo("a.jpg").rating == 4; }));
}
