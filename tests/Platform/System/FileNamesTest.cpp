#include "Platform/System/FileNames.h"

#include <cstring>
#include <dirent.h>
#include <gtest/gtest.h>

TEST(FileNames, EveryNameSurvivesTheWayToTextAndBack)
{
    const QByteArray names[] = {"photo.jpg",
                                "Gr\xC3\xBC\xC3\x9F"
                                "e.jpg",
                                "latin\xFC.jpg",
                                "\xFF\xFE",
                                "cut\xE2\x82",
                                "\xED\xA0\x80.jpg",
                                "\xC0\xAF",
                                "\xF0\x9F\x93\xB7.jpg",
                                "\xEF\xBB\xBF\xEF\xBB\xBFmarked.jpg",
                                "\xFF\xEF\xBB\xBFmarked.jpg",
                                "\x80"
                                "a\x80"};
    for (const QByteArray &name : names)
        EXPECT_EQ(FileNames::toBytes(FileNames::fromBytes(name)), name) << name.toPercentEncoding().constData();
}

TEST(FileNames, TakesPathsApart)
{
    EXPECT_EQ(FileNames::standardized(QStringLiteral("/a/./b/../c/")), QStringLiteral("/a/c"));
    EXPECT_EQ(FileNames::folderOf(QStringLiteral("/a")), QStringLiteral("/"));
    EXPECT_EQ(FileNames::extensionOf(QStringLiteral("/a.b/IMG.1.JPG")), QStringLiteral("jpg"));
    EXPECT_EQ(FileNames::extensionOf(QStringLiteral("/a.b/.hidden")), QString());
    EXPECT_EQ(FileNames::stemOf(QStringLiteral("/x/IMG.1.JPG")), QStringLiteral("IMG.1"));
    EXPECT_TRUE(FileNames::isInside(QStringLiteral("/a/b"), QStringLiteral("/")));
    EXPECT_FALSE(FileNames::isInside(QStringLiteral("/ab"), QStringLiteral("/a")));
}

TEST(FileNames, NamesOnDrivesOfOtherSystemsAreWhole)
{
    const QByteArray name = QByteArray("\xE5\xB1\xB1").repeated(200) + ".jpg";
    alignas(dirent) char entry[2048] = {};
    std::memcpy(entry + offsetof(dirent, d_name), name.constData(), size_t(name.size()));
    EXPECT_EQ(FileNames::toBytes(FileNames::nameOf(*reinterpret_cast<dirent *>(entry))), name);
}
