#include "Edits/BlackWhite.h"
#include "Edits/ColorGrade.h"
#include "Edits/OKLab.h"

#include <gtest/gtest.h>

namespace
{
double lightnessOf(const ColorTriple &pixel)
{
    return OKLab::fromPixel(pixel).x;
}

double distance(const ColorTriple &a, const ColorTriple &b)
{
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) + std::abs(a.z - b.z);
}
} // namespace

TEST(Looks, FiltersMakeTheirColoursBrighter)
{
    const ColorTriple blue = OKLab::swatch(262, 0.5, 0.12);
    BlackWhite look{.filter = MonochromeFilter::Neutral};
    EXPECT_NEAR(lightnessOf(look.map(blue)), lightnessOf(blue), 1e-6);
    look.manual[5] = 0.5;
    EXPECT_NEAR(lightnessOf(look.map(blue)), lightnessOf(blue) + 0.11, 0.001);
    look = {.filter = MonochromeFilter::Red, .black = 0.1};
    EXPECT_LT(lightnessOf(look.map(blue)), lightnessOf(blue) - 0.1);
    EXPECT_GT(lightnessOf(look.map(OKLab::swatch(29, 0.5, 0.12))), 0.6);
    // Levels are the automatic filter's.
    EXPECT_GT(look.map({0.02, 0.02, 0.02}).x, 0.01);
    look.filter = MonochromeFilter::Auto;
    EXPECT_EQ(look.map({0, 0, 0}).x, 0);
    for (int band = 0; band < 8; ++band) {
        EXPECT_EQ(BlackWhite::response(band, BlackWhite::bands()[band]), 1);
        EXPECT_EQ(BlackWhite::response(band, BlackWhite::bands()[(band + 1) % 8]), 0);
    }
}

TEST(Looks, GradesTintAndSpareSkin)
{
    const ColorTriple skin = OKLab::swatch(52, 0.6, 0.1);
    EXPECT_LT(distance(ColorGrade().map(skin, false), skin), 1e-6);
    const ColorGrade fade{.fade = 1};
    EXPECT_NEAR(lightnessOf(fade.map({0, 0, 0}, false)), 0.09, 1e-3);
    EXPECT_LT(distance(fade.map({1, 1, 1}, false), {1, 1, 1}), 1e-3);
    const ColorGrade cool{.midtones = {235, 0.5}};
    const auto moved = [&](bool protectSkin) {
        const ColorTriple before = OKLab::fromPixel(skin);
        const ColorTriple after = OKLab::fromPixel(cool.map(skin, protectSkin));
        return std::hypot(after.y - before.y, after.z - before.z);
    };
    EXPECT_NEAR(moved(true), 0.3 * moved(false), 1e-3);
    EXPECT_FALSE((ColorGrade{.intensity = 0, .fade = 1}.isInEffect()));
}

TEST(Looks, PresetsSuitThePhoto)
{
    const auto ids = [](std::initializer_list<const char *> names) { return QStringList(names.begin(), names.end()); };
    EXPECT_EQ(ColorGrade::suggestions({.people = true, .warm = 0.4, .blue = 0.35}, false),
              ids({"teal-orange", "golden", "blue-hour"}));
    EXPECT_EQ(ColorGrade::suggestions({}, false), ids({"cool"}));
    EXPECT_EQ(ColorGrade::suggestions({.people = true}, true), ids({"split", "sepia"}));
    for (const ColorGrade::Named &preset : ColorGrade::presets())
        EXPECT_TRUE(preset.grade.isInEffect() && preset.grade.preset == preset.id);
}
