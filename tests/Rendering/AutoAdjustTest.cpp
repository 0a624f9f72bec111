/*
 * Feeds simple pictures of coloured columns to the automatic adjustment and checks the tone, the
 * areas and the intents it returns. Pictures are 200 x 100, so column widths, masks and face
 * rectangles can be worked out by hand. Masks and faces are passed in ready-made, which leaves
 * only the decisions of the analysis to be tested. Some tests fix exact values, others only limits
 * or which of two cases gets more light.
 */
#include "Rendering/Automatic/AutoAdjust.h"

#include <QPainter>
#include <gmock/gmock.h>

namespace
{
struct Column {
    int width;
    QRgb color;
};

// The widths must add up to 200, because the image isn't filled first and the rest would hold
// random pixels.
QImage columns(const std::vector<Column> &columns)
{
    QImage image(200, 100, QImage::Format_RGB32);
    QPainter painter(&image);
    int x = 0;
    for (const Column &column : columns) {
        painter.fillRect(x, 0, column.width, 100, QColor(column.color));
        x += column.width;
    }
    return image;
}

AutoAdjustment analyzed(const QImage &photo, const PhotoMasks *masks = nullptr)
{
    return AutoAdjust::analyze(photo, {}, masks, 1).value();
}

// White marks the area and the second field is its share of the picture: left(60) covers 60 of 200
// columns, 0.3.
AreaMask left(int width)
{
    QImage mask = columns({{width, qRgb(255, 255, 255)}, {200 - width, qRgb(0, 0, 0)}});
    return {mask.convertToFormat(QImage::Format_Grayscale8), width / 200., false};
}
} // namespace

// Values that were computed apart from this program.
TEST(AutoAdjust, MeasuresTheWholePhoto)
{
    const auto grey = [](int value) { return qRgb(value, value, value); };
    EXPECT_EQ(analyzed(columns({{60, grey(20)}, {80, grey(70)}, {60, grey(180)}})).tone,
              (Tone{.exposure = 0.83, .contrast = 5, .shadows = 39, .blacks = -24, .vibrance = 25}.quantized()));
    EXPECT_EQ(analyzed(columns({{80, qRgb(60, 55, 48)}, {80, qRgb(140, 128, 112)}, {40, qRgb(210, 198, 180)}})).tone,
              (Tone{.whites = 27, .blacks = -40, .temperature = -25, .tint = 4, .vibrance = 18}.quantized()));
    EXPECT_EQ(analyzed(columns({{200, grey(127)}})).tone,
              (Tone{.contrast = 25, .whites = 40, .blacks = -40, .vibrance = 25}.quantized()));
}

TEST(AutoAdjust, ThingsKeepTheirColours)
{
    // The colour fills 120 of 200 columns, 60 percent. A large yellow, blue or green thing may not
    // be mistaken for tinted light and cooled or warmed away; 8 is the limit in both directions.
    const auto temperature = [](QRgb colour) {
        return std::abs(analyzed(columns({{120, colour}, {80, qRgb(90, 120, 20)}})).tone.temperature);
    };
    for (const QRgb colour : {qRgb(240, 190, 10), qRgb(60, 190, 220), qRgb(120, 200, 40)})
        EXPECT_LE(temperature(colour), 8);
}

TEST(AutoAdjust, LeavesAloneWhatIsMeantToBeBrightOrDark)
{
    const QRgb white = qRgb(252, 252, 252);
    EXPECT_EQ(analyzed(columns({{170, white}, {30, qRgb(90, 80, 70)}})).tone.exposure, 0) << "a white backdrop";
    EXPECT_EQ(analyzed(columns({{190, qRgb(8, 8, 14)}, {10, qRgb(255, 200, 90)}})).tone.exposure, 0)
        << "a night with lamps";

    // White around the subject, and a white sky: neither may turn grey.
    const QImage photo = columns({{60, qRgb(120, 90, 70)}, {140, white}});
    const AreaMask rest{left(60).image.copy(), 0.7, true};
    QImage skyImage = rest.image;
    skyImage.invertPixels();
    // The inverted mask covers the right 140 columns, 0.7 of the picture, so sky and subject meet
    // at column 60 without a gap or an overlap.
    PhotoMasks masks{.sky = SkyMask{skyImage, 0.7, {0.99, 0.99, 0.99}, 0.99}, .subject = left(60)};
    const AutoAdjustment found = analyzed(photo, &masks);
    EXPECT_EQ(found.intents[LocalArea::Sky].pick, 0);
    EXPECT_EQ(found.intents[LocalArea::Background].pick, 0);
    EXPECT_FALSE(found.areas.contains(LocalArea::Background));
    EXPECT_GT(found.intents[LocalArea::Subject].pick, 0);
}

TEST(AutoAdjust, FacesLimitTheLight)
{
    // A bright face before a dark wall.
    QImage photo = columns({{200, qRgb(40, 40, 40)}});
    QPainter(&photo).fillRect(80, 20, 40, 60, QColor(228, 216, 204));
    const double without = AutoAdjust::analyze(photo, {}, nullptr, 1)->tone.exposure;
    // The face in parts of the picture: 80 / 200, 20 / 100, 40 / 200 and 60 / 100. The same photo
    // without it asks for more light, which the bright face wouldn't stand.
    const auto with = AutoAdjust::analyze(photo, {{0.4, 0.2, 0.2, 0.6}}, nullptr, 1);
    EXPECT_TRUE(with->usedFaces);
    EXPECT_GE(without, 0.1);
    EXPECT_LT(with->tone.exposure, without);
    EXPECT_TRUE(with->intents.contains(LocalArea::Faces));
    EXPECT_FALSE(AutoAdjust::analyze({}, {}, nullptr, 1));
}

TEST(AutoAdjust, NothingBurnsForTheSakeOfAFace)
{
    // A dark face before a bright sky: the person gets the light, not the sky.
    const QList<QRectF> face{{0.05, 0.2, 0.2, 0.4}};
    const QRgb skin = qRgb(80, 55, 45);
    PhotoMasks masks{.people = left(60)};
    const auto dark = AutoAdjust::analyze(columns({{60, skin}, {140, qRgb(242, 245, 247)}}), face, &masks, 1);
    ASSERT_TRUE(dark && dark->usedFaces);
    // The sky is almost white already, so the whole photo may hardly gain exposure and the light
    // has to come through the area of the person.
    EXPECT_LE(dark->tone.exposure, 0.1);
    EXPECT_GT(dark->intents[LocalArea::People].pick, 0.6);
    EXPECT_GT(dark->areas[LocalArea::People].exposure, 0.4);

    // A white shirt takes no more light than keeps its folds.
    const auto withShirt = [&](QRgb shirt) {
        const QImage photo = columns({{50, skin}, {40, shirt}, {110, qRgb(200, 200, 205)}});
        masks.people = left(90);
        return AutoAdjust::analyze(photo, face, &masks, 1)->areas[LocalArea::People].exposure;
    };
    EXPECT_GT(withShirt(qRgb(60, 60, 90)), 0.3);
    // 238 is about 0.86 of full light, so less than a quarter of a stop would already turn it
    // white. The dark shirt has more than three stops left.
    EXPECT_LT(withShirt(qRgb(238, 238, 238)), 0.15);
}

TEST(AutoAdjust, DarkSkinInGoodLightStaysDark)
{
    const QList<QRectF> face{{0.4, 0.2, 0.2, 0.6}};
    const PhotoMasks masks{.people = left(120)};
    // Skin and wall are the same in both calls; only a patch of 8 x 10 pixels inside the face
    // changes. A bright shine tells that enough light falls on the skin, a dull one that it is
    // missing.
    const auto exposures = [&](int shine) {
        QImage photo = columns({{200, qRgb(170, 170, 175)}});
        QPainter painter(&photo);
        painter.fillRect(80, 20, 40, 60, QColor(110, 74, 58));
        painter.fillRect(96, 40, 8, 10, QColor(shine, shine - 20, shine - 35)); // on the forehead
        painter.end();
        const auto found = AutoAdjust::analyze(photo, face, &masks, 1);
        // Light can be given to the photo, the person or the face, so the sum is tested: none of
        // the three may make up for another unnoticed.
        return found->tone.exposure + found->areas[LocalArea::People].exposure +
               found->areas[LocalArea::Faces].exposure;
    };
    EXPECT_LT(exposures(235), 0.05);
    EXPECT_GT(exposures(120), 0.3) << "no light falls on it";
}
