/*
 * Runs the vision models on made-up pictures and on portraits, and checks what comes back when
 * models are missing, damaged or read from another folder. A Vision gets the list of folders to
 * search, so a temporary folder decides which models it finds. Tests without portraits use flat
 * pictures or computed planes; the others share a fixture that skips them if the portraits aren't
 * installed. Results are compared with known places, stored numbers or a second Vision.
 */
#include "Platform/Vision/Vision.h"

#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"
#include "Support/FacePhotos.h"

#include <QDir>
#include <QPainter>
#include <QProcess>
#include <QTemporaryDir>
#include <cmath>
#include <gmock/gmock.h>

static QImage plain(const QSize &size)
{
    QImage image(size, QImage::Format_RGB32);
    image.fill(Qt::darkCyan);
    return image;
}

// Any 224 x 224 planes.
static QList<float> waves()
{
    // Three planes of 50176 values, 150528 in all. The sine makes them the same in each run, which
    // the stored numbers further down depend on.
    QList<float> planes(3 * 224 * 224);
    for (int i = 0; i < planes.size(); ++i)
        planes[i] = float(std::sin(i * 0.01));
    return planes;
}

// The faster library for networks isn't there on every machine: a folder without it.
static void linkModels(const QTemporaryDir &folder, std::initializer_list<const char *> names)
{
    for (const char *name : names) {
        const QString file = ModelFiles::find(QLatin1String(name), ModelFiles::folders());
        ASSERT_TRUE(QFile::link(file, folder.filePath(QLatin1String(name) + QStringLiteral(".onnx"))));
    }
}

TEST(Vision, FindsNothingWithoutModels)
{
    const QTemporaryDir folder;
    const Vision vision({folder.path()});
    EXPECT_FALSE(vision.canFindFaces());
    EXPECT_FALSE(vision.canIdentify());
    EXPECT_TRUE(vision.faces(plain({300, 200})).isEmpty());
    EXPECT_TRUE(vision.identity(plain({112, 112})).isEmpty());
    // A missing model is no failure for the masks: the result holds a null map. Only preparing the
    // photo model fails, with a reason that names the file and the folder searched.
    EXPECT_TRUE(vision.people(plain({300, 200}), {})->isNull());
    EXPECT_TRUE(vision.subject(plain({300, 200}))->isNull());
    EXPECT_TRUE(vision.scenery(plain({300, 200}))->sky.isNull());
    const auto missing = vision.preparePhotoModel();
    ASSERT_FALSE(missing);
    EXPECT_TRUE(missing.reason().contains(QStringLiteral("photo_embedding.onnx")) &&
                missing.reason().contains(folder.path()));
}

// Here it is this test that runs once more as a file of its own, and removes it.
TEST(Vision, FindsModelsAfterAnUpdateReplacedTheProgram)
{
    // Read before the file is removed, because Linux then adds a mark to the target of this link
    // and the path no longer fits.
    const QString program = QFile::symLinkTarget(QStringLiteral("/proc/self/exe"));
    if (qEnvironmentVariableIsSet("REPLACED")) {
        ASSERT_TRUE(QFile::remove(program));
        // The folder models beside bin is never created, so it must come first by its path alone.
        ASSERT_EQ(ModelFiles::folders().first(), qEnvironmentVariable("REPLACED"));
        return;
    }
    const QTemporaryDir place;
    ASSERT_TRUE(QDir(place.path()).mkdir(QStringLiteral("bin")));
    const QString copy = place.filePath(QStringLiteral("bin/program"));
    ASSERT_TRUE(QFile::copy(program, copy));
    QProcess other;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    // The child inherits the environment of the parent, and this variable must not have a say in
    // which folders it lists.
    environment.remove(QStringLiteral("PICKFRAME_NATIVE_MODELS"));
    environment.insert(QStringLiteral("REPLACED"), place.filePath(QStringLiteral("models")));
    other.setProcessEnvironment(environment);
    other.start(copy, {QStringLiteral("--gtest_filter=*AnUpdateReplacedTheProgram")});
    ASSERT_TRUE(other.waitForFinished());
    // A failed assertion in the child shows here only as its exit code, so its output is added to
    // the message.
    EXPECT_EQ(other.exitCode(), 0) << other.readAll().toStdString();
}

TEST(Vision, SurvivesDamagedModels)
{
    const QStringList whole = ModelFiles::folders();
    for (const QString &name : {QStringLiteral("faces"), QStringLiteral("photo_embedding")}) {
        const auto bytes = Files::read(ModelFiles::find(name, whole));
        ASSERT_TRUE(bytes) << "run tools/models/build first";
        // Half a model, a file that is no model and an empty file. The folder holds nothing else,
        // so in each round one of the two models is damaged and the other one is missing.
        for (const QByteArray &damaged : {bytes->first(bytes->size() / 2), QByteArray("text"), QByteArray()}) {
            const QTemporaryDir folder;
            ASSERT_TRUE(Files::writeAtomically(folder.filePath(name + QStringLiteral(".onnx")), damaged));
            const Vision vision({folder.path()});
            EXPECT_TRUE(vision.faces(plain({300, 200})).isEmpty());
            EXPECT_FALSE(vision.preparePhotoModel());
        }
    }
}

TEST(Vision, DescribesPhotosTheSameOnEveryThread)
{
    const Vision vision;
    const QList<float> planes = waves();
    const auto first = vision.describe(planes);
    ASSERT_TRUE(first) << first.reason().toStdString();
    EXPECT_EQ(first->embedding.size(), 768);
    Threads::parallel(12, 4, [&](int) {
        const auto again = vision.describe(planes);
        ASSERT_TRUE(again);
        // Compared exactly, not nearly: calls at the same time on one Vision may not disturb each
        // other in the last digit.
        EXPECT_EQ(again->embedding, first->embedding);
        EXPECT_EQ(again->aesthetic, first->aesthetic);
    });
    // 100 values instead of 150528 must give a failure, not a read past the end.
    EXPECT_FALSE(vision.describe(planes.first(100)));
}

// Folders keep the prints of their photos for years, and new photos are compared with them.
TEST(Vision, DescribesPhotosAsItAlwaysDid)
{
    const QTemporaryDir folder;
    linkModels(folder, {"photo_embedding"});
    // The second round finds just the linked .onnx file, so the same numbers are asked of both
    // ways to run the network.
    for (const QStringList &folders : {ModelFiles::folders(), QStringList(folder.path())}) {
        const auto print = Vision(folders).describe(waves());
        ASSERT_TRUE(print) << print.reason().toStdString();
        // What the scene network says, fine and coarse edges, and colours.
        for (const auto &[place, value] : {std::pair(0, -0.37441), std::pair(243, -0.06006), std::pair(319, -0.07490),
                                           std::pair(432, 0.10210), std::pair(590, 0.08797), std::pair(705, 0.10682)})
            EXPECT_NEAR(print->embedding[place], value, 1e-4) << place;
        EXPECT_NEAR(print->aesthetic, 5.38664, 1e-4);
    }
}

class VisionWithFaces : public testing::Test
{
protected:
    // Skipping here keeps the body of the test from running, so the tests below can load portraits
    // without asking again.
    void SetUp() override
    {
        if (!FacePhotos::areThere())
            GTEST_SKIP() << "the package with portraits isn't installed with its documents";
    }
    const Vision vision;
};

TEST_F(VisionWithFaces, ReadsFacesAtAnyTilt)
{
    const QImage photo = FacePhotos::group();
    for (const int angle : {0, 30, 90, 180, 250}) {
        QTransform turn;
        turn.rotate(angle);
        const QImage shown = photo.transformed(turn, Qt::SmoothTransformation);
        // transformed() moves the turned picture so that it begins at 0, 0, and trueMatrix()
        // includes that shift. At 90 degrees a nose at (181, 107) lands near (height - 107, 181);
        // turn alone would put it at x = -107, outside the picture.
        const QTransform place = QImage::trueMatrix(turn, photo.width(), photo.height());
        const QList<FoundFace> faces = vision.faces(shown);
        EXPECT_EQ(faces.size(), 3) << angle;
        for (const QPointF nose : {QPointF(181, 107), QPointF(270, 152), QPointF(378, 144)}) {
            // The nose must be near its place and inside the outline of the same face, so an
            // outline that wasn't turned along is noticed. The count of 3 before rules out
            // additional faces.
            const auto hit = std::ranges::find_if(faces, [&](const FoundFace &face) {
                return QLineF(face.noseTip, place.map(nose)).length() < 20 &&
                       face.outline.containsPoint(face.noseTip, Qt::WindingFill);
            });
            EXPECT_NE(hit, faces.end()) << angle << " degrees, " << nose.x();
        }
    }
}

TEST_F(VisionWithFaces, SeesHowFarEyesAreOpen)
{
    if (ModelFiles::find(QStringLiteral("eye_opening"), ModelFiles::folders()).isEmpty())
        GTEST_SKIP() << "the models are older than the program: tools/models/build makes them";
    for (int person = 0; person < 5; ++person) {
        QImage portrait = FacePhotos::portraits(person).first().convertToFormat(QImage::Format_RGB32);
        // Looks at the portrait as it is when called, so the same lambda measures the open eyes
        // first and the painted ones later.
        const auto opening = [&] { return vision.faces(portrait).value(0).eyeOpening.value_or(-1); };
        const FoundFace face = vision.faces(portrait).value(0);
        EXPECT_GT(opening(), 0.6) << person;
        QPainter painter(&portrait);
        for (const QPolygonF &eye : {face.leftEye, face.rightEye}) {
            const QPointF middle = eye.boundingRect().center();
            const double width = eye.boundingRect().width();
            // Taken before the lid is painted and from below it. For an eye 50 wide the sample
            // lies 21 under the middle, while the ellipse reaches down only 14.
            const QColor skin = portrait.pixelColor((middle + QPointF(0, 0.42 * width)).toPoint());
            painter.setPen(Qt::NoPen);
            painter.setBrush(skin);
            // For an eye 50 wide this covers 26 to each side and 15 up and down, a little more
            // than the eye, so none of it shows at the corners. The dark line then stands for the
            // closed lashes.
            painter.drawEllipse(middle - QPointF(0, 0.02 * width), 0.52 * width, 0.3 * width);
            painter.setPen(QPen(skin.darker(300), 0.06 * width));
            painter.drawLine(middle + QPointF(-0.42, 0.1) * width, middle + QPointF(0.42, 0.1) * width);
        }
        // Painting has to be over before the portrait is measured again.
        painter.end();
        EXPECT_LT(opening(), 0.45) << person;
    }
}

TEST_F(VisionWithFaces, CutsPeopleOut)
{
    const QImage photo = FacePhotos::group();
    const QList<FoundFace> faces = vision.faces(photo);
    const auto mask = vision.people(photo, faces);
    ASSERT_TRUE(mask);
    ASSERT_EQ(QSize(mask->width, mask->height), photo.size());
    // The mask lies row by row: the point (5, 5) is value 5 * width + 5. That works with photo
    // coordinates only because the sizes were found equal.
    const auto at = [&](QPoint point) { return mask->values[size_t(point.y() * mask->width + point.x())]; };
    for (const FoundFace &face : faces)
        EXPECT_GT(at(face.noseTip.toPoint()), 0.8);
    EXPECT_LT(at({5, 5}), 0.2);
}

TEST_F(VisionWithFaces, SeesTheSameWithOpenCVAlone)
{
    const QTemporaryDir folder;
    linkModels(folder, {"faces", "face_points", "face_mesh", "eyes", "identity", "person_mask", "areas", "subject"});
    const Vision plain({folder.path()});
    const QImage photo = FacePhotos::group();
    const QList<FoundFace> faces = vision.faces(photo), same = plain.faces(photo);
    ASSERT_EQ(faces.size(), same.size());
    // Faces are compared by index, so both ways must also find them in the same order.
    for (qsizetype i = 0; i < faces.size(); ++i)
        EXPECT_LT(QLineF(faces[i].noseTip, same[i].noseTip).length(), 1);
    const auto expectAlike = [](const Result<SoftMap> &map, const Result<SoftMap> &sameMap) {
        ASSERT_TRUE(map && sameMap && !map->isNull());
        ASSERT_EQ(map->values.size(), sameMap->values.size());
        // Every 97th value is enough, and unless the width is a multiple of 97 the samples move
        // through different columns.
        for (size_t i = 0; i < map->values.size(); i += 97)
            ASSERT_NEAR(map->values[i], sameMap->values[i], 0.02);
    };
    expectAlike(vision.people(photo, faces), plain.people(photo, same));
    expectAlike(vision.subject(photo), plain.subject(photo));
    const QRectF square = faces[0].box.adjusted(-40, -40, 40, 40);
    // Both get the square of the first list, so a small shift between the found faces can't add to
    // the difference of the masks.
    expectAlike(vision.faceSkin(photo, square), plain.faceSkin(photo, square));
    const auto scenery = vision.scenery(photo), sameScenery = plain.scenery(photo);
    ASSERT_TRUE(scenery && sameScenery);
    expectAlike(scenery->sky, sameScenery->sky);
    EXPECT_GT(scenery->people, 0.8);
    EXPECT_NEAR(scenery->people, sameScenery->people, 0.01);
}
