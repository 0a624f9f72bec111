#include "Catalog/Duplicates/DuplicatesModel.h"

#include "Catalog/Copies.h"

#include <QSignalSpy>
#include <QTest>

namespace
{
// Clicks on the results of a search, in a world whose drives come and go.
class DuplicatesModelTest : public testing::Test
{
protected:
    void search()
    {
        m_model.run();
        ASSERT_TRUE(QTest::qWaitFor([this] { return !m_model.isRunning(); }, 20000));
    }
    bool toTrash(const QString &path)
    {
        ++m_moves;
        return !m_isReadOnly && QFile::rename(path, m_trash.filePath(QString::number(m_moves)));
    }
    void order(const DuplicateGroup &group, const QSet<qint64> &files)
    {
        ++m_orders;
        m_model.trash(group, files);
    }
    // Each order is answered with one change.
    void finish()
    {
        ASSERT_TRUE(QTest::qWaitFor([this] { return m_answers.size() >= m_orders + m_others; }, 20000));
    }
    // How many files of each photo there are, connected or not.
    QHash<int, int> counts() const
    {
        QHash<int, int> counts;
        QDirIterator all(m_copies.path({}), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (all.hasNext()) {
            const QString name = FileNames::nameOf(all.next());
            if (name.startsWith(u'p'))
                ++counts[name.mid(1, 1).toInt()];
        }
        return counts;
    }

    Copies m_copies{{QStringLiteral("home"), QStringLiteral("card"), QStringLiteral("disk")}};
    QTemporaryDir m_trash;
    std::atomic<int> m_moves = 0;
    std::atomic<bool> m_isReadOnly = false;
    DuplicatesModel m_model{m_copies.place(), DuplicateTrash([this](const QString &path) { return toTrash(path); })};
    QSignalSpy m_answers{&m_model, &DuplicatesModel::changed};
    int m_orders = 0;
    int m_others = 0; // changes that weren't orders
};

TEST_F(DuplicatesModelTest, WhatGoesToTheTrashLeavesItsGroup)
{
    const QByteArray photo = PhotoFiles::jpeg(Copies::photo(1));
    for (const char *name : {"home/a.jpg", "home/b.jpg", "card/c.jpg"})
        m_copies.write(QString::fromLatin1(name), photo);
    m_copies.catalogue();
    search();
    m_others = 1;
    ASSERT_EQ(m_model.copyCount(), 1);
    const DuplicateGroup group = m_model.groups(false).first();
    m_model.choose(group, group.files[2].id);
    ++m_others;
    EXPECT_EQ(m_model.keepOf(group), group.files[2].id);

    order(group, {group.files[2].id}); // the one that was to stay
    finish();
    ASSERT_EQ(m_model.copyCount(), 1);
    EXPECT_EQ(m_model.groups(false).first().files.size(), 2);
    EXPECT_FALSE(m_model.isChosen(m_model.groups(false).first()));

    QSignalSpy failed(&m_model, &DuplicatesModel::trashFailed);
    m_isReadOnly = true;
    order(m_model.groups(false).first(), {group.files[0].id});
    finish();
    ASSERT_EQ(failed.size(), 1);
    EXPECT_EQ(failed.takeFirst(), (QVariantList{1, 0}));
    m_isReadOnly = false;
    order(group, {group.files[0].id, group.files[1].id});
    finish();
    ASSERT_EQ(failed.size(), 1);
    EXPECT_EQ(failed.first(), (QVariantList{0, 2})) << "nothing would be left";
    EXPECT_TRUE(QFile::exists(group.files[0].path));
}

// Whatever is clicked, whichever drive is away, each photo stays somewhere.
TEST_F(DuplicatesModelTest, NoSequenceOfClicksTakesTheLastCopy)
{
    constexpr int Photos = 5;
    const QStringList drives = m_copies.drives().names();
    for (int photo = 0; photo < Photos; ++photo) {
        const QByteArray whole = PhotoFiles::jpeg(Copies::photo(photo));
        const QByteArray small = PhotoFiles::jpeg(Copies::photo(photo, {160, 120}));
        for (int i = 0; i < 4; ++i)
            m_copies.write(QStringLiteral("%1/%2/p%3.jpg").arg(drives[(photo + i) % 3]).arg(i).arg(photo),
                           i == photo % 4 ? small : whole);
    }
    m_copies.catalogue();
    search();
    m_others = 1;
    QRandomGenerator random(42);
    int removed = 0;
    for (int step = 0; step < 250; ++step) {
        const QString drive = drives[random.bounded(3)];
        const int what = random.bounded(10);
        const QList<DuplicateGroup> &groups = m_model.groups(false);
        const DuplicateGroup group = groups.isEmpty() ? DuplicateGroup() : groups[random.bounded(groups.size())];
        if (what == 0) {
            finish();
            m_copies.drives().isConnected(drive) ? m_copies.drives().disconnect(drive)
                                                 : m_copies.drives().connect(drive);
        } else if (what == 1) {
            finish();
            if (random.bounded(2))
                m_copies.catalogue(); // else it hasn't heard yet of what went
            search();
            ++m_others;
        } else if (!group.files.isEmpty()) {
            const qint64 file = group.files[random.bounded(group.files.size())].id;
            QSet<qint64> others;
            for (const DuplicateFile &other : group.others(m_model.keepOf(group)))
                others << other.id;
            if (what < 4) {
                m_model.choose(group, file);
                ++m_others;
            } else {
                order(group, what < 6 ? others : QSet<qint64>{file});
            }
        }
        if (random.bounded(3) == 0)
            finish();
        const auto left = counts();
        for (int photo = 0; photo < Photos; ++photo)
            ASSERT_GE(left.value(photo), 1) << "photo " << photo << " after step " << step;
        removed = 4 * Photos - std::accumulate(left.begin(), left.end(), 0);
    }
    finish();
    EXPECT_GE(removed, Photos) << "copies do go";
}

TEST(DuplicateTrashTest, WhatChangedSinceTheSearchStays)
{
    Copies copies({QStringLiteral("home")});
    const QByteArray photo = PhotoFiles::jpeg(Copies::photo(1));
    for (const char *name : {"home/a.jpg", "home/b.jpg"})
        copies.write(QString::fromLatin1(name), photo);
    copies.catalogue();
    const DuplicateGroup group = copies.find().duplicates.value(0);
    ASSERT_EQ(group.files.size(), 2);
    QStringList moved;
    const DuplicateTrash trash([&](const QString &path) {
        moved << path;
        return true;
    });
    // Other bytes of the same length, and the same time: only a look at both files tells.
    QFile other(group.files[0].path);
    ASSERT_TRUE(other.open(QIODevice::ReadWrite));
    const QDateTime time = other.fileTime(QFile::FileModificationTime);
    other.seek(photo.size() / 2);
    other.write("edited");
    other.flush();
    other.setFileTime(time, QFile::FileModificationTime);
    EXPECT_EQ(trash.move(group, {group.files[1].id}).withheld, 1);
    EXPECT_TRUE(moved.isEmpty());
}
} // namespace
