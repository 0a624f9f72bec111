#include "Files/Identity/RenamedFiles.h"

#include "Files/DatabaseWriter.h"
#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/RowNames.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"
#include "Platform/Metadata/Imprint.h"
#include "Support/PhotoFiles.h"

#include <QTemporaryDir>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

namespace
{
// A folder whose photos were analysed and decided on, and then get other names.
class PhotoRenamesTest : public testing::Test
{
protected:
    void add(const char *name, const QByteArray &content)
    {
        ASSERT_TRUE(Files::writeAtomically(path(name), content));
        const auto status = Files::status(path(name));
        const QString file = QString::fromLatin1(name);
        run("INSERT INTO photos (filename, analyzed, file_size, mtime, category, imprint, imprint_time) "
            "VALUES (?, 1, ?, ?, 'best', ?, ?)",
            {file, status->size, status->modified, Imprint::read(path(name)), status->modified});
        run("INSERT INTO faces (photo_id, x) SELECT id, 0.5 FROM photos WHERE filename = ?", {file});
        run("INSERT INTO decisions (filename, rating, source) VALUES (?, 4, 'user')", {file});
        run("INSERT INTO edits VALUES (?, '{}')", {file});
    }
    QString path(const char *name) const { return folder.filePath(QString::fromLatin1(name)); }
    // To the second, as memory cards keep it.
    void takenAt(const char *name, time_t second)
    {
        const timespec times[2] = {{second, 0}, {second, 0}};
        ::utimensat(AT_FDCWD, path(name).toLocal8Bit().constData(), times, 0);
        run("UPDATE photos SET mtime = ?, imprint_time = ? WHERE filename = ?",
            {double(second), double(second), QString::fromLatin1(name)});
    }
    void run(const char *sql, const SQLiteDB::Values &values = {})
    {
        const auto work = [&](SQLiteDB::Transaction &transaction) {
            transaction.exec(QString::fromLatin1(sql), values);
        };
        EXPECT_TRUE(writer.writeAndWait(folder.path(), work));
    }
    // Looks at the files of the new names.
    QStringList follow()
    {
        QStringList followed = RenamedFiles::settle(folder.path(), writer).renamed.values();
        followed.sort();
        Lending lending;
        RenamedFiles::noteImprints(folder.path(), writer, lending);
        return followed;
    }
    // Names with their stars, where all of a photo's rows are there.
    QString whole() const
    {
        const auto db = FolderDatabase::open(folder.path());
        QStringList names;
        const QString sql = QStringLiteral(
            "SELECT p.filename || ':' || d.rating FROM photos p JOIN faces f ON f.photo_id = p.id "
            "JOIN decisions d ON d.filename = p.filename JOIN edits e ON e.filename = p.filename ORDER BY p.filename");
        EXPECT_TRUE((*db)->query(sql, {}, [&](const SQLiteDB::Row &row) { names << *row.string(0); }));
        return names.join(u' ');
    }

    QString stars() const
    {
        const auto db = FolderDatabase::open(folder.path());
        QStringList names;
        EXPECT_TRUE((*db)->query(QStringLiteral("SELECT filename || ':' || rating FROM decisions "
                                                "WHERE NOT instr(filename, '/') ORDER BY filename"),
                                 {}, [&](const SQLiteDB::Row &row) { names << *row.string(0); }));
        return names.join(u' ');
    }

    QTemporaryDir folder;
    DatabaseWriter writer;
};

TEST_F(PhotoRenamesTest, RenamedPhotosKeepAllThatIsKnownOfThem)
{
    add("a.jpg", "a");
    add("b.jpg", "bb");
    run("INSERT INTO meta VALUES ('turning:a.jpg', '1 1 run 0')");
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("b.jpg"), path("trip2.jpg")));
    // The analysis has found one of them gone already.
    const auto prune = [](SQLiteDB::Transaction &transaction) { GonePhotos::setAside({"b.jpg"}, transaction); };
    ASSERT_TRUE(writer.writeAndWait(folder.path(), prune));
    EXPECT_EQ(follow(), (QStringList{QStringLiteral("trip1.jpg"), QStringLiteral("trip2.jpg")}));
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:4 trip2.jpg:4"));
    EXPECT_TRUE(MetaTable::value(**FolderDatabase::open(folder.path()), QStringLiteral("turning:trip1.jpg")));
    EXPECT_TRUE(follow().isEmpty());
}

TEST_F(PhotoRenamesTest, APhotoIsKnownAgainAfterAnotherProgramWroteIntoIt)
{
    add("a.jpg", "a");
    ASSERT_TRUE(Files::writeAtomically(path("a.jpg"), "with keywords"));
    follow();
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:4"));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip1.jpg"), path("trip2.jpg")));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip2.jpg:4"));
}

// A folder was moved to an exFAT drive, and its photos got other names there.
TEST_F(PhotoRenamesTest, TimesThatWereCutToHundredthsTell)
{
    add("a.jpg", "a");
    run("UPDATE photos SET mtime = 1700000000.3389, imprint_time = 1700000000.3389");
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    const timespec time{1700000000, 330'000'000};
    const std::array<timespec, 2> times{time, time};
    ASSERT_EQ(::utimensat(AT_FDCWD, FileNames::toBytes(path("trip1.jpg")).constData(), times.data(), 0), 0);
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:4"));
}

TEST_F(PhotoRenamesTest, OnlyWhatIsSureIsTakenOver)
{
    add("a.jpg", "a");
    add("b.jpg", "bb");
    add("c.jpg", "ccc");
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("c.jpg"), path("trip3.jpg")));
    ASSERT_TRUE(Files::copyWithoutReplacing(path("trip1.jpg"), path("trip1 copy.jpg")));
    ASSERT_TRUE(Files::copyWithoutReplacing(path("b.jpg"), path("trip2.jpg")));
    run("INSERT INTO decisions (filename, rating, source) VALUES ('trip3.jpg', 1, 'user')");
    EXPECT_EQ(follow(), (QStringList{QStringLiteral("trip1.jpg"), QStringLiteral("trip3.jpg")}))
        << "the others are copies";
    EXPECT_EQ(whole(), QStringLiteral("b.jpg:4 trip1.jpg:4 trip3.jpg:1")) << "what was decided since stays";
}

TEST_F(PhotoRenamesTest, PhotosThatAreNumberedAnewPassTheirNamesOn)
{
    add("trip1.jpg", "a");
    add("trip2.jpg", "bb");
    add("trip3.jpg", "ccc");
    run("UPDATE decisions SET rating = substr(filename, 5, 1)");
    ASSERT_TRUE(Files::remove(path("trip1.jpg")));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip2.jpg"), path("trip1.jpg")));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip3.jpg"), path("trip2.jpg")));
    EXPECT_EQ(follow().size(), 2);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:2 trip2.jpg:3"));
    EXPECT_TRUE(follow().isEmpty());
}

TEST_F(PhotoRenamesTest, APhotoThatComesBackUnderAnotherNameIsWhatItWas)
{
    add("trip1.jpg", "a");
    add("trip2.jpg", "bb");
    run("UPDATE decisions SET rating = substr(filename, 5, 1)");
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip1.jpg"), path("aside")));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip2.jpg"), path("trip1.jpg")));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:2"));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("aside"), path("trip2.jpg")));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:2 trip2.jpg:1"));
}

TEST_F(PhotoRenamesTest, ARejectedCopyThatHasGoneRejectsNothingElse)
{
    add("a.jpg", "a");
    ASSERT_TRUE(Files::copyWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    run("UPDATE photos SET analyzed = 0");
    run("UPDATE decisions SET flag = 'reject'");
    follow();
    ASSERT_TRUE(Files::remove(path("a.jpg")));
    follow();
    EXPECT_EQ(stars(), QStringLiteral("a.jpg:4"));
}
} // namespace

// As from a card: all are equally large, and the times of a burst are the same.
TEST_F(PhotoRenamesTest, ANeighbourIsNotTheOneThatHasGone)
{
    add("a.dng", "raw1");
    add("b.dng", "raw2");
    ASSERT_TRUE(Files::writeAtomically(path("trip1.dng"), "raw3"));
    takenAt("a.dng", 1000);
    takenAt("b.dng", 1002);
    takenAt("trip1.dng", 1000);
    ASSERT_TRUE(Files::remove(path("a.dng")));
    EXPECT_TRUE(follow().isEmpty());
    ASSERT_TRUE(Files::moveWithoutReplacing(path("b.dng"), path("a.dng")));
    EXPECT_EQ(follow().size(), 1);
    EXPECT_EQ(stars(), QStringLiteral("a.dng:4")) << "of the second one";
}

TEST_F(PhotoRenamesTest, PhotosThatWereTouchedTogetherKeepTheirOwnStars)
{
    // The last two are from just so different moments that they can't be one photo's.
    const QList<QPair<const char *, timespec>> photos{{"a.arw", {1700000000, 0}},
                                                      {"b.arw", {1700000000, 0}},
                                                      {"c.arw", {1700000100, 500'000'700}},
                                                      {"d.arw", {1700000100, 510'000'900}}};
    for (const auto &[name, time] : photos) {
        add(name, "equally large");
        run("UPDATE photos SET mtime = 1600000000 WHERE filename = ?", {QString::fromLatin1(name)});
        const timespec times[2] = {time, time};
        ::utimensat(AT_FDCWD, path(name).toLocal8Bit().constData(), times, 0);
    }
    for (const auto &[name, time] : photos) {
        EXPECT_TRUE(writer.writeAndWait(folder.path(), [&, name = name](SQLiteDB::Transaction &transaction) {
            EXPECT_EQ(RowNames(transaction).claim(SeenPhoto::now(path(name))), QString::fromLatin1(name));
        }));
    }
}

TEST_F(PhotoRenamesTest, WhoRatesAPhotoBeforeItsRowsHaveItsNewNameMeansIt)
{
    add("a.jpg", "one");
    add("b.jpg", "another");
    ASSERT_TRUE(QFile::rename(path("a.jpg"), path("aside")));
    ASSERT_TRUE(QFile::rename(path("b.jpg"), path("a.jpg")));
    ASSERT_TRUE(QFile::rename(path("aside"), path("b.jpg")));
    EXPECT_TRUE(writer.writeAndWait(folder.path(), [&](SQLiteDB::Transaction &transaction) {
        EXPECT_EQ(RowNames(transaction).claim(SeenPhoto::now(path("a.jpg"))), QStringLiteral("b.jpg"));
        EXPECT_EQ(RowNames(transaction).claim({path("a.jpg")}), QStringLiteral("b.jpg")) << "nobody has looked yet";
    }));
}

TEST_F(PhotoRenamesTest, WhoRatesAPhotoWhoseNameAndRowsTheNextOneHasMeansIt)
{
    add("a.jpg", "one");
    const SeenPhoto seen = SeenPhoto::now(path("a.jpg"));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip.jpg")));
    EXPECT_TRUE(writer.writeAndWait(
        folder.path(), [](SQLiteDB::Transaction &transaction) { GonePhotos::setAside({"a.jpg"}, transaction); }));
    add("a.jpg", "the next one");
    EXPECT_TRUE(writer.writeAndWait(folder.path(), [&](SQLiteDB::Transaction &transaction) {
        transaction.exec("UPDATE decisions SET rating = 5 WHERE filename = ?", {RowNames(transaction).claim(seen)});
    }));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("a.jpg:4 trip.jpg:5"));
}

TEST_F(PhotoRenamesTest, PhotosThatAreEquallyLargeByChanceAreKnownAgain)
{
    const QList<const char *> names{"trip1.jpg", "trip2.jpg", "trip3.jpg", "trip4.jpg"};
    for (int photo = 0; photo < 3; ++photo) {
        add(names[photo], QByteArray("large ") + names[photo][4]);
        takenAt(names[photo], 1000 + photo * 60);
    }
    run("UPDATE decisions SET rating = substr(filename, 5, 1)");
    for (int photo = 2; photo >= 0; --photo)
        ASSERT_TRUE(Files::moveWithoutReplacing(path(names[photo]), path(names[photo + 1])));
    EXPECT_EQ(follow().size(), 3);
    EXPECT_EQ(whole(), QStringLiteral("trip2.jpg:1 trip3.jpg:2 trip4.jpg:3"));
}

namespace
{
// Photos as a camera writes them, which another program renames and writes into in one go.
class RewrittenPhotosTest : public PhotoRenamesTest
{
protected:
    struct Shot {
        const char *second;
        const char *part = "";
        QSize size = {60, 40};
        quint32 look = 0; // where the moment doesn't tell
    };
    static QByteArray jpeg(const Shot &shot, const QByteArray &title = {})
    {
        const QByteArray time = QByteArray("2024:05:31 18:20:") + shot.second;
        // Programs read what follows the picture as little as a title.
        const quint32 moment = (QByteArray(shot.second) + shot.part).toUInt() + shot.look * 10'000;
        return PhotoFiles::jpeg(PhotoFiles::moment(shot.size, moment), {.taken = time, .part = shot.part}) + title;
    }
    void shoot(const char *name, const Shot &shot, int stars, const QByteArray &title = {})
    {
        add(name, jpeg(shot, title));
        const QDateTime time(QDate(2024, 5, 31), QTime(18, 20, QByteArray(shot.second).toInt()));
        run("UPDATE photos SET captured_at = ?, width = ?, height = ? WHERE filename = ?",
            {double(time.toSecsSinceEpoch()) + ("0." + QByteArray(shot.part)).toDouble(), shot.size.height(),
             shot.size.width(), QString::fromLatin1(name)});
        run("UPDATE decisions SET rating = ? WHERE filename = ?", {stars, QString::fromLatin1(name)});
    }
    void write(const char *name, const Shot &shot, const QByteArray &title = "a title")
    {
        ASSERT_TRUE(Files::writeAtomically(path(name), jpeg(shot, title)));
    }
    void rewrite(const char *before, const char *now, const Shot &shot)
    {
        write(now, shot);
        ASSERT_TRUE(Files::remove(path(before)));
    }
};
} // namespace

TEST_F(RewrittenPhotosTest, KeepAllThatIsKnownOfThem)
{
    shoot("a.jpg", {"01", "25"}, 1);
    shoot("b.jpg", {"01", "50"}, 2);
    shoot("c.jpg", {"02"}, 3);
    rewrite("a.jpg", "trip1.jpg", {"01", "25"});
    rewrite("b.jpg", "trip2.jpg", {"01", "50"});
    rewrite("c.jpg", "trip3.jpg", {"02"});
    EXPECT_EQ(follow().size(), 3);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:1 trip2.jpg:2 trip3.jpg:3"));
    EXPECT_TRUE(follow().isEmpty());
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip1.jpg"), path("trip4.jpg")));
    EXPECT_EQ(follow().size(), 1);
    EXPECT_EQ(whole(), QStringLiteral("trip2.jpg:2 trip3.jpg:3 trip4.jpg:1"));
}

TEST_F(RewrittenPhotosTest, StayWhatTheyAreBesideCopiesFromBefore)
{
    shoot("trip1.jpg", {"01", "25"}, 4);
    ASSERT_TRUE(Files::moveWithoutReplacing(path("trip1.jpg"), path("trip1 before.jpg")));
    write("trip1.jpg", {"01", "25", {60, 40}, 1}); // brighter
    EXPECT_TRUE(follow().isEmpty());
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:4"));
}

TEST_F(RewrittenPhotosTest, AreKnownAfterAJourney)
{
    const QByteArray zone = qgetenv("TZ");
    const auto travel = [](const QByteArray &where) {
        where.isEmpty() ? qunsetenv("TZ") : qputenv("TZ", where);
        ::tzset();
    };
    travel("Asia/Kathmandu");
    shoot("a.jpg", {"01", "25"}, 1);
    shoot("b.jpg", {"02", "50"}, 2);
    shoot("c.jpg", {"05", "75"}, 3);
    rewrite("a.jpg", "trip1.jpg", {"01", "25"});
    rewrite("b.jpg", "trip2.jpg", {"02", "50"});
    rewrite("c.jpg", "trip3.jpg", {"05", "75"});
    travel("Europe/Berlin");
    EXPECT_EQ(follow().size(), 3);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:1 trip2.jpg:2 trip3.jpg:3"));
    travel(zone);
}

TEST_F(RewrittenPhotosTest, AreKnownBeforeTheyWereMeasured)
{
    const Shot shot{"01", "25"};
    shoot("a.jpg", shot, 1);
    run("UPDATE photos SET analyzed = 0, captured_at = NULL, imprint = NULL");
    Lending lending;
    RenamedFiles::noteImprints(folder.path(), writer, lending);
    rewrite("a.jpg", "trip1.jpg", shot);
    EXPECT_EQ(follow().size(), 1);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:1"));
    // Cameras count anew: another photo has the name. Then the first one comes back.
    write("trip1.jpg", {"09"}, "another one");
    follow();
    EXPECT_EQ(whole(), QString());
    write("trip2.jpg", shot);
    EXPECT_EQ(follow().size(), 1);
    EXPECT_EQ(whole(), QStringLiteral("trip2.jpg:1"));
}

// Which are taken over as soon as a photo shows that nobody decided on.
TEST_F(RewrittenPhotosTest, OlderStarsInTheirFilesDoNotReplaceTheUsers)
{
    for (const char *name : {"a.jpg", "b.jpg"})
        shoot(name, {name == QByteArray("a.jpg") ? "01" : "02"}, 5);
    rewrite("a.jpg", "trip1.jpg", {"01"});
    rewrite("b.jpg", "trip2.jpg", {"02"});
    for (const char *name : {"trip1.jpg", "trip2.jpg"})
        ASSERT_EQ(MetadataWriter().sync({.rating = 2}, path(name)).kind, MetadataWriter::Outcome::Kind::Written);
    run("INSERT INTO decisions (filename, rating, source) VALUES ('trip1.jpg', 2, 'suggested')");
    run("INSERT INTO decisions (filename, rating, source) VALUES ('trip2.jpg', 1, 'suggested')");
    EXPECT_EQ(follow().size(), 2);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:5 trip2.jpg:1"));
}

TEST_F(RewrittenPhotosTest, GiveTheNextOneNothingWhereTheirFilesAreOfTheSecondOfTheCapture)
{
    shoot("a.jpg", {"01"}, 5);
    run("UPDATE photos SET captured_at = mtime");
    PhotoFiles::shoot(path("a.jpg"), QDateTime(QDate(2024, 6, 7), QTime(12, 0)));
    follow();
    EXPECT_EQ(whole(), QString());
}

TEST_F(RewrittenPhotosTest, GiveThoseOfAnotherCameraNothingThatAreHoursYounger)
{
    shoot("a.jpg", {"01"}, 5);
    PhotoFiles::shoot(path("a.jpg"), QDateTime(QDate(2024, 5, 31), QTime(20, 20, 1)));
    follow();
    EXPECT_EQ(whole(), QString());
}

TEST_F(PhotoRenamesTest, SuggestionsDoNotReplaceTheUsersStars)
{
    add("a.jpg", "a");
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a.jpg"), path("trip1.jpg")));
    run("INSERT INTO decisions (filename, rating, source, rating_source) VALUES ('trip1.jpg', 1, 'suggested', 'auto')");
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:4"));
}

TEST_F(RewrittenPhotosTest, AreToldFromTheirNeighbours)
{
    const Shot one{"01", "", {60, 40}, 1}, other{"01", "", {60, 40}, 2};
    shoot("a.jpg", one, 1);
    shoot("b.jpg", other, 2);
    write("trip1.jpg", one);
    EXPECT_TRUE(follow().isEmpty()) << "it is a copy of the one that is still there";
    rewrite("b.jpg", "trip2.jpg", other);
    EXPECT_EQ(follow(), QStringList{"trip2.jpg"});
    EXPECT_EQ(whole(), QStringLiteral("a.jpg:1 trip2.jpg:2"));
}

TEST_F(RewrittenPhotosTest, AreToldFromVersionsThatWereDevelopedAnew)
{
    const Shot shot{"01", "25"};
    const QByteArray developed(100'000, 'x');
    shoot("a.jpg", shot, 1);
    shoot("a-edited.jpg", shot, 2, developed);
    ASSERT_TRUE(Files::remove(path("a.jpg")));
    ASSERT_TRUE(Files::remove(path("a-edited.jpg")));
    write("trip1.jpg", shot);
    write("trip2.jpg", shot, developed + "a title");
    EXPECT_EQ(follow().size(), 2);
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:1 trip2.jpg:2"));
}

TEST_F(RewrittenPhotosTest, OthersThatLookAlikeGetNothing)
{
    shoot("a.jpg", {"01", "25"}, 1);
    shoot("b.jpg", {"02"}, 2);
    ASSERT_TRUE(Files::remove(path("a.jpg")));
    ASSERT_TRUE(Files::remove(path("b.jpg")));
    write("trip1.jpg", {"01", "25", {60, 40}, 1}); // developed anew
    write("trip2.jpg", {"02", "", {60, 40}, 1});   // by another camera, as are the rest
    write("trip3.jpg", {"03"});
    write("trip5.jpg", {"01", "25", {40, 40}});
    EXPECT_TRUE(follow().isEmpty());
}

// An analysis has put away what was measured of it, but not what was decided.
TEST_F(PhotoRenamesTest, APhotoThatTakesTheNameOfADeletedOneGetsNothingOfIt)
{
    add("trip1.jpg", "thrown away");
    add("b.jpg", "nobody has decided on this one");
    run("DELETE FROM decisions WHERE filename = 'b.jpg'");
    run("DELETE FROM edits WHERE filename = 'b.jpg'");
    ASSERT_TRUE(QFile::remove(path("trip1.jpg")));
    ASSERT_TRUE(writer.writeAndWait(folder.path(), [](SQLiteDB::Transaction &transaction) {
        GonePhotos::setAside({QStringLiteral("trip1.jpg")}, transaction);
    }));
    ASSERT_TRUE(QFile::rename(path("b.jpg"), path("trip1.jpg")));
    EXPECT_EQ(follow(), QStringList{QStringLiteral("trip1.jpg")});
    const auto db = FolderDatabase::open(folder.path());
    for (const char *table : {"decisions", "edits"})
        EXPECT_TRUE((*db)->query(QStringLiteral("SELECT 1 FROM %1 WHERE filename = 'trip1.jpg'").arg(table), {},
                                 [&](const SQLiteDB::Row &) { ADD_FAILURE() << table; }));
}

// It kept them under their plain names, and left there what somebody had done.
TEST_F(PhotoRenamesTest, PhotosThatAnEarlierVersionPutAwayGetTheirOwnRowsBackAndNoOthers)
{
    add("a.jpg", "a");
    add("b.jpg", "bb");
    add("c.jpg", "ccc");
    run("UPDATE decisions SET rating = unicode(filename) - 96");
    for (const char *table : {"photos", "faces"})
        run(qPrintable(QStringLiteral("CREATE TABLE gone_%1 AS SELECT * FROM %1").arg(QLatin1String(table))));
    run("ALTER TABLE gone_photos ADD COLUMN gone_at REAL");
    run("DELETE FROM gone_photos WHERE filename = 'b.jpg'");
    run("UPDATE gone_photos SET imprint = NULL, imprint_time = NULL");
    run("UPDATE gone_photos SET file_size = 777 WHERE filename = 'a.jpg'"); // a former one
    run("DELETE FROM faces WHERE photo_id = (SELECT id FROM photos WHERE filename = 'c.jpg')");
    run("DELETE FROM photos WHERE filename = 'c.jpg'"); // it was away for a while
    ASSERT_TRUE(QFile::rename(path("a.jpg"), path("aside")));
    ASSERT_TRUE(QFile::rename(path("b.jpg"), path("a.jpg")));
    ASSERT_TRUE(QFile::rename(path("aside"), path("b.jpg")));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("a.jpg:2 b.jpg:1 c.jpg:3"));
}

TEST_F(RewrittenPhotosTest, ABurstThatAnEarlierVersionNotedIsToldBySizesAndTimes)
{
    const QList<const char *> names{"trip1.jpg", "trip2.jpg", "trip3.jpg"};
    for (quint32 photo = 0; photo < 3; ++photo)
        shoot(names[photo], {"01", "", {60, 40}, photo}, int(photo) + 1);
    run("UPDATE photos SET imprint = NULL");
    ASSERT_TRUE(Files::remove(path("trip1.jpg")));
    for (int photo = 1; photo < 3; ++photo)
        ASSERT_TRUE(Files::moveWithoutReplacing(path(names[photo]), path(names[photo - 1])));
    follow();
    EXPECT_EQ(whole(), QStringLiteral("trip1.jpg:2 trip2.jpg:3"));
}

TEST_F(RewrittenPhotosTest, GiveTheNextOneNothingThatIsStillBeingCopied)
{
    shoot("a.jpg", {"01"}, 5);
    run("UPDATE photos SET analyzed = 0");
    ASSERT_TRUE(QFile::resize(path("a.jpg"), 0));
    follow();
    write("a.jpg", {"09"});
    follow();
    EXPECT_EQ(stars(), QString());
}
