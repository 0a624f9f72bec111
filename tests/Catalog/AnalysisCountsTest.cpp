#include "Catalog/AnalysisCounts.h"

#include "Files/DatabaseWriter.h"
#include "Files/Tables/StampNotes.h"
#include "Platform/System/FileNames.h"

#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(AnalysisCountsTest, PhotosThatCannotBeReadAreDoneUntilTheirFilesChange)
{
    const QTemporaryDir folder;
    DatabaseWriter writer;
    const auto write = [&](const QString &name, const QByteArray &content) {
        QFile file(folder.filePath(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(content) == content.size());
    };
    write(QStringLiteral("broken.jpg"), "x");
    write(QStringLiteral("replaced.jpg"), "x");
    write(QStringLiteral("good.jpg"), "x");
    const auto stored = writer.writeAndWait(folder.path(), [&](SQLiteDB::Transaction &transaction) {
        transaction.exec(
            QStringLiteral("INSERT INTO photos (filename, analyzed) VALUES ('good.jpg', 1), ('gone.jpg', 1)"));
        for (const char *name : {"broken.jpg", "replaced.jpg", "deleted.jpg"}) {
            const auto file = Files::status(folder.filePath(QString::fromLatin1(name)));
            UnreadablePhotos.note(transaction, QString::fromLatin1(name), FileStamp::of(file.value_or(FileStatus())));
        }
    });
    ASSERT_TRUE(stored);
    write(QStringLiteral("replaced.jpg"), "a photo");
    const auto counts = AnalysisCounts::read(folder.path());
    ASSERT_TRUE(counts);
    EXPECT_EQ(counts->analyzed, 2);
    EXPECT_EQ(counts->rated, 1);
}
