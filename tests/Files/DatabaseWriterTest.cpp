#include "Files/DatabaseWriter.h"

#include "Files/Databases/DatabaseRescue.h"
#include "Files/FolderDatabaseRescue.h"
#include "Files/Identity/RowNames.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/Files.h"
#include "Platform/System/MountTable.h"
#include "Support/LocklessDrive.h"

#include <QCoreApplication>
#include <QDir>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <csignal>
#include <gtest/gtest.h>
#include <semaphore>
#include <sys/mount.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace
{
DatabaseWriter::Work rate(const QString &name, int rating)
{
    return [=](SQLiteDB::Transaction &transaction) {
        transaction.exec(QStringLiteral("INSERT OR REPLACE INTO decisions (filename, rating) VALUES (?, ?)"),
                         {name, rating});
    };
}

QList<qint64> ratings(const QString &folder)
{
    QList<qint64> ratings;
    const auto db = FolderDatabase::openExisting(folder);
    EXPECT_TRUE(db && *db);
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT rating FROM decisions ORDER BY rating"), {},
                             [&](const SQLiteDB::Row &row) { ratings.append(*row.integer(0)); }));
    return ratings;
}

// Plays a disk that can't read the place of a file any more where the text is.
struct BadDisk {
    BadDisk(const QString &file, const QByteArray &text)
    {
        s_inode = Files::status(file)->inode;
        s_place = Files::read(file)->indexOf(text);
        setRead(reinterpret_cast<sqlite3_syscall_ptr>(read));
    }
    ~BadDisk() { setRead(nullptr); }

private:
    static void setRead(sqlite3_syscall_ptr function)
    {
        sqlite3_vfs *files = sqlite3_vfs_find(nullptr);
        for (const char *call : {"pread", "pread64"}) // one of them is used
            files->xSetSystemCall(files, call, function);
    }
    static ssize_t read(int file, void *bytes, size_t count, off_t at)
    {
        struct stat info;
        if (at > s_place || at + qint64(count) <= s_place || ::fstat(file, &info) != 0 || info.st_ino != s_inode)
            return ::pread(file, bytes, count, at);
        errno = EIO;
        return -1;
    }

    static inline quint64 s_inode = 0;
    static inline qint64 s_place = -1;
};

// The file up to the end of the page on which the table begins.
constexpr int pageLength = 4096;
QByteArray startOf(SQLiteDB &db, const QString &table)
{
    qint64 page = 0;
    EXPECT_TRUE(db.query(QStringLiteral("SELECT rootpage FROM sqlite_master WHERE name = ?"), {table},
                         [&](const SQLiteDB::Row &row) { page = *row.integer(0); }));
    return *db.readFile(page * pageLength);
}

void damage(SQLiteDB &db, const QString &table, const QByteArray &page = QByteArray(pageLength, 'x'))
{
    EXPECT_TRUE(db.writeFile(startOf(db, table).chopped(pageLength) + page));
}

// A database with one photo that has a star, as somebody else has it open. Locks keep others from reading it.
Result<std::shared_ptr<SQLiteDB>> openDamaged(const QString &folder)
{
    EXPECT_TRUE(DatabaseWriter().writeAndWait(folder, rate(QStringLiteral("a"), 1)));
    auto db = SQLiteDB::open(FolderDatabase::path(folder));
    EXPECT_TRUE(db && (*db)->exec(QStringLiteral("PRAGMA journal_mode=DELETE")));
    damage(**db, QStringLiteral("edits"));
    return db;
}
} // namespace

TEST(DatabaseWriterTest, WritesInOrderAndAnswersOnTheMainThread)
{
    QTemporaryDir folder;
    QList<int> answers;
    {
        DatabaseWriter writer;
        for (int i = 1; i <= 5; ++i) {
            writer.write(folder.path(), rate(QStringLiteral("a"), i), [&, i](const Result<void> &stored) {
                EXPECT_TRUE(stored && Threads::isMain());
                answers.append(i);
            });
        }
    }
    EXPECT_EQ(ratings(folder.path()), QList<qint64>{5}) << "the writer went before it had finished";
    QCoreApplication::processEvents();
    EXPECT_EQ(answers, QList<int>({1, 2, 3, 4, 5}));
}

TEST(DatabaseWriterTest, TellsWhatOthersWriteFromItsOwn)
{
    QTemporaryDir folder;
    DatabaseWriter writer;
    EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), 0)));
    size_t stamp = writer.ownWrites()->othersStamp(folder.path());
    const auto isOthers = [&] {
        const size_t before = std::exchange(stamp, writer.ownWrites()->othersStamp(folder.path()));
        return before != stamp;
    };
    for (int round = 1; round <= 40; ++round) {
        // Databases are let go when nobody has written for a while.
        const bool isClosedBefore = round & 1, isClosedAfter = round & 2, isWritten = round & 4,
                   isOther = round % 5 == 0;
        if (isClosedBefore)
            writer.release(folder.path());
        writer.wait();
        EXPECT_FALSE(isOthers()) << round;
        if (isOther)
            EXPECT_TRUE(DatabaseWriter().writeAndWait(folder.path(), rate(QStringLiteral("b"), round)));
        const bool isSeenAtOnce = round % 3 == 0 && isOthers();
        if (isWritten)
            EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), round)));
        if (isClosedAfter)
            writer.release(folder.path());
        writer.wait();
        (void)ratings(folder.path()); // reading leaves no trace
        EXPECT_EQ(isOthers() || isSeenAtOnce, isOther) << round;
    }
}

TEST(DatabaseWriterTest, NoticesWhatOthersWriteOnADriveWithoutLocks)
{
    const QTemporaryDir folder;
    ASSERT_TRUE(Files::writeAtomically(folder.filePath(QStringLiteral("a")), "photo"));
    const LocklessDrive drive(folder.path(), true);
    EXPECT_TRUE(DatabaseWriter().writeAndWait(folder.path(), rate(QStringLiteral("a"), 1)));
    drive.giveLocks(false);
    DatabaseWriter writer;
    EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("b"), 2)));
    const size_t before = writer.ownWrites()->othersStamp(folder.path());
    EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("b"), 3)));
    EXPECT_EQ(writer.ownWrites()->othersStamp(folder.path()), before);
    drive.giveLocks(true);
    {
        const auto other = SQLiteDB::open(FolderDatabase::pathInside(folder.path()));
        ASSERT_TRUE(other && (*other)->exec(QStringLiteral("UPDATE decisions SET rating = 4")));
    }
    drive.giveLocks(false);
    EXPECT_NE(writer.ownWrites()->othersStamp(folder.path()), before);
}

TEST(DatabaseWriterTest, ADriveThatHangsHoldsUpOnlyItsOwn)
{
    QTemporaryDir folder;
    QTemporaryDir other(QStringLiteral("/dev/shm/quirn-XXXXXX"));
    const MountTable mounts = MountTable::now();
    if (!other.isValid() || mounts.holding(folder.path()) == mounts.holding(other.path()))
        GTEST_SKIP() << "no second drive";
    std::binary_semaphore answer(0);
    DatabaseWriter writer;
    writer.write(folder.path(), [&](SQLiteDB::Transaction &) { answer.acquire(); });
    writer.write(folder.path(), rate(QStringLiteral("a"), 1));
    EXPECT_TRUE(writer.writeAndWait(other.path(), rate(QStringLiteral("b"), 2)));
    writer.wait({other.path()});
    answer.release();
    writer.wait();
    EXPECT_EQ(ratings(folder.path()), QList<qint64>{1});
    EXPECT_EQ(ratings(other.path()), QList<qint64>{2});
}

TEST(DatabaseWriterTest, WaitsForALockAndSaysWhatFails)
{
    QTemporaryDir folder;
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), 1)));
    const auto other = FolderDatabase::open(folder.path());
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    std::thread later([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        EXPECT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    });
    EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("b"), 2)));
    later.join();
    EXPECT_FALSE(writer.writeAndWait(folder.path(), [](SQLiteDB::Transaction &transaction) {
        transaction.exec(QStringLiteral("DELETE FROM decisions"));
        transaction.exec(QStringLiteral("DELETE FROM nowhere"));
    }));
    EXPECT_FALSE(writer.writeAndWait(folder.path() + QStringLiteral("/gone"), rate(QStringLiteral("c"), 3)));
    EXPECT_EQ(ratings(folder.path()), QList<qint64>({1, 2}));
}

TEST(DatabaseWriterTest, WhatIsLockedOutWaitsInItsOrder)
{
    QTemporaryDir folder, busy;
    QList<int> answers;
    bool isWritten = true;
    const auto other = FolderDatabase::open(folder.path());
    const auto lock = [&](bool isHeld) {
        ASSERT_TRUE((*other)->exec(isHeld ? QStringLiteral("BEGIN IMMEDIATE") : QStringLiteral("COMMIT")));
    };
    {
        DatabaseWriter writer;
        writer.setPatience(std::chrono::milliseconds(50));
        QSignalSpy lockedOut(&writer, &DatabaseWriter::lockedOut);
        const auto write = [&](int rating) {
            writer.write(folder.path(), rate(QStringLiteral("a"), rating), [&, rating](const Result<void> &stored) {
                EXPECT_TRUE(stored) << qPrintable(stored.reason());
                answers.append(rating);
            });
        };
        lock(true);
        for (int rating = 1; rating <= 3; ++rating)
            write(rating);
        writer.wait();
        EXPECT_FALSE(writer.writeAndWait(folder.path(), rate(QStringLiteral("b"), 9))) << "workers hear of it";
        QCoreApplication::processEvents();
        EXPECT_TRUE(answers.isEmpty());
        EXPECT_EQ(writer.locked(), QStringList{folder.path()});
        EXPECT_EQ(lockedOut.size(), 1);

        lock(false);
        const auto areStored = [&] {
            if (std::exchange(isWritten, false)) // somebody works elsewhere all the time
                writer.write(busy.path(), rate(QStringLiteral("a"), 1), [&](const auto &) { isWritten = true; });
            return answers == QList<int>({1, 2, 3});
        };
        EXPECT_TRUE(eventually(areStored));
        EXPECT_TRUE(writer.locked().isEmpty());
        EXPECT_EQ(ratings(folder.path()), QList<qint64>{3});

        lock(true);
        write(4);
        writer.wait();
        lock(false);
    }
    EXPECT_EQ(ratings(folder.path()), QList<qint64>{4}) << "the end tries once more";
    QCoreApplication::processEvents();
    EXPECT_EQ(answers, QList<int>({1, 2, 3, 4}));
}

TEST(DatabaseWriterTest, WhoIsInAHurryDoesNotWaitBehindALock)
{
    QTemporaryDir held, folder;
    DatabaseWriter writer;
    const auto other = FolderDatabase::open(held.path());
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    writer.write(held.path(), rate(QStringLiteral("a"), 1));
    writer.write(folder.path(), rate(QStringLiteral("b"), 2));
    EXPECT_TRUE(writer.isWriting());
    writer.setHurried(true);
    writer.wait();
    EXPECT_FALSE(writer.isWriting());
    EXPECT_EQ(writer.locked(), QStringList{held.path()});
    EXPECT_EQ(ratings(folder.path()), QList<qint64>{2});
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
}

TEST(DatabaseWriterTest, NoticesThatItsDatabaseIsGone)
{
    QTemporaryDir folder;
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), 1)));
    const QString path = FolderDatabase::path(folder.path());
    for (const char *file : {"", "-wal", "-shm"})
        (void)Files::remove(path + QLatin1String(file));
    ASSERT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("b"), 2)));
    EXPECT_EQ(ratings(folder.path()), QList<qint64>{2});
}

TEST(DatabaseWriterTest, LetsGoOfADriveThatIsNotWrittenAnyMore)
{
    QTemporaryDir folder;
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), 1)));
    const QString log = folder.filePath(QStringLiteral(".pickframe-native.db-wal"));
    EXPECT_TRUE(Files::exists(log));
    EXPECT_TRUE(eventually([&] { return !Files::exists(log); }));
}

TEST(DatabaseWriterTest, AFullDiskLosesNothingThatWasStored)
{
    QTemporaryDir folder;
    const QByteArray disk = folder.path().toUtf8();
    if (::mount("tmpfs", disk.constData(), "tmpfs", 0, "size=500k") != 0)
        GTEST_SKIP() << "only root can make a small disk";
    {
        DatabaseWriter writer;
        Result<void> stored;
        int count = 0;
        while ((stored = writer.writeAndWait(folder.path(), rate(QString(500, u'x') + QString::number(count), count))))
            ++count;
        EXPECT_EQ(stored.reason(), QStringLiteral("The disk is full."));
        EXPECT_GT(count, 10);
        EXPECT_EQ(ratings(folder.path()).size(), count);
        ASSERT_EQ(::mount("tmpfs", disk.constData(), "tmpfs", MS_REMOUNT, "size=5m"), 0);
        EXPECT_TRUE(writer.writeAndWait(folder.path(), rate(QStringLiteral("a"), 1)));
        EXPECT_EQ(ratings(folder.path()).size(), count + 1);
    }
    ::umount(disk.constData());
}

// Each acknowledged write must be there after the process was killed, wherever it was.
TEST(DatabaseWriterTest, AKilledProcessLosesNothingThatWasStored)
{
    QTemporaryDir folder;
    for (int round = 0; round < 4; ++round) {
        int ends[2];
        ASSERT_EQ(::pipe(ends), 0);
        const pid_t child = ::fork();
        if (child == 0) {
            const auto db = FolderDatabase::open(folder.path());
            for (int i = round * 100000;; ++i) {
                SQLiteDB::Transaction transaction(**db);
                rate(QString::number(i), i)(transaction);
                if (transaction.commit())
                    (void)!::write(ends[1], &i, sizeof i);
            }
        }
        ::close(ends[1]);
        int last = -1;
        for (int i = 0; i < 20 + round * 7; ++i)
            ASSERT_EQ(::read(ends[0], &last, sizeof last), ssize_t(sizeof last));
        ::kill(child, SIGKILL);
        while (::read(ends[0], &last, sizeof last) == ssize_t(sizeof last)) {
        }
        ::close(ends[0]);
        ::waitpid(child, nullptr, 0);
        const QList<qint64> stored = ratings(folder.path());
        EXPECT_EQ(stored.count(last), 1);
        const auto first = std::lower_bound(stored.begin(), stored.end(), round * 100000);
        EXPECT_GE(stored.end() - first, last - round * 100000 + 1);
    }
}

TEST(DatabaseRescueTest, WhatCanBeReadOfADamagedDatabaseGoesOn)
{
    QTemporaryDir home;
    const QString file = home.filePath(QStringLiteral(".pickframe-native.db"));
    DatabaseWriter writer;
    QSignalSpy repaired(&writer, &DatabaseWriter::repaired);
    const auto rate = [&](int first, int last) {
        return writer.writeAndWait(home.path(), [=](SQLiteDB::Transaction &transaction) {
            for (int i = first; i < last; ++i)
                transaction.exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES (?, 4)"),
                                 {QStringLiteral("photo %1.jpg").arg(i)});
        });
    };
    const auto count = [&] {
        qint64 rows = -1;
        const auto db = FolderDatabase::openExisting(home.path());
        EXPECT_TRUE(db && *db &&
                    (*db)->query(QStringLiteral("SELECT count(rating) FROM decisions"), {},
                                 [&](const SQLiteDB::Row &row) { rows = row.integer(0).value_or(-1); }));
        return rows;
    };
    ASSERT_TRUE(rate(0, 5000));
    writer.release(home.path());
    writer.wait();
    EXPECT_FALSE(writer.repair(home.path())) << "a sound one stays";

    QByteArray bytes = *Files::read(file);
    for (const char *photo : {"photo 0.jpg", "photo 2500.jpg"}) {
        for (qsizetype at; (at = bytes.indexOf(photo)) >= 0;) // a page of the table, one of its index
            bytes.replace(at / 4096 * 4096, 4096, QByteArray(4096, 'x'));
    }
    ASSERT_TRUE(Files::writeAtomically(file, bytes));
    ASSERT_TRUE(writer.repair(home.path()));
    EXPECT_GT(count(), 4400);
    EXPECT_LT(count(), 5000);
    ASSERT_TRUE(rate(5000, 5001));

    // Nothing to be read: the next decision is stored all the same.
    writer.release(home.path());
    writer.wait();
    ASSERT_TRUE(Files::writeAtomically(file, QByteArray(9000, 'x')));
    EXPECT_TRUE(rate(0, 1));
    EXPECT_EQ(count(), 1);
    ASSERT_EQ(repaired.size(), 2);
    EXPECT_EQ(Files::read(repaired.last()[1].toString())->size(), 9000) << "the damaged file is kept";
}

TEST(DatabaseRescueTest, WhatWasCopiedCounts)
{
    QTemporaryDir home;
    {
        const auto db = FolderDatabase::open(home.path());
        SQLiteDB::Transaction transaction(**db);
        for (int i = 0; i < 5000; ++i)
            transaction.exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES (?, ?)"), {i, i});
        ASSERT_TRUE(transaction.commit());
    }
    const QString file = FolderDatabase::path(home.path());
    const QByteArray bytes = *Files::read(file);
    ASSERT_TRUE(Files::writeAtomically(file, bytes.left(bytes.size() / 2))); // somebody took the drive away
    DatabaseWriter writer;
    ASSERT_TRUE(writer.repair(home.path()));
    const QList<qint64> stored = ratings(home.path());
    EXPECT_GT(stored.size(), 1500);
    EXPECT_EQ(stored.size(), stored.last() + 1);
}

// Twice the same page, and later one that can't be read.
TEST(DatabaseRescueTest, WhatFollowsRowsInTheWrongPlaceIsRead)
{
    const auto make = [](SQLiteDB &db) {
        return db.exec(QStringLiteral("CREATE TABLE IF NOT EXISTS t (text)")) ? Result<void>() : Failure{};
    };
    for (const auto &[place, copied, unreadable] : {std::array{1000, 0, 1000}, {1000, 2800, 1500}}) {
        QTemporaryDir home;
        const QString file = home.filePath(QStringLiteral("a.db"));
        {
            const auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
            SQLiteDB::Transaction transaction(**db);
            EXPECT_TRUE(make(**db));
            for (int row = 0; row < 3000; ++row)
                transaction.exec(QStringLiteral("INSERT INTO t VALUES (?)"), {QStringLiteral("row %1.").arg(row)});
            ASSERT_TRUE(transaction.commit());
        }
        QByteArray bytes = *Files::read(file);
        const auto pageOf = [&](int row) {
            return bytes.indexOf("row " + QByteArray::number(row) + '.') / pageLength * pageLength;
        };
        int next = unreadable;
        while (pageOf(next) == pageOf(place))
            ++next;
        bytes.replace(pageOf(next), pageLength, QByteArray(pageLength, 'x'));
        bytes.replace(pageOf(place), pageLength, bytes.mid(pageOf(copied), pageLength));
        ASSERT_TRUE(Files::writeAtomically(file, bytes));
        EXPECT_TRUE(DatabaseRescue::rescue(file, {make, {QStringLiteral("t")}}));
        EXPECT_TRUE((*SQLiteDB::open(file))
                        ->query(QStringLiteral("SELECT count(DISTINCT text) FROM t"), {},
                                [](const SQLiteDB::Row &row) { EXPECT_GT(row.integer(0), 2000); }));
    }
}

// Its parts are from different moments then: an index tells of a row that isn't there.
TEST(DatabaseRescueTest, ACopyThatWasMadeWhileSomebodyDecidedCanBeWritten)
{
    QTemporaryDir home;
    const QString decisions = QStringLiteral("decisions");
    ASSERT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("a"), 1)));
    const QString file = FolderDatabase::path(home.path());
    const QByteArray before = startOf(**SQLiteDB::open(file), decisions).right(pageLength);
    ASSERT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("b"), 2)));
    damage(**SQLiteDB::open(file), decisions, before);
    EXPECT_TRUE(DatabaseWriter().writeAndWait(home.path(), [](SQLiteDB::Transaction &transaction) {
        DecisionTable::put(transaction, {.filename = QStringLiteral("b"), .rating = 3});
    }));
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1, 3}));
}

TEST(DatabaseRescueTest, WhatIsLockedMeanwhileIsntGone)
{
    QTemporaryDir home;
    const QString file = FolderDatabase::path(home.path());
    const auto other = openDamaged(home.path());
    const auto lock = [&](SQLiteDB &fresh) {
        EXPECT_TRUE((*other)->exec(QStringLiteral("BEGIN EXCLUSIVE")));
        return FolderDatabase::migrate(fresh);
    };
    const auto unlock = [&](SQLiteDB::Transaction &) { EXPECT_TRUE((*other)->exec(QStringLiteral("COMMIT"))); };
    EXPECT_FALSE(DatabaseRescue::rescue(file, {lock, {QStringLiteral("decisions")}, unlock}));
    (void)(*other)->exec(QStringLiteral("COMMIT"));
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1}));
}

TEST(DatabaseRescueTest, WhatDamageTookComesBackFromWhereItIsKeptASecondTime)
{
    QTemporaryDir home;
    const auto write = [&](const QString &photo, const QByteArray &bytes) {
        EXPECT_TRUE(Files::writeAtomically(home.filePath(photo), bytes));
    };
    const auto decide = [&](SQLiteDB::Transaction &transaction) {
        for (const auto &[photo, rating] : {std::pair(QString("a.jpg"), 1), {"b.jpg", 2}, {"c.jpg", 3}}) {
            PhotoTable::noteFile(transaction, photo, SeenPhoto::now(home.filePath(photo)).file);
            rate(photo, rating)(transaction);
            EditTable::put(transaction, {photo, QStringLiteral("{}")});
        }
    };
    for (const char *photo : {"a.jpg", "b.jpg", "c.jpg"})
        write(QString::fromLatin1(photo), photo);
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(home.path(), decide));
    ASSERT_TRUE(writer.writeAndWait(home.path(), [](SQLiteDB::Transaction &transaction) {
        transaction.exec(QStringLiteral("UPDATE decisions SET rating = NULL WHERE filename = 'c.jpg'"));
        EditTable::remove(transaction, QStringLiteral("c.jpg"));
    }));
    write(QStringLiteral("b.jpg"), "the next photo of that name");
    writer.release(home.path());
    writer.wait();
    {
        const auto db = SQLiteDB::open(FolderDatabase::path(home.path()));
        damage(**db, QStringLiteral("decisions"));
        damage(**db, QStringLiteral("edits"));
    }
    ASSERT_TRUE(writer.repair(home.path()));
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1}));
    const auto db = FolderDatabase::openExisting(home.path());
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT group_concat(filename) FROM edits"), {},
                             [](const SQLiteDB::Row &row) { EXPECT_EQ(row.string(0), QStringLiteral("a.jpg")); }));
}

// Of a photo that another program has written anew, the same is known of the former one.
TEST(DatabaseRescueTest, WhatIsStillThereStays)
{
    QTemporaryDir home;
    const QString photo = QStringLiteral("a.jpg");
    ASSERT_TRUE(Files::writeAtomically(home.filePath(photo), "a"));
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(home.path(), [&](SQLiteDB::Transaction &transaction) {
        PhotoTable::noteFile(transaction, photo, SeenPhoto::now(home.filePath(photo)).file);
        rate(photo, 3)(transaction);
        rate(photo + QStringLiteral("/1"), 3)(transaction);
        EditTable::put(transaction, {photo, QStringLiteral("{}")});
    }));
    writer.release(home.path());
    writer.wait();
    damage(**SQLiteDB::open(FolderDatabase::path(home.path())), QStringLiteral("edits"));
    ASSERT_TRUE(writer.repair(home.path()));
    EXPECT_EQ(ratings(home.path()), QList<qint64>({3, 3}));
}

TEST(DatabaseRescueTest, AnAttemptThatFailsTakesNoPlace)
{
    QTemporaryDir home;
    const QString file = FolderDatabase::path(home.path());
    const auto other = openDamaged(home.path());
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN")) && (*other)->tableExists(QStringLiteral("decisions")));
    EXPECT_FALSE(FolderDatabaseRescue::rescue(file)) << "somebody reads it";
    EXPECT_EQ(QDir(home.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot),
              QStringList(FileNames::nameOf(file)));
}

// The system forgets a program's locks on a file as soon as the program closes it anywhere. Another program would then
// take the log away.
TEST(DatabaseRescueTest, ThoseWhoHaveItOpenGoOnBesideOtherPrograms)
{
    QTemporaryDir home;
    int start[2];
    ASSERT_EQ(::pipe(start), 0);
    const pid_t other = ::fork();
    if (other == 0) {
        char byte;
        bool isRead = ::read(start[0], &byte, 1) == 1;
        if (const auto db = FolderDatabase::openExisting(home.path()); isRead)
            isRead = db && *db && (*db)->tableExists(QStringLiteral("decisions"));
        ::_exit(isRead ? 0 : 1);
    }
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(home.path(), rate(QStringLiteral("a"), 1)));
    writer.release(home.path());
    writer.wait();
    const QString file = FolderDatabase::path(home.path());
    const auto open = SQLiteDB::open(file);
    ASSERT_TRUE(open && (*open)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('b', 2)")));
    (void)(*open)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)"));
    ASSERT_TRUE((*open)->writeFile(QByteArray(64, 'x')));
    ASSERT_TRUE(writer.repair(home.path()));

    int status = -1;
    ASSERT_EQ(::write(start[1], "", 1), 1);
    ASSERT_EQ(::waitpid(other, &status, 0), other);
    EXPECT_EQ(status, 0);
    EXPECT_TRUE((*open)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('c', 3)")));
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1, 2, 3}));
}

TEST(DatabaseRescueTest, TwoComputersMendADatabaseOnce)
{
    QTemporaryDir home;
    ASSERT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("a"), 1)));
    const QString file = FolderDatabase::path(home.path());
    damage(**SQLiteDB::open(file), QStringLiteral("edits"));
    // The other one begins later, ends sooner and goes on writing.
    const auto meanwhile = [&](SQLiteDB &fresh) {
        const auto kept = FolderDatabaseRescue::rescue(file);
        EXPECT_TRUE(kept && !kept->isEmpty());
        EXPECT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("b"), 2)));
        return FolderDatabase::migrate(fresh);
    };
    const auto late = DatabaseRescue::rescue(file, {meanwhile, {QStringLiteral("decisions")}});
    EXPECT_TRUE(late && late->isEmpty());
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1, 2}));
}

TEST(DatabaseRescueTest, WhatADiskCantReadAnyMoreIsSetAside)
{
    QTemporaryDir home;
    DatabaseWriter writer;
    ASSERT_TRUE(writer.writeAndWait(home.path(), [](SQLiteDB::Transaction &transaction) {
        for (int i = 0; i < 2000; ++i)
            rate(QStringLiteral("photo %1.jpg").arg(i), i)(transaction);
    }));
    writer.release(home.path());
    writer.wait();
    const BadDisk disk(FolderDatabase::path(home.path()), "photo 1000.jpg");
    ASSERT_TRUE(writer.repair(home.path()));
    ASSERT_TRUE(writer.writeAndWait(home.path(), rate(QStringLiteral("new.jpg"), 2000)));
    EXPECT_GT(ratings(home.path()).size(), 1800);
    EXPECT_EQ(QDir(home.path()).entryList({QStringLiteral("*.damaged-*")}, QDir::Files | QDir::Hidden).size(), 1);
}

// Else the next one to open it would take it for one of the first versions, whose people for example can't be kept.
TEST(DatabaseRescueTest, WhoeverIsStoppedInTheMiddleLeavesItsVersion)
{
    QTemporaryDir home;
    ASSERT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("a"), 1)));
    const QString file = FolderDatabase::path(home.path());
    ASSERT_TRUE((*SQLiteDB::open(file))->writeFile(QByteArray(64, 'x')));
    const auto meanwhile = [&](SQLiteDB::Transaction &) {
        EXPECT_TRUE((*SQLiteDB::open(file))->query(QStringLiteral("PRAGMA user_version"), {}, [](const auto &row) {
            EXPECT_EQ(row.integer(0), FolderDatabase::version);
        }));
    };
    EXPECT_TRUE(DatabaseRescue::rescue(file, {&FolderDatabase::migrate, {QStringLiteral("decisions")}, meanwhile}));
}

TEST(DatabaseRescueTest, WhoeverDecidesMeanwhileWaits)
{
    QTemporaryDir home;
    ASSERT_TRUE(DatabaseWriter().writeAndWait(home.path(), rate(QStringLiteral("a"), 1)));
    const QString file = FolderDatabase::path(home.path());
    const auto other = SQLiteDB::open(file);
    damage(**other, QStringLiteral("edits"));
    (*other)->setPatience({});
    const auto decide = [&] {
        return (*other)->exec(QStringLiteral("INSERT INTO decisions (filename, rating) VALUES ('b', 2)"));
    };
    const auto meanwhile = [&](SQLiteDB::Transaction &) { EXPECT_TRUE(!decide() && (*other)->isBusy()); };
    EXPECT_TRUE(DatabaseRescue::rescue(file, {&FolderDatabase::migrate, {QStringLiteral("decisions")}, meanwhile}));
    EXPECT_TRUE(decide());
    EXPECT_EQ(ratings(home.path()), QList<qint64>({1, 2}));
}

TEST(DatabaseRescueTest, WhatOnlyLooksLikeATableMakesRoomForOne)
{
    QTemporaryDir home;
    const QString file = home.filePath(QStringLiteral(".pickframe-native.db"));
    {
        const auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
        ASSERT_TRUE(db);
        for (const char *sql : {"CREATE TABLE edits (filename, settings)", "INSERT INTO edits VALUES ('a.jpg', '{}')",
                                "CREATE VIEW decisions AS SELECT 'a.jpg' AS filename, 5 AS rating"})
            ASSERT_TRUE((*db)->exec(QString::fromLatin1(sql)));
    }
    DatabaseWriter writer;
    EXPECT_TRUE(writer.writeAndWait(home.path(), [](SQLiteDB::Transaction &transaction) {
        transaction.exec(QStringLiteral("INSERT INTO decisions (filename, rating) SELECT filename, 3 FROM edits"));
    }));
    const auto db = FolderDatabase::openExisting(home.path());
    ASSERT_TRUE(db && *db);
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT group_concat(rating) FROM decisions"), {},
                             [](const SQLiteDB::Row &row) { EXPECT_EQ(row.string(0), QStringLiteral("3")); }));
}
