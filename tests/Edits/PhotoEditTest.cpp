#include "SomeEdits.h"

#include <QMetaEnum>
#include <gtest/gtest.h>

TEST(PhotoEdit, SlidersRoundInOneWay)
{
    const struct {
        Adjustment adjustment;
        double value;
        double rounded;
        const char *text;
    } cases[] = {
        {Adjustment::Exposure, 0.125, 0.13, "+0.13"}, {Adjustment::Exposure, -0.125, -0.13, "-0.13"},
        {Adjustment::Exposure, -0.004, 0, "0.00"},    {Adjustment::Exposure, 9, 5, "+5.00"},
        {Adjustment::Contrast, 12.5, 13, "+13"},      {Adjustment::Contrast, -250, -100, "-100"},
        {Adjustment::Clarity, -0.4, 0, "0"},
    };
    for (const auto &one : cases) {
        const AdjustmentInfo &info = AdjustmentInfo::of(one.adjustment);
        const double rounded = info.quantized(one.value);
        EXPECT_DOUBLE_EQ(rounded, one.rounded);
        EXPECT_FALSE(std::signbit(rounded) && rounded == 0);
        EXPECT_EQ(info.quantized(rounded), rounded);
        EXPECT_EQ(info.format(rounded), QLatin1String(one.text));
    }
}

TEST(PhotoEdit, EachSliderHasItsValue)
{
    EXPECT_EQ(QMetaEnum::fromType<Adjustment>().keyCount(), int(AdjustmentInfo::Count));
}

TEST(PhotoEdit, ManualAndAutomaticValuesAddUp)
{
    const Tone manual{.exposure = 7.3, .contrast = -90};
    EXPECT_EQ(PhotoEdit::resolve(manual, {}, 1), manual);
    EXPECT_EQ(PhotoEdit::resolve(manual, Tone{.contrast = -40}, 0), manual);
    EXPECT_EQ(PhotoEdit::resolve(manual, Tone{.contrast = -40}, 0.5), (Tone{.exposure = 5, .contrast = -100}));

    PhotoEdit edit;
    edit.autoAmount = 0.5;
    LocalEdit &sky = edit.areas[LocalArea::Sky];
    sky = {{.exposure = 0.1}, Tone{.exposure = 1}, AreaIntent{{.exposure = -1}, {.exposure = 0.4}, 0.6}};
    EXPECT_DOUBLE_EQ(edit.localTone(LocalArea::Sky).exposure, 0.6);
    sky.level = 0.5;
    EXPECT_DOUBLE_EQ(edit.localTone(LocalArea::Sky).exposure, 0.3);
    sky.level = -1.7;
    EXPECT_DOUBLE_EQ(edit.localTone(LocalArea::Sky).exposure, -0.9);
    edit.applyRecommendedAreaAuto(LocalArea::Sky);
    EXPECT_EQ(edit.areas[LocalArea::Sky].level, 0.6);
    EXPECT_FALSE(edit.areas[LocalArea::Sky].automatic);
}

TEST(PhotoEdit, KnowsWhatItChangesAndWhatItNeeds)
{
    using Areas = QList<LocalArea>;
    const auto with = [](auto change) {
        PhotoEdit edit;
        change(edit);
        return edit;
    };
    const auto look = [&](MonochromeFilter filter, double sky, double skin) {
        return with([&](PhotoEdit &e) { e.blackWhite = BlackWhite{.filter = filter, .sky = sky, .skin = skin}; });
    };
    const struct {
        PhotoEdit edit;
        bool isNeutral;
        Areas areas;
    } cases[] = {
        {{}, true, {}},
        {look(MonochromeFilter::Auto, -0.5, 0), false, {LocalArea::Sky}},
        {look(MonochromeFilter::Auto, -0.5, 0.3), false, {LocalArea::Sky, LocalArea::Faces}},
        {look(MonochromeFilter::Red, -0.5, 0.3), false, {}},
        {with([](PhotoEdit &e) { e.grade = ColorGrade{.intensity = 0, .fade = 1}; }), true, {}},
        {with([](PhotoEdit &e) { e.grade = ColorGrade{.fade = 0.2}; }), false, {LocalArea::Faces}},
        {with([](PhotoEdit &e) { e.areas[LocalArea::People]; }), true, {}},
        {with([](PhotoEdit &e) {
             e.crop = Crop{{0, 0, 0.99995, 1}};
         }),
         true,
         {}},
        {with([](PhotoEdit &e) {
             e.crop = Crop{{0, 0, 1, 1}, 0.004};
         }),
         false,
         {}},
        {with([](PhotoEdit &e) {
             e.faceAdjustments = {{{}, {}}};
         }),
         true,
         {}},
        {with([](PhotoEdit &e) {
             e.faceAdjustments = {{{}, {.tint = 1}}};
         }),
         false,
         {LocalArea::Faces}},
    };
    for (const auto &one : cases) {
        EXPECT_EQ(one.edit.isNeutral(), one.isNeutral) << &one - cases;
        EXPECT_EQ(one.edit.maskedAreas(), one.areas) << &one - cases;
    }
}

TEST(PhotoEdit, TurnsWithItsPhoto)
{
    const PhotoEdit edit = fullEdit();
    const PhotoEdit once = edit.turned(1);
    EXPECT_TRUE(once.crop->isClose({{0.2, 0.1, 0.6, 0.5}, 1.5}));
    EXPECT_NEAR(once.faceAdjustments[1].target.rect->left(), 1 - 0.51, 1e-9);
    EXPECT_FALSE(once.upright);
    for (const int back : {-1, 3})
        EXPECT_EQ(once.turned(back).upright, edit.upright);
    EXPECT_EQ(once.turned(1), edit.turned(2));
    EXPECT_EQ(edit.turned(2).upright, (Upright{-0.123456789, -0.01}));
    EXPECT_EQ(edit.turned(-4), edit);
    EXPECT_EQ(edit.turned(-1), edit.turned(3));
}

// The same photo straightened by the slider of any editor must lose as little as possible.
TEST(PhotoEdit, StraightenedFramesStayInThePhoto)
{
    const Crop whole{{0, 0, 1, 1}, 3};
    const Crop fitted = whole.shrunkToFit({3000, 2000});
    EXPECT_NEAR(fitted.rect.x(), 0.035573, 1e-6);
    EXPECT_NEAR(fitted.rect.width(), 0.928854, 1e-6);
    EXPECT_TRUE(fitted.fits({3000, 2000}));
    EXPECT_FALSE((Crop{fitted.rect.adjusted(0, 0, 0.001, 0.001), 3}.fits({3000, 2000})));
    for (int orientation = 1; orientation <= 8; ++orientation)
        EXPECT_TRUE(fitted.reoriented(orientation).stored(orientation).isClose(fitted));
}

TEST(PhotoEdit, FacesAreFoundAgain)
{
    PhotoEdit edit;
    const FaceTarget eyes{QRectF(0.3, 0.3, 0.1, 0.1), FacePart::Eyes};
    FaceTarget moved = eyes;
    moved.rect->translate(0.02, 0);
    FaceTarget other = eyes;
    other.rect->translate(0.03, 0);
    edit.setFaceTone({.exposure = 0.5}, eyes);
    EXPECT_EQ(edit.faceTone(moved).exposure, 0.5);
    EXPECT_TRUE(edit.faceTone(other).isNeutral());
    EXPECT_TRUE(edit.faceTone({{}, FacePart::Eyes}).isNeutral());
    edit.setFaceTone({.exposure = 0.75}, moved);
    EXPECT_EQ(edit.faceAdjustments, (QList<FaceAdjustment>{{eyes, {.exposure = 0.75}}}));
    EXPECT_EQ(moved.regionIndex({*other.rect, *eyes.rect}), 0);
    EXPECT_EQ((FaceTarget{QRectF(0.8, 0.8, 0.1, 0.1)}.regionIndex({*other.rect})), -1);
    edit.setFaceTone({}, moved);
    EXPECT_TRUE(edit.faceAdjustments.isEmpty());

    // All faces' skin is an area, with an automatic part of its own.
    edit.areas[LocalArea::Faces].automatic = Tone{.contrast = 20};
    edit.autoAmount = 1;
    edit.setFaceTone({}, {});
    EXPECT_EQ(edit.areas[LocalArea::Faces].manual.contrast, -20);
    EXPECT_TRUE(edit.faceTone({}).isNeutral());
}

TEST(PhotoEdit, AutoEditComesAndGoes)
{
    const AreaIntent intent{{}, {.exposure = 1}, 0.3};
    AutoAdjustment found{.tone = {.exposure = 0.4}, .intents = {{LocalArea::Sky, intent}, {LocalArea::People, intent}}};
    PhotoEdit edit;
    edit.areas[LocalArea::Subject] = {{.contrast = 5}, {}, intent, 1};
    edit.areas[LocalArea::People] = {{.contrast = 5}};
    edit.applyAuto(found, 0.8, {}, true);
    EXPECT_EQ(edit.automatic, found.tone);
    EXPECT_EQ(edit.areas[LocalArea::Subject], (LocalEdit{{.contrast = 5}}));
    EXPECT_EQ(edit.areas[LocalArea::Sky].level, 0.3);
    edit.applyAuto(found, 0.1, QMap<LocalArea, double>{{LocalArea::People, -1}}, false);
    EXPECT_EQ(edit.autoAmount, 0.8);
    EXPECT_FALSE(edit.areas[LocalArea::Sky].level);
    edit.removeAuto();
    EXPECT_FALSE(edit.areas.contains(LocalArea::Sky));
    EXPECT_EQ(edit.areas[LocalArea::People], (LocalEdit{{.contrast = 5}, {}, intent}));
    EXPECT_EQ(edit.autoAmount, 0);
}
