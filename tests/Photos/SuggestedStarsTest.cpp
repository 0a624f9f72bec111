#include "Photos/SuggestedStars.h"

#include <gtest/gtest.h>

namespace
{
Photo scored(double overall, Category category = Category::Maybe)
{
    Photo photo;
    photo.analyzed = true;
    photo.category = category;
    photo.scores.overall = overall;
    return photo;
}
} // namespace

TEST(SuggestedStars, FollowTheAnalysisAndTheFoldersMedian)
{
    Photo top = scored(10);
    top.groupSize = 2;
    top.groupRank = 1;
    Photo keeper = scored(10);
    keeper.reasons = {QStringLiteral("recommended burst keeper")};
    Photo worstTop = top;
    worstTop.category = Category::Worst;
    Photo faultyTop = top;
    faultyTop.reasons = {QStringLiteral("blurry")};
    PhotoList photos{scored(40), scored(70), scored(60), scored(50), scored(1, Category::Best),
                     worstTop,   top,        keeper,     faultyTop};
    EXPECT_EQ(SuggestedStars::middleMedians(photos), (QHash<int, double>{{0, 50}}));
    EXPECT_EQ(SuggestedStars::refresh(photos).size(), 9);
    QList<int> stars;
    for (const Photo &photo : photos)
        stars.append(photo.rating);
    EXPECT_EQ(stars, (QList<int>{2, 3, 3, 3, 4, 1, 4, 4, 2}));
    EXPECT_TRUE(SuggestedStars::refresh(photos).isEmpty());
}

TEST(SuggestedStars, LeaveTheUsersOwnAlone)
{
    Photo own = scored(50);
    own.rating = 1;
    Photo confirmed = own;
    confirmed.ratingConfirmed = true;
    Photo unknown;
    PhotoList photos{own, confirmed, unknown, scored(50)};
    EXPECT_EQ(SuggestedStars::refresh(photos), QList<int>{3});
}
