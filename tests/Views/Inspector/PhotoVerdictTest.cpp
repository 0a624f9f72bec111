/*
 * Feeds made-up photos into a library and reads what PhotoVerdict says about the selected one,
 * through its properties by name as the interface would. No files are involved: photos are
 * published straight to the store, and each step runs the event loop once so that queued updates
 * arrive.
 */
#include "Views/Inspector/PhotoVerdict.h"

#include "Files/DatabaseWriter.h"
#include "Library/Library.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Platform/System/SettingsStore.h"

#include <QCoreApplication>
#include <gtest/gtest.h>

class PhotoVerdictTest : public testing::Test
{
protected:
    // Shots from a group larger than one share group 1 and so form a single burst; single shots go
    // to group 2. The ID doubles as file name and path.
    static Photo shot(const QString &id, std::optional<int> rank, int size, Category category)
    {
        Photo photo;
        photo.id = photo.filename = photo.path = id;
        photo.analyzed = true;
        photo.category = category;
        photo.groupID = size > 1 ? 1 : 2;
        photo.groupRank = rank;
        photo.groupSize = size;
        photo.scores.overall = 70;
        return photo;
    }
    void show(const PhotoList &photos)
    {
        m_library.photos()->publish(PhotoStore::prepare(photos, m_library.photos()->list()));
        m_verdict.setLibrary(&m_library);
        QCoreApplication::processEvents();
    }
    void select(const QString &id)
    {
        m_library.selection()->setSelectedID(id);
        QCoreApplication::processEvents();
    }
    // An unknown property name gives an invalid value, which reads as false or as an empty string,
    // so a misspelt name can pass a check for either.
    QVariant value(const char *name) const { return m_verdict.property(name); }

    SettingsStore m_settings;
    DatabaseWriter m_databases;
    // Holds pointers to the two members above and must be declared after them, and before the
    // verdict that uses it.
    Library m_library{{&m_settings, &m_databases}};
    PhotoVerdict m_verdict;
};

// The best shot names no other as its best pick, while the rest lead to it, even one without a
// rank. A photo alone in its group has rank 1 but is not called best, as it had no rivals.
TEST_F(PhotoVerdictTest, TheRestOfABurstLeadsToItsBestShot)
{
    show({shot(QStringLiteral("a"), 1, 3, Category::Best), shot(QStringLiteral("b"), 2, 3, Category::Maybe),
          shot(QStringLiteral("c"), std::nullopt, 3, Category::Maybe),
          shot(QStringLiteral("alone"), 1, 1, Category::Best)});
    select(QStringLiteral("a"));
    EXPECT_TRUE(value("isBest").toBool());
    EXPECT_EQ(value("bestPick").toString(), QString());
    EXPECT_EQ(value("rank").toString(), QStringLiteral("#1 of 3 similar"));
    select(QStringLiteral("b"));
    EXPECT_FALSE(value("isBest").toBool());
    EXPECT_EQ(value("bestPick").toString(), QStringLiteral("a"));
    select(QStringLiteral("c")); // nobody knows its place
    EXPECT_EQ(value("rank").toString(), QString());
    EXPECT_EQ(value("bestPick").toString(), QStringLiteral("a"));
    select(QStringLiteral("alone"));
    EXPECT_FALSE(value("isBest").toBool());
    EXPECT_EQ(value("bestPick").toString(), QString());
}

// Rank 1 isn't enough: when the leading shot is in the worst category, none is called best.
TEST_F(PhotoVerdictTest, ABlurredBurstHasNoBestShot)
{
    show({shot(QStringLiteral("a"), 1, 2, Category::Worst), shot(QStringLiteral("b"), 2, 2, Category::Worst)});
    select(QStringLiteral("a"));
    EXPECT_FALSE(value("isBest").toBool());
}

TEST_F(PhotoVerdictTest, TheEstimateIsRoundedUpToTensOfSecondsThenToMinutes)
{
    // 429 photos are still given as 90 s and one more tips the estimate to 2 min. Seconds go up in
    // tens, so a single photo already reads 10 s.
    const std::pair<int, const char *> cases[] = {
        {1, "10 s"}, {100, "30 s"}, {429, "90 s"}, {430, "2 min"}, {730, "3 min"}};
    for (const auto &[count, time] : cases) {
        PhotoList photos;
        for (int i = 0; i < count; ++i) {
            Photo photo;
            photo.id = QString::number(i);
            photos.append(photo);
        }
        show(photos);
        // Compares just the end of the text, where the time stands.
        EXPECT_TRUE(value("estimate").toString().endsWith(QLatin1String(time))) << count;
    }
}

TEST_F(PhotoVerdictTest, OfAPhotoThatCannotBeReadSaysSo)
{
    Photo photo = shot(QStringLiteral("/shoot/a.jpg"), std::nullopt, 1, Category::Maybe);
    photo.analyzed = false;
    show({photo});
    select(photo.id);
    EXPECT_FALSE(value("isDamaged").toBool());
    // Reports the file by folder and name, which together make the photo's path. The verdict has
    // to change without a new selection.
    m_library.rescan()->setUnusable(QStringLiteral("/shoot"), {{QStringLiteral("a.jpg"), {}}});
    QCoreApplication::processEvents();
    EXPECT_TRUE(value("isDamaged").toBool());
}
