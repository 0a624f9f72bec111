/*
 * Photo lists go through publish() into the library's store, and the tests then check what the
 * view on that store makes of them: order, burst brackets, filter, one photo per group and held
 * photos. Reads go through shown(), at() and indexOf(), which have to agree with each other. Some
 * work ends after the call that began it, so those tests wait with eventually() before they check
 * the result. The signals, the selection and the changes made in bulk are tested on the same store
 * and view.
 */
#include "Library/LibraryFixture.h"

#include <QSemaphore>
#include <atomic>
#include <random>

using testing::ElementsAre;

namespace
{
// The path is the id behind a slash, which the scoring functions below rely on. The group size is
// taken as given, so a caller has to pass one that suits its list.
Photo made(const QString &id, std::optional<qint64> group = {}, std::optional<int> rank = {}, int size = 1)
{
    Photo photo;
    photo.id = id;
    photo.path = "/" + id;
    photo.groupID = group;
    photo.groupRank = rank;
    photo.groupSize = size;
    return photo;
}
} // namespace

class VisiblePhotosTest : public LibraryTest
{
protected:
    // The new list is prepared against the one the store holds at this moment, so a second call
    // acts as an update of the first.
    void publish(const PhotoList &photos) { m_photos->publish(PhotoStore::prepare(photos, m_photos->list())); }

    PhotoStore *m_photos = m_library->photos();
    VisiblePhotos *m_visible = m_library->visible();
};

TEST_F(VisiblePhotosTest, BurstsStandTogetherBestFirst)
{
    // Group 1 has B, D and E. It stands where B, its first member, was, with E without a rank
    // ahead of D (1) and B (2).
    publish({made("A"), made("B", 1, 2, 2), made("C"), made("D", 1, 1, 2), made("E", 1, {}, 2)});
    EXPECT_THAT(shown(), ElementsAre("A", "E", "D", "B", "C"));
    EXPECT_FALSE(m_visible->bracket(0));
    // The two flags mark the start and the end of a group: E opens it at index 1, B closes it at
    // index 3. A photo without a group and an index outside the list have no bracket.
    EXPECT_EQ(m_visible->bracket(1), (GroupBracket{true, false}));
    EXPECT_EQ(m_visible->bracket(3), (GroupBracket{false, true}));
    EXPECT_FALSE(m_visible->bracket(-1));
    EXPECT_FALSE(m_visible->bracket(5));
    m_visible->setOrder(VisiblePhotos::Order::Captured);
    EXPECT_THAT(shown(), ElementsAre("A", "B", "C", "D", "E"));
    // E (0.9) and C (0.4) lead. The others tie at -1 and keep the order of bursts, so D comes
    // before B and A lands at index 2.
    m_visible->setOrder(VisiblePhotos::Order::Confident, [](const QString &path) {
        return path == "/C" ? 0.4 : path == "/E" ? 0.9 : -1;
    });
    EXPECT_THAT(shown(), ElementsAre("E", "C", "A", "D", "B"));
    EXPECT_EQ(m_visible->indexOf("A"), 2);
}

TEST_F(VisiblePhotosTest, AHeldPhotoThatMatchesNoLongerHidesNoneThatDoes)
{
    const auto judged = [](const QString &id, int rank, Category category) {
        Photo photo = made(id, 1, rank, 2);
        photo.category = category;
        return photo;
    };
    m_visible->setOnePerGroup(true);
    m_visible->setFilter(Filter::Best);
    m_visible->setHold([] { return QStringLiteral("A"); });
    publish({judged("A", 1, Category::Best), judged("B", 2, Category::Maybe)});
    // A stays because it is held, though its category no longer fits the filter. B now fits and
    // must appear too, although only one photo per group is asked for.
    publish({judged("A", 2, Category::Maybe), judged("B", 1, Category::Best)});
    EXPECT_THAT(shown(), testing::UnorderedElementsAre("A", "B"));
    // Rating the held photo lets it go, even though the hold still names it.
    rate("A", 3);
    EXPECT_THAT(shown(), ElementsAre("B"));
}

TEST_F(VisiblePhotosTest, LongListsAreSortedByConfidenceALittleLater)
{
    const auto photos = [](int count) {
        PhotoList photos;
        for (int number = 0; number < count; ++number)
            photos.append(made(QString::number(number)));
        return photos;
    };
    publish(photos(3000));
    // mid(1) cuts off the slash, so the confidence is the photo's number: "2999" comes first and
    // "0" ends at index 2999.
    m_visible->setOrder(VisiblePhotos::Order::Confident, [](const QString &path) { return path.mid(1).toDouble(); });
    ASSERT_TRUE(eventually([this] { return shown().first() == "2999"; }));
    EXPECT_EQ(m_visible->indexOf("0"), 2999);

    // Meanwhile new photos don't move those that are there.
    publish(photos(3001));
    EXPECT_EQ(shown().first(), "2999");
    // Only the later sort takes the new photo to the front, which pushes "2999" to index 1.
    ASSERT_TRUE(eventually([this] { return shown().first() == "3000"; }));
    EXPECT_EQ(m_visible->indexOf("2999"), 1);
}

TEST_F(VisiblePhotosTest, ABurstIsShownByItsBestPhotoThatMatches)
{
    publish({made("A", 1, 1, 2), made("B", 1, 2, 2), made("C")});
    m_visible->setOnePerGroup(true);
    EXPECT_THAT(shown(), ElementsAre("A", "C"));
    m_visible->setFilter(Filter::Picked);
    EXPECT_TRUE(shown().isEmpty());
    // B is the only photo picked at first. A has the better rank and replaces it once rated 5, and
    // B returns when A drops to 1.
    rate("B", 5);
    EXPECT_THAT(shown(), ElementsAre("B"));
    rate("A", 5);
    EXPECT_THAT(shown(), ElementsAre("A"));
    rate("A", 1);
    EXPECT_THAT(shown(), ElementsAre("B"));
}

// A view that does nothing but follow the signals must show the same as one that reads everything anew.
TEST_F(VisiblePhotosTest, SignalsTellTheWholeStory)
{
    QStringList mirror;
    QList<int> stars;
    const auto read = [&](int index) { return m_visible->at(index); };
    // The handler reads the view while the signal is sent, so the photo must already be at that
    // index. Indexes count in the list as the signals before have left it.
    QObject::connect(m_visible, &VisiblePhotos::inserted, [&](int index) {
        mirror.insert(index, read(index).id);
        stars.insert(index, read(index).rating);
    });
    QObject::connect(m_visible, &VisiblePhotos::removed, [&](int index) {
        mirror.removeAt(index);
        stars.removeAt(index);
    });
    // Only the stars are updated here. A photo that also changes its place has to be told by other
    // signals, or the mirror keeps the old order.
    QObject::connect(m_visible, &VisiblePhotos::changed, [&](int index) { stars[index] = read(index).rating; });
    int resets = 0;
    QObject::connect(m_visible, &VisiblePhotos::reset, [&] {
        ++resets;
        mirror = shown();
        stars.clear();
        for (int index = 0; index < m_visible->count(); ++index)
            stars << read(index).rating;
    });

    // The fixed seed makes a failing round come back in each run.
    std::mt19937 random(5);
    const auto randomList = [&](int count) {
        PhotoList photos;
        for (int number = 0; number < count; ++number) {
            // Numbers share groups by fours: 4 to 7 belong to group 1 with ranks 1 to 4. About one
            // photo in ten is left out, so photos come and go between lists, and a group may have
            // fewer members than its size says.
            const bool isBurst = random() % 2;
            if (random() % 10 == 0)
                continue;
            Photo photo = made(QString::number(number), isBurst ? std::optional<qint64>(number / 4) : std::nullopt,
                               number % 4 + 1, isBurst ? 4 : 1);
            photo.rating = random() % 6;
            photos.append(photo);
        }
        return photos;
    };
    for (int round = 0; round < 600; ++round) {
        // Sixteen of the twenty values lead to a rating, so small changes prevail over those that
        // rebuild much.
        const int what = random() % 20;
        if (what == 0)
            m_visible->setOnePerGroup(random() % 2);
        else if (what == 1)
            m_visible->setFilter(Filter::Kind(random() % Filter::Count));
        else if (what == 2)
            publish(randomList(60));
        else if (what == 3)
            m_visible->setOrder(VisiblePhotos::Order(random() % 2));
        else if (m_photos->count() > 0)
            rate(m_photos->list()[random() % m_photos->count()].id, random() % 6);
        ASSERT_EQ(mirror, shown()) << "round " << round;
        for (int index = 0; index < mirror.size(); ++index) {
            ASSERT_EQ(stars[index], read(index).rating);
            ASSERT_EQ(m_visible->indexOf(mirror[index]), index);
        }

        // The store's counts must equal those made from the whole list.
        const PhotoIndexes fresh = PhotoIndexes::of(m_photos->list());
        ASSERT_EQ(m_photos->counts(), fresh.counts);
        const QString selected = m_library->selection()->selectedID();
        // With an empty view indexOf() gives -1, and the selection must say the same.
        ASSERT_EQ(m_library->selection()->index(), mirror.indexOf(selected));
        ASSERT_EQ(selected.isEmpty(), mirror.isEmpty()) << "somebody is always selected";
    }
    // A view that answered every change with a reset would pass all checks above; this bound rules
    // it out.
    EXPECT_LT(resets, 200);
}

TEST_F(VisiblePhotosTest, ANewFileMovesNothingElse)
{
    publish({made("A"), made("C")});
    const int version = m_visible->version();
    // Publishing an equal list must leave the version alone.
    publish({made("A"), made("C")});
    EXPECT_EQ(m_visible->version(), version);
    int resets = 0;
    QObject::connect(m_visible, &VisiblePhotos::reset, [&] { ++resets; });
    m_library->selection()->setSelectedID("C");
    publish({made("A"), made("B"), made("C")});
    EXPECT_EQ(resets, 0);
    EXPECT_THAT(shown(), ElementsAre("A", "B", "C"));
    // B pushes C from index 1 to 2, and the selection has to follow the photo instead of the
    // place.
    EXPECT_EQ(m_library->selection()->index(), 2);
}

TEST_F(VisiblePhotosTest, ARenamedPhotoThatWasReadUnderBothNamesIsShownOnce)
{
    for (const bool isHeld : {false, true}) {
        m_visible->setHold([isHeld] { return isHeld ? QStringLiteral("B") : QString(); });
        m_photos->clear();
        // "New" is already in the list when A is renamed to it. The two must become one photo at
        // A's place, whether or not another photo is held.
        publish({made("A"), made("B"), made("C"), made("New")});
        RenamedPhotos renamed;
        renamed.add("A", "New");
        bool isDone = false;
        m_photos->rename(renamed, [&] { isDone = true; });
        ASSERT_TRUE(eventually([&] { return isDone; }));
        EXPECT_THAT(shown(), ElementsAre("New", "B", "C")) << isHeld;
        EXPECT_EQ(m_visible->indexOf("C"), 2);
    }
}

TEST_F(VisiblePhotosTest, ManyChangesRunAgainWhenThePhotosChanged)
{
    publish({made("A"), made("B")});
    int runs = 0;
    bool isDone = false;
    m_photos->changeMany(
        [&](PhotoList &photos) {
            ++runs;
            for (int at = 0; at < photos.size(); ++at)
                photos.edit(at).rating += 1;
        },
        [&] { isDone = true; });
    // This rating arrives before the bulk change is done, so the change runs again on the newer
    // list. A gets 3 + 1, and B gets 1 instead of 2 because the first run's result is dropped.
    rate("A", 3);
    ASSERT_TRUE(eventually([&] { return isDone; }));
    EXPECT_EQ(runs, 2);
    EXPECT_EQ(photo("A").rating, 4);
    EXPECT_EQ(photo("B").rating, 1);
}

TEST_F(VisiblePhotosTest, AChangeThatFollowsAnotherRunsOnce)
{
    publish({made("A")});
    std::atomic<int> runs = 0;
    QSemaphore started;
    bool isDone = false;
    const auto next = [&](PhotoList &) {
        ++runs;
        started.release();
    };
    m_photos->changeMany([](PhotoList &) {},
                         [&] {
                             // The second change starts inside the callback of the first, which
                             // then blocks until it runs; that works only if it runs on another
                             // thread. The end of the first change must not count as a newer list
                             // that calls for a second run.
                             m_photos->changeMany(next, [&] { isDone = true; });
                             EXPECT_TRUE(started.tryAcquire(1, 10000));
                         });
    ASSERT_TRUE(eventually([&] { return isDone; }));
    EXPECT_EQ(runs, 1);
}
