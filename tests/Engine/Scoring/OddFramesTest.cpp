/*
 * Checks that a frame stays with its burst when its exposure differs or the camera was held on its
 * side, and that other subjects don't slip in that way. Drawn scenes are brightened, darkened or
 * turned; the first test compares them in pairs. The second has Shoot hand such pictures and
 * matching measurements to the analyzer, then reads the groups from the folder's database. Shoot
 * finds a frame by the digit in the file name, so names and the order of the frames belong
 * together.
 */
#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/FakeMeasurer.h"
#include "Engine/Scoring/SceneMatch.h"
#include "Files/DatabaseWriter.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/Image/Raster.h"

#include <QPainter>
#include <QRandomGenerator>
#include <QTemporaryDir>
#include <cmath>
#include <gmock/gmock.h>

namespace
{
// Coloured things on a light ground, always the same for a number.
QImage scene(quint32 number, QPoint moved = {})
{
    QRandomGenerator random(number);
    QImage image(120, 80, QImage::Format_RGB32);
    image.fill(QColor(150, 160, 170));
    QPainter painter(&image);
    // Moves the things but not the random numbers, so a moved scene shows the same things at
    // shifted places, with a strip of bare ground or cut-off shapes at the edge.
    painter.translate(moved);
    for (int i = 0; i < 30; ++i) {
        painter.setBrush(QColor::fromHsv(random.bounded(360), random.bounded(160), random.bounded(30, 230)));
        painter.drawEllipse(QPoint(random.bounded(120), random.bounded(80)), random.bounded(4, 20),
                            random.bounded(4, 15));
    }
    return image;
}

QImage exposed(QImage image, double stops)
{
    // Stops count in light, pixel values in a gamma of about 2.2. Two stops more multiply a value
    // by 1.88: 100 becomes 187, while the ground at 150 passes 255 and is clipped. Thirty stops
    // leave nothing but the extremes.
    const auto value = [&](int old) { return std::min(255, int(old * std::pow(2, stops / 2.2))); };
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            const QColor colour = image.pixelColor(x, y);
            image.setPixelColor(x, y, QColor(value(colour.red()), value(colour.green()), value(colour.blue())));
        }
    }
    return image;
}

QImage lying(const QImage &image)
{
    return Raster::turned(image, 3);
}

struct Frame {
    double time = 0;
    quint32 scene = 1;
    double stops = 0;
    bool lies = false;
    // The cosine between two frames is that of the difference of their angles: 0.3 against 0 gives
    // 0.96, 1 against 0 gives 0.54.
    double angle = 0; // of its embedding: neighbours are similar when their angles are
};

// Photos with the numbers of these frames as their names.
struct Shoot : FakeMeasurer {
    QList<Frame> frames;

    QImage thumbnail(const QString &path, int) override
    {
        // Takes one digit, so a shoot can have ten frames at most, 0 to 9.
        const Frame &frame = frames.at(FileNames::nameOf(path).first(1).toInt());
        const QImage image = exposed(scene(frame.scene), frame.stops);
        return frame.lies ? lying(image) : image;
    }

    Result<NativeMeasurement> measure(const QString &path, int rotation, bool withPhotoModel) override
    {
        auto photo = FakeMeasurer::measure(path, rotation, withPhotoModel);
        const Frame &frame = frames.at(FileNames::nameOf(path).first(1).toInt());
        photo->capturedAt = frame.time;
        // The measured mean has to follow the stops, as the picture from thumbnail does: two stops
        // more give 0.65 instead of 0.45.
        photo->exposure.mean = 0.45 + 0.1 * frame.stops;
        // The sides are swapped to agree with the turned thumbnail.
        if (frame.lies)
            std::swap(photo->width, photo->height);
        // A vector of length one, so the angle alone decides how similar two frames are.
        photo->corrections.uprightEmbedding = {float(std::cos(frame.angle)), float(std::sin(frame.angle))};
        return photo;
    }
};
} // namespace

TEST(SceneMatch, KnowsAnotherExposureAndALyingFrame)
{
    const QImage usual = scene(1);
    const struct {
        const char *what;
        QImage other;
        bool isSame;
    } cases[] = {
        {"two stops more", exposed(usual, 2), true},
        {"two stops less", exposed(usual, -2), true},
        {"two stops more, the hand moved", exposed(scene(1, {4, -2}), 2), true},
        {"lying to the left", lying(usual), true},
        {"lying to the right, two stops more", exposed(Raster::turned(usual, 1), 2), true},
        {"exposed alike, that isn't asked", usual, false},
        {"other things, two stops more", exposed(scene(2), 2), false},
        {"other things, lying", lying(scene(2)), false},
        {"all white", exposed(usual, 30), false},
        {"all black", exposed(usual, -30), false},
        {"nothing", QImage(), false},
    };
    for (const auto &test : cases) {
        // Asked both ways round, because the answer must not depend on which frame comes first.
        EXPECT_EQ(SceneMatch::isSame(usual, test.other), test.isSame) << test.what;
        EXPECT_EQ(SceneMatch::isSame(test.other, usual), test.isSame) << test.what;
    }
}

TEST(OddFrames, StayWithTheirBurst)
{
    constexpr double other = 1; // the photo model sees something else
    // A frame reads as time, scene, stops, lying and angle: {1, 1, 2, false, other} is taken a
    // second after the start, shows scene 1 two stops lighter, and looks foreign to the photo
    // model. Where another subject comes between, the expected groups are 1, 2, 3: the third frame
    // doesn't rejoin the first across it, though both are alike.
    const struct {
        const char *what;
        QList<Frame> frames;
        QList<qint64> groups;
    } cases[] = {
        {"one frame too light", {{0}, {1, 1, 2, false, other}, {2}}, {1, 1, 1}},
        {"the first of two", {{0, 1, 2, false, other}, {1}}, {1, 1}},
        {"two in a row", {{0}, {1}, {2, 1, 2, false, other}, {3, 1, 2, false, other + 0.1}, {4}}, {1, 1, 1, 1, 1}},
        {"every second one",
         {{0}, {1, 1, 2, false, other}, {2, 1, 0, false, 0.3}, {3, 1, 2, false, other}},
         {1, 1, 1, 1}},
        {"two series of three exposures",
         {{0}, {1, 1, 1, false, 0.4}, {2, 1, -1, false, -0.5}, {3}, {4, 1, 1, false, 0.4}, {5, 1, -1, false, -0.5}},
         {1, 1, 1, 1, 1, 1}},
        {"one lies on its side", {{0}, {1, 1, 0, true, other}, {2}}, {1, 1, 1}},
        {"minutes later", {{0}, {100, 1, 2, false, other}}, {1, 2}},
        {"another subject in other light", {{0}, {1, 2, 2, false, other}, {2}}, {1, 2, 3}},
        {"another subject, upright", {{0}, {1, 2, 0, true, other}, {2}}, {1, 2, 3}},
        {"in the same light the photo model is right", {{0}, {1, 1, 0, false, other}}, {1, 2}},
    };
    for (const auto &test : cases) {
        // Fresh folders for each case, so that no groups or measurements of the case before are
        // found.
        QTemporaryDir folder, taste;
        DatabaseWriter databases;
        Shoot shoot;
        shoot.frames = test.frames;
        for (qsizetype i = 0; i < test.frames.size(); ++i)
            ASSERT_TRUE(Files::writeAtomically(folder.filePath(QStringLiteral("%1.jpg").arg(i)), "photo"));
        // The files hold no picture. What the analyzer learns of their looks comes from Shoot.
        const NativeAnalyzer analyzer({databases, shoot, BurstPersonEvidence(), taste.path()});
        analyzer.analyze(folder.path(), {}, {}, [](const auto &) {});

        using Row = PhotoTable::Row;
        QList<qint64> groups;
        const auto db = FolderDatabase::openExisting(folder.path());
        // The expected groups are listed by frame, and with names of one digit the order of the
        // text is the order of the frames. A photo without a group would show as 0, which no case
        // expects.
        EXPECT_TRUE(PhotoTable::table().read(**db, {&Row::groupId}, QStringLiteral("ORDER BY filename"), {},
                                             [&](const Row &row) { groups << row.groupId.value_or(0); }));
        EXPECT_EQ(groups, test.groups) << test.what;
    }
}
