#include "Engine/Analysis/NativeAnalyzer.h"

#include "Engine/FakeMeasurer.h"
#include "Engine/Measuring/NativeStore.h"
#include "Files/Identity/PhotoMoves.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Support/PhotoFiles.h"

#include <QRandomGenerator>
#include <QTemporaryDir>
#include <ctime>
#include <gtest/gtest.h>
#include <mutex>
#include <sys/mount.h>
#include <thread>

namespace
{
using Analyzer = NativeAnalyzer;

// A folder of made-up photos, and what an analysis says about it.
struct Folder : testing::Test {
    QTemporaryDir directory;
    QTemporaryDir taste;
    DatabaseWriter databases;
    FakeMeasurer measurer;
    std::stop_source stop;
    QString path = directory.path();

    void add(const QString &name)
    {
        static int photos = QRandomGenerator::global()->bounded(10'000, 90'000); // each is another one
        add(name, QByteArray::number(++photos));
    }
    void add(const QString &name, const QByteArray &content)
    {
        ASSERT_TRUE(Files::writeAtomically(FileNames::join(path, name), content));
    }
    void addPhotos(int count)
    {
        for (int i = 0; i < count; ++i)
            add(QStringLiteral("p%1.jpg").arg(i, 2, 10, QLatin1Char('0')));
    }

    // The events in words, without those of single photos.
    QStringList analyze(Analyzer::Options options = {})
    {
        QMutex lock;
        QStringList events;
        progress.clear();
        failed.clear();
        const Analyzer analyzer({databases, measurer, BurstPersonEvidence(), taste.path()});
        analyzer.analyze(path, options, stop.get_token(), [&](const Analyzer::Event &event) {
            const QMutexLocker locked(&lock);
            if (const auto *start = std::get_if<Analyzer::Start>(&event))
                events
                    << QStringLiteral("start %1 %2 %3").arg(start->total).arg(start->todo.size()).arg(start->upgrade);
            else if (const auto *one = std::get_if<Analyzer::Progress>(&event))
                progress << QStringLiteral("%1/%2 %3").arg(one->done).arg(one->todo).arg(one->file);
            else if (const auto *one = std::get_if<Analyzer::Failed>(&event))
                failed << one->text;
            else if (const auto *done = std::get_if<Analyzer::Done>(&event))
                events << QStringLiteral("done %1 %2").arg(done->changed).arg(done->failed);
            else if (const auto *error = std::get_if<Analyzer::Error>(&event))
                events << QStringLiteral("error ") + error->text;
            else if (std::holds_alternative<Analyzer::Cancelled>(event))
                events << QStringLiteral("cancelled");
        });
        return events;
    }

    void sql(const QString &statement)
    {
        const auto write = [&](SQLiteDB::Transaction &transaction) { transaction.exec(statement); };
        ASSERT_TRUE(databases.writeAndWait(path, write));
    }
    QVariant value(const QString &query)
    {
        QVariant result;
        const auto db = FolderDatabase::openExisting(path);
        EXPECT_TRUE((*db)->query(query, {}, [&](const SQLiteDB::Row &row) {
            result = row.string(0) ? QVariant(*row.string(0)) : QVariant();
        }));
        return result;
    }

    QStringList progress;
    QStringList failed;
};
using NativeAnalyzerTest = Folder;
} // namespace

TEST_F(NativeAnalyzerTest, MeasuresWhatIsNewOrChangedAndNothingTwice)
{
    addPhotos(20);
    add(QStringLiteral("notes.txt"));
    EXPECT_EQ(analyze(), (QStringList{"start 20 20 0", "done 1 0"}));
    ASSERT_EQ(progress.size(), 20);
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(progress[i], QStringLiteral("%1/20 p%2.jpg").arg(i + 1).arg(i, 2, 10, QLatin1Char('0')));
    EXPECT_EQ(value("SELECT count(*) || ' ' || max(sharp_face) || ' ' || sum(category = 'best') FROM photos"),
              "20 0.8 1");

    measurer.takeMeasured();
    EXPECT_EQ(analyze(), (QStringList{"start 20 0 0", "done 0 0"}));
    EXPECT_TRUE(measurer.takeMeasured().isEmpty());

    // One file was replaced, one turned, one is gone and one is new.
    add(QStringLiteral("p03.jpg"), "other");
    sql("INSERT INTO decisions (filename, rotation) VALUES ('p05.jpg', -3)");
    ASSERT_TRUE(Files::remove(FileNames::join(path, QStringLiteral("p07.jpg"))));
    add(QStringLiteral("B.JPG"));
    EXPECT_EQ(analyze(), (QStringList{"start 20 3 0", "done 1 0"}));
    EXPECT_EQ(measurer.takeMeasured(), (QStringList{"B.JPG", "p03.jpg", "p05.jpg"}));
    EXPECT_EQ(value("SELECT rotation FROM photos WHERE filename = 'p05.jpg'"), "1");
    EXPECT_EQ(value("SELECT count(*) FROM photos"), "20");
    EXPECT_EQ(value("SELECT count(*) FROM faces"), "40");

    // Only gone: judged again, nothing measured.
    ASSERT_TRUE(Files::remove(FileNames::join(path, QStringLiteral("B.JPG"))));
    EXPECT_EQ(analyze(), (QStringList{"start 19 0 0", "done 1 0"}));
    EXPECT_EQ(analyze({.grouping = {.similarity = 0.9}}), (QStringList{"start 19 0 0", "done 1 0"}));
    EXPECT_TRUE(measurer.takeMeasured().isEmpty());
}

TEST_F(NativeAnalyzerTest, FollowsTheVersionOfTheMeasurements)
{
    addPhotos(3);
    analyze();
    sql("UPDATE meta SET value = 'native-0' WHERE key = 'analysis_version'");
    EXPECT_EQ(analyze(), (QStringList{"start 3 3 1", "done 1 0"}));
    EXPECT_EQ(analyze({.force = true}), (QStringList{"start 3 3 0", "done 1 0"}));
    sql("DELETE FROM meta");
    EXPECT_EQ(analyze({.aesthetic = false}), (QStringList{"start 3 3 1", "done 1 0"}));
    EXPECT_EQ(value("SELECT count(embedding) FROM photos"), "0");
    EXPECT_EQ(analyze(), (QStringList{"start 3 3 1", "done 1 0"}));
}

TEST_F(NativeAnalyzerTest, PhotosThatWereOnlyDecidedOnCountAsNotAnalysedYet)
{
    addPhotos(2);
    sql("INSERT INTO photos (filename, file_size, mtime) VALUES ('p00.jpg', 5, 1), ('gone.jpg', 5, 1)");
    EXPECT_EQ(analyze(), (QStringList{"start 2 2 0", "done 1 0"}));
    EXPECT_EQ(value("SELECT group_concat(filename || analyzed) FROM photos"), "p00.jpg1,p01.jpg1");
    EXPECT_EQ(value("SELECT group_concat(substr(filename, 1, 9)) FROM gone_photos"), "gone.jpg/");
    sql("UPDATE gone_photos SET gone_at = 0");
    EXPECT_EQ(analyze(), (QStringList{"start 2 0 0", "done 0 0"}));
    EXPECT_EQ(value("SELECT count(*) FROM gone_photos"), "0") << "forgotten after a year, whatever else vanishes";
}

TEST_F(NativeAnalyzerTest, ANameInAnotherUnicodeFormIsTheSame)
{
    const QString name = QStringLiteral("\u00e9t\u00e9.jpg");
    add(name);
    sql("INSERT INTO decisions (filename, rotation) VALUES ('e\u0301te\u0301.jpg', 1)");
    EXPECT_EQ(analyze(), (QStringList{"start 1 1 0", "done 1 0"}));
    EXPECT_EQ(value("SELECT rotation FROM photos"), "1");
    sql("UPDATE photos SET filename = 'e\u0301te\u0301.jpg'");
    EXPECT_EQ(analyze(), (QStringList{"start 1 0 0", "done 0 0"}));
    EXPECT_EQ(value("SELECT filename FROM photos"), name);
}

TEST_F(NativeAnalyzerTest, NamesPhotosThatCannotBeReadAndTriesThemAgain)
{
    addPhotos(4);
    add(QStringLiteral("p01.jpg"), "broken");
    EXPECT_EQ(analyze(), (QStringList{"start 4 4 0", "done 1 1"}));
    EXPECT_EQ(progress.size(), 4);
    EXPECT_EQ(failed, QStringList{"cannot decode p01.jpg"});
    EXPECT_EQ(value("SELECT count(*) FROM photos"), "3");
    EXPECT_EQ(analyze(), (QStringList{"start 4 1 0", "done 1 1"}));

    // Deleted while it was being read.
    measurer.onMeasure = [&](const QString &name) { EXPECT_TRUE(Files::remove(FileNames::join(path, name))); };
    EXPECT_EQ(analyze(), (QStringList{"start 4 1 0", "done 1 0"}));
}

TEST_F(NativeAnalyzerTest, KeepsEverythingWhenTheFolderCannotBeRead)
{
    addPhotos(2);
    analyze();
    const QString home = path;
    path = home + QStringLiteral("/gone");
    const QStringList events = analyze();
    ASSERT_EQ(events.size(), 1);
    EXPECT_TRUE(events.first().startsWith(QStringLiteral("error ")) && events.first().contains(path));
    path = home;
    EXPECT_EQ(analyze(), (QStringList{"start 2 0 0", "done 0 0"}));
}

TEST_F(NativeAnalyzerTest, SaysWhichModelIsMissing)
{
    addPhotos(2);
    measurer.missingModel = QStringLiteral("photo.onnx is missing");
    EXPECT_EQ(analyze().last(), "error CLIP model unavailable (photo.onnx is missing). Start Quirn once with ./run "
                                "while this computer is online, or install it again.");
    measurer.missingModel.clear();
    measurer.findsFaces = false;
    EXPECT_TRUE(analyze().last().startsWith(QStringLiteral("error The models that find faces")));
    EXPECT_EQ(value("SELECT count(*) FROM photos"), "0");
}

TEST_F(NativeAnalyzerTest, KeepsWhatAStoppedFirstAnalysisMeasured)
{
    addPhotos(60);
    measurer.onMeasure = [&](const QString &name) {
        if (name == QStringLiteral("p10.jpg"))
            stop.request_stop();
    };
    EXPECT_EQ(analyze().last(), "cancelled");
    const int kept = value("SELECT count(*) FROM photos WHERE category IS NOT NULL").toInt();
    EXPECT_EQ(kept, measurer.takeMeasured().size());
    EXPECT_GE(kept, 11);
    EXPECT_FALSE(value("SELECT value FROM meta WHERE key = 'scored_with'").isValid());

    stop = std::stop_source();
    measurer.onMeasure = {};
    EXPECT_EQ(analyze(), (QStringList{QStringLiteral("start 60 %1 0").arg(60 - kept), "done 1 0"}));
}

TEST_F(NativeAnalyzerTest, SaysWhenTheDiskIsFullAndLosesNothing)
{
    const QByteArray disk = FileNames::toBytes(path);
    if (::mount("tmpfs", disk.constData(), "tmpfs", 0, "size=400k") != 0)
        GTEST_SKIP() << "only root can make a small disk";
    measurer.embeddingLength = 2000;
    addPhotos(60);
    const QStringList events = analyze();
    EXPECT_TRUE(events.last().startsWith(QStringLiteral("error Cannot update the database in ")))
        << events.last().toStdString();
    const int kept = int(progress.size());
    EXPECT_LT(kept, 60);
    ASSERT_EQ(::mount("tmpfs", disk.constData(), "tmpfs", MS_REMOUNT, "size=9m"), 0);
    EXPECT_GE(value("SELECT count(*) FROM photos").toInt(), kept);
    EXPECT_EQ(analyze().last(), "done 1 0");
    databases.release(path);
    databases.wait();
    ::umount2(disk.constData(), MNT_DETACH);
}

TEST_F(NativeAnalyzerTest, SuggestsTurnsForPhotosMeasuredWithout)
{
    addPhotos(3);
    analyze();
    sql("INSERT INTO decisions (filename, rotation) VALUES ('p01.jpg', 1)");
    sql("UPDATE photos SET rotation_hint = NULL, rotation = (filename = 'p01.jpg')");
    measurer.takeMeasured();
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 1 0"}));
    EXPECT_TRUE(measurer.takeMeasured().isEmpty());
    EXPECT_EQ(value("SELECT group_concat(rotation_hint) FROM (SELECT * FROM photos ORDER BY filename)"), "1,0,1");
}

TEST_F(NativeAnalyzerTest, MeasuresOnlyWhatAnOlderVersionLeftOut)
{
    addPhotos(3);
    analyze();
    const QString grouped = QStringLiteral("SELECT count(DISTINCT group_id) FROM photos");
    // Photos that an older version took for blurred, with one newer photo beside them.
    sql("UPDATE photos SET sharp_global = 400");
    sql("UPDATE photos SET fine_focus = NULL, exp_top = NULL, exp_blown = NULL, embedding_even = NULL, embedding = "
        "zeroblob(12), fine_version = NULL WHERE filename > 'p00.jpg'");
    measurer.takeMeasured();
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 1 0"}));
    EXPECT_TRUE(measurer.takeMeasured().isEmpty());
    EXPECT_EQ(measurer.takeCorrected().size(), 2);
    EXPECT_EQ(value("SELECT count(*) FROM photos WHERE fine_focus IS NULL OR reasons_base LIKE '%blurry%'"), "0");
    // All have the embedding now that leaves out the exposure, and it joins them.
    EXPECT_EQ(value(grouped), "1");
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 0 0"}));
    EXPECT_TRUE(measurer.takeCorrected().isEmpty());
}

TEST_F(NativeAnalyzerTest, MeasuresNothingAgainThatMovedIntoANewFolder)
{
    addPhotos(2);
    analyze();
    const QString old = path;
    path = FileNames::join(old, QStringLiteral("new"));
    ASSERT_TRUE(Files::makeFolder(path));
    QHash<QString, FileStamp> moved;
    for (const FolderEntry &file : *Files::regularFiles(old)) {
        ASSERT_TRUE(Files::moveWithoutReplacing(FileNames::join(old, file.name), FileNames::join(path, file.name)));
        moved.insert(file.name, FileStamp::of(file.status));
    }
    EXPECT_EQ(PhotoMoves::adopt(moved, path, {old}, databases).count, 2);
    EXPECT_EQ(analyze(), (QStringList{"start 2 0 0", "done 1 0"}));
}

TEST_F(NativeAnalyzerTest, PhotosThatWereNumberedAnewAreKnownBeforeTheyAreMeasured)
{
    for (const char *name : {"1.jpg", "2.jpg", "3.jpg", "4.jpg"})
        add(QString::fromLatin1(name), QByteArray(name).repeated(name[0] - '0'));
    analyze();
    sql("INSERT INTO decisions (filename, rating) SELECT filename, filename + 0 FROM photos");
    const auto path = [this](int number) { return FileNames::join(this->path, QStringLiteral("%1.jpg").arg(number)); };
    ASSERT_TRUE(Files::remove(path(2)));
    for (const int number : {3, 4})
        ASSERT_TRUE(Files::moveWithoutReplacing(path(number), path(number - 1)));
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 1 0"}));
    EXPECT_EQ(value("SELECT group_concat(filename || ':' || rating) FROM "
                    "(SELECT filename, rating FROM decisions JOIN photos USING (filename) ORDER BY filename)"),
              "1.jpg:1,2.jpg:3,3.jpg:4");
}

// Each photo is as large as its stars, and what was measured tells that size.
TEST_F(NativeAnalyzerTest, PhotosThatAreRenamedMeanwhileKeepWhatIsTheirs)
{
    const auto rename = [this](const char *from, const char *to) {
        ASSERT_TRUE(Files::moveWithoutReplacing(FileNames::join(path, QString::fromLatin1(from)),
                                                FileNames::join(path, QString::fromLatin1(to))));
    };
    for (const char *name : {"1.jpg", "2.jpg", "3.jpg"})
        add(QString::fromLatin1(name), QByteArray(name[0] - '0', 'x'));
    analyze();
    sql("INSERT INTO decisions (filename, rating) SELECT filename, file_size FROM photos");
    const QString known = QStringLiteral("SELECT group_concat(hex(embedding) || ' ' || exp_blown || ' ' || rating) "
                                         "FROM (SELECT * FROM photos JOIN decisions USING (filename) ORDER BY rating)");
    const QString before = value(known).toString();
    for (const char *older : {"UPDATE photos SET analyzed = 0", "UPDATE photos SET fine_version = NULL"}) {
        sql(QString::fromLatin1(older));
        std::once_flag once;
        measurer.onMeasure = [&](const QString &) {
            std::call_once(once, [&] {
                rename("1.jpg", "aside");
                rename("2.jpg", "1.jpg");
                rename("aside", "2.jpg");
            });
        };
        analyze();
        measurer.onMeasure = nullptr;
        analyze();
        EXPECT_EQ(value(known).toString(), before) << older;
    }
}

TEST_F(NativeAnalyzerTest, APhotoWithoutADateKeepsTheTimeThatStoodForIt)
{
    measurer.datesByFile = true;
    addPhotos(1);
    analyze();
    const QVariant before = value("SELECT captured_at FROM photos");
    const QString name = QStringLiteral("p00.jpg");
    add(name, "photo with stars");
    const auto file = Files::status(FileNames::join(path, name));
    const auto written = [&](SQLiteDB::Transaction &all) { PhotoTable::setStamp(all, name, FileStamp::of(*file)); };
    ASSERT_TRUE(databases.writeAndWait(path, written));
    analyze({.force = true});
    EXPECT_EQ(value("SELECT captured_at FROM photos"), before);
}

TEST_F(NativeAnalyzerTest, RenewsWhatOlderRulesMeasuredOnceAndWithoutModels)
{
    addPhotos(3);
    analyze();
    // One of them was measured on a computer that could read it.
    const QString unreadable = QStringLiteral("p01.jpg");
    add(unreadable, "broken");
    const auto file = Files::status(FileNames::join(path, unreadable));
    const auto stamp = [&](SQLiteDB::Transaction &all) { PhotoTable::setStamp(all, unreadable, FileStamp::of(*file)); };
    ASSERT_TRUE(databases.writeAndWait(path, stamp));
    sql("UPDATE photos SET fine_focus = 0.1, fine_version = 1");
    sql("UPDATE faces SET sharpness = 0.1");
    measurer.release();
    measurer.missingModel = QStringLiteral("not asked for");
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 1 0"}));
    EXPECT_EQ(measurer.takeCorrected().size(), 3);
    EXPECT_EQ(value("SELECT group_concat(fine_focus) FROM (SELECT * FROM photos ORDER BY filename)"), "0.4,0.1,0.4");
    EXPECT_EQ(value("SELECT count(*) FROM faces WHERE sharpness = 0.7"), "4");
    EXPECT_EQ(analyze(), (QStringList{"start 3 0 0", "done 0 0"}));
    EXPECT_TRUE(measurer.takeCorrected().isEmpty());
}

TEST_F(NativeAnalyzerTest, ComparesTheLightOfABurst)
{
    addPhotos(4);
    analyze();
    sql("DELETE FROM faces");
    sql("UPDATE photos SET exp_clip_high = 0.02, exp_mean = CASE filename WHEN 'p02.jpg' THEN 0.7 ELSE 0.45 END, "
        "exp_top = CASE filename WHEN 'p03.jpg' THEN 0.5 ELSE 0.6 END");
    sql("DELETE FROM meta WHERE key = 'scored_with'");
    analyze();
    EXPECT_EQ(value("SELECT group_concat(filename) FROM photos WHERE reasons_base = '[\"overexposed\"]'"), "p02.jpg");
    EXPECT_EQ(value("SELECT count(*) FROM photos WHERE reasons_base = '[]'"), "3");

    sql("UPDATE photos SET exp_mean = exp_mean / 2"); // lamps on a stage
    sql("DELETE FROM meta WHERE key = 'scored_with'");
    analyze();
    EXPECT_EQ(value("SELECT count(*) FROM photos WHERE reasons_base = '[]'"), "4");
}

TEST_F(NativeAnalyzerTest, ComparesTheFocusOfABurst)
{
    addPhotos(4);
    analyze();
    sql("DELETE FROM faces");
    // The third one is as sharp as the first two, the fourth one shaken.
    sql("UPDATE photos SET fine_focus = CASE WHEN filename < 'p02' THEN 0.26 ELSE 0.24 END, "
        "sharp_global = CASE filename WHEN 'p03.jpg' THEN 900 ELSE 1800 END");
    sql("DELETE FROM meta WHERE key = 'scored_with'");
    analyze();
    EXPECT_EQ(value("SELECT group_concat(filename) FROM photos WHERE reasons_base = '[\"blurry\"]'"), "p03.jpg");
}

TEST_F(NativeAnalyzerTest, LetsDecisionsThroughWhileAFolderIsScored)
{
    addPhotos(1);
    analyze();
    sql("WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5000) "
        "INSERT INTO photos (filename, analyzed, exp_mean, captured_at, embedding) "
        "SELECT 'q' || i, 1, (i % 90) / 100.0, i * 60, zeroblob(3072) FROM n");
    std::atomic_bool scoring = true;
    std::thread scorer([&] {
        const auto store = NativeStore::open(path, databases);
        EXPECT_TRUE(NativeScorer(BurstPersonEvidence(), taste.path()).scoreFolder(**store, {}, true));
        scoring = false;
    });
    // A stranger's connection must get the lock soon as well, without waiting for it.
    const auto stranger = SQLiteDB::open(FolderDatabase::path(path));
    ASSERT_TRUE((*stranger)->exec(QStringLiteral("PRAGMA busy_timeout=0")));
    // In the scorer's own time: on a busy machine either may have to wait for its turn.
    clockid_t clock;
    ASSERT_EQ(::pthread_getcpuclockid(scorer.native_handle(), &clock), 0);
    const auto milliseconds = [clock] {
        timespec time{};
        ::clock_gettime(clock, &time);
        return time.tv_sec * 1000 + time.tv_nsec / 1'000'000;
    };
    qint64 longest = 0, last = milliseconds();
    int written = 0;
    while (scoring) {
        if ((*stranger)->exec(QStringLiteral("INSERT OR REPLACE INTO decisions (filename, rating) VALUES ('q1', 3)"))) {
            const qint64 now = milliseconds();
            longest = std::max(longest, now - std::exchange(last, now));
            ++written;
            QThread::msleep(5);
        }
    }
    scorer.join();
    EXPECT_GT(written, 5);
    EXPECT_LT(longest, 1000);
    EXPECT_EQ(value("SELECT count(*) FROM photos WHERE category IS NULL"), "0");
    EXPECT_EQ(value("SELECT count(*) || ' ' || max(id) FROM groups"), "5001 5001");
}

TEST_F(NativeAnalyzerTest, PhotosAreNotMeasuredWithTheStarsOfThoseThatHadTheirNames)
{
    const QString photo = FileNames::join(path, QStringLiteral("a.jpg"));
    const QDateTime taken(QDate(2024, 5, 31), QTime(18, 20, 5));
    PhotoFiles::shoot(photo, taken);
    analyze();
    sql(QStringLiteral("UPDATE photos SET captured_at = %1").arg(taken.toSecsSinceEpoch()));
    sql("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 5)");
    PhotoFiles::shoot(photo, taken.addDays(2).addSecs(444), 100'000);
    EXPECT_EQ(analyze(), (QStringList{"start 1 1 0", "done 1 0"}));
    EXPECT_EQ(value("SELECT count(*) FROM decisions WHERE filename = 'a.jpg'"), "0");
}
