#include "Library/Reading/SeenPhotos.h"

#include <gtest/gtest.h>

namespace
{
// Files by their names and numbers: "a1 b2". All are as large and as old as each other, as raw photos of a burst are.
// A number 0 stands for a drive that gives new ones each time, and a name in capitals for a file of another size.
SeenPhotos seen(const char *text)
{
    static quint64 fresh = 100;
    QList<PhotoFile> files;
    for (const QString &word : QString::fromLatin1(text).split(u' ')) {
        const quint64 number = word.right(1).toULongLong();
        const bool isOther = word.at(0).isUpper();
        files << PhotoFile{word.left(1).toLower(), {}, {isOther ? 9 : 5, 1000}, number ? number : ++fresh};
    }
    return SeenPhotos(files);
}

// What became of each name, those that stay left out.
QString renamed(const char *before, const char *now)
{
    const RenamedPhotos renamed = seen(before).renamed(seen(now));
    QStringList all;
    for (auto id = renamed.ids().cbegin(); id != renamed.ids().cend(); ++id)
        all << id.key() + u'>' + *id;
    all.sort();
    return all.join(u' ');
}
} // namespace

TEST(SeenPhotosTest, FilesAreKnownAgainUnderOtherNames)
{
    const struct {
        const char *what, *before, *now, *renamed;
    } cases[] = {
        {"nothing happened", "a1 b2", "a1 b2", ""},
        {"another name", "a1 b2", "a1 c2", "b>c"},
        {"two swap their names", "a1 b2", "a2 b1", "a>b b>a"},
        {"one is deleted, the rest numbered anew", "a1 b2 c3 d4", "a1 b3 c4", "b> c>b d>c"},
        {"moved away, and its neighbour in a burst came", "a1 b2", "a1 c3", ""},
        {"deleted beside a new one", "a1 b2", "a1 C3", ""},
        {"written anew in its place", "a1 b2", "a1 B3", ""},
        {"changed beside a copy of what it was", "a1", "A2 b1", ""},
        {"a drive that gives new numbers", "a0 b0", "a0 b0", ""},
        {"the same, with another name", "a0 B0", "a0 C0", "b>c"},
        {"two could be the one", "a0 b0", "c0 d0", ""},
    };
    for (const auto &one : cases)
        EXPECT_EQ(renamed(one.before, one.now), QString::fromLatin1(one.renamed)) << one.what;
}
