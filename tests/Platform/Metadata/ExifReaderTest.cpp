#include "Platform/Metadata/ExifReader.h"

#include <gtest/gtest.h>

TEST(ExifReader, TextFileNamedLikeAPhotoIsNone)
{
    EXPECT_FALSE(ExifReader::read(QByteArray("holiday list: sun cream, hat")));
    EXPECT_FALSE(ExifReader::read(QByteArray()));
    EXPECT_FALSE(ExifReader::read(QStringLiteral("/nowhere/photo.jpg")));
}
