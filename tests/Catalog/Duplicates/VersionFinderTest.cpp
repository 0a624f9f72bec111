#include "Catalog/Duplicates/VersionFinder.h"

#include "Photos/DotProduct.h"

#include <gtest/gtest.h>

namespace
{
class VersionFinderTest : public testing::Test
{
protected:
    // An angle stands for what the photo shows.
    int add(const QString &name, qint64 side, double angle, std::optional<double> time = {})
    {
        m_input.files.append(
            {.id = m_input.files.size() + 1, .name = name, .capturedAt = time, .width = side, .height = side});
        m_input.embeddings.append({float(std::cos(angle)), float(std::sin(angle))});
        return int(m_input.files.size()) - 1;
    }
    QList<QList<int>> find(const QList<std::pair<int, int>> &copies = {})
    {
        FileSets same(m_input.files.size()), versions(m_input.files.size());
        for (const auto &[a, b] : copies)
            same.join(a, b);
        const auto look = [](const QList<VersionFinder::Pair> &pairs) {
            QList<double> looks;
            for (const VersionFinder::Pair &pair : pairs)
                looks << (pair.likeness > 0.97f ? double(pair.likeness) : 0);
            return looks;
        };
        VersionFinder(m_input, same, versions).find(look, {});
        return versions.sets();
    }
    using Sets = QList<QList<int>>;

    DuplicateInput m_input;
};

TEST_F(VersionFinderTest, AVersionGoesToTheFrameThatItIsMostLike)
{
    add(QStringLiteral("IMG_0019.jpg"), 3000, 0.00, 10.0);
    const int second = add(QStringLiteral("IMG_0020.jpg"), 3000, 0.05, 10.1);
    add(QStringLiteral("IMG_0021.jpg"), 3000, 0.10, 10.2);
    const int crop = add(QStringLiteral("portrait.jpg"), 2000, 0.06, 10.1);
    EXPECT_EQ(find(), (Sets{{second, crop}}));
}

TEST_F(VersionFinderTest, PhotosWithoutATimeAreComparedWithAll)
{
    for (int i = 0; i < 300; ++i)
        add(QStringLiteral("%1.jpg").arg(i, 3, 10, QChar(u'a')), 3000, 0.02 * i, i);
    const int undated = add(QStringLiteral("poster.jpg"), 2000, 0.02 * 123 + 0.001);
    EXPECT_EQ(find(), (Sets{{123, undated}}));
}

TEST_F(VersionFinderTest, ADamagedAnalysisIsLeftOut)
{
    add(QStringLiteral("damaged.jpg"), 3000, std::nan(""));
    const int photo = add(QStringLiteral("photo.jpg"), 3000, 0);
    const int crop = add(QStringLiteral("crop.jpg"), 2000, 0.001);
    EXPECT_EQ(find(), (Sets{{photo, crop}}));
}

TEST_F(VersionFinderTest, ACopyOfOneFrameIsNoVersionOfTheNext)
{
    const int first = add(QStringLiteral("IMG_0019.jpg"), 3000, 0.00, 10.0);
    add(QStringLiteral("IMG_0020.jpg"), 3000, 0.05, 10.1);
    const int copy = add(QStringLiteral("web.jpg"), 800, 0.04, 10.0);
    EXPECT_EQ(find({{first, copy}}), Sets());
}

TEST_F(VersionFinderTest, OtherMomentsOtherSizesAndSmallPicturesAreLeftOut)
{
    const int photo = add(QStringLiteral("a.jpg"), 3000, 0, 10.0);
    add(QStringLiteral("b.jpg"), 2000, 0, 11.0);   // another moment
    add(QStringLiteral("c.jpg"), 3000, 0, 10.0);   // the same size
    add(QStringLiteral("d.jpg"), 300, 0, 10.0);    // an icon
    add(QStringLiteral("e.jpg"), 2000, 0.3, 10.0); // something else
    add(QStringLiteral("a.cr2"), 6000, 0, 10.0);   // raw
    const int late = add(QStringLiteral("f.jpg"), 2500, 0, 10.4);
    const QList<QList<int>> found = find();
    ASSERT_EQ(found.size(), 1);
    EXPECT_TRUE(found[0].contains(photo) && found[0].contains(late));
    EXPECT_EQ(found[0].size(), 3) << "and the one of the same size, which is a version of the same";
}
} // namespace
