#include "Files/Tables/FolderDatabase.h"

#include "Files/FolderDatabaseRescue.h"
#include "Platform/System/Directories.h"
#include "Platform/System/Files.h"
#include "Support/LocklessDrive.h"

#include <QDir>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <random>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/vfs.h>
#include <thread>
#include <unistd.h>

static bool s_isWindowsShare = false;

extern "C" int statfs(const char *path, struct statfs *info) noexcept
{
    const int result = int(::syscall(SYS_statfs, path, info));
    if (s_isWindowsShare)
        info->f_type = 0xFE534D42;
    return result;
}

namespace
{
class FolderDatabaseTest : public testing::Test
{
protected:
    FolderDatabaseTest()
    {
        ::chmod(home.path().toUtf8().constData(), 0777);
        qputenv("XDG_DATA_HOME", home.path().toUtf8());
        EXPECT_TRUE(Files::makeFolder(folder));
    }
    static qint64 number(SQLiteDB &db, const QString &sql)
    {
        qint64 number = -1;
        EXPECT_TRUE(db.query(sql, {}, [&](const SQLiteDB::Row &row) { number = row.integer(0).value_or(-2); }));
        return number;
    }
    void execAll(const QStringList &statements) const
    {
        const auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
        ASSERT_TRUE(db);
        for (const QString &statement : statements)
            ASSERT_TRUE((*db)->exec(statement)) << qPrintable(statement);
    }
    // The five stars are then known in both places.
    void loseLocksAfterRating(LocklessDrive &drive) const
    {
        ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
        {
            const auto db = FolderDatabase::open(folder);
            ASSERT_TRUE(db && (*db)->exec(QStringLiteral("INSERT INTO photos (filename) VALUES ('a.jpg')")) &&
                        (*db)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 5)")));
        }
        drive.giveLocks(false);
        ASSERT_TRUE(FolderDatabase::open(folder));
    }
    QTemporaryDir home;
    QString folder = home.filePath(QStringLiteral("photos"));
    QString file = folder + QStringLiteral("/.pickframe-native.db");
};

// Root may do everything: what a read-only folder means shows only for somebody else.
template <typename Check>
void asNobody(Check check)
{
    if (::setgid(65534) != 0 || ::setuid(65534) != 0)
        std::_Exit(2);
    std::_Exit(check() ? 0 : 1); // an orderly end would wait for threads that the copied process doesn't have
}
} // namespace

TEST_F(FolderDatabaseTest, LooksWithoutMakingAnything)
{
    EXPECT_EQ(FolderDatabase::path(folder + QStringLiteral("/./")), file);
    const auto none = FolderDatabase::openExisting(folder);
    ASSERT_TRUE(none);
    EXPECT_EQ(*none, nullptr);
    EXPECT_FALSE(Files::exists(file));
    ASSERT_TRUE(SQLiteDB::open(file, SQLiteDB::Access::Create) && Files::exists(file));
    EXPECT_EQ(*FolderDatabase::openExisting(folder), nullptr) << "it has no tables yet: somebody is making it";

    const auto made = FolderDatabase::open(folder);
    ASSERT_TRUE(made) << qPrintable(made.reason());
    for (const char *table : {"photos", "faces", "groups", "decisions", "edits", "meta"})
        EXPECT_TRUE((*made)->tableExists(QString::fromLatin1(table))) << table;
    EXPECT_EQ(number(**made, QStringLiteral("PRAGMA user_version")), 3);
    EXPECT_NE(*FolderDatabase::openExisting(folder), nullptr);
}

TEST_F(FolderDatabaseTest, UpgradesOlderVersionsWithoutLosingARow)
{
    const QString photos = QStringLiteral("CREATE TABLE photos (id INTEGER PRIMARY KEY, filename TEXT UNIQUE NOT NULL, "
                                          "file_size INTEGER, analyzed INTEGER NOT NULL DEFAULT 0)");
    const QString faces = QStringLiteral("CREATE TABLE faces (id INTEGER PRIMARY KEY, photo_id INTEGER NOT NULL)");
    struct Case {
        int version;
        QString decisions;
        int suggested;
    };
    for (const Case &old :
         QList<Case>{{0, QStringLiteral("filename TEXT PRIMARY KEY, flag TEXT, rating INTEGER"), 0},
                     {0, QStringLiteral("filename TEXT PRIMARY KEY, flag, rating, source TEXT"), 1},
                     {1, QStringLiteral("filename TEXT PRIMARY KEY, flag, rating, source TEXT"), 0},
                     {3, QStringLiteral("filename TEXT PRIMARY KEY, flag, rating, source TEXT"), 0},
                     {7, QStringLiteral("filename TEXT PRIMARY KEY, flag, rating, source TEXT"), 0}}) {
        (void)Files::remove(file);
        execAll(
            {photos, faces, QStringLiteral("CREATE TABLE decisions (%1)").arg(old.decisions),
             QStringLiteral("INSERT INTO decisions (filename, flag, rating) VALUES ('a', NULL, 3), ('b', 'pick', 5)"),
             QStringLiteral("INSERT INTO photos (filename) VALUES ('a')"),
             QStringLiteral("PRAGMA user_version = %1").arg(old.version)});
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db) << qPrintable(db.reason());
        EXPECT_EQ(number(**db, QStringLiteral("PRAGMA user_version")), std::max(3, old.version));
        EXPECT_EQ(number(**db, QStringLiteral("SELECT count(*) FROM decisions WHERE rotation IS NULL")), 2);
        EXPECT_EQ(number(**db, QStringLiteral("SELECT count(*) FROM decisions WHERE source = 'suggested'")),
                  old.suggested);
        EXPECT_EQ(number(**db, QStringLiteral("SELECT count(*) FROM photos WHERE rotation_hint IS NULL "
                                              "AND score_taste IS NULL AND analyzed = 0")),
                  1);
        EXPECT_TRUE((*db)->columns(QStringLiteral("faces")).contains(QStringLiteral("selection_person")));
    }
}

TEST_F(FolderDatabaseTest, AnInterruptedUpgradeIsDoneNextTime)
{
    execAll({QStringLiteral("CREATE TABLE decisions (filename TEXT PRIMARY KEY, flag TEXT, rating INTEGER)"),
             QStringLiteral("INSERT INTO decisions VALUES ('a', 'pick', 5)")});
    const auto other = SQLiteDB::open(file);
    auto mine = SQLiteDB::open(file);
    ASSERT_TRUE(other && mine);
    ASSERT_TRUE((*mine)->exec(QStringLiteral("PRAGMA busy_timeout=10")));
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    EXPECT_FALSE(FolderDatabase::migrate(**mine));
    EXPECT_EQ(number(**mine, QStringLiteral("PRAGMA user_version")), 0);
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    EXPECT_TRUE(FolderDatabase::migrate(**mine));
    EXPECT_EQ(number(**mine, QStringLiteral("SELECT rating FROM decisions WHERE source IS NULL")), 5);
}

TEST_F(FolderDatabaseTest, SaysWhatCannotBeRead)
{
    ASSERT_TRUE(Files::writeAtomically(file, QByteArray(9000, 'x')));
    EXPECT_FALSE(FolderDatabase::openExisting(folder));
    EXPECT_FALSE(FolderDatabase::open(folder));
    EXPECT_EQ(Files::status(file)->size, 9000) << "a damaged database is nobody's to replace";
}

// Databases arrive with folders from anywhere.
TEST_F(FolderDatabaseTest, BearsDamageAnywhere)
{
    {
        const auto db = FolderDatabase::open(folder);
        for (int i = 0; i < 60; ++i)
            ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO photos (filename, embedding) VALUES (?, ?)"),
                                    {QString::number(i), QByteArray(300, char(i))}));
    }
    const QByteArray sound = *Files::read(file);
    std::mt19937 random(7);
    for (int round = 0; round < 150; ++round) {
        QByteArray damaged = sound.left(round % 3 == 0 ? random() % sound.size() : sound.size());
        for (int i = 0; i < 1 + round % 20 && !damaged.isEmpty(); ++i)
            damaged[qsizetype(random() % (round % 2 ? 200 : damaged.size()) % damaged.size())] = char(random());
        ASSERT_TRUE(Files::writeAtomically(file, damaged));
        for (const auto &db : {FolderDatabase::openExisting(folder), FolderDatabase::open(folder)}) {
            if (db && *db)
                (void)(*db)->query(QStringLiteral("SELECT * FROM photos JOIN faces"), {},
                                   [](const SQLiteDB::Row &row) { row.floats(14); });
        }
    }
}

TEST_F(FolderDatabaseTest, ReadsTheDatabaseOfAReadOnlyFolder)
{
    ASSERT_TRUE(FolderDatabase::open(folder)); // in WAL mode, whose log can't be made anew
    ::chmod(folder.toUtf8().constData(), 0555);
    const auto readable = [&] {
        const auto db = FolderDatabase::openExisting(folder);
        return db && *db && (*db)->tableExists(QStringLiteral("photos")) && !FolderDatabase::open(folder);
    };
    EXPECT_EXIT(asNobody(readable), testing::ExitedWithCode(0), "");
}

TEST_F(FolderDatabaseTest, AccountsThatShareAFolderShareItsDatabase)
{
    const auto decide = [this] {
        const auto db = FolderDatabase::open(folder);
        return db && (*db)->exec(QStringLiteral("INSERT OR REPLACE INTO decisions (filename, rating) VALUES ('a', 4)"));
    };
    const auto look = [this] {
        const auto db = FolderDatabase::openExisting(folder);
        return db && *db && number(**db, QStringLiteral("SELECT rating FROM decisions")) == 4;
    };
    const auto readOnly = [&] { return look() && !decide(); };
    const auto names = [this] { return QDir(folder).entryList(QDir::Files | QDir::Hidden); };
    ASSERT_TRUE(decide());
    EXPECT_EQ(Files::status(file + QStringLiteral("-wal")), std::nullopt);
    ::chmod(folder.toUtf8().constData(), 0777);

    // A database from before the folder was shared: who can only look leaves nothing behind.
    EXPECT_EXIT(asNobody(readOnly), testing::ExitedWithCode(0), "");
    EXPECT_EQ(names().size(), 1);
    ASSERT_TRUE(decide());
    EXPECT_EXIT(asNobody(decide), testing::ExitedWithCode(0), "");
}

// Older versions left an empty log that belonged to whoever had looked.
TEST_F(FolderDatabaseTest, ALogOfAnotherAccountLocksNobodyOut)
{
    const auto decide = [this] {
        const auto db = FolderDatabase::open(folder);
        return db && (*db)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a', 4)"));
    };
    const auto leaveLog = [this] {
        return Files::writeAtomically(file + QStringLiteral("-wal"), {}) &&
               Files::writeAtomically(file + QStringLiteral("-shm"), QByteArray(32768, '\0'));
    };
    ::chmod(folder.toUtf8().constData(), 0777);
    EXPECT_TRUE(leaveLog());
    ::chmod((file + QStringLiteral("-wal")).toUtf8().constData(), 0644);
    ::chmod((file + QStringLiteral("-shm")).toUtf8().constData(), 0644);
    EXPECT_EXIT(asNobody(decide), testing::ExitedWithCode(0), "");
}

TEST_F(FolderDatabaseTest, MovesIntoAFolderThatBecomesWritable)
{
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    ::chmod(folder.toUtf8().constData(), 0555);
    const auto decide = [&] {
        const auto db = FolderDatabase::open(folder);
        return db && FolderDatabase::path(folder).startsWith(Directories::data()) &&
               (*db)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)"));
    };
    EXPECT_EXIT(asNobody(decide), testing::ExitedWithCode(0), "");
    const QString kept = Directories::data() + QStringLiteral("/databases");
    ASSERT_EQ(Files::regularFiles(kept)->size(), 1);

    ::chmod(folder.toUtf8().constData(), 0755);
    const QString elsewhere = FileNames::join(kept, Files::regularFiles(kept)->first().name);
    {
        const auto reader = SQLiteDB::open(elsewhere);
        ASSERT_EQ(number(**reader, QStringLiteral("SELECT rating FROM decisions")), 4);
        const auto writer = FolderDatabase::open(folder);
        ASSERT_TRUE(writer);
        EXPECT_EQ((*writer)->path(), elsewhere) << "moved while somebody was reading it";
    }
    EXPECT_EQ((*FolderDatabase::openExisting(folder))->path(), elsewhere);
    EXPECT_FALSE(Files::exists(file)) << "moved by somebody who only looked";
    const auto db = FolderDatabase::open(folder);
    ASSERT_TRUE(db);
    EXPECT_EQ((*db)->path(), file);
    EXPECT_EQ(number(**db, QStringLiteral("SELECT rating FROM decisions")), 4);
    EXPECT_TRUE(Files::regularFiles(kept)->isEmpty());
}

TEST_F(FolderDatabaseTest, WithoutLocksItIsKeptElsewhereAndFollowsTheOneInTheFolder)
{
    LocklessDrive drive(folder, true);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const auto decide = [&](const QString &values) {
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db) << qPrintable(db.reason());
        const QString sql = QStringLiteral("INSERT OR REPLACE INTO decisions (filename, rating) VALUES ");
        ASSERT_TRUE((*db)->exec(sql + values));
    };
    const auto stars = [&] {
        const auto db = FolderDatabase::openExisting(folder);
        return db && *db ? number(**db, QStringLiteral("SELECT sum(rating) FROM decisions")) : -1;
    };
    decide(QStringLiteral("('a.jpg', 1), ('b.jpg', 10)"));
    const auto before = Files::read(file);

    drive.giveLocks(false);
    EXPECT_EQ(stars(), 11) << "what another computer stored shows";
    EXPECT_EQ(FolderDatabase::path(folder), file);
    decide(QStringLiteral("('b.jpg', 20), ('c.jpg', 300)"));
    EXPECT_TRUE(FolderDatabase::path(folder).startsWith(Directories::data()));
    EXPECT_EQ(*Files::read(file), *before);
    EXPECT_EQ(stars(), 321);

    drive.giveLocks(true);
    {
        const auto other = SQLiteDB::open(file);
        ASSERT_TRUE((*other)->exec(QStringLiteral("UPDATE decisions SET rating = 2 WHERE filename = 'a.jpg'")));
    }
    drive.giveLocks(false);
    EXPECT_EQ(stars(), 322) << "and what it changes later";
    decide(QStringLiteral("('d.jpg', 4000)"));

    drive.giveLocks(true);
    decide(QStringLiteral("('e.jpg', 50000)"));
    EXPECT_EQ(FolderDatabase::path(folder), file);
    EXPECT_EQ(stars(), 54322);
    EXPECT_TRUE(Files::regularFiles(Directories::data() + QStringLiteral("/databases"))->isEmpty());
}

TEST_F(FolderDatabaseTest, DrivesOnWhichDatabasesCannotChangeCountAsThoseWithoutLocks)
{
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    s_isWindowsShare = true;
    ASSERT_TRUE(FolderDatabase::open(folder)) << "made there by somebody who can";
    for (const auto &limit : {&LocklessDrive::keepTheLastLock, &LocklessDrive::keepWhatIsThere}) {
        const LocklessDrive drive(folder, true);
        limit();
        {
            const auto db = FolderDatabase::open(folder, {});
            ASSERT_TRUE(db) << qPrintable(db.reason());
            EXPECT_TRUE((*db)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)")));
        }
        {
            const auto db = FolderDatabase::openExisting(folder);
            ASSERT_TRUE(db && *db);
            EXPECT_EQ(number(**db, QStringLiteral("SELECT rating FROM decisions")), 4);
        }
        QDir(Directories::data() + QStringLiteral("/databases")).removeRecursively();
    }
    s_isWindowsShare = false;
}

TEST_F(FolderDatabaseTest, WhatIsTakenAwayWithoutLocksStaysAway)
{
    LocklessDrive drive(folder, true);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const auto exec = [&](const char *sql) {
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db && (*db)->exec(QString::fromLatin1(sql)));
    };
    const auto edits = [&] {
        QString edits;
        const auto db = FolderDatabase::openExisting(folder);
        EXPECT_TRUE(db && *db &&
                    (*db)->query(QStringLiteral("SELECT filename || settings FROM edits ORDER BY filename"), {},
                                 [&](const SQLiteDB::Row &row) { edits += *row.string(0) + u' '; }));
        return edits;
    };
    exec("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 1)");
    exec("INSERT INTO edits VALUES ('a.jpg', 1), ('b.jpg', 1), ('c.jpg', 1), ('d.jpg', 1)");
    drive.giveLocks(false);
    exec("DELETE FROM edits WHERE filename IN ('a.jpg', 'b.jpg')");
    drive.giveLocks(true);
    {
        const auto other = SQLiteDB::open(file);
        ASSERT_TRUE((*other)->exec(QStringLiteral("UPDATE edits SET settings = 2 WHERE filename = 'b.jpg'")));
        ASSERT_TRUE((*other)->exec(QStringLiteral("DELETE FROM edits WHERE filename = 'c.jpg'")));
    }
    drive.giveLocks(false);
    EXPECT_EQ(edits(), QStringLiteral("b.jpg2 d.jpg1 ")) << "what changed there since is newer";
    exec("DELETE FROM edits WHERE filename = 'd.jpg'");
    drive.giveLocks(true);
    exec("INSERT INTO edits VALUES ('e.jpg', 3)");
    EXPECT_EQ(edits(), QStringLiteral("b.jpg2 e.jpg3 "));
}

TEST_F(FolderDatabaseTest, StarsGivenWithoutLocksStayAfterDamage)
{
    LocklessDrive drive(folder, true);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const auto exec = [&](const char *sql) {
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db && (*db)->exec(QString::fromLatin1(sql)));
    };
    exec("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 1), ('b.jpg', 1)");
    drive.giveLocks(false);
    exec("UPDATE decisions SET rating = 5 WHERE filename = 'a.jpg'");
    const QString kept = FolderDatabase::path(folder);
    ASSERT_TRUE((*SQLiteDB::open(kept))->writeFile(QByteArray(64, 'x')));
    ASSERT_TRUE(FolderDatabaseRescue::rescue(kept));
    drive.giveLocks(true);
    ASSERT_TRUE(
        (*SQLiteDB::open(file))->exec(QStringLiteral("UPDATE decisions SET rating = 2 WHERE filename = 'b.jpg'")));
    drive.giveLocks(false);
    const auto db = FolderDatabase::openExisting(folder);
    ASSERT_TRUE(db && *db);
    EXPECT_EQ(number(**db, QStringLiteral("SELECT sum(rating) FROM decisions")), 7);
}

TEST_F(FolderDatabaseTest, WhatDamageTookWithoutLocksStaysInTheFolder)
{
    LocklessDrive drive(folder, true);
    ASSERT_NO_FATAL_FAILURE(loseLocksAfterRating(drive));
    const QString kept = FolderDatabase::path(folder);
    ASSERT_NE(kept, file);
    {
        const auto db = SQLiteDB::open(kept);
        const qint64 page = number(**db, QStringLiteral("SELECT rootpage FROM sqlite_master WHERE name = 'decisions'"));
        const qint64 length = number(**db, QStringLiteral("PRAGMA page_size"));
        QByteArray bytes = *(*db)->readFile();
        ASSERT_TRUE((*db)->writeFile(bytes.replace((page - 1) * length, length, QByteArray(length, 'x'))));
    }
    ASSERT_TRUE(FolderDatabaseRescue::rescue(kept));
    const auto rating = [&] {
        const auto db = FolderDatabase::open(folder);
        return number(**db, QStringLiteral("SELECT sum(rating) FROM decisions"));
    };
    EXPECT_EQ(rating(), 5);
    drive.giveLocks(true);
    EXPECT_EQ(rating(), 5);
}

TEST_F(FolderDatabaseTest, DamageInAFolderWithoutLocksTakesNothingAwayElsewhere)
{
    LocklessDrive drive(folder, true);
    ASSERT_NO_FATAL_FAILURE(loseLocksAfterRating(drive));
    ASSERT_TRUE(Files::writeAtomically(file, QByteArray(5000, 'x')));
    const auto db = FolderDatabase::open(folder);
    ASSERT_TRUE(db);
    EXPECT_EQ(number(**db, QStringLiteral("SELECT sum(rating) FROM decisions")), 5);
}

TEST_F(FolderDatabaseTest, WithoutLocksSuggestionsOfAnotherComputerReplaceNoStars)
{
    LocklessDrive drive(folder, true);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const auto exec = [&](const char *sql) {
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db && (*db)->exec(QString::fromLatin1(sql)));
    };
    const auto stars = [&] {
        const auto db = FolderDatabase::openExisting(folder);
        return db && *db ? number(**db, QStringLiteral("SELECT rating FROM decisions")) : -1;
    };
    exec("INSERT INTO decisions (filename, rating, source, rating_source) VALUES ('a.jpg', 3, 'suggested', 'auto')");
    drive.giveLocks(false);
    exec("UPDATE decisions SET rating = 5, rating_source = 'user'");
    drive.giveLocks(true);
    ASSERT_TRUE((*SQLiteDB::open(file))->exec(QStringLiteral("UPDATE decisions SET rating = 2")));
    drive.giveLocks(false);
    EXPECT_EQ(stars(), 5);
    drive.giveLocks(true);
    ASSERT_TRUE(
        (*SQLiteDB::open(file))->exec(QStringLiteral("UPDATE decisions SET rating = 1, rating_source = 'user'")));
    drive.giveLocks(false);
    EXPECT_EQ(stars(), 1) << "what somebody decided there later is newer";
}

TEST_F(FolderDatabaseTest, WithoutLocksItIsFoundAfterAllPhotosWereRenamed)
{
    LocklessDrive drive(folder);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const auto status = Files::status(folder + QStringLiteral("/a.jpg"));
    const QString sql = QStringLiteral("INSERT INTO photos (filename, file_size, mtime) VALUES ('a.jpg', ?, ?)");
    ASSERT_TRUE((*FolderDatabase::open(folder))->exec(sql, {status->size, status->modified}));
    ASSERT_TRUE(QDir().rename(folder + QStringLiteral("/a.jpg"), folder + QStringLiteral("/b.jpg")));
    EXPECT_TRUE(*FolderDatabase::openExisting(folder));
}

TEST_F(FolderDatabaseTest, WhatIsKeptElsewhereGoesAlongWithItsFolder)
{
    LocklessDrive drive(folder);
    const auto writer = FolderDatabase::open(folder);
    ASSERT_TRUE(writer) << qPrintable(writer.reason());
    ASSERT_TRUE((*writer)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)")));
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/a.jpg"), "a"));
    const QString renamed = folder + QStringLiteral(" of Anna");
    ASSERT_TRUE(QDir().rename(folder, renamed));
    FolderDatabase::folderMoved(folder, renamed);
    const auto db = FolderDatabase::openExisting(renamed);
    ASSERT_TRUE(db && *db);
    EXPECT_EQ(number(**db, QStringLiteral("SELECT rating FROM decisions")), 4);
    drive.giveLocks(true);
}

TEST_F(FolderDatabaseTest, AnotherCardUnderTheSamePathGetsNothing)
{
    ::chmod(folder.toUtf8().constData(), 0555);
    const auto decide = [&] {
        const auto db = FolderDatabase::open(folder);
        return db && (*db)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('a.jpg', 4)"));
    };
    EXPECT_EXIT(asNobody(decide), testing::ExitedWithCode(0), "");
    ::chmod(folder.toUtf8().constData(), 0755);
    ASSERT_TRUE(Files::writeAtomically(folder + QStringLiteral("/b.jpg"), "b"));
    const auto db = FolderDatabase::open(folder);
    ASSERT_TRUE(db);
    EXPECT_EQ(number(**db, QStringLiteral("SELECT count(*) FROM decisions")), 0);
}
