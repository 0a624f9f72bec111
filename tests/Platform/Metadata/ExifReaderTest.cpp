#include "Platform/Metadata/ExifReader.h"

#include "Platform/Metadata/RawFiles.h"
#include "Support/ExifTool.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(ExifReader, ReadsWhatCamerasWrite)
{
    const QTemporaryDir folder;
    const QImage photo = PhotoFiles::fourFields({48, 32});
    const QByteArray thumbnail = PhotoFiles::jpeg(photo.scaled(16, 12));
    const QMap<QString, QByteArray> files{
        {folder.filePath(QStringLiteral("a.jpg")), PhotoFiles::jpeg(photo, {6, thumbnail})},
        {folder.filePath(QStringLiteral("b.heic")), PhotoFiles::heic(photo, 6)},
        {folder.filePath(QStringLiteral("c.dng")), PhotoFiles::dng(photo, 6, 16)}};
    for (auto file = files.begin(); file != files.end(); ++file) {
        QFile out(file.key());
        ASSERT_TRUE(out.open(QIODevice::WriteOnly));
        out.write(*file);
    }
    ExifTool::run(
        QStringList{QStringLiteral("-overwrite_original"), QStringLiteral("-n"), QStringLiteral("-Make=Maker"),
                    QStringLiteral("-Model=Camera One"), QStringLiteral("-LensModel=24-70 mm"),
                    QStringLiteral("-FocalLength=35"), QStringLiteral("-FocalLengthIn35mmFormat=52"),
                    QStringLiteral("-FNumber=2.8"), QStringLiteral("-ExposureTime=0.004"), QStringLiteral("-ISO=400"),
                    QStringLiteral("-EXIF:Flash=1"), QStringLiteral("-GPSLatitude=33.5"),
                    QStringLiteral("-GPSLatitudeRef=S"), QStringLiteral("-GPSLongitude=70.25"),
                    QStringLiteral("-GPSLongitudeRef=W"), QStringLiteral("-DateTimeOriginal=2024:05:31 18:20:05"),
                    QStringLiteral("-SubSecTimeOriginal=250")} +
        files.keys());
    for (const QString &path : files.keys()) {
        const auto data = ExifReader::read(path);
        ASSERT_TRUE(data) << path.toStdString();
        EXPECT_EQ(data->pixelSize, QSize(48, 32));
        EXPECT_EQ(data->orientation, 6);
        EXPECT_EQ(data->make + data->model + data->lens, QStringLiteral("MakerCamera One24-70 mm"));
        EXPECT_EQ(data->focalLength, 35);
        EXPECT_EQ(data->focalLength35, 52);
        EXPECT_EQ(data->aperture, 2.8);
        EXPECT_EQ(data->exposureTime, 0.004);
        EXPECT_EQ(data->iso, 400);
        EXPECT_TRUE(data->flashFired);
        EXPECT_EQ(data->latitude, -33.5);
        EXPECT_EQ(data->longitude, -70.25);
        EXPECT_EQ(data->dateTimeOriginal, QStringLiteral("2024:05:31 18:20:05"));
        EXPECT_EQ(data->subSecTimeOriginal, QStringLiteral("250"));
        EXPECT_FALSE(data->dateTime);
        EXPECT_EQ(data->thumbnail, path.endsWith(QStringLiteral("jpg")) ? thumbnail : QByteArray());
    }
}

TEST(ExifReader, FindsTheDirectoriesOfRawFilesThatAreNoTiff)
{
    for (const QByteArray &file : RawFiles::all()) {
        const auto data = ExifReader::read(file);
        ASSERT_TRUE(data) << file.left(16).toStdString();
        EXPECT_EQ(data->orientation, 6);
    }
    EXPECT_EQ(ExifReader::read(RawFiles::fuji())->pixelSize, QSize(6000, 4000));
    EXPECT_EQ(ExifReader::read(RawFiles::oldCanon())->pixelSize, QSize(3072, 2048));
    EXPECT_EQ(ExifReader::read(RawFiles::oldCanon())->dateTimeOriginal, QStringLiteral("2003:11:10 17:39:26"));
    EXPECT_EQ(ExifReader::read(RawFiles::earlyCr2())->pixelSize, QSize(3456, 2304));
    EXPECT_EQ(ExifReader::read(RawFiles::sigma(4))->pixelSize, QSize(2268, 1512));
    EXPECT_EQ(ExifReader::read(RawFiles::canon())->iso, 800);
    EXPECT_FALSE(ExifReader::read(RawFiles::newSigma())->thumbnail.isEmpty()) << "the preview's EXIF block";
    EXPECT_EQ(ExifReader::read(RawFiles::panasonic(0x17, 400))->iso, 400);
    EXPECT_EQ(ExifReader::read(RawFiles::panasonic(0x37, 102400))->iso, 102400);
}

TEST(ExifReader, WhatIsNoPhotoIsNone)
{
    EXPECT_FALSE(ExifReader::read(QByteArray("holiday list: sun cream, hat")));
    EXPECT_FALSE(ExifReader::read(QByteArray()));
    EXPECT_FALSE(ExifReader::read(QStringLiteral("/nowhere/photo.jpg")));
}
