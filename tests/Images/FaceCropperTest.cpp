/*
 * Checks how square pictures of faces are cut from a photo and kept. The cutting itself works on
 * an image and relative rectangles, and returns one entry for each face in the same order.
 * FaceCropper gets its photo through an ImagePipeline, answers a request later and remembers the
 * crops for each number of turns. They go when the photo is invalidated or the cropper is cleared.
 */
#include "Images/FaceCropper.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>
#include <limits>

TEST(FaceCropper, SquaresStayInsideThePictureAndKeepTheirPlaces)
{
    const QImage image = PhotoFiles::fourFields({4000, 3000});
    const double nan = std::numeric_limits<double>::quiet_NaN();
    // The side of a square is 1.6 times the longer side of the face in pixels. The first face is
    // 400 by 450, which gives 720 and is reduced to 512. The second is 80 by 60, which gives 128.
    // Centred on the face it would stick out of the picture, so it is moved inside and keeps its
    // size.
    const auto crops = FaceCropper::cut(image, {{0.2, 0.2, 0.1, 0.15}, // 720 pixels, drawn smaller
                                                {0, 0, 0.02, 0.02},    // at the corner
                                                {nan, 0, 0.1, 0.1},
                                                {0, 0, 1, 1},
                                                {0.97, 0.97, 0.05, 0.05}});
    ASSERT_EQ(crops.size(), 5);
    EXPECT_EQ(crops[0].size(), QSize(512, 512));
    EXPECT_EQ(crops[1].size(), QSize(128, 128));
    EXPECT_EQ(PhotoFiles::fields(crops[1]), "RRRR");
    EXPECT_TRUE(crops[2].isNull()) << "an entry for each face, or views would show the wrong one";
    EXPECT_EQ(PhotoFiles::fields(crops[3]), "RGBW");
    EXPECT_EQ(PhotoFiles::fields(crops[4]), "WWWW");
}

TEST(FaceCropper, CropsFollowTheUsersTurnsAndAreKept)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath("photo.jpg");
    ImagePipeline pipeline(folder.filePath("cache"));
    FaceCropper cropper(&pipeline);
    const QList<QRectF> faces{{0.55, 0.05, 0.3, 0.3}}; // top right
    FaceCropper::Crops crops;
    const auto ask = [&](int turns) {
        bool answered = false;
        const Request request = cropper.crops(path, faces, turns, [&](const FaceCropper::Crops &result) {
            crops = result;
            answered = true;
        });
        return eventually([&] { return answered; });
    };
    ASSERT_TRUE(ask(0));
    // The photo doesn't exist yet. The answer comes all the same, as an empty list, and that
    // failure must not be remembered.
    EXPECT_TRUE(crops.isEmpty());
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({400, 300}))));
    ASSERT_TRUE(ask(0));
    ASSERT_EQ(crops.size(), 1) << "a photo that couldn't be read is tried again";
    EXPECT_EQ(PhotoFiles::fields(crops[0])[0], 'G');
    ASSERT_TRUE(ask(1));
    // The face's rectangle belongs to the picture as it is turned, so it stays at the top right
    // while the photo turns beneath it.
    EXPECT_EQ(PhotoFiles::fields(crops[0])[0], 'R') << "a quarter turn brings the top left corner to the right";
    EXPECT_EQ(cropper.cached(path, faces, 1).size(), 1);
    // The crops must follow the pipeline's announcement by themselves; nobody tells the cropper.
    pipeline.invalidate(path);
    EXPECT_TRUE(cropper.cached(path, faces, 1).isEmpty()) << "the file holds another picture now";
    ASSERT_TRUE(ask(1));
    cropper.clear();
    EXPECT_TRUE(cropper.cached(path, faces, 1).isEmpty());
}
