/*
 * Checks where the renderer puts pixels and how it mixes them, for crops, turns, upright
 * correction, partial views and odd input. Expected pictures are cut from the source or computed
 * again here pixel by pixel, and the largest difference is compared with a limit. renderNow()
 * answers at once, while live views and slots answer later through a receiver, so those tests wait
 * for the callback. Where pixels are only copied the result must be exact; where they are mixed,
 * one step of rounding is allowed.
 */
#include "Rendering/EditRenderer.h"
#include "Rendering/Geometry/UprightCorrection.h"
#include "TestPictures.h"

#include <QColorSpace>
#include <gmock/gmock.h>

namespace
{
// The rectangle is in parts of the picture and the angle in degrees.
PhotoEdit cropped(const QRectF &rect, double angle = 0)
{
    PhotoEdit edit;
    edit.crop = Crop{rect, angle};
    return edit;
}

// What arrives from a live view, as it does in the program.
QImage live(EditRenderer &renderer, const EditJob &job, const EditRenderer::LiveView &view)
{
    QImage result;
    // Declared after result and so destroyed before it: the callback writes to result, which must
    // outlive the receiver.
    const QObject receiver;
    renderer.renderLive(job, view, &receiver, [&](const EditRenderer::LiveFrame &frame) { result = frame.image; });
    EXPECT_TRUE(eventually([&] { return !result.isNull(); }));
    return result;
}
} // namespace

TEST(EditFrame, CropsTurnAndStraightenAsTheirFrameSays)
{
    const EditRenderer renderer;
    const QImage picture = testPicture(600, 400);
    const auto draw = [&](const PhotoEdit &edit, EditMode mode = EditMode::Final) {
        return renderer.renderNow({.image = picture, .edit = edit, .mode = mode});
    };
    // Of 600 x 400, the rectangle starts at 150, 200 and is 300 x 100. A crop without an angle
    // must copy pixels, not mix them.
    EXPECT_EQ(draw(cropped({0.25, 0.5, 0.5, 0.25})), picture.copy(150, 200, 300, 100));
    EXPECT_EQ(draw(cropped({0, 0, 1, 1})), picture);
    EXPECT_EQ(draw(cropped({0.25, 0.5, 0.5, 0.25}), EditMode::Straightened), picture) << "only the angle counts there";

    // A red point right of the middle moves down when the picture turns clockwise.
    QImage marked = flat(600, 400, qRgb(0, 0, 0));
    for (int y = 190; y < 210; ++y) {
        for (int x = 490; x < 510; ++x)
            marked.setPixel(x, y, qRgb(255, 0, 0));
    }
    for (const EditMode mode : {EditMode::Final, EditMode::Straightened}) {
        const QImage turned = renderer.renderNow({.image = marked, .edit = cropped({0, 0, 1, 1}, 30), .mode = mode});
        ASSERT_EQ(turned.size(), marked.size());
        // The centre of the red square lies 200 right of the middle. Turned by 30 degrees it is
        // 200 * cos 30 = 173 to the right and 200 * sin 30 = 100 down.
        EXPECT_GT(qRed(turned.pixel(300 + 173, 200 + 100)), 250);
        const int alpha = qAlpha(turned.pixel(2, 2));
        EXPECT_EQ(alpha, mode == EditMode::Final ? 255 : 0) << "edge pixels go on under a final frame only";
    }
}

// Larger than what is drawn at a time, so seams would show.
TEST(EditFrame, TurnedPicturesMixTheNearestSixteenPixels)
{
    const QImage picture = testPicture(500, 420);
    // The share of a pixel by its distance, a cubic curve that goes below zero between 1 and 2.
    // Halfway between two pixels the four shares are -0.0625, 0.5625, 0.5625 and -0.0625, which
    // add up to 1, so flat areas keep their colour.
    const auto weight = [](double distance) {
        const double d = std::abs(distance);
        return d < 1 ? 1 - 2.5 * d * d + 1.5 * d * d * d : d < 2 ? 2 - 4 * d + 2.5 * d * d - 0.5 * d * d * d : 0;
    };
    const auto mixed = [&](const QPointF &at) {
        // Pixel centres lie at halves, so 10.75 becomes 10.25 and takes columns 9 to 12. At the
        // edges the outermost pixel is used again for those that don't exist.
        const double x = std::clamp(at.x() - 0.5, 0., 499.);
        const double y = std::clamp(at.y() - 0.5, 0., 419.);
        // Starting at 0.5 makes the later cut to int round to the nearest value. The sums are
        // clamped first, since negative shares can push them below 0 or above 255.
        std::array<double, 3> sums{0.5, 0.5, 0.5};
        for (int row = int(y) - 1; row <= int(y) + 2; ++row) {
            for (int column = int(x) - 1; column <= int(x) + 2; ++column) {
                const QRgb pixel = picture.pixel(std::clamp(column, 0, 499), std::clamp(row, 0, 419));
                const double share = weight(x - column) * weight(y - row);
                sums = {sums[0] + share * qRed(pixel), sums[1] + share * qGreen(pixel), sums[2] + share * qBlue(pixel)};
            }
        }
        const auto byte = [](double sum) { return int(std::clamp(sum, 0., 255.)); };
        return qRgb(byte(sums[0]), byte(sums[1]), byte(sums[2]));
    };
    PhotoEdit edits[] = {cropped({0.03, 0.03, 0.94, 0.94}, 2), cropped({0, 0, 1, 1}, -45), {}};
    edits[2].upright = Upright{0.8, 0.3};
    for (const PhotoEdit &edit : edits) {
        const QImage result = EditRenderer().renderNow({.image = picture, .edit = edit});
        // The warp comes from EditFrame itself, so this test is about the mixing of pixels and not
        // about where they belong.
        const Drawing::Warp warp = EditFrame::warp(edit, EditMode::Final, picture.size());
        QImage expected(warp.size, QImage::Format_RGB32);
        for (int y = 0; y < expected.height(); ++y) {
            for (int x = 0; x < expected.width(); ++x) {
                const QPointF at = warp.frame.map(QPointF(x + 0.5, y + 0.5));
                // Clamped between the two maps: frame can lead outside the picture, and upright
                // must only get points within it. The other order would give different edges.
                const QPointF inside(std::clamp(at.x(), 0., 500.), std::clamp(at.y(), 0., 420.));
                expected.setPixel(x, y, mixed(warp.upright.map(inside)));
            }
        }
        EXPECT_LE(worst(result, expected), 1);
    }
}

TEST(EditFrame, UprightFollowsItsCorners)
{
    // Two leaning lines: at x from the middle they lean by convergence * x.
    const Upright upright{0.3, 0};
    QImage picture = flat(600, 400, qRgb(0, 0, 0));
    for (int y = 0; y < 400; ++y) {
        for (const double side : {-0.4, 0.4}) {
            // Measured in picture heights from the middle. The left line runs through column 160
            // at row 30 and column 120 at row 370, so it leans by 40 pixels, of which at most 4
            // may remain after the correction.
            const double x = side * (1 + upright.convergence * (y / 400. - 0.5));
            for (int i = -2; i <= 2; ++i)
                picture.setPixel(300 + int(std::lround(x * 400)) + i, y, qRgb(255, 255, 255));
        }
    }
    PhotoEdit edit;
    edit.upright = upright;
    const QImage corrected = EditRenderer().renderNow({.image = picture, .edit = edit});
    ASSERT_EQ(corrected.size(), picture.size());
    const auto brightest = [&](int y) {
        int best = 0;
        for (int x = 0; x < 300; ++x)
            best = qGreen(corrected.pixel(x, y)) > qGreen(corrected.pixel(best, y)) ? x : best;
        return best;
    };
    EXPECT_NEAR(brightest(30), brightest(370), 4);
    // Uncorrected, the left line crosses the middle row at 300 - 0.4 * 400 = 140.
    EXPECT_GT(std::abs(brightest(200) - 140), 5) << "the view shrinks a little, to keep the corners inside";

    const auto corners = UprightCorrection::sourceCorners({0, 0}, 1.5);
    EXPECT_THAT(corners, testing::ElementsAre(QPointF(0, 0), QPointF(1, 0), QPointF(1, 1), QPointF(0, 1)));
}

TEST(EditFrame, APartEqualsThatPartOfTheWhole)
{
    EditRenderer renderer;
    struct Case {
        PhotoEdit edit;
        int allowed;
    };
    // Pixels that are only copied must agree exactly. The turned crop and the upright picture are
    // mixed from neighbours, where a step of rounding is allowed.
    Case cases[] = {{{}, 0}, {cropped({0.1, 0.1, 0.8, 0.8}), 0}, {cropped({0.2, 0.2, 0.6, 0.6}, 7), 1}, {{}, 1}};
    cases[3].edit.upright = Upright{0.2, 0.05};
    const QImage picture = testPicture(1500, 1000);
    for (Case &c : cases) {
        c.edit.manual = {.contrast = 30, .shadows = 40, .texture = 50, .clarity = 40};
        const EditJob job{.image = picture, .edit = c.edit};
        const QSize size = c.edit.outputSize(picture.size()).toSize();
        const QImage whole = live(renderer, job, {{0, 0, 1, 1}, size});
        const QRect part(size.width() / 5, size.height() / 4, size.width() / 2, size.height() / 2);
        // For the uncropped picture the part starts at 300, 250, which is 0.2 and 0.25 of 1500 x
        // 1000. The region has to fall on whole pixels, or the part would be shifted by a fraction
        // and differ everywhere.
        const QRectF region(double(part.x()) / size.width(), double(part.y()) / size.height(), 0.5, 0.5);
        EXPECT_LE(worst(live(renderer, job, {region, part.size()}), whole.copy(part)), c.allowed);
    }
}

// While a hand moves, what lies around a pixel may be measured roughly. From afar nobody sees that.
TEST(EditFrame, ARoughViewLooksLikeTheOther)
{
    EditRenderer renderer;
    EditJob job{.image = testPicture(1500, 1000)};
    job.edit.manual = {.highlights = -60, .shadows = 60, .clarity = 60};
    job.edit.depth = 60;
    const auto fromAfar = [](const QImage &image) {
        // Both views are brought to 60 x 40, averaging 10 x 10 or 5 x 5 pixels, so fine
        // differences vanish and only wrong brightness over larger areas counts.
        return image.scaled(60, 40, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    };
    const QImage sharp = live(renderer, job, {.size = {600, 400}});
    const QImage rough = live(renderer, job, {.size = {300, 200}, .isRough = true});
    EXPECT_EQ(rough.size(), QSize(300, 200));
    EXPECT_LE(worst(fromAfar(rough), fromAfar(sharp)), 8);
}

TEST(EditRenderer, OnlyTheNewestJobOfASlotIsDrawn)
{
    EditRenderer renderer;
    const QImage picture = testPicture(1200, 800);
    QStringList answers;
    const QObject receiver;
    auto lost = std::make_unique<QObject>();
    const auto ask = [&](const QString &slot, const QObject *who, const QString &name) {
        PhotoEdit edit;
        edit.manual.clarity = 50;
        // The name is captured by value because ask() has long returned when the answer comes.
        renderer.render({.image = picture, .edit = edit, .proxy = true}, slot, who,
                        [&answers, name](const QImage &image) { answers += name + (image.isNull() ? "-" : "+"); });
    };
    ask(QStringLiteral("busy"), &receiver, QStringLiteral("first "));
    ask(QStringLiteral("photo"), &receiver, QStringLiteral("old "));
    ask(QStringLiteral("photo"), lost.get(), QStringLiteral("lost "));
    ask(QStringLiteral("photo"), &receiver, QStringLiteral("new "));
    ask(QStringLiteral("thumb:photo"), &receiver, QStringLiteral("thumbnail "));
    // Four answers to five jobs: a replaced job still answers with a null image, but one whose
    // receiver is gone doesn't answer at all. The slot thumb:photo is separate from photo, so
    // neither replaces the other.
    lost.reset();
    EXPECT_TRUE(eventually([&] { return answers.size() == 4; }));
    EXPECT_THAT(answers, testing::UnorderedElementsAre(QStringLiteral("first +"), QStringLiteral("old -"),
                                                       QStringLiteral("new +"), QStringLiteral("thumbnail +")));
}

TEST(EditRenderer, SurvivesStrangeEditsAndPhotos)
{
    const EditRenderer renderer;
    const double nan = std::numeric_limits<double>::quiet_NaN();
    PhotoEdit strange[] = {cropped({-3, 0.5, 100'000, 0.1}, 3),
                           cropped({nan, 0, 1, 1}),
                           cropped({0.5, 0.5, 0, 0}),
                           cropped({0.999999, 0, 0.000001, 1}),
                           {},
                           {},
                           {}};
    strange[4].manual = {.exposure = nan, .contrast = 1e9, .clarity = 1e300};
    strange[5].upright = Upright{nan, 1e9};
    strange[6].depth = nan;
    for (PhotoEdit &edit : strange) {
        // Gives the edits that only crop something to adjust as well, so odd frames also pass
        // through the drawing of tones.
        edit.manual.texture = 20;
        const QImage result = renderer.renderNow({.image = testPicture(90, 60), .edit = edit});
        EXPECT_FALSE(result.isNull());
        EXPECT_LE(result.width(), 90);
    }
    PhotoEdit edit = cropped({0.1, 0.1, 0.8, 0.8}, 5);
    edit.manual = {.shadows = 50, .texture = 50, .clarity = 50};
    edit.depth = 50;
    for (const QSize &size : {QSize(1, 1), QSize(1, 500), QSize(2, 2), QSize(3, 1000), QSize(30'000, 5)}) {
        const QImage result = renderer.renderNow({.image = testPicture(size.width(), size.height()), .edit = edit});
        EXPECT_FALSE(result.isNull()) << size.width();
        edit.crop.reset();
        // Without a crop the size must stay exactly the same, even for a single pixel or a strip
        // of 30'000 x 5.
        EXPECT_EQ(renderer.renderNow({.image = testPicture(size.width(), size.height()), .edit = edit}).size(), size);
    }
    EXPECT_TRUE(renderer.renderNow({.image = {}, .edit = edit}).isNull());
}

TEST(EditRenderer, KeepsTheColorsOfOtherProfiles)
{
    PhotoEdit edit;
    edit.manual.exposure = 1;
    for (const auto space : {QColorSpace::AdobeRgb, QColorSpace::DisplayP3}) {
        QImage picture = flat(60, 40, qRgb(128, 128, 128));
        // Only labels the pixels and doesn't convert them, so 128 stays 128 and means a different
        // light in each profile.
        picture.setColorSpace(space);
        const QImage result = EditRenderer().renderNow({.image = picture, .edit = edit});
        EXPECT_EQ(result.colorSpace(), QColorSpace(space));
        // One stop in the profile's own curve: 128 * 2^(1 / 2.2) for Adobe's.
        EXPECT_NEAR(qGreen(result.pixel(9, 9)), space == QColorSpace::AdobeRgb ? 175 : 176, 1);
    }
}
