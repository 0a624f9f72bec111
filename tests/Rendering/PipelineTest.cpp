/*
 * Draws whole edits with EditRenderer and compares the pixels with SlowDevelopment, with values
 * from the formulas, or with another drawing of the same photo. drawn() is the way into the
 * renderer for the tests, with masks and an overlay where they are needed. The limits are mostly
 * one step of a byte, which allows for rounding; only the two sizes of a photo are compared by
 * their mean difference.
 */
#include "Rendering/EditRenderer.h"
#include "SlowDevelopment.h"
#include "TestPictures.h"

#include "Edits/LocalAreas.h"

#include <gmock/gmock.h>
#include <thread>

namespace
{
QImage drawn(const QImage &image, const PhotoEdit &edit, const EditMasks &masks = {},
             std::optional<LocalArea> overlay = {})
{
    // Each drawing gets its own renderer, so nothing that one of them keeps can reach the next.
    return EditRenderer().renderNow({.image = image, .edit = edit, .masks = masks, .overlay = overlay});
}

PhotoEdit withTone(const Tone &tone)
{
    PhotoEdit edit;
    edit.manual = tone;
    return edit;
}

// The values go by position, so a field that is inserted into Tone shifts those after it.
const Tone everySlider{0.4, 20, -60, 50, 10, -10, 10, 5, 30, 5, 30, 62, 10};

// White in the left part.
AreaMask leftMask(int width, int height, int white)
{
    QImage image(width, height, QImage::Format_Grayscale8);
    image.fill(0);
    for (int y = 0; y < height; ++y)
        std::fill_n(image.scanLine(y), white, uchar(255));
    return {image, double(white) / width, false};
}

PhotoEdit everything()
{
    PhotoEdit edit = withTone(everySlider);
    edit.areas[LocalArea::Sky].manual = {.exposure = -0.5, .contrast = 15, .highlights = -40, .texture = 20};
    // Sliders count to 100 where the definitions take a share: this is the same as deepen(0.6).
    edit.depth = 60;
    edit.grade = ColorGrade::presets().first().grade;
    return edit;
}

EditMasks skyMask()
{
    // Much smaller than the pictures it is used on, so the renderer has to stretch it; 150 of 320
    // columns are a coverage of about 0.47.
    return {.areas = {{LocalArea::Sky, leftMask(320, 214, 150)}}};
}
} // namespace

// The picture is small enough to be its own small copy, so both follow the same definitions.
TEST(Pipeline, MatchesTheDefinitionsOfItsFilters)
{
    const QImage picture = testPicture(333, 221);
    SlowDevelopment slow(picture);
    slow.adjust(everySlider);
    // Both sides use the same sliders; one step of difference is left for the rounding to bytes.
    EXPECT_LE(worst(drawn(picture, withTone(everySlider)), slow.image()), 1);

    SlowDevelopment deep(picture);
    deep.deepen(0.6);
    PhotoEdit edit;
    edit.depth = 60;
    EXPECT_LE(worst(drawn(picture, edit), deep.image()), 1);
}

// Results that were computed by hand from the formulas.
TEST(Pipeline, FlatColorsBecomeWhatTheSlidersSay)
{
    struct Case {
        QRgb color;
        Tone tone;
        QRgb expected;
    };
    // Exposure counts in linear light: 128 is 0.216 there, doubled 0.432, which is encoded as 176.
    // Saturation -100 weighs the encoded values instead: red becomes 0.2126 * 255 = 54.
    const Case cases[] = {
        {qRgb(128, 128, 128), {.exposure = 1}, qRgb(176, 176, 176)},
        {qRgb(128, 128, 128), {.exposure = -1}, qRgb(92, 92, 92)},
        {qRgb(100, 100, 100),
         {.exposure = 0.5, .contrast = 30, .whites = 20, .blacks = -10, .temperature = 20},
         qRgb(124, 119, 115)},
        {qRgb(180, 120, 80),
         {.exposure = 0.3, .contrast = 25, .tint = -10, .vibrance = 40, .saturation = 10},
         qRgb(214, 132, 72)},
        {qRgb(255, 255, 255), {.temperature = 100}, qRgb(255, 248, 213)},
        {qRgb(255, 0, 0), {.saturation = -100}, qRgb(54, 54, 54)},
        {qRgb(90, 140, 200), {.saturation = -100}, qRgb(134, 134, 134)},
        {qRgb(0, 0, 0), {.dehaze = -50}, qRgb(48, 48, 48)},
        {qRgb(255, 255, 255), {.whites = -100}, qRgb(228, 228, 228)},
        {qRgb(77, 88, 99), {}, qRgb(77, 88, 99)},
    };
    // The size is odd on purpose of the rows: 47 pixels don't fill whole groups of four or eight.
    // On a failure the colour is drawn again to name it.
    for (const Case &c : cases)
        EXPECT_LE(worst(drawn(flat(47, 33, c.color), withTone(c.tone)), flat(47, 33, c.expected)), 1)
            << QColor(c.color).name().toStdString() << " became "
            << QColor(drawn(flat(47, 33, c.color), withTone(c.tone)).pixel(5, 5)).name().toStdString();
}

TEST(Pipeline, AnySizeOfThePhotoLooksTheSame)
{
    const QImage large = testPicture(3000, 2002);
    const QImage small = large.scaled(1500, 1001, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    // One picture is edited and then halved, the other halved and then edited. They agree only if
    // the filters scale their radii with the picture.
    const QImage reduced =
        drawn(large, everything(), skyMask()).scaled(1500, 1001, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    EXPECT_LT(meanDifference(reduced, drawn(small, everything(), skyMask())), 1.5);
}

TEST(Pipeline, SeveralPicturesCanBeDrawnAtOnce)
{
    const QImage picture = testPicture(1281, 855);
    const QImage expected = drawn(picture, everything(), skyMask());
    std::vector<std::thread> threads;
    std::array<int, 3> differences{};
    // Each thread writes to its own element, so no lock is needed, and the pictures they share are
    // only read.
    for (int &difference : differences)
        threads.emplace_back([&] { difference = worst(expected, drawn(picture, everything(), skyMask())); });
    // All threads have to end before the differences are read.
    for (std::thread &thread : threads)
        thread.join();
    EXPECT_THAT(differences, testing::Each(0));
}

TEST(Pipeline, AreasAndFacesChangeWhereTheirMasksLie)
{
    const QImage grey = flat(400, 300, qRgb(128, 128, 128));
    const int brighter = 176; // by one stop
    const auto left = [](const QImage &image) { return qGreen(image.pixel(60, 150)); };
    const auto right = [](const QImage &image) { return qGreen(image.pixel(340, 150)); };
    const Tone stop{.exposure = 1};

    PhotoEdit sky;
    sky.areas[LocalArea::Sky].manual = stop;
    // Half of the mask is white, so its edge is at x = 200 in the picture, far from the points at
    // 60 and 340.
    const AreaMask mask = leftMask(100, 75, 50);
    const QImage withSky = drawn(grey, sky, {.areas = {{LocalArea::Sky, mask}}});
    EXPECT_NEAR(left(withSky), brighter, 1);
    EXPECT_EQ(right(withSky), 128);
    EXPECT_EQ(drawn(grey, sky), grey) << "an area that wasn't found";

    PhotoEdit background;
    background.areas[LocalArea::Background].manual = stop;
    // The same image with the last value set: now the black part counts, and the right side
    // becomes brighter.
    const AreaMask inverted{mask.image, 0.5, true};
    const QImage withBackground = drawn(grey, background, {.areas = {{LocalArea::Background, inverted}}});
    EXPECT_EQ(left(withBackground), 128);
    EXPECT_NEAR(right(withBackground), brighter, 1);

    PhotoEdit faces;
    faces.areas[LocalArea::Faces].manual = stop;
    // The box covers x from 40 to 80 and y from 120 to 180, with the left point in its centre.
    const QImage withFaces = drawn(grey, faces, {.faceRects = {{0.1, 0.4, 0.1, 0.2}}});
    EXPECT_NEAR(left(withFaces), brighter, 1) << "known by its box only";
    EXPECT_EQ(right(withFaces), 128);

    // The eyes of all faces come first, then those of the face on the right, which are brighter by two stops.
    const auto region = [](double x) {
        const QImage white = leftMask(64, 64, 64).image;
        return FaceRegionMasks{{x, 0.4, 0.1, 0.2}, white, white, white, white};
    };
    PhotoEdit eyes;
    // An empty rect means the eyes of all faces. The face on the right gets both stops: 0.216 * 4
    // = 0.863 in linear light, encoded about 239, hence the limit of 230.
    eyes.faceAdjustments = {{{region(0.8).rect, FacePart::Eyes}, stop}, {{{}, FacePart::Eyes}, stop}};
    const QImage withEyes = drawn(grey, eyes, {.faceRegions = {region(0.1), region(0.8)}});
    EXPECT_NEAR(left(withEyes), brighter, 1);
    EXPECT_GT(right(withEyes), 230);
    EXPECT_EQ(qGreen(withEyes.pixel(200, 150)), 128);
}

TEST(Pipeline, LooksKeepToTheirRules)
{
    const QImage skin = flat(120, 90, qRgb(200, 150, 120));
    PhotoEdit monochrome;
    monochrome.blackWhite = BlackWhite{.filter = MonochromeFilter::Red};
    const QRgb grey = drawn(skin, monochrome).pixel(60, 45);
    EXPECT_EQ(qRed(grey), qGreen(grey));
    EXPECT_EQ(qGreen(grey), qBlue(grey));

    PhotoEdit graded;
    graded.grade = ColorGrade{.midtones = {240, 0.6}};
    // The box reaches from (24, 18) to (96, 72) and so contains the point that is compared.
    const EditMasks face{.faceRects = {{0.2, 0.2, 0.6, 0.6}}};
    const int before = qBlue(skin.pixel(60, 45));
    const int free = qBlue(drawn(skin, graded).pixel(60, 45)) - before;
    const int safe = qBlue(drawn(skin, graded, face).pixel(60, 45)) - before;
    EXPECT_GT(free, 10);
    // The 1 makes up for the integer division and for rounding in the pixels.
    EXPECT_LE(safe, free / 2 + 1) << "skin keeps at least half of its color";

    // On a black picture without edits, whatever is visible comes from the overlay, which has to
    // end where the mask does, at x = 60.
    const QImage shown =
        drawn(flat(120, 90, qRgb(0, 0, 0)), {}, {.areas = {{LocalArea::Sky, leftMask(40, 30, 20)}}}, LocalArea::Sky);
    EXPECT_GT(qGreen(shown.pixel(20, 45)), 100);
    EXPECT_EQ(qGreen(shown.pixel(100, 45)), 0);
}
