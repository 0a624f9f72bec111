#include "Library/Decisions/Rotation.h"

#include "Engine/Analysis/AnalysisQueue.h"
#include "Engine/Analysis/EngineRunner.h"
#include "Engine/FakeMeasurer.h"
#include "Engine/Taste/TasteModel.h"
#include "Files/FolderHistory.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/TasteStatus.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderImport.h"
#include "LibraryFixture.h"

#include <QElapsedTimer>
#include <atomic>

namespace
{
class RotationTest : public LibraryTest
{
protected:
    RotationTest()
    {
        m_services.engine = &m_engine;
        m_services.metadata = &m_metadata;
        m_services.prompts = &m_prompts;
        makeLibrary();
    }
    ~RotationTest() override { m_library.reset(); } // it needs the engine to its end
    bool isIdle()
    {
        return eventually([this] { return !m_engine.running() && m_engine.jobs()->waiting().isEmpty(); });
    }

    Prompts m_prompts;
    MetadataWriter m_metadata;
    FakeMeasurer m_measurer;
    EngineRunner m_engine{{m_databases, m_measurer, BurstPersonEvidence(), m_home.filePath(QStringLiteral("taste"))}};
};
using AnalysisTest = RotationTest;
} // namespace

TEST_F(AnalysisTest, NewPhotosAreAnalysedWhenTheUserWantsThat)
{
    m_settings.set(Setting::analyzeNewAutomatically, true);
    open(folder(QStringLiteral("new"), {QStringLiteral("a.jpg"), QStringLiteral("b.jpg")}));
    EXPECT_TRUE(eventually([this] { return m_library->photos()->unanalyzedCount() == 0; }));
}

TEST_F(AnalysisTest, WhoHasDecidedOnManyPhotosIsLearnedFromLessOften)
{
    FolderHistory history(m_settings);
    m_services.history = &history;
    const auto startsAt = [&](int labels) {
        const QJsonObject report{{"status", "ok"}, {"labels", labels}, {"min_labels", 50}, {"weight", 0}};
        EXPECT_TRUE(TasteModel::save(TasteInfo::directory(), {}, report));
        m_settings.set(Setting::tasteNewDecisions, 0);
        makeLibrary();
        EXPECT_TRUE(eventually([this] { return m_library->taste()->info().has_value(); }));
        int count = 0;
        while (!m_engine.trainingTaste() && count < 100) {
            m_library->taste()->countForTaste(10);
            count += 10;
            Threads::pool(Urgency::Utility)->waitForDone(); // where its folders are found
            QCoreApplication::processEvents();
        }
        EXPECT_TRUE(eventually([this] { return !m_engine.trainingTaste(); }));
        return count;
    };
    EXPECT_EQ(startsAt(500), 20);
    EXPECT_EQ(startsAt(5000), 50);
    m_library.reset(); // it needs the history to its end
}

TEST_F(AnalysisTest, NewPhotosAreAnalysedOnceAndAfterEachChange)
{
    m_settings.set(Setting::analyzeNewAutomatically, true);
    QStringList names;
    for (int i = 0; i < 200; ++i)
        names << QStringLiteral("%1.jpg").arg(i);
    const QString path = folder(QStringLiteral("new"), names);
    open(path);
    ASSERT_TRUE(eventually([this] { return m_engine.progress() > 0; }));
    m_engine.cancel();
    ASSERT_TRUE(isIdle());
    (void)m_measurer.takeMeasured();
    QTest::qWait(1000);
    EXPECT_EQ(m_measurer.takeMeasured(), QStringList()) << "it was stopped";

    m_library->selection()->setSelectedID(QStringLiteral("199.jpg"));
    m_library->decisions()->setFlag(FlagMark::Reject, false);
    m_library->fileTransfers()->moveRejects();
    ASSERT_TRUE(eventually([&] { return m_library->photos()->count() == 199; }));
    QTest::qWait(1000);
    EXPECT_EQ(m_measurer.takeMeasured(), QStringList()) << "rejects were moved";

    m_library->analysis()->analyze(false);
    ASSERT_TRUE(isIdle());
    for (const char *text : {"edited", "edited once more"}) {
        (void)m_measurer.takeMeasured();
        ASSERT_TRUE(Files::writeAtomically(path + QStringLiteral("/7.jpg"), text));
        EXPECT_TRUE(eventually([&] { return m_measurer.takeMeasured() == QStringList{"7.jpg"}; })) << text;
        ASSERT_TRUE(isIdle());
    }
}

TEST_F(AnalysisTest, AFolderOfWhichSomePhotosAreOnShowGetsAllItsStars)
{
    QStringList names;
    for (int i = 0; i < 30; ++i)
        names << QStringLiteral("%1.jpg").arg(i);
    const QString path = folder(QStringLiteral("root/new"), names);
    // Suggested when all of its photos were judged: among those on show, this would be the lesser one.
    const QString old = folder(QStringLiteral("root/old"), {QStringLiteral("a.jpg"), QStringLiteral("b.jpg")});
    for (const auto &[name, score] : {std::pair(QStringLiteral("a.jpg"), 60), std::pair(QStringLiteral("b.jpg"), 80)}) {
        store(old, "INSERT INTO photos (filename, analyzed, category, score_overall) VALUES (?, 1, 'maybe', ?)",
              {name, score});
        store(old, "INSERT INTO decisions (filename, rating, source, rating_source) VALUES (?, 3, 'suggested', 'auto')",
              {name});
    }
    m_catalog.known = CatalogListing{.path = m_home.filePath("root"),
                                     .entries = {entry("new", "7.jpg"), entry("old", "a.jpg"), entry("old", "b.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    waitUntilRead();
    m_library->analysis()->run(path, false);
    EXPECT_TRUE(eventually([this] { return photo("new/7.jpg").rating > 0; }));
    int rated = 0;
    const auto count = [&] {
        const auto db = FolderDatabase::openExisting(path);
        return db && *db &&
               (*db)->query("SELECT count(*) FROM decisions WHERE rating > 0", {},
                            [&](const SQLiteDB::Row &row) { rated = int(row.integer(0).value_or(0)); }) &&
               rated == names.size();
    };
    EXPECT_TRUE(eventually(count)) << rated;
    EXPECT_EQ(photo("old/a.jpg").rating, 3);
}

TEST_F(AnalysisTest, OfACollectionOnlyTheFoldersOfItsPhotosAreAnalysedAnew)
{
    const QString path = folder(QStringLiteral("root/new"), {QStringLiteral("a.jpg")});
    m_catalog.known = CatalogListing{.path = m_home.filePath("root"), .entries = {entry("new", "a.jpg")}};
    m_library->loading()->openCollection({LibraryCollection::Topic, "cat", "Cats"});
    waitUntilRead();
    QStringList analysed;
    QObject::connect(m_library->analysis(), &Analysis::started, m_library.get(),
                     [&](const QString &folder) { analysed << folder; });
    m_library->analysis()->analyze(true);
    EXPECT_EQ(analysed, QStringList{path});
    ASSERT_TRUE(isIdle());
}

TEST_F(AnalysisTest, ImportedFoldersAreAnalysedWhateverIsOpenThen)
{
    const auto import = [this](const QString &name) {
        m_prompts.folder = folder(name, {name + QStringLiteral(".jpg")});
        m_library->folderImport()->importFolder();
    };
    import(QStringLiteral("a"));
    ASSERT_TRUE(eventually([this] { return m_library->loading()->isCurrent(m_prompts.folder); }));
    import(QStringLiteral("b"));
    import(QStringLiteral("c"));
    const QString other = folder(QStringLiteral("other"), {QStringLiteral("d.jpg")});
    QStringList opened;
    QObject::connect(m_library->loading(), &Loading::openChanged,
                     [&] { opened << FileNames::nameOf(m_library->loading()->folder()); });
    Threads::onMain([&] { m_library->loading()->open(other, false); }); // just after the user has chosen
    QStringList measured;
    EXPECT_TRUE(eventually([&] { return (measured << m_measurer.takeMeasured()).size() == 3; }));
    ASSERT_TRUE(isIdle());
    EXPECT_EQ(opened, QStringList{QStringLiteral("other")});
}

TEST_F(RotationTest, MeasuresTurnedPhotosAgainWhateverIsOpenThen)
{
    const QStringList names{QStringLiteral("a.jpg"), QStringLiteral("b.jpg")};
    const QString turned = folder(QStringLiteral("turned"), names);
    const QString other = folder(QStringLiteral("other"), names);
    open(turned);
    m_engine.analyze(turned, false, {}, [](const auto &) {});
    ASSERT_TRUE(isIdle());
    EXPECT_EQ(m_measurer.takeMeasured(), names);

    for (int i = 0; i < 3; ++i)
        m_library->rotation()->rotate({names[0]}, 1);
    m_library->rotation()->dismissSuggestedRotation(names[1]);
    QElapsedTimer sinceTurn;
    sinceTurn.start();
    open(other);
    QTest::qWait(1000);
    QStringList measured = m_measurer.takeMeasured();
    if (sinceTurn.elapsed() < 1400) // not on a machine too busy for that
        EXPECT_TRUE(measured.isEmpty()) << "more turns may follow";
    EXPECT_TRUE(eventually([&] { return !(measured << m_measurer.takeMeasured()).isEmpty(); }));
    ASSERT_TRUE(isIdle());
    EXPECT_EQ(measured << m_measurer.takeMeasured(), QStringList{names[0]});
}

TEST_F(RotationTest, MeasuresBothFoldersWhenTheLookAtTheFirstIsSlow)
{
    const QString name = QStringLiteral("a.jpg");
    open(folder(QStringLiteral("first"), {name}));
    m_library->rotation()->rotate({name}, 1);
    open(folder(QStringLiteral("second"), {name}));
    std::atomic<bool> isSlow = true; // as with drives that sleep
    QThreadPool *pool = Threads::pool(Urgency::Utility);
    for (int i = 0; i < 64; ++i) // it gets more threads while all are taken
        pool->start([&isSlow] { isSlow.wait(true); });
    QTest::qWait(1700); // until the look begins
    m_library->rotation()->rotate({name}, 1);
    QTest::qWait(1700);
    isSlow = false;
    isSlow.notify_all();
    QStringList measured;
    EXPECT_TRUE(eventually([&] { return (measured << m_measurer.takeMeasured()).size() == 2; }));
    ASSERT_TRUE(isIdle());
    pool->waitForDone();
}
