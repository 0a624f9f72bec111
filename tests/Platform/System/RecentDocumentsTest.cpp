#include "Platform/System/RecentDocuments.h"

#include <QFile>
#include <QStandardPaths>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(RecentDocuments, FoldersJoinTheListOfAllPrograms)
{
    const QTemporaryDir data;
    const QByteArray before = qgetenv("XDG_DATA_HOME");
    qputenv("XDG_DATA_HOME", data.path().toUtf8());
    QFile list(data.filePath(QStringLiteral("recently-used.xbel")));
    const auto text = [&] { return list.open(QIODevice::ReadOnly) ? (list.seek(0), list.readAll()) : QByteArray(); };

    EXPECT_TRUE(RecentDocuments::add(QStringLiteral("/photos/Año 1")));
    EXPECT_TRUE(RecentDocuments::add(QStringLiteral("/photos/b")));
    const QByteArray both = text();
    EXPECT_TRUE(both.contains("file:///photos/A%C3%B1o%201\""));
    EXPECT_TRUE(both.contains("file:///photos/b\""));
    list.close();
    EXPECT_FALSE(list.permissions() & (QFile::ReadGroup | QFile::ReadOther));

    // Somebody else's entries aren't given up for ours.
    ASSERT_TRUE(list.open(QIODevice::WriteOnly));
    list.write("<xbel");
    list.close();
    EXPECT_FALSE(RecentDocuments::add(QStringLiteral("/photos/c")));
    EXPECT_EQ(text(), "<xbel");
    qputenv("XDG_DATA_HOME", before);
}
