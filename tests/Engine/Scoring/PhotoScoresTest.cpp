/*
 * Holds the scores to worked numbers, from the percentile and the exposure up to what base makes
 * of a photo's measures, its faces and the values of its folder. The overall score is a weighted
 * mean of the scores that exist, so a missing one drops out together with its weight. Reasons name
 * what is plainly wrong with a photo, and the later tests show which measures bring them about or
 * take them back.
 */
#include "Engine/Scoring/PhotoScores.h"

#include <gmock/gmock.h>

using namespace PhotoScores;
using testing::DoubleNear;
using testing::Optional;

namespace
{
constexpr double Small = 1e-9;
// Full marks for sharpness and exposure, so that whatever a test adds is what lowers a score.
const Measures Good{.sharpGlobal = 15000, .expMean = 0.45};
} // namespace

TEST(PhotoScores, PercentileSharesRanksAmongEquals)
{
    const QList<double> values = {1, 2, 2, 2, 5, 6, 7, 9};
    EXPECT_EQ(percentile(1, values), 0);
    EXPECT_EQ(percentile(9, values), 100);
    // The three twos hold the ranks 1 to 3 counted from 0, so each gets the middle one, 2 of 7,
    // which is 28.6.
    EXPECT_DOUBLE_EQ(percentile(2, values), 2.0 / 7 * 100);
}

TEST(PhotoScores, ExposureIsJudgedOnTheFaceWhereThereIsOne)
{
    EXPECT_EQ(exposureScore(0.45, 0.05, 0.1, {}), 100);
    EXPECT_NEAR(exposureScore(0.45, 0.15, 0.3, {}), 50, Small);
    EXPECT_NEAR(exposureScore(0.05, 0, 0, {}), 70, Small);
    // With a face brightness the first three numbers no longer count. 0.85 lies as far above 0.45
    // as 0.05 lies below it, so both give 70.
    EXPECT_NEAR(exposureScore(0.05, 1, 1, 0.85), 70, Small);
    EXPECT_EQ(exposureScore(0.45, 0, 0, 0), 25);
}

TEST(PhotoScores, WithoutFacesOnlyThePictureCounts)
{
    const Base photo = base(Good, {}, {});
    EXPECT_NEAR(*photo.scores.sharpness, 100, Small);
    // What can't be judged stays empty. A 0 in its place would pull the overall score down.
    EXPECT_FALSE(photo.scores.eyes || photo.scores.smile || photo.scores.aesthetic || photo.scores.taste);
    EXPECT_NEAR(*photo.scores.overall, 100, Small);
    // 600 is log 2 / log 50 of the way from 300 to 15,000.
    const Base soft = base({.sharpGlobal = 600, .expMean = 0.45}, {}, {});
    EXPECT_NEAR(*soft.scores.sharpness, 17.7183824, 1e-6);
    EXPECT_EQ(soft.reasons, QStringList{"blurry"});
    // Sharpness weighs 0.3 and exposure 0.05, shared out over 0.35, which gives 29.47. The blurry
    // photo keeps 0.6 of that, 17.68.
    EXPECT_NEAR(*soft.scores.overall, (17.7183824 * 0.3 + 100 * 0.05) / 0.35 * 0.6, 1e-6);
}

TEST(PhotoScores, FacesWeighByTheirSize)
{
    // The second is no subject beside the first, the third hardly one by itself.
    const FaceRow large{.area = 0.05, .eyesOpen = 0.2, .smile = 0.5, .sharpness = 0.2, .brightness = 0.9};
    const FaceRow beside{.area = 0.012, .eyesOpen = 0, .smile = 1, .sharpness = 1};
    const Base portrait = base(Good, {large, beside}, {});
    EXPECT_EQ(portrait.subject, 1);
    EXPECT_THAT(portrait.subjectSharp, Optional(DoubleNear(20, Small)));
    EXPECT_THAT(portrait.scores.eyes, Optional(DoubleNear(20, Small)));
    EXPECT_THAT(portrait.scores.smile, Optional(DoubleNear(50, Small)));
    EXPECT_EQ(portrait.reasons, (QStringList{"face out of focus", "eyes closed"}));

    const Base tiny = base(Good, {{.area = 0.0005, .eyesOpen = 0, .sharpness = 0}}, {});
    EXPECT_FALSE(tiny.scores.eyes || tiny.subjectSharp);
    EXPECT_NEAR(*tiny.scores.sharpness, 100, Small);

    // Halfway between a face too small to count and one that counts in full. Closed eyes therefore
    // give 50 instead of 0, and the sharpness is the middle of 50 for the face and 100 for the
    // picture. The eyes also weigh less, 0.125, which makes the overall score 71.05.
    const Base half = base(Good, {{.area = 0.00275, .eyesOpen = 0, .sharpness = 0.5}}, {});
    EXPECT_NEAR(*half.scores.eyes, 50, Small);
    EXPECT_NEAR(*half.scores.sharpness, 75, Small);
    EXPECT_NEAR(*half.scores.overall, (75 * 0.3 + 50 * 0.125 + 100 * 0.05) / (0.3 + 0.125 + 0.05), Small);
}

TEST(PhotoScores, SmallFoldersHaveFixedScales)
{
    TasteModel taste;
    taste.rawMean = 1;
    taste.rawStd = 2;
    taste.weight = 0.3;
    const QList<double> seven = {1, 2, 3, 4, 5, 6, 7};
    const Measures photo{.sharpGlobal = 15000, .expMean = 0.45, .aesthetic = 5, .taste = 3};
    const Base few = base(photo, {}, {seven, seven, taste});
    EXPECT_NEAR(*few.scores.aesthetic, 40, Small);
    // A raw taste of 3 lies one deviation of 2 above the mean of 1, which gives 75.
    EXPECT_NEAR(*few.scores.taste, 75, Small);
    EXPECT_NEAR(*few.scores.overall, (100 * 0.3 + 40 * 0.3 + 75 * 0.3 + 100 * 0.05) / 0.95, Small);
    // The eighth value switches to percentiles: 5 has rank 4 of 7 and 3 has rank 2 of 7, whatever
    // the mean and deviation of the model are.
    const Base many = base(photo, {}, {seven + QList<double>{8}, seven + QList<double>{8}, taste});
    EXPECT_NEAR(*many.scores.aesthetic, 4.0 / 7 * 100, Small);
    EXPECT_NEAR(*many.scores.taste, 2.0 / 7 * 100, Small);
}

TEST(PhotoScores, NewerMeasuresMendPlainlyWrongVerdicts)
{
    // A petal has no contrast, a shaken street has some.
    const Measures petal{.sharpGlobal = 400, .expMean = 0.45, .focus = 0.4};
    // Focus overrules the contrast at both ends: 0.4 clears the petal in spite of 400, and 0.1
    // condemns the street in spite of 4000. With a face in the picture the same fault is put down
    // to the face.
    const Measures shaken{.sharpGlobal = 4000, .expMean = 0.45, .focus = 0.1};
    EXPECT_EQ(base(petal, {}, {}).reasons, QStringList());
    EXPECT_EQ(base(shaken, {}, {}).reasons, QStringList{"blurry"});
    EXPECT_EQ(base(shaken, {{.area = 0.05, .sharpness = 0.9, .brightness = 0.5}}, {}).reasons,
              QStringList{"face out of focus"});
    // In between nothing changes.
    const Measures doubtful{.sharpGlobal = 400, .expMean = 0.45, .focus = 0.22};
    EXPECT_EQ(base(doubtful, {}, {}).reasons, QStringList{"blurry"});

    // A kite in the sky: faultless, though there is little to see and the others have the better light.
    Measures kite{.sharpGlobal = 650, .expMean = 0.45, .focus = 0.3, .aesthetic = 4};
    Folder others{.aesthetics = {4, 5, 5, 5, 6, 6, 6, 6}};
    const double spared = *base(kite, {}, others).scores.overall;
    // Only a taste that is known speaks against it.
    kite.taste = 1;
    others.tastes = {1, 2, 3, 4, 5, 6, 7, 8};
    others.taste = TasteModel{.weight = 0};
    // The kite has the lowest taste of the eight, yet with a weight of 0 the score must be the
    // same to the last bit.
    EXPECT_EQ(*base(kite, {}, others).scores.overall, spared);
    others.taste->weight = 0.3;
    EXPECT_LT(*base(kite, {}, others).scores.overall, 35);
    others.taste.reset();
    kite.focus.reset();
    // Without a focus value nothing spares the kite and it falls below 35; with one it ended
    // between 35 and 40.
    const double before = *base(kite, {}, others).scores.overall;
    EXPECT_LT(before, 35);
    EXPECT_GT(spared, 35);
    EXPECT_LT(spared, 40);

    Measures light = Good;
    light.expTop = 0.5;
    EXPECT_EQ(base(light, {}, {}).reasons, QStringList{"underexposed"});
    EXPECT_EQ(base(light, {{.area = 0.05, .brightness = 0.5}}, {}).reasons, QStringList());
    // Back to a full top, or the checks below would still find the photo underexposed.
    light.expTop = 1;
    // Nearly all black, but a top of 0.8 shows that something in it is properly lit.
    const Measures moon{.sharpGlobal = 15000, .expMean = 0.03, .expClipLow = 0.97, .expTop = 0.8};
    EXPECT_EQ(base(moon, {}, {}).reasons, QStringList());
    light.expBlown = 0.4;
    EXPECT_EQ(base(light, {}, {}).reasons, QStringList()); // a red flower
    // Blown colour alone was no fault. Together with clipped light it is one, unless a face of
    // good brightness speaks for the exposure.
    light.expClipHigh = 0.04;
    EXPECT_EQ(base(light, {}, {}).reasons, QStringList{"overexposed"});
    EXPECT_EQ(base(light, {{.area = 0.05, .brightness = 0.6}}, {}).reasons, QStringList());
}
