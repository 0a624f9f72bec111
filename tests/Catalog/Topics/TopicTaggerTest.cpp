#include "Catalog/Topics/TopicTagger.h"

#include "Catalog/Copies.h"
#include "Support/Eventually.h"

#include <gtest/gtest.h>

namespace
{
// A tagger whose eyes say what the test wants.
class TopicTaggerTest : public testing::Test
{
protected:
    void write(const QString &name, int photo)
    {
        m_copies.write(name, PhotoFiles::jpeg(Copies::photo(photo, {64, 48})));
    }
    void pass()
    {
        m_looked = 0;
        m_progress.clear();
        tagger().pass();
    }
    TopicTagger tagger()
    {
        return {{m_copies.place().directory,
                 m_copies.place().mounts,
                 std::make_shared<CatalogThumbs>(m_copies.place().directory),
                 m_look,
                 {}},
                {[this](int done, std::optional<int> total) { m_progress << qMakePair(done, total.value_or(-1)); },
                 [this] { ++m_changes; }}};
    }
    QString list(const QList<qint64> &volumes, int least = 1)
    {
        const auto catalog = CatalogDatabase::open(m_copies.place().directory);
        const auto topics = TopicDatabase::list(**catalog, m_copies.place().directory, volumes, least);
        QStringList texts;
        for (const CatalogTopic &topic : topics.value_or(QList<CatalogTopic>()))
            texts << QStringLiteral("%1:%2").arg(topic.id).arg(topic.count);
        return texts.join(u' ');
    }

    Copies m_copies{{QStringLiteral("home"), QStringLiteral("card")}};
    std::atomic<int> m_looked = 0;
    QString m_topic = QStringLiteral("cat");
    TopicTagger::Look m_look = [this](const QImage &) {
        ++m_looked;
        return QList<FoundTopic>{{m_topic, 0.9}, {QStringLiteral("land"), 0.8}};
    };
    QList<QPair<int, int>> m_progress;
    int m_changes = 0;
};

TEST_F(TopicTaggerTest, LooksAtEachPhotoOnceAndAgainWhenItChanged)
{
    for (int i = 0; i < 50; ++i)
        write(QStringLiteral("home/%1.jpg").arg(i), i);
    write(QStringLiteral("card/a.jpg"), 1);
    m_copies.catalogue();
    EXPECT_EQ(list({1, 2}), QString());
    pass();
    EXPECT_EQ(m_looked, 51);
    EXPECT_EQ(m_progress, (QList<QPair<int, int>>{{0, 51}, {48, 51}, {51, 51}, {0, -1}}));
    EXPECT_EQ(list({1, 2}), QStringLiteral("cat:51"));
    EXPECT_EQ(list({1}), QStringLiteral("cat:50"));
    EXPECT_EQ(list({2}, 2), QString());
    EXPECT_EQ(list({}), QString());

    pass();
    EXPECT_EQ(m_looked, 0);
    m_topic = QStringLiteral("dog");
    write(QStringLiteral("home/3.jpg"), 77);
    ASSERT_TRUE(QFile::remove(m_copies.path(QStringLiteral("home/4.jpg"))));
    m_copies.catalogue();
    m_changes = 0;
    pass();
    EXPECT_EQ(m_looked, 1);
    EXPECT_EQ(list({1, 2}), QStringLiteral("cat:49 dog:1"));
    EXPECT_EQ(m_changes, 2) << "for what was forgotten, and for what is new";
}

TEST_F(TopicTaggerTest, WhatCannotBeSeenIsTriedAgainUnlessItIsNoPhoto)
{
    write(QStringLiteral("home/a.jpg"), 1);
    write(QStringLiteral("card/b.jpg"), 2);
    m_copies.write(QStringLiteral("home/broken.jpg"), "no photo");
    m_copies.catalogue();
    m_copies.drives().disconnect(QStringLiteral("card"));
    pass();
    EXPECT_EQ(m_looked, 1);
    EXPECT_EQ(list({1, 2}), QStringLiteral("cat:1"));
    m_copies.drives().connect(QStringLiteral("card"));
    pass();
    EXPECT_EQ(m_looked, 1);
    EXPECT_EQ(m_progress.first(), qMakePair(0, 1)) << "nobody tries the broken one again";
    EXPECT_EQ(list({1, 2}), QStringLiteral("cat:2"));
    write(QStringLiteral("home/broken.jpg"), 3);
    m_copies.catalogue();
    pass();
    EXPECT_EQ(list({1, 2}), QStringLiteral("cat:3"));
}

TEST_F(TopicTaggerTest, WhatAnEarlierVersionFoundIsLookedAtAgainInTheDark)
{
    const std::pair<const char *, QColor> photos[] = {{"home/day.jpg", Qt::white}, {"home/night.jpg", Qt::black}};
    for (const auto &[name, color] : photos) {
        QImage image(64, 48, QImage::Format_RGB32);
        image.fill(color);
        m_copies.write(QString::fromLatin1(name), PhotoFiles::jpeg(image));
    }
    m_copies.catalogue();
    pass();
    const auto db = SQLiteDB::open(m_copies.place().directory + QStringLiteral("/topics.db"));
    ASSERT_TRUE((*db)->exec(QStringLiteral("UPDATE tagged SET version = version - 1")));
    m_topic = QStringLiteral("night");
    pass();
    EXPECT_EQ(m_looked, 1);
    EXPECT_EQ(list({1}), QStringLiteral("cat:1 night:1"));
    pass();
    EXPECT_TRUE(m_progress.isEmpty());
}

TEST_F(TopicTaggerTest, APhotoThatTookTheNameOfAnotherGetsNoneOfItsTopics)
{
    for (int i = 0; i < 50; ++i)
        write(QStringLiteral("home/%1.jpg").arg(i), i);
    m_copies.catalogue();
    std::once_flag once;
    m_look = [&, look = m_look](const QImage &image) { // the first photo is among the last that are looked at
        std::call_once(once, [&] { write(QStringLiteral("home/0.jpg"), 77); });
        return look(image);
    };
    pass();
    EXPECT_EQ(list({1}), QStringLiteral("cat:49"));
    m_copies.catalogue();
    pass();
    EXPECT_EQ(list({1}), QStringLiteral("cat:50"));
}

TEST_F(TopicTaggerTest, OnceStoppedItLooksAtNothingUntilItIsRunAgain)
{
    for (int i = 0; i < 50; ++i)
        write(QStringLiteral("home/%1.jpg").arg(i), i);
    m_copies.catalogue();
    TopicTagger *running = nullptr;
    std::once_flag once;
    m_look = [&, look = m_look](const QImage &image) {
        std::call_once(once, [&] { running->stop(); });
        return look(image);
    };
    TopicTagger tagger = this->tagger();
    running = &tagger;
    tagger.pass();
    EXPECT_LE(m_looked, 2) << "by each of the workers one";
    tagger.run();
    EXPECT_TRUE(eventually([this] { return list({1}) == QStringLiteral("cat:50"); }));
}

// A catalog that can't be read must not look like an empty one.
TEST_F(TopicTaggerTest, ADamagedCatalogForgetsNothing)
{
    write(QStringLiteral("home/a.jpg"), 1);
    m_copies.catalogue();
    pass();
    const auto catalog = CatalogDatabase::open(m_copies.place().directory);
    ASSERT_TRUE((*catalog)->connection().exec(QStringLiteral("ALTER TABLE files RENAME TO away")));
    pass();
    ASSERT_TRUE((*catalog)->connection().exec(QStringLiteral("ALTER TABLE away RENAME TO files")));
    EXPECT_EQ(list({1}), QStringLiteral("cat:1"));
}

TEST_F(TopicTaggerTest, TopicsThatCannotBeReadAreNotGone)
{
    write(QStringLiteral("home/a.jpg"), 1);
    m_copies.catalogue();
    const QString directory = m_copies.place().directory;
    const auto isRead = [&] { return TopicDatabase::list(**CatalogDatabase::open(directory), directory, {1}, 1); };
    EXPECT_TRUE(isRead()) << "nobody has looked for any";
    m_copies.write(QStringLiteral("catalog/topics.db"), QByteArray(5000, 'x'));
    EXPECT_FALSE(isRead());
}
} // namespace
