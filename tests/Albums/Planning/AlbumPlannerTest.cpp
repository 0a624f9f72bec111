#include "Albums/Planning/AlbumPlanner.h"

#include "Albums/BookPhotos.h"
#include "Albums/PageTemplates.h"
#include "Albums/Planning/PhotoChoice.h"
#include "Albums/Planning/PhotoOrder.h"
#include "SomePhotos.h"

#include <QSet>
#include <gmock/gmock.h>
#include <random>

using namespace AlbumPlanner;
using SomePhotos::ids;
using SomePhotos::looks;
using SomePhotos::withScores;
using testing::Contains;
using testing::ElementsAre;

namespace
{
using Photos = QList<AlbumCandidate>;

QList<qint64> idsOf(const QList<AlbumPhoto> &photos)
{
    QList<qint64> ids;
    for (const AlbumPhoto &photo : photos)
        ids << photo.id;
    return ids;
}

// Hours apart, so that nothing but the number of photos counts.
Photos someEvents(int count)
{
    Photos photos = withScores(QList<double>(count, 0));
    for (int i = 0; i < count; ++i) {
        photos[i].photo.time = 20000.0 * i;
        photos[i].quality = 0.5;
    }
    return photos;
}

// A few years of photos with all that a catalog can say of them.
Photos randomPhotos(int count, std::mt19937 &random)
{
    const auto share = [&] { return double(random() % 1000) / 1000; };
    Photos photos;
    double time = 1.5e9;
    for (int i = 0; i < count; ++i) {
        time += random() % 20 == 0 ? 86400 * share() * 9 : 600 * share();
        AlbumCandidate photo{.photo = {.id = i + 1, .aspect = random() % 3 ? 1.5 : 0.667, .focus = {share(), share()}}};
        if (random() % 9)
            photo.photo.time = time;
        if (random() % 9)
            photo.quality = share();
        photo.rating = int(random() % 12) - 6;
        photo.rejected = random() % 9 == 0;
        photo.worst = random() % 5 == 0;
        photo.best = random() % 9 == 0;
        photo.pinned = random() % 99 == 0;
        photo.kept = random() % 50 == 0;
        photo.group = random() % 2 ? QString::number(i / 4) : QString();
        photo.embedding = random() % 9 ? looks(share() * 3) : QList<float>();
        if (random() % 3 == 0)
            photo.heads = QRectF(0.3, share() / 2, 0.2, 0.3);
        photos.append(photo);
    }
    return photos;
}
} // namespace

TEST(AlbumPlanner, ScoresPhotosByWhatSpeaksForThem)
{
    struct Case {
        const char *what;
        AlbumCandidate photo;
        double score;
        QList<qint64> people = {};
    };
    const Case cases[] = {
        {"nothing is known", {}, 0.24},
        {"measured and kept", {.quality = 0.5, .kept = true}, 0.36},
        {"the user's best", {.quality = 0.8, .rating = 5, .picked = true}, 0.68},
        {"one of two persons, large, with closed eyes",
         {.quality = 0.8, .rating = 5, .picked = true, .people = {{1, 0.04}}, .eyes = 0.2},
         0.718,
         {1, 2}},
        {"closed eyes when nobody is meant", {.quality = 0.5, .eyes = 0.2}, 0.3},
        {"added by hand though it is the worst",
         {.quality = 0.5, .rejected = true, .worst = true, .pinned = true},
         10.15},
    };
    for (const Case &each : cases) {
        const Photos album = albumPhotos({each.photo}, {.people = each.people}, 1);
        ASSERT_EQ(album.size(), 1) << each.what;
        EXPECT_NEAR(album[0].photo.score, each.score, 1e-9) << each.what;
    }
    EXPECT_TRUE(albumPhotos({{.rejected = true}, {.worst = true}}, {}, 5).isEmpty());
}

TEST(AlbumPlanner, TakesTheBestOfABurstAndItsEqual)
{
    Photos photos = someEvents(5);
    for (AlbumCandidate &photo : photos)
        photo.group = QStringLiteral("folder#1");
    photos[1].quality = 0.6;
    photos[2].quality = 0.55;
    photos[4].pinned = true;
    EXPECT_THAT(ids(albumPhotos(photos, {}, 9)), ElementsAre(5)) << "the user has chosen";
    photos[4].pinned = false;
    EXPECT_THAT(ids(albumPhotos(photos, {}, 9)), ElementsAre(2, 3));
    EXPECT_THAT(ids(withoutRepeats(albumPhotos(photos, {}, 9), 9)), ElementsAre(2));
}

TEST(AlbumPlanner, LeavesOutWhatLooksTheSame)
{
    const double same = std::acos(0.9401), other = std::acos(0.93);
    struct Case {
        const char *what;
        double gap, angle;
        int left;
    };
    const Case cases[] = {{"alike", 60, same, 1},
                          {"two hours later", 7200, same, 1},
                          {"later than that", 7201, same, 2},
                          {"another picture", 60, other, 2}};
    for (const Case &each : cases) {
        Photos pair = withScores({0.5, 0.6});
        pair[1].photo.time = each.gap;
        pair[0].embedding = looks(0);
        pair[1].embedding = looks(each.angle);
        EXPECT_EQ(withoutDuplicates(pair).size(), each.left) << each.what;
        EXPECT_THAT(ids(withoutDuplicates(pair)), Contains(2)) << each.what;
        // Someone else at the same place.
        pair[0].face = looks(0);
        pair[1].face = looks(1.5);
        EXPECT_EQ(withoutDuplicates(pair).size(), 2) << each.what;
    }
    Photos copy = withScores({0.5, 0.6}); // for the web
    for (AlbumCandidate &photo : copy) {
        photo.photo.time = 0;
        photo.embedding = looks(0);
    }
    copy[0].pixels = 2e7;
    copy[1].pixels = 1e6;
    EXPECT_THAT(ids(withoutDuplicates(copy)), ElementsAre(1));
    Photos incomparable = withScores({0.5, 0.6});
    incomparable[0].embedding = {1, 0, 0};
    incomparable[1].embedding = {1, 0};
    EXPECT_EQ(withoutDuplicates(incomparable).size(), 2);
}

TEST(AlbumPlanner, TakesWhatTheUserChoseWhateverTheAnalysisSays)
{
    Photos pair = withScores({0, 0}); // one picture in two files
    for (AlbumCandidate &photo : pair) {
        photo.photo.time = 60;
        photo.embedding = looks(0);
        photo.quality = 0.8;
        photo.pixels = 2e7;
    }
    const auto taken = [&] { return ids(albumPhotos(pair, {}, 9)); };
    EXPECT_THAT(taken(), ElementsAre(1));
    pair[1].quality = 0.9;
    EXPECT_THAT(taken(), ElementsAre(1)) << "each album has the same copy";
    pair[1].kept = true;
    EXPECT_THAT(taken(), ElementsAre(2)) << "the one that is in the album";
    pair[1].kept = false;
    pair[0].away = true;
    EXPECT_THAT(taken(), ElementsAre(2)) << "the one that is at hand";
    pair[0].valued = true;
    pair[0].quality = 0.1;
    EXPECT_THAT(taken(), ElementsAre(1)) << "the one that was improved";
    pair[0].group = pair[1].group = QStringLiteral("folder#1");
    EXPECT_THAT(taken(), ElementsAre(1));

    // A copy for the web stays out even when its original does.
    pair[0] = {.photo = {.id = 1, .path = QStringLiteral("/a/lake.jpg"), .time = 60}, .pixels = 2e7, .worst = true};
    pair[1] = {
        .photo = {.id = 2, .path = QStringLiteral("/web/lake-small.jpg"), .time = 60}, .quality = 1, .pixels = 1e6};
    EXPECT_THAT(taken(), ElementsAre());
}

TEST(AlbumPlanner, LooksForOtherSubjectsBeforeItShowsOneAgain)
{
    Photos photos = someEvents(60);
    for (int i = 0; i < photos.size(); ++i) {
        photos[i].photo.time = 600.0 * i;
        photos[i].embedding = QList<float>(60, 0);
        photos[i].embedding[i < 40 ? i / 8 : i] = 1; // eight good photos of each of five subjects, and twenty others
        photos[i].quality = i < 40 ? 0.9 : 0.4;
    }
    const QList<qint64> placed = plan(photos, {.pages = 10, .density = Density::Balanced}, {}).book.placed();
    EXPECT_EQ(placed.size(), 20);
    EXPECT_GE(std::ranges::count_if(placed, [](qint64 id) { return id > 40; }), 15);
}

TEST(AlbumPlanner, ShowsASubjectAgainOnlyToFillPages)
{
    Photos photos = withScores({0.5, 0.9, 0.6, 0.7});
    for (AlbumCandidate &photo : photos)
        photo.embedding = looks(0);
    photos[3].embedding = looks(1);
    EXPECT_THAT(ids(withoutRepeats(photos, 1)), ElementsAre(2, 4));
    EXPECT_THAT(ids(withoutRepeats(photos, 3)), ElementsAre(2, 3, 4));
    photos[0].pinned = true;
    EXPECT_THAT(ids(withoutRepeats(photos, 1)), ElementsAre(1, 4)) << "the user has chosen";
    photos[2].pinned = true;
    EXPECT_THAT(ids(withoutRepeats(photos, 1)), ElementsAre(1, 3, 4));
}

TEST(AlbumPlanner, SharesTheBookAmongEvents)
{
    const QList<Photos> runs{withScores({.9, .8, .7, .6, .5, .4}), withScores(QList<double>(9, .5)), withScores({.3})};
    EXPECT_THAT(allocate(8, runs), ElementsAre(4, 3, 1));
    EXPECT_THAT(allocate(2, runs), ElementsAre(1, 1, 0));
    EXPECT_THAT(allocate(99, runs), ElementsAre(6, 9, 1));
}

TEST(AlbumPlanner, GivesEachPersonTheirShare)
{
    Photos photos = withScores({0.60, 0.59, 0.58});
    photos[0].people = {{1, 0.1}};
    photos[1].people = {{1, 0.1}};
    photos[2].people = {{2, 0.1}};
    EXPECT_THAT(ids(choose({photos}, {2}, {.people = {1, 2}})), ElementsAre(1, 3));
    EXPECT_THAT(ids(choose({photos}, {2}, {.people = {1}})), ElementsAre(1, 2));
}

TEST(AlbumPlanner, ACopyWithAnotherDateLeavesItsPlaceToAnotherEvent)
{
    Photos photos = withScores({0.9, 0.8, 0.7, 0.6, 0.5});
    for (const int i : {0, 1, 2, 3, 4})
        photos[i].embedding = looks(i == 1 ? 0 : i);
    EXPECT_THAT(ids(choose({{photos[0]}, {photos[1]}, {photos[2]}, {photos[3], photos[4]}}, {1, 1, 0, 1}, {})),
                ElementsAre(1, 4, 5));
    EXPECT_THAT(ids(choose({{photos[0], photos[2], photos[3]}, {photos[1]}}, {1, 1}, {})), ElementsAre(1, 3))
        << "also to an earlier one";
}

TEST(AlbumPlanner, MakesAsManyPagesAsThePhotosFill)
{
    struct Case {
        int photos, wanted, pages, notes;
    };
    for (const Case &each : {Case{0, 20, 0, 1},
                             {1, 20, 1, 2},
                             {3, 20, 2, 2},
                             {7, 20, 6, 2},
                             {25, 20, 20, 0},
                             {60, 20, 20, 1},
                             {41, 20, 20, 1},
                             {9, 0, 0, 1}}) {
        const Plan plan = AlbumPlanner::plan(someEvents(each.photos), {.pages = each.wanted}, QStringLiteral("Us"));
        EXPECT_EQ(plan.book.pages.size(), each.pages) << each.photos;
        EXPECT_EQ(plan.notes.size(), each.notes) << each.photos;
        EXPECT_EQ(plan.book.cover.has_value(), each.pages > 0) << each.photos;
        EXPECT_EQ(plan.photos.isEmpty(), each.pages == 0) << each.photos;
    }
    EXPECT_EQ(plan({}, {}, {}).notes.first(), QStringLiteral("No photos match the brief."));
    EXPECT_TRUE(plan(someEvents(41), {.pages = 20}, {}).notes.first().startsWith(QStringLiteral("1 more good photo")));
}

TEST(AlbumPlanner, KeepsAllPhotosOfTheUserHoweverManyPagesThatTakes)
{
    Photos photos = someEvents(170);
    for (AlbumCandidate &photo : photos)
        photo.pinned = true;
    for (const std::optional<ChapterMode> chapters : {std::optional<ChapterMode>(), {ChapterMode::Event}}) {
        const Plan plan = AlbumPlanner::plan(photos, {.pages = 20, .chapters = chapters}, {});
        EXPECT_EQ(plan.book.placed().size(), 170);
        EXPECT_GE(plan.book.pages.size(), 43);
        EXPECT_EQ(plan.book.chapters.value_or(QList<BookChapter>()).size(), chapters ? 12 : 0);
        EXPECT_TRUE(plan.photos[0].manual);
        EXPECT_NEAR(plan.photos[0].score, 0.3, 1e-9);
        EXPECT_TRUE(plan.notes.isEmpty());
    }
    photos = someEvents(970);
    for (AlbumCandidate &photo : photos)
        photo.pinned = true;
    const Plan large = plan(photos.first(700), {.pages = 20, .chapters = ChapterMode::Event}, {});
    EXPECT_LE(large.book.pages.size(), AlbumBrief::mostPages) << "too many title pages";
    EXPECT_GT(large.book.chapters->size(), 30);
    EXPECT_THAT(plan(photos, {}, {}).notes, testing::SizeIs(1)) << "nobody prints so many pages";
}

TEST(AlbumPlanner, MakesAWholeBookOfAnything)
{
    std::mt19937 random(7);
    for (int round = 0; round < 150; ++round) {
        const Photos photos = randomPhotos(int(random() % (round % 10 ? 60 : 900)), random);
        const auto oneOf = [&](auto... values) { return std::array{values...}[random() % sizeof...(values)]; };
        AlbumBrief brief{.pages = int(20 + random() % 40),
                         .format = oneOf(BookFormat::StandardLandscape, BookFormat::SmallSquare),
                         .density = oneOf(Density::Airy, Density::Balanced, Density::Full),
                         .newestFirst = random() % 2 == 0};
        if (random() % 3)
            brief.chapters = oneOf(ChapterMode::Month, ChapterMode::Event);
        if (random() % 2)
            brief.chapterStyle = oneOf(ChapterStyle::TitlePage, ChapterStyle::Caption);
        const Plan plan = AlbumPlanner::plan(photos, brief, QStringLiteral("Us"));
        SCOPED_TRACE(round);

        const QList<qint64> placed = plan.book.placed();
        const QList<qint64> album = idsOf(plan.photos);
        EXPECT_EQ(QSet<qint64>(placed.begin(), placed.end()).size(), placed.size()) << "a photo is shown twice";
        QSet<QString> bursts;
        for (const AlbumCandidate &photo : photos) {
            const bool isPlaced = placed.contains(photo.photo.id);
            EXPECT_TRUE(!isPlaced || album.contains(photo.photo.id));
            EXPECT_TRUE(!photo.pinned || isPlaced);
            EXPECT_FALSE(isPlaced && photo.rejected && !photo.pinned);
            if (isPlaced && !photo.pinned && !photo.group.isEmpty()) {
                EXPECT_FALSE(bursts.contains(photo.group)) << "two photos of one burst";
                bursts.insert(photo.group);
            }
        }
        QHash<int, qsizetype> inChapters;
        for (const BookPage &page : plan.book.pages) {
            inChapters[page.chapter.value_or(0)] += filledSlots(page).size();
            EXPECT_EQ(page.slots.size(), PageTemplates::photoCount(page.layout));
            EXPECT_EQ(page.chapter.has_value(), brief.chapters.has_value());
            EXPECT_TRUE(!page.chapter || *page.chapter < plan.book.chapters->size());
        }
        EXPECT_TRUE(inChapters.size() < 2 || plan.book.chapterStyle == ChapterStyle::Caption ||
                    std::ranges::min(inChapters) > 1)
            << "a title page for a single photo";
        EXPECT_EQ(plan.book.pages.isEmpty(), plan.photos.isEmpty());
    }
}
