#include "Files/Metadata/PendingTurns.h"

#include "Files/DatabaseWriter.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
class PendingTurnsTest : public testing::Test
{
protected:
    void SetUp() override
    {
        QFile file(m_photo);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(PhotoFiles::fourFields({48, 32}), {1}));
        write("INSERT INTO photos (filename, rotation) VALUES ('a.jpg', 1)");
        write("INSERT INTO decisions (filename, rotation) VALUES ('a.jpg', 1)");
    }
    void write(const char *sql)
    {
        ASSERT_TRUE(m_databases.writeAndWait(
            m_folder.path(), [&](SQLiteDB::Transaction &transaction) { transaction.exec(QString::fromLatin1(sql)); }));
    }
    // As if the program had ended here and started again.
    void restart()
    {
        write("UPDATE meta SET value = substr(value, 1, 4) || 'earlier' WHERE key LIKE 'turning:%'");
        PendingTurns::recover(m_databases, m_folder.path());
    }
    QList<qint64> numbers(const char *sql)
    {
        QList<qint64> found;
        const auto db = FolderDatabase::openExisting(m_folder.path());
        EXPECT_TRUE((*db)->query(QString::fromLatin1(sql), {},
                                 [&](const SQLiteDB::Row &row) { found.append(row.integer(0).value_or(-1)); }));
        return found;
    }
    QList<qint64> rotations()
    {
        return numbers("SELECT rotation FROM photos UNION ALL SELECT rotation FROM decisions");
    }

    const QTemporaryDir m_folder;
    const QString m_photo = m_folder.filePath(QStringLiteral("a.jpg"));
    DatabaseWriter m_databases;
};
} // namespace

TEST_F(PendingTurnsTest, ACrashNeverTurnsAPhotoTwice)
{
    // Before the file was written.
    ASSERT_TRUE(PendingTurns::note(m_databases, m_photo, 1));
    restart();
    EXPECT_EQ(rotations(), (QList<qint64>{1, 1}));

    // After that, and before the database followed.
    ASSERT_TRUE(PendingTurns::note(m_databases, m_photo, 1));
    ASSERT_EQ(MetadataWriter().sync({{}, 0, 1}, m_photo).kind, MetadataWriter::Outcome::Kind::Written);
    PendingTurns::recover(m_databases, m_folder.path()); // this run's own notes aren't touched
    EXPECT_EQ(rotations(), (QList<qint64>{1, 1}));
    restart();
    EXPECT_EQ(rotations(), (QList<qint64>{0, 0}));
    restart();
    EXPECT_EQ(rotations(), (QList<qint64>{0, 0}));
    EXPECT_TRUE(numbers("SELECT 1 FROM meta WHERE key LIKE 'turning:%'").isEmpty());
}

TEST_F(PendingTurnsTest, TurnsMadeMeanwhileStay)
{
    ASSERT_TRUE(PendingTurns::note(m_databases, m_photo, 1));
    write("UPDATE decisions SET rotation = 2");
    for (int time = 0; time < 2; ++time) {
        ASSERT_TRUE(m_databases.writeAndWait(m_folder.path(), [](SQLiteDB::Transaction &transaction) {
            PendingTurns::settle(transaction, QStringLiteral("a.jpg"));
        }));
        EXPECT_EQ(rotations(), (QList<qint64>{0, 1}));
    }
}

TEST_F(PendingTurnsTest, AnotherComputerMayLookWhileAPhotoIsWritten)
{
    ASSERT_TRUE(PendingTurns::note(m_databases, m_photo, 1));
    write("UPDATE meta SET value = substr(value, 1, 4) || 'other' || substr(value, 37) WHERE key LIKE 'turning:%'");
    PendingTurns::recover(m_databases, m_folder.path());
    ASSERT_EQ(MetadataWriter().sync({{}, 0, 1}, m_photo).kind, MetadataWriter::Outcome::Kind::Written);
    ASSERT_TRUE(m_databases.writeAndWait(m_folder.path(), [](SQLiteDB::Transaction &transaction) {
        PendingTurns::settle(transaction, QStringLiteral("a.jpg"));
    }));
    EXPECT_EQ(rotations(), (QList<qint64>{0, 0}));
}

TEST_F(PendingTurnsTest, APhotoThatIsWrittenByTwoPathsIsTurnedOnce)
{
    EXPECT_TRUE(*PendingTurns::note(m_databases, m_photo, 1));
    EXPECT_FALSE(*PendingTurns::note(m_databases, m_photo, 1));
    ASSERT_TRUE(m_databases.writeAndWait(m_folder.path(), [](SQLiteDB::Transaction &transaction) {
        PendingTurns::settle(transaction, QStringLiteral("a.jpg"));
    }));
    EXPECT_FALSE(*PendingTurns::note(m_databases, m_photo, 1));
}
