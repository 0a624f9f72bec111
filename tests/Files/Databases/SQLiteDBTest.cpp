/*
 * Runs SQLiteDB against a real database file in a temporary folder, from opening and value round
 * trips to failures, endless queries, transactions and column lookups. The fixture keeps just the
 * path, so a test that needs a second connection to the same file calls open() again. Rows arrive
 * through a closure that query() calls before it returns, so locals captured by reference are
 * complete once the call is over.
 */
#include "Files/Databases/SQLiteDB.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
class SQLiteDBTest : public testing::Test
{
protected:
    // Turns a failed open into a null pointer, so a test can check the result directly.
    std::shared_ptr<SQLiteDB> open(SQLiteDB::Access access = SQLiteDB::Access::Create) const
    {
        const auto db = SQLiteDB::open(file, access);
        return db ? *db : nullptr;
    }
    // Needs a table named t. It visits the rows instead of using COUNT(*), so calling it inside
    // another query's closure nests two real row loops.
    int count(SQLiteDB &db) const
    {
        int rows = 0;
        EXPECT_TRUE(db.query(QStringLiteral("SELECT * FROM t"), {}, [&](const SQLiteDB::Row &) { ++rows; }));
        return rows;
    }
    // Must stay above file, whose initializer calls filePath() on it; members are initialized in
    // declaration order.
    QTemporaryDir folder;
    // In an SQLite URI, %3F decodes to a question mark and a bare question mark starts the
    // parameters, so a path passed on unescaped would name another file.
    QString file = folder.filePath(QStringLiteral("a b%3F?.db"));
};
} // namespace

TEST_F(SQLiteDBTest, OpensWhatIsThereAndCreatesOnlyWhenAsked)
{
    // Both checks have to come before the first open() with Create, while there is no file yet.
    EXPECT_FALSE(open(SQLiteDB::Access::ReadWrite));
    EXPECT_FALSE(open(SQLiteDB::Access::ReadOnly));
    ASSERT_TRUE(open()->exec(QStringLiteral("CREATE TABLE t (a)")));
    for (const auto access : {SQLiteDB::Access::ReadOnly, SQLiteDB::Access::Immutable}) {
        ASSERT_TRUE(open(access));
        EXPECT_TRUE(open(access)->tableExists(QStringLiteral("t")));
        EXPECT_FALSE(open(access)->exec(QStringLiteral("INSERT INTO t VALUES (1)")));
    }
}

TEST_F(SQLiteDBTest, ValuesComeBackAsTheyWere)
{
    const auto db = open();
    // The byte E9 is not valid UTF-8 here, so a conversion that replaces bad bytes would fail the
    // comparison at the end.
    const QString name = FileNames::fromBytes("caf\xE9 \xE2\x82\xAC.jpg"); // half Latin 1, half UTF-8
    // 1 << 60 doesn't fit in 32 bits, 0.1f and 0.1 differ once widened to double, and the explicit
    // length 2 keeps the bytes after the leading zero.
    const SQLiteDB::Values values{
        {}, qint64(1) << 60, 0.1f, 0.1, name, QByteArray(""), QByteArray("\0a", 2), QList<float>{1.5f, -2}};
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a, b, c, d, e, f, g, h)")));
    ASSERT_TRUE(db->exec(QStringLiteral("INSERT INTO t VALUES (?, ?, ?, ?, ?, ?, ?, ?)"), values));
    SQLiteDB::Values back;
    ASSERT_TRUE(db->query(QStringLiteral("SELECT * FROM t"), {}, [&](const SQLiteDB::Row &row) {
        for (int i = 0; i < values.size(); ++i)
            back.append(row.value(i));
        EXPECT_FALSE(row.integer(0) || row.number(0) || row.string(0) || row.data(0) || row.floats(0));
        // An empty blob counts as no data here, though value() still returns it as an empty array,
        // distinct from null.
        EXPECT_FALSE(row.data(5));
        // Two bytes are too few for one float, which gives an empty list and not a missing one.
        EXPECT_TRUE(row.floats(6)->isEmpty());
        EXPECT_EQ(row.floats(7), (QList<float>{1.5f, -2}));
    }));
    EXPECT_EQ(back, values);
}

TEST_F(SQLiteDBTest, FailuresAreSaidAndLeaveTheConnectionUsable)
{
    const auto db = open();
    bool called = false;
    EXPECT_FALSE(db->query(QStringLiteral("SELEKT 1"), {}, [&](const SQLiteDB::Row &) { called = true; }));
    EXPECT_FALSE(called);
    EXPECT_FALSE(db->lastError().isEmpty());
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a UNIQUE)")));
    ASSERT_TRUE(db->exec(QStringLiteral("INSERT INTO t VALUES (1)")));
    EXPECT_FALSE(db->exec(QStringLiteral("INSERT INTO t VALUES (1)")));
    EXPECT_TRUE(db->exec(QStringLiteral("INSERT INTO t VALUES (2)")));
}

TEST_F(SQLiteDBTest, AQueryMayRunItselfAgainInsideItsClosure)
{
    const auto db = open();
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a)")));
    ASSERT_TRUE(db->exec(QStringLiteral("INSERT INTO t VALUES (1), (2), (3)")));
    int inner = 0;
    // Three outer rows each count three inner rows, 3 * 3 = 9. If both runs shared one statement,
    // the inner one would reset the outer one's position.
    ASSERT_TRUE(db->query(QStringLiteral("SELECT * FROM t"), {}, [&](const SQLiteDB::Row &) { inner += count(*db); }));
    EXPECT_EQ(inner, 9);
}

TEST_F(SQLiteDBTest, WhatADatabaseBringsAlongDoesNotRun)
{
    const auto db = open();
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a)")));
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TRIGGER bad AFTER INSERT ON t BEGIN DELETE FROM t; END")));
    EXPECT_TRUE(db->exec(QStringLiteral("INSERT INTO t VALUES (1)")));
    // Had the trigger fired, it would have emptied the table and the count would be 0.
    EXPECT_EQ(count(*db), 1);
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE VIEW v AS WITH RECURSIVE n (a) AS (SELECT 1 UNION ALL SELECT a + 1 "
                                        "FROM n) SELECT a FROM n")));
    EXPECT_FALSE(db->query(QStringLiteral("SELECT a FROM v"), {}, [](const SQLiteDB::Row &) {}));
    // An unknown function would make the query fail, so this one has to exist on the connection
    // and answer 0.
    EXPECT_TRUE(db->query(QStringLiteral("SELECT quirn_sync_enabled(1, 'x')"), {},
                          [](const SQLiteDB::Row &row) { EXPECT_EQ(row.integer(0), 0); }));
}

TEST_F(SQLiteDBTest, RowsThatNeverEndAreGivenUp)
{
    const auto db = open();
    // The numbers start at 1 and grow, so no row ever passes a < 0 and the closure isn't reached.
    // A limit checked only between rows would never apply.
    EXPECT_FALSE(db->query(QStringLiteral("WITH RECURSIVE n (a) AS (SELECT 1 UNION ALL SELECT a + 1 FROM n) "
                                          "SELECT a FROM n WHERE a < 0"),
                           {}, [](const SQLiteDB::Row &) {}));
    EXPECT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a)"))) << "the next statement has its own time";
}

TEST_F(SQLiteDBTest, ATransactionHappensAsAWholeOrNotAtAll)
{
    const auto db = open();
    ASSERT_TRUE(db->exec(QStringLiteral("CREATE TABLE t (a UNIQUE)")));
    {
        SQLiteDB::Transaction forgotten(*db);
        forgotten.exec(QStringLiteral("INSERT INTO t VALUES (1)"));
    }
    EXPECT_EQ(count(*db), 0);
    {
        SQLiteDB::Transaction failing(*db);
        failing.exec(QStringLiteral("INSERT INTO t VALUES (1)"));
        // The duplicate fails but the next insert is valid on its own; commit() must still refuse,
        // and not even the first row may stay.
        failing.exec(QStringLiteral("INSERT INTO t VALUES (1)"));
        failing.exec(QStringLiteral("INSERT INTO t VALUES (2)"));
        EXPECT_FALSE(failing.commit());
    }
    EXPECT_EQ(count(*db), 0);
    SQLiteDB::Transaction good(*db);
    good.exec(QStringLiteral("INSERT INTO t VALUES (1)"));
    EXPECT_TRUE(good.commit());
    EXPECT_EQ(count(*db), 1);
}

TEST_F(SQLiteDBTest, ColumnsAreThoseThatTheTableHasNow)
{
    const auto db = open(), other = open();
    const QString table = QStringLiteral("t");
    // Asking before the table exists matters: an empty answer that was remembered would break the
    // next check.
    EXPECT_TRUE(db->columns(table).isEmpty());
    ASSERT_TRUE(other->exec(QStringLiteral("CREATE TABLE t (a)")));
    EXPECT_EQ(db->columns(table), QStringList("a"));
    {
        // Column b is visible inside the transaction and undone at the end of the block, so the
        // later answer is a and c.
        SQLiteDB::Transaction forgotten(*db);
        forgotten.exec(QStringLiteral("ALTER TABLE t ADD COLUMN b"));
        EXPECT_EQ(db->columns(table), QStringList({"a", "b"}));
    }
    ASSERT_TRUE(other->exec(QStringLiteral("ALTER TABLE t ADD COLUMN c")));
    EXPECT_EQ(db->columns(table), QStringList({"a", "c"}));

    // The file is only attached to an in-memory database, so watching the main database alone for
    // changes would miss the new table.
    const auto reader = *SQLiteDB::open(QStringLiteral(":memory:"), SQLiteDB::Access::Create);
    ASSERT_TRUE(reader->exec(QStringLiteral("ATTACH ? AS elsewhere"), {db->path()}));
    EXPECT_TRUE(reader->columns(QStringLiteral("late")).isEmpty());
    ASSERT_TRUE(other->exec(QStringLiteral("CREATE TABLE late (a)")));
    EXPECT_EQ(reader->columns(QStringLiteral("late")), QStringList("a"));
}
