#include "Albums/PageSearch.h"

#include "Albums/BookValues.h"

#include <gtest/gtest.h>

using namespace BookValues;

namespace
{
constexpr double hour = 3600;

AlbumCandidate candidate(const AlbumPhoto &photo, double quality = 0.5)
{
    AlbumCandidate candidate;
    candidate.photo = photo;
    candidate.quality = quality;
    return candidate;
}

QList<qint64> found(const PageSearch &search, const QList<AlbumCandidate> &library)
{
    QList<qint64> ids;
    for (const auto &option : search.run([&](const AlbumBrief &) { return library; }))
        ids.append(option.photo.id);
    std::sort(ids.begin(), ids.end());
    return ids;
}
} // namespace

TEST(PageSearch, AsksTheLibraryOnlyForWhatTheAlbumLacks)
{
    PageSearch search{.need = 1, .window = {0, 10 * hour}, .album = photos(3), .taken = {1, 2}};
    int asked = 0;
    AlbumBrief brief;
    const auto library = [&](const AlbumBrief &wanted) {
        ++asked;
        brief = wanted;
        return QList{candidate(photo(50, 5))};
    };
    EXPECT_EQ(search.run(library), (QList<PageFill::Option>{{photo(3, 3), PageFill::Source::Unplaced}}));
    EXPECT_EQ(asked, 0);
    search.need = 2;
    EXPECT_EQ(search.run(library).size(), 2);
    EXPECT_EQ(brief.from, 0);
    EXPECT_EQ(brief.to, 10 * hour + 1);

    search.window = {};
    EXPECT_EQ(search.run(library).size(), 1);
    EXPECT_EQ(asked, 1) << "photos of any time and of anybody have nothing to do with the page";
    search.brief = AlbumBrief{.people = {7}, .from = 3};
    EXPECT_EQ(search.run(library).size(), 2);
    EXPECT_EQ(brief.people, QList<qint64>{7});
    EXPECT_FALSE(brief.from);
}

TEST(PageSearch, TakesNoDamagedPhotoAndNoSceneTwice)
{
    QList<AlbumPhoto> album = photos(5);
    album[1].damaged = true;
    const PageSearch search{
        .need = 9, .window = {0, 10 * hour}, .album = album, .taken = {1}, .placed = {album.first()}};
    const auto looks = [&](const QList<qint64> &ids) {
        QList<AlbumCandidate> found;
        for (const AlbumPhoto &photo : album) {
            AlbumCandidate known = candidate(photo);
            known.embedding = {photo.id == 1 || photo.id == 4 ? 1.f : 0.f, photo.id == 3 ? 1.f : 0.f,
                               photo.id == 5 ? 1.f : 0.f};
            if (ids.contains(photo.id))
                found.append(known);
        }
        return found;
    };
    QList<qint64> chosen;
    for (const auto &option : search.run([](const AlbumBrief &) { return QList<AlbumCandidate>(); }, looks))
        chosen.append(option.photo.id);
    EXPECT_EQ(chosen, (QList<qint64>{3, 5}));
}

TEST(PageSearch, TakesNoPhotoThatTheUserDoesntWantOrAsGoodAsHas)
{
    AlbumCandidate rejected = candidate(photo(51, 5));
    rejected.rejected = true;
    AlbumCandidate worst = candidate(photo(52, 5.1));
    worst.worst = true;
    const PageSearch search{.need = 9, .window = {0, 10 * hour}, .album = photos(2), .taken = {1, 2}};
    const QList<AlbumCandidate> library = {
        rejected,
        worst,
        candidate(photo(2, 2)),
        candidate(photo(53, 2 + 4.9 / hour)), // of the same moment as one of the album
        candidate(photo(54, 2 - 4.9 / hour)),
        candidate(photo(55, 2 + 5.1 / hour)),
        candidate(photo(56, 2 - 5.1 / hour)),
        candidate(photo(57, {})),
    };
    EXPECT_EQ(found(search, library), (QList<qint64>{55, 56, 57}));
}

TEST(PageSearch, PrefersWhatTheUserAndTheBriefPrefer)
{
    const AlbumCandidate plain = candidate(photo(50, 5));
    const auto better = [&](const std::function<void(AlbumCandidate &)> &change) {
        AlbumCandidate other = candidate(photo(60, 6));
        change(other);
        const PageSearch search{
            .need = 1, .window = {0, 10 * hour}, .album = {}, .brief = AlbumBrief{.people = {1, 2}}};
        return found(search, {plain, other}) == QList<qint64>{60};
    };
    EXPECT_FALSE(better([](AlbumCandidate &) {})) << "the first of equals";
    EXPECT_TRUE(better([](AlbumCandidate &photo) { photo.quality = 0.6; }));
    EXPECT_FALSE(better([](AlbumCandidate &photo) { photo.quality = {}; })) << "0.24 against 0.3";
    EXPECT_TRUE(better([](AlbumCandidate &photo) { photo.rating = 1; }));
    EXPECT_TRUE(better([](AlbumCandidate &photo) { photo.picked = true; }));
    EXPECT_TRUE(better([](AlbumCandidate &photo) { photo.people = {{2, 0.01}}; }));
    EXPECT_FALSE(better([](AlbumCandidate &photo) {
        photo.eyes = 0.1;
        photo.rating = 1;
    }));
}
