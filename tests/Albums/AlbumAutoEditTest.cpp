#include "Albums/AlbumAutoEdit.h"

#include "Edits/EditJson.h"
#include "Files/DatabaseWriter.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Support/PhotoFiles.h"
#include "Support/RefusedRows.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
// Photos that are far too dark, so that there is something to do.
class AlbumAutoEditTest : public testing::Test
{
protected:
    AlbumPhoto add(const QString &folder, const QString &name)
    {
        const QString path = m_home.filePath(folder + u'/' + name);
        QDir().mkpath(FileNames::folderOf(path));
        QImage image = PhotoFiles::fourFields({97, 61});
        for (int y = 0; y < image.height(); ++y) {
            for (int x = 0; x < image.width(); ++x)
                image.setPixelColor(x, y, QColor(20 + x / 3, 25 + y / 3, 20 + (x + y) / 6));
        }
        QFile file(path);
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(image));
        return {.id = ++m_lastID, .path = path};
    }
    void edit(const AlbumPhoto &photo, const QString &settings)
    {
        const auto stored = m_databases.writeAndWait(FileNames::folderOf(photo.path), [&](auto &transaction) {
            transaction.exec(QStringLiteral("INSERT OR REPLACE INTO edits (filename, settings) VALUES (?, ?)"),
                             {FileNames::nameOf(photo.path), settings});
        });
        EXPECT_TRUE(stored);
    }
    void edit(const AlbumPhoto &photo, const PhotoEdit &edit) { this->edit(photo, *EditJson::json(edit)); }
    std::optional<PhotoEdit> edit(const AlbumPhoto &photo)
    {
        m_info.reset();
        return m_info.edit(photo);
    }
    AlbumAutoEdit::Outcome run(const QList<AlbumPhoto> &photos)
    {
        m_progress.clear();
        return m_auto.run(
            photos, [&](int done, int total) { m_progress << QStringLiteral("%1/%2").arg(done).arg(total); },
            m_stop.get_token());
    }

    QTemporaryDir m_home;
    qint64 m_lastID = 0;
    DatabaseWriter m_databases;
    MetadataWriter m_files;
    std::function<void(const QString &)> m_meanwhile = [](const QString &) {}; // while a photo is looked at
    std::stop_source m_stop;
    FolderInfo m_info{{.read = [this](const QString &path, int) -> std::optional<PhotoMasks> {
        m_meanwhile(path);
        return {};
    }}};
    const AlbumAutoEdit m_auto{&m_databases, &m_files, &m_info};
    QStringList m_progress;
};

PhotoEdit exposed(double exposure)
{
    PhotoEdit edit;
    edit.manual.exposure = exposure;
    return edit;
}
} // namespace

TEST_F(AlbumAutoEditTest, EditsPhotosOfAllFoldersOnTopOfTheUsersEdits)
{
    const QList<AlbumPhoto> photos{add(QStringLiteral("a"), QStringLiteral("1.jpg")),
                                   add(QStringLiteral("b"), QStringLiteral("1.jpg")),
                                   {.id = 9, .path = m_home.filePath(QStringLiteral("away/2.jpg"))}};
    edit(photos[1], exposed(0.5));
    const auto outcome = run(photos);
    EXPECT_EQ(outcome.applied, 2);
    EXPECT_EQ(outcome.failed, 1);
    EXPECT_EQ(m_progress, (QStringList{QStringLiteral("1/3"), QStringLiteral("2/3"), QStringLiteral("3/3")}));
    for (const AlbumPhoto &photo : photos.mid(0, 2)) {
        const auto found = edit(photo);
        ASSERT_TRUE(found && found->automatic);
        EXPECT_GT(found->automatic->exposure, 0);
        EXPECT_EQ(found->manual.exposure, photo.id == 2 ? 0.5 : 0);
    }
    EXPECT_FALSE(QDir(m_home.filePath(QStringLiteral("away"))).exists());

    EXPECT_EQ(m_auto.remove(photos), 2);
    EXPECT_FALSE(edit(photos[0]));
    EXPECT_EQ(edit(photos[1]), exposed(0.5));
    EXPECT_EQ(m_auto.remove(photos), 0);

    PhotoEdit waiting; // for its photo to be measured
    waiting.promised.emplace();
    waiting.autoAmount = 0.5;
    const PhotoEdit whole = m_info.whole(photos[0], waiting);
    EXPECT_GT(whole.globalTone().exposure, 0);
    EXPECT_EQ(whole.autoAmount, 0.5);
    EXPECT_FALSE(whole.promised);
    edit(photos[0], waiting);
    EXPECT_EQ(m_auto.remove(photos), 1);
    EXPECT_FALSE(edit(photos[0]));
}

TEST_F(AlbumAutoEditTest, KeepsWhatTheUserDoesMeanwhile)
{
    const QList<AlbumPhoto> photos{add(QStringLiteral("a"), QStringLiteral("1.jpg"))};
    m_meanwhile = [&](const QString &) { edit(photos[0], exposed(1)); };
    EXPECT_EQ(run(photos).applied, 1);
    ASSERT_TRUE(edit(photos[0]));
    EXPECT_EQ(edit(photos[0])->manual.exposure, 1);
    EXPECT_TRUE(edit(photos[0])->automatic);
}

TEST_F(AlbumAutoEditTest, WritesNothingWhenStopped)
{
    const QList<AlbumPhoto> photos{add(QStringLiteral("a"), QStringLiteral("1.jpg")),
                                   add(QStringLiteral("a"), QStringLiteral("2.jpg"))};
    m_meanwhile = [&](const QString &) { m_stop.request_stop(); };
    EXPECT_EQ(run(photos).applied, 0);
    EXPECT_FALSE(edit(photos[0]) || edit(photos[1]));
}

TEST_F(AlbumAutoEditTest, CountsWhatCouldNotBeStored)
{
    const QList<AlbumPhoto> photos{add(QStringLiteral("a"), QStringLiteral("1.jpg")),
                                   add(QStringLiteral("a"), QStringLiteral("2.jpg"))};
    const QString foreign = QStringLiteral(R"({"ofALaterVersion":1})");
    edit(photos[0], foreign);
    const auto outcome = run(photos);
    EXPECT_EQ(outcome.applied, 1);
    EXPECT_EQ(outcome.failed, 1);
    const auto db = FolderDatabase::openExisting(m_home.filePath(QStringLiteral("a")));
    QString kept;
    ASSERT_TRUE(db && *db);
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT settings FROM edits WHERE filename = '1.jpg'"), {},
                             [&](const SQLiteDB::Row &row) { kept = row.string(0).value_or(QString()); }));
    EXPECT_EQ(kept, foreign);

    ASSERT_TRUE((*db)->exec(QStringLiteral("DELETE FROM edits WHERE filename = '2.jpg'")));
    ASSERT_TRUE((*db)->exec(refuseRows("edits", "filename = '2.jpg'")));
    EXPECT_EQ(run(photos).failed, 2);
}
