#include "Images/PhotoInfo.h"

#include "Support/ExifTool.h"

#include <QFile>
#include <QImage>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(PhotoInfo, ExposureLineNamesWhatIsKnown)
{
    PhotoInfo info;
    EXPECT_TRUE(info.exposureParts().isEmpty());
    info.aperture = 8;
    info.exposureTime = 0;
    info.focalLength = 26;
    info.focalLength35 = 26;
    EXPECT_EQ(info.exposureParts().join(u'|'), QStringLiteral("f/8|26 mm"));
    info = {};
    info.aperture = 2.8;
    info.exposureTime = 0.4;
    info.iso = 100;
    info.focalLength = 4.2;
    info.focalLength35 = 26;
    info.flashFired = true;
    EXPECT_EQ(info.exposureParts().join(u'|'), QStringLiteral("f/2.8|1/3 s|ISO 100|4.2 mm (26 mm)|Flash"));
    info.exposureTime = 1.5;
    EXPECT_EQ(info.exposureParts()[1], QStringLiteral("1.5 s"));
}

TEST(PhotoInfo, FormatsGoByTheExtension)
{
    const QPair<const char *, const char *> cases[] = {
        {"/a/b.HEIF", "HEIC"}, {"/a/b.Jpeg", "JPEG"}, {"/a/b.cr3", "RAW (CR3)"}, {"/a/b.png", "PNG"}, {"/a/b", ""}};
    for (const auto &[path, format] : cases)
        EXPECT_EQ(PhotoInfo::formatOf(QString::fromLatin1(path)), QString::fromLatin1(format));
}

TEST(PhotoInfo, CamerasPlacesAndSizes)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    const struct {
        QStringList tags;
        const char *camera;
        bool hasPlace;
    } cases[] = {
        {{QStringLiteral("-Make=Canon"), QStringLiteral("-Model=Canon EOS R5")}, "Canon EOS R5", false},
        {{QStringLiteral("-Make=FUJIFILM "), QStringLiteral("-Model=X-T4"), QStringLiteral("-GPSLatitude=0"),
          QStringLiteral("-GPSLongitude=0")},
         "FUJIFILM X-T4",
         false},
        {{QStringLiteral("-Make=Maker"), QStringLiteral("-GPSLatitude=48.85"), QStringLiteral("-GPSLatitudeRef=S"),
          QStringLiteral("-GPSLongitude=2")},
         "Maker",
         true},
    };
    for (const auto &one : cases) {
        ASSERT_TRUE(QImage(60, 40, QImage::Format_RGB32).save(path));
        ExifTool::run(QStringList{QStringLiteral("-n"), QStringLiteral("-Orientation=6"), path} + one.tags);
        const auto info = PhotoInfo::read(path);
        ASSERT_TRUE(info);
        EXPECT_EQ(info->camera, QString::fromLatin1(one.camera));
        EXPECT_EQ(info->width, 40);
        EXPECT_EQ(info->height, 60);
        EXPECT_EQ(info->latitude, one.hasPlace ? std::optional(-48.85) : std::nullopt);
        EXPECT_EQ(info->fileSize, QFile(path).size());
    }
}

TEST(PhotoInfo, SaysWhatItCanOfOtherFiles)
{
    const QTemporaryDir folder;
    QFile file(folder.filePath(QStringLiteral("text.jpg")));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("no photo");
    file.close();
    const auto info = PhotoInfo::read(file.fileName());
    ASSERT_TRUE(info);
    EXPECT_EQ(info->fileSize, 8);
    EXPECT_FALSE(info->width || info->camera || info->iso);
    file.remove();
    EXPECT_FALSE(PhotoInfo::read(file.fileName()));
}
