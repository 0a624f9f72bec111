#include "Albums/Planning/PageFill.h"

#include <gmock/gmock.h>

using namespace PageFill;
using testing::ElementsAre;

namespace
{
const double Endless = std::numeric_limits<double>::infinity();

AlbumPhoto photo(qint64 id, std::optional<double> time, double score = 0.5, double aspect = 1.5)
{
    return {.id = id, .time = time, .aspect = aspect, .score = score};
}

QList<qint64> ids(const QList<AlbumPhoto> &photos)
{
    QList<qint64> ids;
    for (const AlbumPhoto &photo : photos)
        ids << photo.id;
    return ids;
}

QList<qint64> chosen(int count, const QList<double> &shapes, const QList<AlbumPhoto> &onPage,
                     const QList<AlbumPhoto> &unplaced, const QList<AlbumPhoto> &library = {},
                     const Window &window = {})
{
    QList<Option> options;
    for (const AlbumPhoto &photo : unplaced)
        options.append({photo, Source::Unplaced});
    for (const AlbumPhoto &photo : library)
        options.append({photo, Source::Library});
    QList<qint64> ids;
    for (const Option &option : choose(count, shapes, onPage, options, window))
        ids << option.photo.id;
    return ids;
}
} // namespace

TEST(PageFill, OrdersPhotosAsTheBookDoes)
{
    const QList<AlbumPhoto> photos{photo(2, 5), photo(1, {}), photo(1, 5), photo(0, {}), photo(7, 4)};
    EXPECT_THAT(ids(ordered(photos, false)), ElementsAre(7, 1, 2, 0, 1));
    EXPECT_THAT(ids(ordered(photos, true)), ElementsAre(1, 0, 2, 1, 7));
}

TEST(PageFill, MeasuresHowPhotosFitIntoSlots)
{
    EXPECT_EQ(loss({2, 0.5}, {0.5, 2}), 0);
    EXPECT_EQ(loss({1.5}, {1, 1.5}), 0);
    EXPECT_EQ(loss({1}, {2}), 0.5);
    EXPECT_EQ(loss({1, 1}, {1}), Endless);
    EXPECT_EQ(loss({0, 1}, {2, 1}), 0);
    EXPECT_EQ(loss({}, {1}), 0);
    EXPECT_EQ(loss({1}, {}), 0);
}

TEST(PageFill, LooksAroundThePagesOwnTimeFirst)
{
    EXPECT_EQ(period({100, 400}, {9}, {9}), (Window{-10700, 11200}));
    EXPECT_EQ(period({}, {20000}, {30000}), (Window{9200, 40800}));
    EXPECT_EQ(period({}, {}, {}), (Window{-Endless, Endless}));
}

TEST(PageFill, ChoosesWhatSuitsThePage)
{
    const QList<double> two{1.5, 1.5};
    struct Case {
        const char *what;
        QList<qint64> found, expected;
    };
    const Case cases[] = {
        {"none are wanted", chosen(0, two, {}, {photo(1, 0)}), {}},
        {"the best one", chosen(1, two, {}, {photo(1, 0, 0.4), photo(2, 0, 0.6)}), {2}},
        {"the first of equal ones", chosen(1, two, {}, {photo(2, 0), photo(1, 0)}), {2}},
        {"a fitting shape before a better photo", chosen(1, two, {}, {photo(1, 0, 0.8, 0.67), photo(2, 0, 0.5)}), {2}},
        {"shots of one moment once", chosen(3, two, {}, {photo(1, 0, 0.9), photo(2, 4.9), photo(3, 5)}), {1, 3}},
        {"nothing from the moment of a photo that is there", chosen(2, two, {photo(9, 3)}, {photo(1, 0)}), {}},
        {"the album before the library", chosen(1, two, {}, {photo(1, 0, 0.5)}, {photo(2, 0, 0.53)}), {1}},
        {"a much better one from the library", chosen(1, two, {}, {photo(1, 0, 0.5)}, {photo(2, 0, 0.55)}), {2}},
        {"what was taken within the window",
         chosen(3, two, {}, {photo(1, 9), photo(2, 10), photo(3, 20), photo(4, 21)}, {}, {10, 20}),
         {2, 3}},
        {"photos without a date in any window", chosen(1, two, {}, {photo(1, {})}, {}, {10, 20}), {1}},
        {"a dated one before one without", chosen(1, two, {}, {photo(1, {}, 0.59), photo(2, 0)}), {2}},
        {"the same event before another one",
         chosen(1, two, {photo(9, 0)}, {photo(1, 20000, 0.54), photo(2, 100)}),
         {2}},
        {"any photo when there are too few slots", chosen(1, {1.5}, {photo(9, 0)}, {photo(1, 99), photo(2, 99)}), {1}},
        {"by score alone where nobody knows the slots", chosen(1, {}, {}, {photo(1, 0), photo(2, 0, 0.6, 0.5)}), {2}},
    };
    for (const Case &each : cases)
        EXPECT_EQ(each.found, each.expected) << each.what;
}

TEST(PageFill, GoesWithThePhotosAround)
{
    const double hour = 3600;
    const auto option = [](const AlbumPhoto &photo) { return Option{photo, Source::Unplaced}; };
    const QList<Option> options{option(photo(1, 0, 0.8)), option(photo(2, 2.5 * hour, 0.6)), option(photo(3, {}, 0.7)),
                                option(photo(12, 2.6 * hour, 0.6))};
    // Those whose numbers end alike show one scene.
    const auto showSame = [](const AlbumPhoto &a, const AlbumPhoto &b) { return a.id % 10 == b.id % 10; };
    const auto chosen = [&](int count, const RestOfBook &rest) {
        QList<qint64> ids;
        for (const Option &each : choose(count, {}, {}, options, {}, rest))
            ids << each.photo.id;
        return ids;
    };
    EXPECT_THAT(chosen(1, {}), ElementsAre(1));
    EXPECT_THAT(chosen(1, {.times = {2.4 * hour, 5 * hour}}), ElementsAre(2)) << "of this moment, not the best one";
    EXPECT_THAT(chosen(4, {.times = {2.4 * hour}, .showSame = showSame}), ElementsAre(2, 1, 3));
    EXPECT_THAT(chosen(4, {.shown = {photo(32, 0)}, .showSame = showSame}), ElementsAre(1, 3));
}

TEST(PageFill, MovesPhotosAlongThePages)
{
    const AlbumPhoto a = photo(1, 1), b = photo(2, 2), c = photo(3, 3), d = photo(4, 4), e = photo(5, 5);
    EXPECT_EQ(shift({{a, b}, {c, d, e}, {a}}, 2), (Shifted{{a, b}, {{c, d}, {e}}}));
    EXPECT_EQ(shift({{a, b}, {c}}, 1), (Shifted{{a}, {{b}}}));
    EXPECT_EQ(shift({{a}}, 1), std::nullopt);
    EXPECT_EQ(shift({{a, b}}, 0), std::nullopt);
    EXPECT_EQ(shift({}, 1), std::nullopt);
}
