#include "Engine/Measuring/NativeFaces.h"
#include "Engine/Measuring/FaceIdentity.h"
#include "Engine/Measuring/NativeCLIP.h"
#include "Engine/Measuring/NativeMeasurement.h"
#include "Photos/DotProduct.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Files.h"
#include "Support/FacePhotos.h"
#include "Support/PhotoFiles.h"

#include <QTemporaryDir>
#include <gmock/gmock.h>

static constexpr FaceIdentity::Points Template = {
    {{38.2946, 51.6963}, {73.5318, 51.5014}, {56.0252, 71.7366}, {41.5493, 92.3655}, {70.7299, 92.2041}}};

static QImage gradient(int width, int height)
{
    QImage image(width, height, QImage::Format_RGBX8888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            image.setPixel(x, y, qRgb(x % 256, y % 256, (x * 7 + y * 3) % 256));
    }
    return image;
}

TEST(FaceIdentity, AlignsByShiftTurnAndScale)
{
    const QImage image = gradient(112, 113);
    const QImage same = FaceIdentity::align(image, Template);
    // What would need a pixel beyond the last column is black, not the last column again.
    EXPECT_EQ(same.copy(0, 0, 111, 112), image.copy(0, 0, 111, 112));
    EXPECT_EQ(same.pixel(111, 50), qRgb(0, 0, 0));

    // Turned by a quarter and doubled: each point comes from where it was.
    FaceIdentity::Points turned;
    for (size_t i = 0; i < turned.size(); ++i)
        turned[i] = {250 - 2 * Template[i].y(), 10 + 2 * Template[i].x()};
    const QImage large = gradient(300, 300);
    EXPECT_EQ(FaceIdentity::align(large, turned).pixel(20, 30), large.pixel(250 - 60, 10 + 40));

    EXPECT_TRUE(FaceIdentity::align(image, {}).isNull());
}

TEST(NativeCLIP, SeesThePhotoOnASquareOfTheMeanColour)
{
    QImage image(448, 224, QImage::Format_RGBX8888);
    image.fill(QColor(255, 0, 0));
    const QList<float> planes = NativeCLIP::input(NativeCLIP::small(image));
    ASSERT_EQ(planes.size(), 3 * 224 * 224);
    const auto at = [&](int channel, int x, int y) { return planes[channel * 224 * 224 + y * 224 + x]; };
    for (int channel = 0; channel < 3; ++channel) {
        EXPECT_NEAR(at(channel, 100, 50), 0, 0.005);
        EXPECT_NEAR(at(channel, 100, 173), 0, 0.005);
    }
    EXPECT_FLOAT_EQ(at(0, 0, 112), (1 - 0.48145466f) / 0.26862954f);
    EXPECT_FLOAT_EQ(at(2, 223, 60), -0.40821073f / 0.27577711f);
}

TEST(NativeMeasurement, NamesWhatItCannotDecode)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("notes.jpg"));
    ASSERT_TRUE(Files::writeAtomically(path, "text"));
    const Vision vision;
    EXPECT_EQ(NativeMeasurement::measure(vision, path, 0).reason(), QStringLiteral("cannot decode notes.jpg"));
}

TEST(NativeMeasurement, WorksWithoutModels)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({90, 60}))));
    const Vision none({folder.path()});
    const auto measured = NativeMeasurement::measure(none, path, 1, false);
    ASSERT_TRUE(measured) << measured.reason().toStdString();
    EXPECT_EQ(QSize(measured->width, measured->height), QSize(60, 90));
    EXPECT_EQ(measured->rotation, 1);
    EXPECT_TRUE(measured->embedding.isEmpty() && !measured->aesthetic && measured->faces.isEmpty());
    EXPECT_FALSE(NativeMeasurement::measure(none, path, 0, true));
}

class FacesInPhotos : public testing::Test
{
protected:
    void SetUp() override
    {
        if (!FacePhotos::areThere())
            GTEST_SKIP() << "the package with portraits isn't installed with its documents";
    }
    const Vision vision;
};

TEST_F(FacesInPhotos, SuggestTheTurnThatRightsThem)
{
    const QImage upright = FacePhotos::group().scaledToWidth(1500, Qt::SmoothTransformation);
    for (int turns = 0; turns < 4; ++turns) {
        const auto analysis = NativeFaces::analyzeWithHint(
            vision, Raster::turned(upright, -turns).convertToFormat(QImage::Format_RGBX8888));
        EXPECT_EQ(analysis.rotationHint, turns);
        EXPECT_EQ(analysis.facesTurns, turns);
        ASSERT_EQ(analysis.faces.size(), 3);
        for (const NativeFace &face : analysis.faces) {
            EXPECT_GE(face.eyesOpen, 0.6);
            EXPECT_NEAR(dotProduct(face.embedding, face.embedding), 1, 1e-4);
        }
        EXPECT_GE(analysis.faces[0].area, analysis.faces[1].area);
        EXPECT_GE(analysis.faces[1].area, analysis.faces[2].area);
    }
}

TEST_F(FacesInPhotos, GiveNoHintAlone)
{
    const QImage lying = Raster::turned(FacePhotos::portraits(0).first(), 1);
    const auto analysis = NativeFaces::analyzeWithHint(vision, lying.convertToFormat(QImage::Format_RGBX8888));
    EXPECT_EQ(analysis.faces.size(), 1);
    EXPECT_EQ(analysis.rotationHint, 0);
    EXPECT_EQ(analysis.facesTurns, 3);
}

TEST_F(FacesInPhotos, BelongToPersons)
{
    // Only the outlines are left: still a face to the detector.
    constexpr int Step = 3;
    const QImage portrait = FacePhotos::portraits(2).first().scaledToWidth(400, Qt::SmoothTransformation);
    const QImage grey = portrait.convertToFormat(QImage::Format_Grayscale8);
    QImage drawing(grey.size(), QImage::Format_Grayscale8);
    drawing.fill(Qt::black);
    for (int y = 0; y + Step < grey.height(); ++y) {
        const uchar *row = grey.constScanLine(y), *below = grey.constScanLine(y + Step);
        for (int x = 0; x + Step < grey.width(); ++x)
            drawing.scanLine(y)[x] =
                uchar(std::min(255, std::abs(row[x] - row[x + Step]) + std::abs(row[x] - below[x])));
    }
    const QImage image = drawing.convertToFormat(QImage::Format_RGBX8888);
    EXPECT_EQ(vision.faces(image).size(), 1);
    EXPECT_TRUE(NativeFaces::analyzeWithHint(vision, image).faces.isEmpty());
    EXPECT_EQ(NativeFaces::analyzeWithHint(vision, portrait.convertToFormat(image.format())).faces.size(), 1);
}

TEST_F(FacesInPhotos, HaveThePrintOfTheirPerson)
{
    QList<QList<float>> prints;
    QList<int> persons;
    for (int person = 0; person < 3; ++person) {
        for (const QImage &portrait : FacePhotos::portraits(person)) {
            prints.append(FaceIdentity::embed(vision, FaceIdentity::align(vision, portrait, {0.2, 0.2, 0.6, 0.6})));
            persons.append(person);
        }
    }
    for (int i = 0; i < prints.size(); ++i) {
        for (int j = 0; j < i; ++j)
            EXPECT_EQ(dotProduct(prints[i], prints[j]) >= 0.42f, persons[i] == persons[j]) << i << " and " << j;
    }
}
