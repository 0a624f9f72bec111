/*
 * Compares what GeometrySuggestions and CropSuggestion propose with answers that are known
 * beforehand. A drawn front of houses is turned or leant by a known transform, and the tests
 * expect that amount back within a tolerance, or an empty result where there is nothing to
 * correct. The crop tests need no photo: they paint a rectangle into a mask and ask whether it
 * yields a crop.
 */
#include "Rendering/Geometry/GeometrySuggestions.h"
#include "Rendering/Geometry/CropSuggestion.h"
#include "Rendering/Geometry/UprightCorrection.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>
#include <gmock/gmock.h>

namespace
{
// A front of houses: dark stripes on a bright wall.
QImage houses()
{
    QImage image(1200, 800, QImage::Format_RGB32);
    image.fill(qRgb(210, 205, 200));
    QPainter painter(&image);
    for (int x = -400; x < 1600; x += 160)
        painter.fillRect(x, -400, 60, 1600, QColor(60, 60, 70));
    painter.fillRect(-400, 380, 2000, 40, QColor(60, 60, 70));
    return image;
}

QImage seenThrough(const QTransform &transform)
{
    QImage image(1200, 800, QImage::Format_RGB32);
    // What the moved picture leaves uncovered keeps the colour of the wall.
    image.fill(qRgb(210, 205, 200));
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.setTransform(transform);
    painter.drawImage(0, 0, houses());
    return image;
}

AreaMask subject(const QRectF &rect)
{
    QImage mask(320, 200, QImage::Format_Grayscale8);
    mask.fill(0);
    // The rect is in shares of the photo: {0.5, 0.3, 0.4, 0.4} becomes 128 x 80 pixels at (160,
    // 60), a coverage of 0.16. The temporary painter ends with this statement, before the mask is
    // handed on.
    QPainter(&mask).fillRect(QRectF(rect.x() * 320, rect.y() * 200, rect.width() * 320, rect.height() * 200),
                             Qt::white);
    return {mask, rect.width() * rect.height(), false};
}
} // namespace

TEST(GeometrySuggestions, FindsHowFarAPhotoIsTilted)
{
    for (const double degrees : {-4., -2., 2., 5.}) {
        // Qt applies the left factor first: the centre (600, 400) moves to the origin, the picture
        // turns there and moves back.
        const QTransform turn =
            QTransform::fromTranslate(-600, -400) * QTransform().rotate(degrees) * QTransform::fromTranslate(600, 400);
        const auto found = GeometrySuggestions::find(seenThrough(turn), {}, nullptr);
        ASSERT_TRUE(found.horizon) << degrees;
        // The horizon is the turn that corrects the photo, so its sign is opposite to that of the
        // tilt.
        EXPECT_NEAR(*found.horizon, -degrees, 0.5);
        EXPECT_FALSE(found.upright);
    }
    EXPECT_EQ(GeometrySuggestions::find(houses(), {}, nullptr), GeometrySuggestions());
    QImage empty(300, 200, QImage::Format_RGB32);
    empty.fill(Qt::gray);
    EXPECT_EQ(GeometrySuggestions::find(empty, {}, nullptr), GeometrySuggestions());
    EXPECT_EQ(GeometrySuggestions::find({}, {}, nullptr), GeometrySuggestions());
}

TEST(GeometrySuggestions, SetsFallingLinesUpright)
{
    const Upright lean{0.2, 0};
    const QImage photo = seenThrough(UprightCorrection::toPhoto(lean, {1200, 800}));
    const auto found = GeometrySuggestions::find(photo, {}, nullptr);
    ASSERT_TRUE(found.upright);
    EXPECT_NEAR(found.upright->convergence, lean.convergence, 0.04);
    EXPECT_NEAR(found.upright->tilt, 0, 0.01);
    EXPECT_TRUE(found.suggestUpright);
    // The lines are the same, but a face of a tenth of the width and height is enough to withdraw
    // the suggestion.
    EXPECT_FALSE(GeometrySuggestions::find(photo, {{0.4, 0.4, 0.1, 0.1}}, nullptr).suggestUpright);
}

TEST(CropSuggestion, SpeaksUpForClearSubjectsOnly)
{
    const AreaMask clear = subject({0.5, 0.3, 0.4, 0.4});
    const auto crop = CropSuggestion::find({}, &clear);
    ASSERT_TRUE(crop);
    EXPECT_TRUE(crop->contains(QRectF(0.5, 0.3, 0.4, 0.4)));
    // Equal shares of width and height mean that the crop keeps the proportions of the photo.
    EXPECT_DOUBLE_EQ(crop->width(), crop->height());

    struct Case {
        const char *name;
        QRectF subject;
        QList<QRectF> faces;
    };
    // The coverage is 0.04 in the first case and 0.64 in the third; the second reaches 0.6 + 0.4 =
    // 1, the right edge. The last one has the subject that gave a crop above, so only the face
    // makes the difference.
    const Case cases[] = {{"too small", {0.5, 0.5, 0.2, 0.2}, {}},
                          {"at the edge", {0.6, 0.3, 0.4, 0.4}, {}},
                          {"fills the photo", {0.1, 0.1, 0.8, 0.8}, {}},
                          {"would cut a small face away", {0.5, 0.3, 0.4, 0.4}, {{0.02, 0.02, 0.02, 0.03}}}};
    for (const Case &c : cases) {
        const AreaMask mask = subject(c.subject);
        EXPECT_FALSE(CropSuggestion::find(c.faces, &mask)) << c.name;
    }
    EXPECT_FALSE(CropSuggestion::find({}, nullptr));
}
