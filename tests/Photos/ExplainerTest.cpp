#include "Photos/Explainer.h"

#include <gtest/gtest.h>

namespace
{
// Counted texts stand here as in the source; their English forms come with the translations.
Photo shot(const char *id, double overall, Category category, std::optional<int> rank = {}, int size = 1)
{
    Photo photo;
    photo.id = QString::fromLatin1(id);
    photo.analyzed = true;
    photo.scores.overall = overall;
    photo.category = category;
    photo.groupRank = rank;
    photo.groupSize = size;
    return photo;
}

QString explain(const Photo &photo, const QList<Photo> &group, double taste = 0)
{
    const auto found = Explainer::explanation(photo, group, taste);
    return found ? found->text() : QStringLiteral("nothing");
}
} // namespace

TEST(Explainer, SinglePhotos)
{
    Photo best = shot("a", 80.5, Category::Best);
    best.scores.sharpness = 80;
    best.scores.aesthetic = 80;
    best.scores.taste = 75;
    EXPECT_EQ(explain(best, {best}, 0.4),
              QStringLiteral("Picked as Best\n"
                             "No similar shots; its score of 81 is among the strongest in this folder.\n"
                             "It looks like the photos you usually pick\n"
                             "It's sharp\n"
                             "Its light and colour rank among the best of this folder"));
    Photo maybe = shot("a", 60, Category::Maybe);
    maybe.scores.sharpness = 50;
    EXPECT_EQ(explain(maybe, {}),
              QStringLiteral("A possible keeper\nIts score of 60 is below this folder's threshold for Best."));
    maybe.analyzed = false;
    EXPECT_EQ(explain(maybe, {}), QStringLiteral("nothing"));
}

TEST(Explainer, TheBestOfABurst)
{
    Photo top = shot("a", 80, Category::Best, 1, 3);
    Photo second = shot("b", 77, Category::Maybe, 2, 3);
    Photo third = shot("c", 40, Category::Worst, 3, 3);
    top.scores.sharpness = 80;
    second.scores.sharpness = 80; // a tie still leads when the mean is well below
    third.scores.sharpness = 60;
    top.scores.eyes = 90;
    second.scores.eyes = 91;
    third.reasons = {QStringLiteral("eyes closed"), QStringLiteral("blurry")};
    EXPECT_EQ(explain(top, {top, second, third}),
              QStringLiteral("Best of 3 similar shots\n"
                             "Sharpest shot in this group\n"
                             "1 other shot(s) have someone blinking\n"
                             "1 other shot(s) are out of focus or softer\n"
                             "The runner-up is almost as good (77 vs 80), worth a look."));
    EXPECT_EQ(explain(top, {top, third}).section(u'\n', 2), QStringLiteral("The other shot has someone blinking\n"
                                                                           "The other shot is out of focus or softer\n"
                                                                           "40 point(s) ahead of the runner-up"));
}

TEST(Explainer, RunnersUpAndRejects)
{
    Photo top = shot("a", 80, Category::Best, 1, 2);
    Photo other = shot("b", 79, Category::Maybe, 2, 2);
    EXPECT_EQ(explain(other, {top, other}), QStringLiteral("Ranked 2 of 2 similar shots\nIt's nearly as good as the "
                                                           "top pick (79 vs 80); keep it if you prefer this moment."));
    top.scores.smile = 90;
    other.scores.smile = 80;
    EXPECT_EQ(explain(other, {top, other}),
              QStringLiteral("Ranked 2 of 2 similar shots\nThe top pick has bigger smiles"));
    other.reasons = {QStringLiteral("underexposed")};
    EXPECT_EQ(explain(other, {top, other}),
              QStringLiteral("Ranked 2 of 2 similar shots\nIt's underexposed\nThe top pick has bigger smiles"));
    other.reasons = {QStringLiteral("worthwhile burst alternative"), QStringLiteral("adds a different expression")};
    EXPECT_EQ(explain(other, {top, other}), QStringLiteral("Interesting alternative\nAdds something different from the "
                                                           "other selected shots.\nAdds a different expression"));

    Photo reject = shot("b", 20, Category::Worst, 2, 2);
    reject.reasons = {QStringLiteral("blurry"), QStringLiteral("something new")};
    EXPECT_EQ(explain(reject, {top, reject}),
              QStringLiteral("Suggested for rejection\nThe top pick of this series (marked with a crown) is the one to "
                             "keep.\nThe photo is blurry"));
    top.category = Category::Worst; // no shot to keep: no such advice
    EXPECT_EQ(explain(reject, {top, reject}), QStringLiteral("Suggested for rejection\nThe photo is blurry"));
}
