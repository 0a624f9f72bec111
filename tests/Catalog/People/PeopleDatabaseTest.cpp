#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PeopleChanges.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
struct PeopleDatabaseTest : testing::Test {
    QTemporaryDir folder;
    const QString file = PeopleDatabase::path(folder.path());

    void make(const QStringList &statements)
    {
        const auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
        for (const QString &sql : statements)
            ASSERT_TRUE((*db)->exec(sql)) << sql.toStdString();
    }
    static QString text(SQLiteDB &db, const char *sql)
    {
        QStringList values;
        EXPECT_TRUE(db.query(QString::fromLatin1(sql), {},
                             [&](const SQLiteDB::Row &row) { values << row.string(0).value_or(QStringLiteral("-")); }));
        return values.join(u' ');
    }
    // As version 2 made it, with a named person and her face.
    const QStringList older{
        QStringLiteral("CREATE TABLE scanned (file_id INTEGER PRIMARY KEY, size INTEGER, mtime REAL)"),
        QStringLiteral("CREATE TABLE faces (id INTEGER PRIMARY KEY, file_id INTEGER NOT NULL, x REAL, y REAL, w REAL, "
                       "h REAL, area REAL, rotation INTEGER, embedding BLOB, person_id INTEGER, "
                       "tried INTEGER NOT NULL DEFAULT 0)"),
        QStringLiteral("CREATE TABLE persons (id INTEGER PRIMARY KEY, name TEXT, hidden INTEGER NOT NULL DEFAULT 0, "
                       "sum BLOB)"),
        QStringLiteral("CREATE TABLE remembered (person_id INTEGER NOT NULL, embedding BLOB NOT NULL)"),
        QStringLiteral("INSERT INTO persons (id, name) VALUES (7, 'Anna')"),
        QStringLiteral("INSERT INTO faces (id, file_id, person_id) VALUES (9, 1, 7)")};
};
} // namespace

TEST_F(PeopleDatabaseTest, EachVersionIsBroughtUpToDate)
{
    struct Case {
        int version;
        const char *names;
        const char *after;
    };
    for (const Case &test : {Case{1, "", "3"}, Case{2, "Anna", "2"}, Case{3, "Anna", "3"}, Case{9, "Anna", "9"}}) {
        QFile::remove(file);
        make(older + QStringList{QStringLiteral("PRAGMA user_version = %1").arg(test.version)});
        const auto db = PeopleDatabase::open(folder.path());
        if (test.version > PeopleDatabase::version) {
            EXPECT_FALSE(db) << "a newer program made it in a way that this one doesn't know";
            const auto left = SQLiteDB::open(file);
            EXPECT_EQ(text(**left, "SELECT name FROM persons"), QLatin1String(test.names));
            continue;
        }
        ASSERT_TRUE(db) << test.version;
        EXPECT_EQ(text(**db, "SELECT name FROM persons"), QLatin1String(test.names)) << test.version;
        EXPECT_EQ(text(**db, "PRAGMA user_version"), QLatin1String(test.after))
            << "2 waits for its faces to be grouped";
        if (test.version == 1)
            continue;
        EXPECT_EQ(text(**db, "SELECT id || manual FROM faces"), QStringLiteral("90"));
        // No id is given twice.
        ASSERT_TRUE((*db)->exec(QStringLiteral("DELETE FROM persons")) &&
                    (*db)->exec(QStringLiteral("INSERT INTO persons DEFAULT VALUES")));
        EXPECT_EQ(text(**db, "SELECT id FROM persons"), QStringLiteral("8"));
    }
}

TEST_F(PeopleDatabaseTest, WhatCanBeReadOfADamagedFileIsSaved)
{
    {
        const auto db = PeopleDatabase::open(folder.path());
        SQLiteDB::Transaction transaction(**db);
        for (int i = 0; i < 2000; ++i) {
            transaction.exec(QStringLiteral("INSERT INTO persons (name) VALUES (?)"), {QString::number(i)});
            transaction.exec(QStringLiteral("INSERT INTO faces (file_id, embedding, person_id) VALUES (?, ?, ?)"),
                             {i, QList<float>(100, 0.1f), i + 1});
        }
        ASSERT_TRUE(transaction.commit() && (*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
    }
    QFile bytes(file);
    ASSERT_TRUE(bytes.open(QIODevice::ReadWrite) && bytes.seek(bytes.size() / 2));
    bytes.write(QByteArray(50'000, '\x5a'));
    bytes.close();
    PeopleDatabase::mend(folder.path());
    const auto db = PeopleDatabase::open(folder.path());
    ASSERT_TRUE(db);
    EXPECT_EQ(text(**db, "SELECT COUNT(*) FROM persons"), QStringLiteral("2000"));
    EXPECT_GT(text(**db, "SELECT COUNT(*) FROM faces").toInt(), 1000);
    EXPECT_EQ(QDir(folder.path()).entryList({QStringLiteral("*.damaged-*")}).size(), 1);
}

TEST_F(PeopleDatabaseTest, NothingIsLostWithTheFirstBytes)
{
    {
        const auto db = PeopleDatabase::open(folder.path());
        ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO persons (name) VALUES ('Anna')")) &&
                    (*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
    }
    QFile bytes(file);
    ASSERT_TRUE(bytes.open(QIODevice::ReadWrite));
    bytes.write(QByteArray(64, '\x5a'));
    bytes.close();
    const auto db = PeopleDatabase::open(folder.path());
    ASSERT_TRUE(db) << db.reason().toStdString();
    EXPECT_EQ(text(**db, "SELECT name FROM persons"), QStringLiteral("Anna"));
}

TEST_F(PeopleDatabaseTest, AFileThatIsNoDatabaseIsSetAside)
{
    QFile bytes(file);
    ASSERT_TRUE(bytes.open(QIODevice::WriteOnly));
    bytes.write(QByteArray(9000, 'x'));
    bytes.close();
    const auto db = PeopleDatabase::open(folder.path());
    ASSERT_TRUE(db) << db.reason().toStdString();
    EXPECT_EQ(text(**db, "SELECT COUNT(*) FROM persons"), QStringLiteral("0"));
}

TEST_F(PeopleDatabaseTest, NobodyIsMissingWhileOthersWrite)
{
    const auto db = PeopleDatabase::open(folder.path());
    ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO persons (id, name) VALUES (7, 'Anna'), (8, 'Ann')")));
    const auto other = SQLiteDB::open(file);
    ASSERT_TRUE((*other)->exec(QStringLiteral("BEGIN IMMEDIATE")));
    (*db)->setPatience(std::chrono::milliseconds(1));
    PeopleChanges changes;
    const QString reason = changes.merge(**db, 8, 7).reason();
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    EXPECT_NE(reason, changes.merge(**db, 8, 9).reason()) << "nobody has that number";
    EXPECT_TRUE(changes.merge(**db, 8, 7));
}

TEST_F(PeopleDatabaseTest, AFileOfAnEarlierVersionIsMendedToo)
{
    make(older + QStringList{QStringLiteral("PRAGMA user_version = 2"), QStringLiteral("PRAGMA journal_mode=WAL")});
    {
        const auto db = PeopleDatabase::open(folder.path());
        ASSERT_TRUE(db);
        SQLiteDB::Transaction transaction(**db);
        for (int i = 0; i < 200; ++i)
            transaction.exec(QStringLiteral("INSERT INTO faces (file_id, embedding, person_id) VALUES (?, ?, 7)"),
                             {i, QList<float>(500, 0.1f)});
        ASSERT_TRUE(transaction.commit() && (*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
    }
    QFile bytes(file);
    ASSERT_TRUE(bytes.open(QIODevice::ReadWrite) && bytes.seek(bytes.size() / 2));
    bytes.write(QByteArray(50'000, '\x5a'));
    bytes.close();
    EXPECT_TRUE(PeopleDatabase::mend(folder.path()));
    const auto db = PeopleDatabase::open(folder.path());
    ASSERT_TRUE(db);
    EXPECT_EQ(text(**db, "SELECT name FROM persons"), QStringLiteral("Anna"));
    EXPECT_EQ(text(**db, "PRAGMA quick_check(1)"), QStringLiteral("ok"));
}

TEST_F(PeopleDatabaseTest, WhoeverLosesANameIsStillThere)
{
    {
        const auto db = PeopleDatabase::open(folder.path());
        ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO persons (id, name) VALUES (7, 'Anna')")) &&
                    (*db)->exec(QStringLiteral("INSERT INTO faces (file_id, person_id) VALUES (1, 7), (2, 7)")) &&
                    (*db)->exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")));
    }
    QFile bytes(file);
    ASSERT_TRUE(bytes.open(QIODevice::ReadWrite));
    constexpr int Page = 16384;
    ASSERT_TRUE(bytes.seek(bytes.readAll().indexOf("Anna") / Page * Page));
    bytes.write(QByteArray(Page, 'x'));
    bytes.close();
    ASSERT_TRUE(PeopleDatabase::mend(folder.path()));
    const auto db = PeopleDatabase::open(folder.path());
    EXPECT_EQ(text(**db, "SELECT p.id FROM persons p JOIN faces f ON f.person_id = p.id"), QStringLiteral("7 7"));
}
