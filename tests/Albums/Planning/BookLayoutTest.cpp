#include "Albums/Planning/BookLayout.h"
#include "Albums/Planning/Chapters.h"
#include "Albums/Planning/PageFits.h"
#include "Albums/Planning/Pagination.h"
#include "Albums/Planning/PhotoOrder.h"
#include "SomePhotos.h"

#include <QDateTime>
#include <gmock/gmock.h>

using namespace AlbumPlanner;
using testing::ElementsAre;

namespace
{
constexpr BookFormat Landscape = BookFormat::StandardLandscape;
using Photos = QList<AlbumCandidate>;

QList<qint64> photosOn(const BookPage &page)
{
    QList<qint64> ids;
    for (const auto &slot : page.slots)
        ids << (slot ? slot->fileID : 0);
    return ids;
}

QList<ChapterPhotos> parts(const QList<int> &sizes)
{
    QList<ChapterPhotos> parts;
    for (const int size : sizes)
        parts.append({{}, SomePhotos::withScores(QList<double>(size, 0.5))});
    return parts;
}

QList<int> sizes(const QList<ChapterPhotos> &parts)
{
    QList<int> sizes;
    for (const ChapterPhotos &part : parts)
        sizes << int(part.photos.size());
    return sizes;
}

double timeOf(int month, int day, int hour = 12)
{
    return double(QDateTime({2024, month, day}, {hour, 0}).toSecsSinceEpoch());
}

Photos takenAt(const QList<double> &times)
{
    Photos photos = SomePhotos::withScores(QList<double>(times.size(), 0.5));
    for (qsizetype i = 0; i < times.size(); ++i)
        photos[i].photo.time = times[i];
    return photos;
}
} // namespace

TEST(BookLayout, FindsTheTemplateForShapes)
{
    const QList<Fit> wide = fits({1.5, 1.5, 1.5}, Landscape);
    ASSERT_EQ(wide.size(), 3);
    EXPECT_EQ(wide[0].layout, PageTemplate::HeroTopTwo);
    EXPECT_NEAR(wide[0].cost, 0.1743, 1e-4);
    EXPECT_NEAR(wide[1].cost, 0.6462, 1e-4);
    EXPECT_NEAR(wide[2].cost, 1.1143, 1e-4);

    const Fit mixed = fits({1.5, 2 / 3.0, 2 / 3.0}, Landscape).first();
    EXPECT_EQ(mixed.layout, PageTemplate::HeroSideTwo);
    EXPECT_NEAR(mixed.cost, 0.4045, 1e-4);
    EXPECT_THAT(mixed.order, ElementsAre(1, 0, 2));
    EXPECT_TRUE(fits({}, Landscape).isEmpty());
    EXPECT_TRUE(fits({1, 1, 1, 1, 1}, Landscape).isEmpty());
}

TEST(BookLayout, NeverCutsAHeadWhenAnotherSlotWouldNot)
{
    // A portrait with the head on top, and a landscape: the plain costs for two columns and two rows are close.
    Photos photos = SomePhotos::withScores({0.5, 0.5});
    photos[0].photo.aspect = 0.75;
    photos[0].photo.focus = {0.5, 0.2};
    photos[0].heads = QRectF(0.2, 0.02, 0.6, 0.6);
    photos[1].photo.aspect = 0.75;
    const Fit fit = photoFits(std::span<const AlbumCandidate>(photos), Landscape).first();
    EXPECT_TRUE(fit.layout == PageTemplate::TwoColumns || fit.layout == PageTemplate::TwoColumnsBleed);
    EXPECT_GE(damage(photos[0], 1.6), 0.5);
    EXPECT_EQ(damage(photos[0], 0.75), 0);
}

TEST(BookLayout, PartsTwoLooksAtOneSubject)
{
    Photos photos = SomePhotos::withScores(QList<double>(12, 0.5));
    for (int i = 0; i < photos.size(); ++i) {
        photos[i].embedding = QList<float>(12, 0);
        photos[i].embedding[i == 5 ? 4 : i] = 1; // the fifth and the sixth are alike
    }
    const QList<BookPage> pages = paginate(photos, 6, Landscape);
    const auto spreadOf = [&](qint64 photo) {
        const auto page = std::ranges::find_if(pages, [&](const auto &each) { return photosOn(each).contains(photo); });
        return (page - pages.begin() + 1) / 2;
    };
    EXPECT_NE(spreadOf(5), spreadOf(6));
}

TEST(BookLayout, CutsPhotosIntoPages)
{
    Photos photos = SomePhotos::withScores({.5, .4, .6, .5, .3, .9, .5, .5, .45, .4});
    const QList<double> aspects{1.5, 1.5, 2 / 3.0, 1.5, 2 / 3.0, 2 / 3.0, 1.5, 1.5, 1.5, 2 / 3.0};
    for (qsizetype i = 0; i < photos.size(); ++i) {
        photos[i].photo.aspect = aspects[i];
        photos[i].photo.time = 60.0 * double(i) + (i > 4 ? 20000 : 0);
    }
    QList<std::pair<PageTemplate, QList<qint64>>> pages;
    for (const BookPage &page : paginate(photos, 6, Landscape))
        pages.append({page.layout, photosOn(page)});
    using T = PageTemplate;
    EXPECT_EQ(pages, (decltype(pages){{T::Single, {1}},
                                      {T::Single, {2}},
                                      {T::HeroSideTwo, {3, 4, 5}},
                                      {T::Single, {6}},
                                      {T::HeroTopTwo, {7, 8, 9}},
                                      {T::Single, {10}}}));

    EXPECT_TRUE(paginate(photos.first(9), 2, Landscape).isEmpty());
    const QList<BookPage> full = paginate(photos.first(8), 2, Landscape);
    ASSERT_EQ(full.size(), 2);
    EXPECT_THAT(photosOn(full[0]), testing::SizeIs(4));
    EXPECT_TRUE(paginate(photos, 0, Landscape).isEmpty());
    EXPECT_TRUE(paginate(photos.first(1), 2, Landscape).isEmpty());
}

TEST(BookLayout, LetsTheBestPhotosRunToTheEdges)
{
    const auto hasBleed = [](const Photos &photos) {
        return std::ranges::any_of(paginate(photos, 2, Landscape),
                                   [](const BookPage &page) { return page.layout == PageTemplate::FullBleed; });
    };
    Photos photos = SomePhotos::withScores({0.9, 0.5, 0.5, 0.5});
    EXPECT_TRUE(hasBleed(photos));
    photos[0].pixels = 1e6; // it would print soft
    EXPECT_FALSE(hasBleed(photos));
    photos[0].pixels = 2e7;
    EXPECT_TRUE(hasBleed(photos));
    photos[0].isOdd = true;
    EXPECT_FALSE(hasBleed(photos));
}

TEST(BookLayout, StartsChaptersWhereEventsAndMonthsDo)
{
    const Photos months = takenAt({timeOf(3, 9), timeOf(4, 9), timeOf(3, 20)});
    QStringList titles;
    for (const ChapterPhotos &part : chapters(months, ChapterMode::Month))
        titles << part.chapter.title;
    EXPECT_EQ(titles, (QStringList{"March 2024", "April 2024", "March 2024"}));
    const BookChapter spring = chapter(takenAt({timeOf(5, 9), timeOf(3, 9)}), ChapterMode::Month, 1);
    EXPECT_EQ(spring.title, QStringLiteral("March 2024 – May 2024"));
    EXPECT_EQ(spring.from, timeOf(3, 1, 0));
    EXPECT_EQ(spring.to, timeOf(6, 1, 0));

    Photos events = takenAt({0, 10799, 21599, 1});
    events[3].photo.time = {};
    const QList<ChapterPhotos> found = chapters(events, ChapterMode::Event);
    EXPECT_THAT(sizes(found), ElementsAre(2, 1, 1));
    EXPECT_EQ(found[1].chapter.title, QStringLiteral("Event #2"));
    EXPECT_EQ(found[1].chapter.from, 21599 - 3600);
    EXPECT_EQ(found[2].chapter.title, QStringLiteral("Undated"));
    EXPECT_EQ(found[2].chapter.from, std::nullopt);
}

TEST(BookLayout, JoinsTheSmallestChapters)
{
    EXPECT_THAT(sizes(merged(parts({5, 1, 1, 5}), 3, ChapterMode::Event)), ElementsAre(5, 2, 5));
    EXPECT_THAT(sizes(merged(parts({3, 1, 2, 1}), 2, ChapterMode::Event)), ElementsAre(3, 4));
    EXPECT_THAT(sizes(merged(parts({3, 1}), 0, ChapterMode::Event)), ElementsAre(4));
    // The evening belongs to its own day, though the next morning is as small.
    const Photos days = takenAt({timeOf(3, 9, 8), timeOf(3, 10, 8), timeOf(3, 10, 20)});
    EXPECT_THAT(sizes(merged(chapters(days, ChapterMode::Event), 2, ChapterMode::Event)), ElementsAre(1, 2));
    EXPECT_THAT(allocatePages(10, {3, 9}), ElementsAre(3, 7));
    EXPECT_THAT(allocatePages(3, {5, 5, 5}), ElementsAre(2, 2, 2));
    EXPECT_THAT(allocatePages(9, {1, 2}), ElementsAre(1, 2));
}

TEST(BookLayout, PutsAFaceOnTheCoverOfABookAboutPeople)
{
    Photos photos = SomePhotos::withScores({0.7, 0.65, 0.6, 0.6});
    for (AlbumCandidate &photo : photos)
        photo.heads = QRectF(0.4, 0.3, 0.2, 0.2);
    photos[0].heads = {}; // the flowers
    Book book;
    layOut(book, photos, {.pages = 20});
    EXPECT_EQ(book.cover, BookSlot{.fileID = 2});
    photos[1].photo.aspect = 0.5; // nearly half of it would be cut away
    layOut(book, photos, {.pages = 20});
    EXPECT_EQ(book.cover, BookSlot{.fileID = 3});
}
