#include "Catalog/Duplicates/CopyRules.h"

#include <gtest/gtest.h>

namespace
{
using Kind = DuplicateGroup::Kind;

DuplicateFile file(qint64 id, qint64 side, int rating = 0, bool online = true)
{
    return {.id = id,
            .name = QStringLiteral("%1.jpg").arg(id),
            .online = online,
            .size = side * 10,
            .width = side,
            .height = side,
            .rating = rating,
            .work = {.stars = rating}};
}

TEST(DuplicateGroupTest, KeepsWhatSomebodyDecidedOnThenWhatIsLarger)
{
    DuplicateFile unrated = file(3, 100);
    unrated.work.isPicked = true;
    DuplicateFile heavier = file(4, 100);
    heavier.size += 1;
    DuplicateFile copy = file(5, 100);
    copy.name = QStringLiteral("1 copy.jpg");
    const struct {
        QList<DuplicateFile> files;
        qint64 keep;
    } cases[] = {
        {{file(1, 200), file(2, 100, 4)}, 2}, {{file(1, 200), unrated}, 3}, {{file(1, 200, 3), file(2, 100, 4)}, 2},
        {{file(1, 100), file(2, 200)}, 2},    {{file(1, 100), heavier}, 4}, {{file(1, 100, 0, false), file(2, 100)}, 2},
        {{file(1, 100), file(2, 100)}, 1},    {{copy, file(1, 100)}, 1},
    };
    for (const auto &[files, keep] : cases)
        EXPECT_EQ(DuplicateGroup(Kind::Resized, files).keep, keep) << files[1].name.toStdString();
}

TEST(DuplicateGroupTest, OfEqualFilesTheOriginalStays)
{
    DuplicateFile original = file(1, 100);
    original.name = QStringLiteral("IMG_0002.JPG");
    original.mtime = 1000;
    DuplicateFile copy = original;
    copy.id = 2;
    copy.name = QStringLiteral("kopie.jpg");
    const auto kept = [&] { return DuplicateGroup(Kind::Identical, {copy, original}).keep; };
    copy.mtime = 2000;
    EXPECT_EQ(kept(), 1) << "by its time";
    std::swap(copy.mtime, original.mtime);
    original.analyzed = true;
    EXPECT_EQ(kept(), 1) << "by its folder";
    copy.analyzed = copy.isAtHome = true;
    EXPECT_EQ(kept(), 2) << "by its drive";
    original.isAtHome = true;
    copy.name = QStringLiteral("IMG_0002 copy.JPG"); // the older one, in a folder that was copied
    EXPECT_EQ(kept(), 1) << "by its name";
}

TEST(DuplicateGroupTest, SuggestedStarsTellNoFilesApart)
{
    DuplicateFile copy = file(5, 90);
    copy.setDecision({.decision = {.rating = 4, .ratingAuto = true}});
    EXPECT_EQ(DuplicateGroup(Kind::Resized, {file(1, 100), copy}).keep, 1);
    copy.setDecision({.decision = {.rating = 4}});
    EXPECT_EQ(DuplicateGroup(Kind::Resized, {file(1, 100), copy}).keep, 5);
}

TEST(DuplicateGroupTest, AnEnlargementDoesNotOustWhatTheCameraMade)
{
    DuplicateFile camera = file(1, 100), phone = file(2, 100), converted = file(3, 100);
    camera.origin = converted.origin = DuplicateFile::Camera;
    phone.origin = DuplicateFile::Heic;
    converted.size *= 3;
    EXPECT_EQ(DuplicateGroup(Kind::Resized, {file(4, 200), camera}).keep, 1);
    EXPECT_EQ(DuplicateGroup(Kind::Resized, {converted, phone}).keep, 2);
    EXPECT_TRUE(DuplicateGroup(Kind::Resized, {file(4, 200), camera}).others(4).isEmpty());
}

TEST(DuplicateGroupTest, WhatTheUserDidIsNotLostWithTheOthers)
{
    const UserWork works[] = {{.stars = 3},       {.isPicked = true},      {.turns = 1},
                              {.edit = u"{}"_qs}, {.words = {u"Anna"_qs}}, {.albums = {1, 2}},
                              {.isKnown = false}};
    for (const UserWork &work : works) {
        DuplicateFile worked = file(2, 100), same = file(3, 100);
        worked.work = work;
        EXPECT_TRUE(DuplicateGroup(Kind::Identical, {file(1, 100), worked}).others(1).isEmpty());
        same.work = work;
        same.work.isKnown = true;
        EXPECT_EQ(DuplicateGroup(Kind::Identical, {worked, same}).others(3).size(), work.isKnown);
    }
    DuplicateFile rejected = file(2, 100);
    rejected.work.isRejected = true;
    const DuplicateGroup group(Kind::Identical, {rejected, file(1, 100)});
    EXPECT_EQ(group.keep, 1);
    EXPECT_EQ(group.others(1).size(), 1);
    EXPECT_TRUE(group.others(2).isEmpty());
    rejected.setDecision({.decision = {.rating = 1, .flag = Flag::Reject, .flagFollowsStars = true}});
    EXPECT_EQ(DuplicateGroup(Kind::Identical, {rejected, file(1, 100)}).keep, 1) << "one star rejects as well";
}

TEST(DuplicateGroupTest, TheButtonForAllSparesWhatIsLargerOrAway)
{
    const DuplicateGroup group(Kind::Resized, {file(1, 100, 5), file(2, 200), file(3, 100), file(4, 50, 0, false)});
    ASSERT_EQ(group.keep, 1);
    EXPECT_EQ(group.others(1), QList<DuplicateFile>{file(3, 100)});
    EXPECT_EQ(group.others(2), QList<DuplicateFile>{file(3, 100)}) << "the kept one lacks the stars";
    EXPECT_TRUE(group.others(4).isEmpty()) << "the kept one can't be reached";
    EXPECT_TRUE(group.others(7).isEmpty());
    EXPECT_TRUE(DuplicateGroup(Kind::Edited, group.files).others(2).isEmpty());
}

TEST(DuplicateGroupTest, ChoosesAgainWhenTheKeptFileIsGone)
{
    const DuplicateGroup group(Kind::Resized, {file(1, 100), file(2, 300), file(3, 200)});
    EXPECT_EQ(group.without({2})->keep, 3);
    EXPECT_EQ(group.without({1})->keep, 2);
    EXPECT_EQ(group.without({1})->id, group.id);
    EXPECT_FALSE(group.without({1, 2}));
}

TEST(CopyRulesTest, RawFilesAndNeighboursInABurstAreNoCopies)
{
    const struct {
        const char *a, *b;
        bool apart;
    } cases[] = {{"IMG_0012.JPG", "IMG_0013.JPG", true},   {"IMG_0012.JPG", "IMG_0012 (1).JPG", false},
                 {"IMG_0012.JPG", "IMG_0012.CR2", true},   {"IMG_0012.JPG", "trip-0013.jpg", false},
                 {"IMG_0012.JPG", "img_0013.jpg", true},   {"a.jpg", "b.jpg", false},
                 {"DSC1-0012.jpg", "DSC1-0014.jpg", true}, {"2024-05-31.jpg", "2024-06-01.jpg", false}};
    for (const auto &[a, b, apart] : cases)
        EXPECT_EQ(CopyRules::areApart(CopyRules::Name::of(QString::fromLatin1(a)),
                                      CopyRules::Name::of(QString::fromLatin1(b))),
                  apart)
            << a << " " << b;
}

TEST(CopyRulesTest, TimesAndProportions)
{
    DuplicateFile a = file(1, 3000), b = file(2, 2000);
    a.capturedAt = 100;
    EXPECT_TRUE(CopyRules::isSameTime(a, b));
    b.capturedAt = 100.7;
    EXPECT_TRUE(CopyRules::isSameTime(a, b)) << "written without the fraction";
    a.capturedAt = 100.2;
    EXPECT_FALSE(CopyRules::isSameTime(a, b));
    b.capturedAt = 100.2 - 5.5 * 3600;
    EXPECT_TRUE(CopyRules::isSameTime(a, b)) << "catalogued elsewhere";
    EXPECT_EQ(CopyRules::momentOf(a), CopyRules::momentOf(b));
    EXPECT_TRUE(CopyRules::isSameFraming(a, b));
    b.width = 2050;
    EXPECT_FALSE(CopyRules::isSameFraming(a, b));
    b.width.reset();
    EXPECT_TRUE(CopyRules::isSameFraming(a, b));
    EXPECT_TRUE(CopyRules::areCloseEnough(a, b, 6));
}

// Their small pictures may have been made in two ways.
TEST(CopyRulesTest, OneShotMayLookLessAlikeThanTheFramesOfABurst)
{
    const auto areClose = [](std::optional<double> first, std::optional<double> second, int bits) {
        DuplicateFile a = file(1, 3000), b = file(2, 3000);
        a.capturedAt = first;
        b.capturedAt = second;
        return CopyRules::areCloseEnough(a, b, bits);
    };
    EXPECT_TRUE(areClose(100.2, 100.2, 6));
    EXPECT_FALSE(areClose(100.2, 100.2, 7));
    EXPECT_FALSE(areClose(100.2, 100.3, 3));
    EXPECT_FALSE(areClose(100, 100, 3)) << "of a camera that tells whole seconds";
    EXPECT_FALSE(areClose({}, {}, 3));
}
} // namespace
