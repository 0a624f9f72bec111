/*
 * Runs the networks on drawn pictures and on portraits and checks the masks that MaskMaker builds
 * from what they find. Much depends on telling a photo without areas from a failed attempt:
 * complete is true in the first case, even when the networks are missing, and false without a
 * picture, after cancelling or with a damaged network. The other tests read single points of the
 * masks with valueAt().
 */
#include "Rendering/Masks/MaskMaker.h"

#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"
#include "Support/FacePhotos.h"

#include <QPainter>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
int valueAt(const QImage &mask, QPointF share)
{
    // Both shares have to stay below 1, because 1 would be the column or row after the last one.
    return mask.pixelColor(int(share.x() * mask.width()), int(share.y() * mask.height())).value();
}
} // namespace

TEST(MaskMaker, FindsTheSameOnEveryPhotoSize)
{
    const Vision vision;
    const MaskMaker maker(vision);
    EXPECT_FALSE(maker.compute({}).complete) << "no picture isn't a photo without areas";
    // The extremes are a single pixel and a strip that is 150 times as wide as high.
    for (const QSize &size : {QSize(1, 1), QSize(16, 16), QSize(3000, 20)}) {
        QImage plain(size, QImage::Format_RGB32);
        plain.fill(Qt::darkGray);
        EXPECT_TRUE(maker.compute(plain).complete) << size.width();
    }
    // Cancelled from the first question on, so the masks must not pass for a finished result.
    EXPECT_FALSE(maker.compute(QImage(300, 200, QImage::Format_RGB32), [] { return true; }).complete);
}

TEST(MaskMaker, FindsNothingWithoutNetworks)
{
    const QTemporaryDir folder;
    // Vision gets the empty folder as its only place to look for networks.
    const Vision vision({folder.path()});
    QImage plain(300, 200, QImage::Format_RGB32);
    plain.fill(Qt::darkGray);
    const PhotoMasks masks = MaskMaker(vision).compute(plain);
    EXPECT_TRUE(masks.complete);
    for (const LocalArea area : {LocalArea::Subject, LocalArea::Sky, LocalArea::People, LocalArea::Faces})
        EXPECT_FALSE(masks.offers(area));
}

TEST(MaskMaker, AFailureIsNoPhotoWithoutAreas)
{
    QImage plain(300, 200, QImage::Format_RGB32);
    plain.fill(Qt::darkGray);
    for (const char *damaged : {"areas", "subject", "person_mask", "faces"}) {
        const QTemporaryDir folder;
        const auto file = [&](const char *name) {
            return folder.filePath(QLatin1String(name) + QStringLiteral(".onnx"));
        };
        // The other three of the list are absent here, which alone would leave the masks complete,
        // and those linked below are whole. So only the damaged file can make the result
        // incomplete.
        ASSERT_TRUE(Files::writeAtomically(file(damaged), "damaged"));
        for (const char *whole : {"face_points", "face_mesh", "eyes"})
            ASSERT_TRUE(QFile::link(ModelFiles::find(QLatin1String(whole), ModelFiles::folders()), file(whole)));
        const Vision vision({folder.path()});
        EXPECT_FALSE(MaskMaker(vision).compute(plain).complete) << damaged;
    }
}

// Hills under a sky full of stars, which is hardly brighter than they are.
TEST(MaskMaker, FindsTheSkyAtNight)
{
    QImage night(900, 600, QImage::Format_RGB32);
    QPainter painter(&night);
    QLinearGradient dusk(0, 0, 0, 450);
    dusk.setColorAt(0, QColor(8, 12, 34));
    dusk.setColorAt(1, QColor(34, 44, 92));
    painter.fillRect(night.rect(), dusk);
    // The remainders scatter the stars in the same way on each run: for i = 1, a star of 2 x 2
    // pixels lands at (719, 157).
    for (int i = 0; i < 1500; ++i)
        painter.fillRect(i * 7919 % 900, i * 6007 % 450, 1 + i % 2, 1 + i % 2, QColor(190, 200, 230));
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(5, 6, 9));
    painter.drawEllipse(-200, 400, 800, 500);
    painter.drawEllipse(350, 430, 900, 500);
    // The painter has to let go of the picture before the picture is read.
    painter.end();
    const Vision vision;
    const PhotoMasks masks = MaskMaker(vision).compute(night);
    ASSERT_TRUE(masks.sky);
    // In the photo this is (450, 180), above both hills; the next point is (180, 570), inside the
    // left one.
    EXPECT_GT(valueAt(masks.sky->image, {0.5, 0.3}), 200);
    EXPECT_LT(valueAt(masks.sky->image, {0.2, 0.95}), 50);
}

TEST(MaskMaker, FindsPeopleAndThePartsOfTheirFaces)
{
    if (!FacePhotos::areThere())
        GTEST_SKIP() << "the package with portraits isn't installed with its documents";
    const QImage photo = FacePhotos::group();
    const Vision vision;
    const PhotoMasks masks = MaskMaker(vision).compute(photo);
    ASSERT_TRUE(masks.complete && masks.people && masks.faces);
    EXPECT_FALSE(masks.sky || masks.vegetation);
    ASSERT_EQ(masks.faceRegions.size(), 3);
    const auto share = [&](QPointF point) { return QPointF(point.x() / photo.width(), point.y() / photo.height()); };
    for (const FoundFace &face : vision.faces(photo)) {
        const QPointF nose = share(face.noseTip), eye = share(face.leftPupil);
        EXPECT_GT(valueAt(masks.people->image, nose), 200);
        EXPECT_GT(valueAt(masks.faces->image, nose), 200);
        // The rects of neighbours may overlap, so it isn't enough that one contains the nose: the
        // nose also has to be near its centre, by less than 0.3 of the width.
        const auto region = std::ranges::find_if(masks.faceRegions, [&](const FaceRegionMasks &one) {
            return one.rect.contains(nose) && (one.rect.center() - nose).manhattanLength() < 0.3 * one.rect.width();
        });
        ASSERT_NE(region, masks.faceRegions.end());
        const auto within = [&](QPointF point) {
            // Turns shares of the photo into shares of the region, as its masks cover only its
            // rect: 0.55 in a rect from 0.5 to 0.6 becomes 0.5.
            return QPointF((point.x() - region->rect.x()) / region->rect.width(),
                           (point.y() - region->rect.y()) / region->rect.height());
        };
        EXPECT_GT(valueAt(region->eyes, within(eye)), 150);
        // The parts exclude each other: the pupil belongs to the eyes and not to the skin, the
        // nose the other way round.
        EXPECT_LT(valueAt(region->skin, within(eye)), 100);
        EXPECT_LT(valueAt(region->eyes, within(nose)), 20);
        EXPECT_GT(valueAt(region->skin, within(nose)), 200);
    }
}
