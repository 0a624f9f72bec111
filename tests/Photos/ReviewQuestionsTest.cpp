#include "Photos/ReviewQuestions.h"

#include <gtest/gtest.h>

namespace
{
Photo suggested(const char *id, double overall, Category category, int stars = 3)
{
    Photo photo;
    photo.id = QString::fromLatin1(id);
    photo.analyzed = true;
    photo.category = category;
    photo.scores.overall = overall;
    photo.ratingAuto = true;
    photo.rating = stars;
    return photo;
}

QString why(const PhotoList &photos, const QHash<int, double> &medians = {}, double tasteWeight = 0.1)
{
    QStringList texts;
    for (const ReviewStep &step : ReviewQuestions::build(photos, {{1, {0, 1}}}, medians, tasteWeight))
        texts.append(step.why);
    return texts.join(u'|');
}

QString chips(const Photo &photo)
{
    QStringList texts;
    for (const ReviewStep &step : ReviewQuestions::build({photo}, {}, {{0, 60}}, 0.1)) {
        for (const ReviewSignal &chip : step.chips)
            texts.append(chip.label + u' ' + chip.value + u"+-="[int(chip.tone)]);
    }
    return texts.join(u'|');
}
} // namespace

TEST(ReviewQuestions, AskAboutDoubtfulSinglePhotos)
{
    Photo photo = suggested("a", 60, Category::Maybe);
    const Photo best = suggested("b", 80, Category::Best, 4);
    EXPECT_EQ(why({photo, best}, {{0, 70}}), QString());
    EXPECT_EQ(why({photo, best}, {{0, 63}}), QStringLiteral("Unsure because it sits right between 2★ and 3★."));
    photo.scores.taste = 35.1;
    EXPECT_EQ(why({photo, best}, {{0, 70}}), QString());
    photo.scores.taste = 35;
    EXPECT_EQ(
        why({photo, best}, {{0, 57}}),
        QStringLiteral(
            "Unsure because the scores like it much more than your taste does and it sits right between 2★ and 3★."));
    EXPECT_EQ(chips(photo), QStringLiteral("Score 60+|Your taste 35-"));
    EXPECT_EQ(why({photo, best}, {{0, 70}}, 0), QString()) << "a taste that is only guessed";
    photo.scores = {};
    photo.scores.overall = 77;
    EXPECT_EQ(why({photo, best}, {{0, 70}}),
              QStringLiteral("Unsure because it's just under the bar for the best photos (4★)."));
    photo.scores.overall = 81;
    photo.reasons = {QStringLiteral("underexposed")};
    EXPECT_EQ(why({photo, best}, {{0, 70}}),
              QStringLiteral("Unsure because its light keeps it from the best photos (4★)."));
    photo.ratingAuto = false;
    EXPECT_EQ(why({photo, best}, {{0, 70}}), QString()) << "the user's own stars are never in question";
}

TEST(ReviewQuestions, AskAboutCloseCallsInABurst)
{
    Photo first = suggested("a", 65, Category::Maybe, 4);
    Photo second = suggested("b", 60, Category::Maybe, 3);
    first.groupID = second.groupID = 1;
    first.groupSize = second.groupSize = 2;
    EXPECT_EQ(why({first, second}), QStringLiteral("The top two shots are only 5 point(s) apart."));
    second.scores.overall = 64.6;
    EXPECT_EQ(why({first, second}), QStringLiteral("The top shots score the same."));
    second.scores.overall = 59.9;
    EXPECT_EQ(why({first, second}), QString());
    second.scores.overall = 65;
    first.ratingAuto = false;
    second.category = Category::Worst;
    second.rating = 1;
    EXPECT_FALSE(why({first, second}).contains(QLatin1String("top"))) << "nothing but a suggested reject is open";
}

TEST(ReviewQuestions, AskAboutMomentsWithoutAFaultlessShot)
{
    Photo top = suggested("a", 35, Category::Maybe, 2);
    Photo other = suggested("b", 20, Category::Worst, 1);
    top.groupID = other.groupID = 1;
    top.groupSize = other.groupSize = 2;
    top.reasons = other.reasons = {QStringLiteral("face out of focus")};
    EXPECT_EQ(why({top, other}), QStringLiteral("Even the best shot has a fault (face out of focus)."));
    Photo alone = suggested("c", 35, Category::Maybe, 2);
    alone.reasons = {QStringLiteral("eyes closed")};
    EXPECT_EQ(why({alone}), QStringLiteral("Unsure because someone may have blinked."));
    EXPECT_EQ(chips(alone), QStringLiteral("Score 35=|Eyes closed -"));
}

TEST(ReviewQuestions, AskAboutBorderlineRejects)
{
    Photo photo = suggested("a", 29.9, Category::Worst, 1);
    photo.reasons = {QStringLiteral("blurry"), QStringLiteral("eyes closed"), QStringLiteral("overexposed")};
    EXPECT_EQ(chips(photo), QString());
    photo.scores.overall = 30;
    EXPECT_EQ(why({photo}),
              QStringLiteral(
                  "Suggested as a reject (blurry, eyes closed, overexposed), but it scores 30, close to the cut."));
    EXPECT_EQ(chips(photo), QStringLiteral("Score 30=|Reject below 35=|Blurry -|Eyes closed -"));
    photo.reasons = {QStringLiteral("softer than similar shots")};
    photo.scores.overall = 34.5;
    EXPECT_EQ(chips(photo), QStringLiteral("Score 35=|Reject below 35=|A similar shot is better -"));
    photo.scores.overall = 35;
    EXPECT_EQ(why({photo}), QStringLiteral("Suggested as a reject only because a similar shot is better (softer than "
                                           "similar shots); on its own it scores 35."));
}
