#include "Catalog/Topics/TopicRules.h"

#include "Catalog/Topics/TopicTable.h"
#include "Catalog/Topics/TopicTagger.h"
#include "Support/FacePhotos.h"

#include <QSet>
#include <gtest/gtest.h>

namespace
{
SeenThings things(const QHash<int, float> &shares)
{
    SeenThings things{.classes = QList<float>(1000)};
    for (auto share = shares.cbegin(); share != shares.cend(); ++share)
        things.classes[share.key()] = *share;
    return things;
}

QString text(const QList<FoundTopic> &topics)
{
    QStringList names;
    for (const FoundTopic &topic : topics)
        names << topic.id;
    return names.join(u' ');
}

SoftMap upper(float share)
{
    SoftMap map{10, 10, std::vector<float>(100)};
    std::fill_n(map.values.begin(), int(100 * share), 1.f);
    return map;
}

QImage plain(const QColor &colour)
{
    QImage image(40, 30, QImage::Format_RGB32);
    image.fill(colour);
    return image;
}

TEST(TopicRulesTest, AddsUpWhatBelongsTogether)
{
    // Three kinds of cats, none of them likely by itself.
    EXPECT_EQ(text(TopicRules::topics(things({{281, 0.3f}, {282, 0.3f}, {285, 0.2f}}), {}, plain(Qt::gray))),
              QStringLiteral("cat animal"));
    // A leaf.
    EXPECT_EQ(text(TopicRules::topics(things({{20, 0.2f}, {70, 0.2f}, {310, 0.2f}}), {}, plain(Qt::green))), QString());
    EXPECT_EQ(text(TopicRules::topics(things({{281, 0.2f}, {5, 0.1f}}), {}, plain(Qt::gray))), QString());
    SeenThings flower = things({{985, 0.5f}});
    flower.flower = 0.9f;
    flower.water = 0.59f;
    const auto found = TopicRules::topics(flower, {}, plain(Qt::gray));
    ASSERT_EQ(text(found), QStringLiteral("flower"));
    EXPECT_FLOAT_EQ(float(found[0].confidence), 0.9f);
}

TEST(TopicRulesTest, TheSkyTellsTheTimeOfDay)
{
    const struct {
        float sky;
        QColor colour;
        const char *topics;
    } cases[] = {{0.3f, QColor(100, 150, 230), "sky"},
                 {0.3f, QColor(230, 140, 60), "sunset sky"},
                 {0.3f, QColor(10, 10, 25), "night sky"},
                 {0.05f, QColor(230, 140, 60), ""}};
    for (const auto &[sky, colour, topics] : cases)
        EXPECT_EQ(text(TopicRules::topics({}, {upper(sky), upper(0), 0}, plain(colour))), QLatin1StringView(topics));
    EXPECT_EQ(text(TopicRules::topics({}, {upper(0), upper(0.5f), 0}, plain(Qt::green))), QStringLiteral("vegetation"));
}

TEST(TopicRulesTest, ADarkLandscapeIsOneOfTheNight)
{
    SeenThings stars = things({{974, 0.3f}, {980, 0.2f}});
    stars.underwater = 0.7f;
    EXPECT_EQ(text(TopicRules::topics(stars, {}, plain(QColor(10, 12, 25)))), QStringLiteral("night"));
    EXPECT_EQ(text(TopicRules::topics(stars, {}, plain(QColor(30, 90, 120)))), QStringLiteral("underwater"));
}

TEST(TopicTableTest, EveryTopicIsThereOnceWithClassesThatExist)
{
    QSet<QString> seen;
    for (const TopicTable::Topic &topic : TopicTable::ofClasses()) {
        EXPECT_FALSE(seen.contains(topic.id)) << topic.id.toStdString();
        seen << topic.id;
        ASSERT_FALSE(topic.classes.isEmpty());
        EXPECT_TRUE(topic.classes.first() >= 0 && topic.classes.last() < 1000) << topic.id.toStdString();
    }
    EXPECT_EQ(TopicTable::title(QStringLiteral("big_cat")), QStringLiteral("Big cat"));
    EXPECT_EQ(TopicTable::title(QStringLiteral("from_elsewhere")), QStringLiteral("From elsewhere"));
}

TEST(TopicLabelsTest, SeesPeopleOnAPhoto)
{
    const Vision vision;
    if (!vision.canNameThings() || !FacePhotos::areThere())
        GTEST_SKIP() << "run tools/models/build first";
    const auto topics = TopicTagger::labels(vision, FacePhotos::group());
    ASSERT_TRUE(topics);
    EXPECT_TRUE(text(*topics).contains(QStringLiteral("people"))) << text(*topics).toStdString();
}
} // namespace
