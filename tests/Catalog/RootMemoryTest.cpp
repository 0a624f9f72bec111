/*
 * Checks that a new catalog gets the folders that were opened before, but not those that were
 * taken out. The settings and the history last for a whole test, while start() replaces the
 * catalog and its RootMemory.
 */
#include "Catalog/RootMemory.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/Drives.h"
#include "Files/FolderHistory.h"
#include "Platform/System/SettingsStore.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTest>

namespace
{
struct RootMemoryTest : testing::Test {
    Drives drives{{QStringLiteral("home")}};
    const QString trip = drives.path(QStringLiteral("home")) + QStringLiteral("/Trip");
    SettingsStore settings;
    FolderHistory history{settings};
    std::unique_ptr<Catalog> catalog;
    std::unique_ptr<RootMemory> memory;

    void SetUp() override
    {
        QDir().mkpath(trip);
        QFile photo(trip + QStringLiteral("/a.jpg"));
        ASSERT_TRUE(photo.open(QIODevice::WriteOnly));
        photo.write(PhotoFiles::jpeg(PhotoFiles::fourFields({120, 90})));
    }
    // With a catalog of its own.
    void start(int number)
    {
        // Goes before the catalog it points to is replaced.
        memory.reset();
        // Another number means another directory, so nothing is left of the previous catalog.
        catalog = std::make_unique<Catalog>(drives.home() + QStringLiteral("/catalog%1").arg(number),
                                            [this] { return drives.mounts(); });
        memory = std::make_unique<RootMemory>(catalog.get(), &settings, &history, std::chrono::milliseconds(0));
    }
    bool has(const QStringList &folders)
    {
        // A catalog that is still loading doesn't count, or an empty list could match too early.
        return eventually([&] { return catalog->isLoaded() && catalog->rootPaths() == folders; });
    }
};
} // namespace

TEST_F(RootMemoryTest, ACatalogThatBeginsAnewGetsItsFolders)
{
    history.opened(trip);
    start(1);
    EXPECT_TRUE(has({trip})) << "opened before there was a catalog";
    start(2);
    EXPECT_TRUE(has({trip})) << "the first one is lost";

    catalog->removeFolder(catalog->state()->tree.value(0));
    ASSERT_TRUE(has({}));
    start(3);
    ASSERT_TRUE(eventually([&] { return catalog->isLoaded(); }));
    // An empty list matches at once, so a folder that wrongly returns is given time to appear.
    QTest::qWait(200);
    EXPECT_TRUE(has({})) << "what the user took out stays out";
}
