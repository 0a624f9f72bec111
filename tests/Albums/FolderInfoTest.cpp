#include "Albums/FolderInfo.h"

#include "Edits/EditJson.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/Files.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
PhotoEdit brighter(double exposure)
{
    PhotoEdit edit;
    edit.manual.exposure = exposure;
    return edit;
}

class FolderInfoTest : public testing::Test
{
protected:
    void store(const QString &name, const QString &settings)
    {
        static const auto write = EditTable::table().replace({&EditTable::Row::filename, &EditTable::Row::settings});
        SQLiteDB::Transaction transaction(*m_db);
        ASSERT_TRUE(write(transaction, {name, settings}) && transaction.commit());
    }
    // A photo that was turned so when its faces were found.
    void storeFaces(const QString &name, int rotation, const QList<QRectF> &faces)
    {
        using Photo = PhotoTable::Row;
        using Face = FaceTable::Row;
        static const auto writePhoto =
            PhotoTable::table().insert({&Photo::id, &Photo::filename, &Photo::rotation, &Photo::analyzed});
        static const auto writeFace =
            FaceTable::table().insert({&Face::photoId, &Face::x, &Face::y, &Face::w, &Face::h, &Face::area});
        SQLiteDB::Transaction transaction(*m_db);
        ASSERT_TRUE(writePhoto(transaction, {.id = 1, .filename = name, .analyzed = 1, .rotation = rotation}));
        for (const QRectF &face : faces) {
            ASSERT_TRUE(writeFace(transaction, {.photoId = 1,
                                                .x = face.x(),
                                                .y = face.y(),
                                                .w = face.width(),
                                                .h = face.height(),
                                                .area = face.width() * face.height()}));
        }
        ASSERT_TRUE(transaction.commit());
    }
    AlbumPhoto photo(const QString &name, int rotation = 0) const
    {
        return {.path = m_folder.filePath(name), .rotation = rotation};
    }

    const QTemporaryDir m_folder;
    const std::shared_ptr<SQLiteDB> m_db = *FolderDatabase::open(m_folder.path());
};
} // namespace

TEST_F(FolderInfoTest, KnowsTheStoredEditsUntilItIsReset)
{
    store(QStringLiteral("a.jpg"), *EditJson::json(brighter(1)));
    store(QStringLiteral("b.jpg"), QStringLiteral("no edit"));
    store(QStringLiteral("ü.jpg"), *EditJson::json(brighter(3)));
    FolderInfo info({});
    EXPECT_EQ(info.edit(photo(QStringLiteral("a.jpg"))), brighter(1));
    EXPECT_FALSE(info.edit(photo(QStringLiteral("b.jpg"))));
    EXPECT_EQ(info.edit(photo(QStringLiteral("u\u0308.jpg"))), brighter(3)) << "as other systems write it";
    EXPECT_FALSE(info.edit({.path = QStringLiteral("/no/such/folder/a.jpg")}));

    store(QStringLiteral("a.jpg"), *EditJson::json(brighter(2)));
    EXPECT_EQ(info.edit(photo(QStringLiteral("a.jpg"))), brighter(1));
    info.reset();
    EXPECT_EQ(info.edit(photo(QStringLiteral("a.jpg"))), brighter(2));
}

TEST_F(FolderInfoTest, TellsWhenItCannotKnowTheEdits)
{
    const QTemporaryDir damaged, empty;
    ASSERT_TRUE(Files::writeAtomically(FolderDatabase::path(damaged.path()), "no database"));
    FolderInfo info({});
    EXPECT_FALSE(info.isReadable({.path = damaged.filePath(QStringLiteral("a.jpg"))}));
    EXPECT_TRUE(info.isReadable({.path = empty.filePath(QStringLiteral("a.jpg"))}));
    EXPECT_TRUE(info.isReadable(photo(QStringLiteral("a.jpg"))));
}

TEST_F(FolderInfoTest, TurnsFacesWithThePhoto)
{
    storeFaces(QStringLiteral("a.jpg"), 0, {{0.5, 0.5, 0.01, 0.1}, {0.1, 0.2, 0.3, 0.4}});
    FolderInfo info({});
    const auto expectFace = [&](int rotation, const QRectF &expected) {
        const QList<QRectF> faces = info.faces(photo(QStringLiteral("a.jpg"), rotation));
        ASSERT_EQ(faces.size(), 1) << "the small one doesn't count";
        EXPECT_NEAR(faces[0].x(), expected.x(), 1e-9);
        EXPECT_NEAR(faces[0].y(), expected.y(), 1e-9);
        EXPECT_NEAR(faces[0].width(), expected.width(), 1e-9);
        EXPECT_NEAR(faces[0].height(), expected.height(), 1e-9);
    };
    expectFace(0, {0.1, 0.2, 0.3, 0.4});
    expectFace(1, {0.4, 0.1, 0.4, 0.3});
    expectFace(3, {0.2, 0.6, 0.4, 0.3});
}

TEST_F(FolderInfoTest, KeepsAPromiseForAreasThatCannotBeFound)
{
    ASSERT_TRUE(QImage(60, 40, QImage::Format_RGB32).save(m_folder.filePath(QStringLiteral("a.jpg"))));
    PhotoEdit promised;
    promised.promised.emplace();
    for (const bool isComplete : {false, true}) {
        FolderInfo info({.compute = [&](const QString &, int, const std::function<bool()> &) {
            return std::optional(PhotoMasks{.complete = isComplete});
        }});
        EXPECT_EQ(info.whole(photo(QStringLiteral("a.jpg")), promised).promised.has_value(), !isComplete);
    }
}

TEST_F(FolderInfoTest, FindsAreasOnceAndOnlyForEditsThatNeedThem)
{
    int searched = 0;
    FolderInfo info({.read = [](const QString &, int) { return std::optional<PhotoMasks>(); },
                     .compute =
                         [&](const QString &, int, const std::function<bool()> &) {
                             ++searched;
                             PhotoMasks masks;
                             masks.sky = SkyMask{.image = QImage(4, 4, QImage::Format_Grayscale8), .coverage = 0.5};
                             masks.subject =
                                 AreaMask{.image = QImage(4, 4, QImage::Format_Grayscale8), .coverage = 0.2};
                             return std::optional(masks);
                         }});
    const AlbumPhoto one = photo(QStringLiteral("a.jpg"));
    EXPECT_EQ(info.masks(one, brighter(1)), EditMasks());
    EXPECT_EQ(searched, 0);
    PhotoEdit sky;
    sky.areas[LocalArea::Sky].manual.exposure = -1;
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(info.masks(one, sky).areas.keys(), QList<LocalArea>{LocalArea::Sky});
    EXPECT_EQ(searched, 1);
    (void)info.masks(photo(QStringLiteral("a.jpg"), 1), sky);
    EXPECT_EQ(searched, 2);
    ASSERT_TRUE(Files::writeAtomically(one.path, "another picture"));
    (void)info.masks(one, sky);
    EXPECT_EQ(searched, 3) << "its sky may be elsewhere";
}
