#include "Catalog/Duplicates/DuplicatesModel.h"

#include "Catalog/Copies.h"
#include "Platform/System/Unsaved.h"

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
        ASSERT_TRUE(eventually([this] { return !m_model.isRunning(); }));
    }
    bool toTrash(const QString &path)
    {
        ++m_moves;
        return !m_isReadOnly && QFile::rename(path, m_trash.filePath(QString::number(m_moves)));
    }
    // Orders are carried out and answered.
    void finish()
    {
        bool isAnswered = false;
        ASSERT_TRUE(eventually([] { return Unsaved::count() == 0; }));
        Threads::onMain([&] { isAnswered = true; });
        ASSERT_TRUE(eventually([&] { return isAnswered; }));
    }
    // The user does something with a photo that can be reached.
    void work(QRandomGenerator &random)
    {
        QStringList files = photos();
        files.removeIf([](const QString &path) { return path.contains(QStringLiteral("/.")); });
        const QString path = files.value(random.bounded(std::max<qsizetype>(1, files.size())));
        const int what = path.isEmpty() ? -1 : random.bounded(4), value = 1 + random.bounded(3);
        UserWork &work = m_works[path];
        if (what == 0) {
            m_copies.addToAlbum(path, value);
            work.albums << value;
        } else if (what == 1) {
            work.edit = QString::number(value);
            Copies::edit(path, work.edit);
        } else if (what > 1) {
            work.stars = value;
            work.isPicked = what == 2;
            Copies::decide(path, {.decision = {.rating = value,
                                               .flag = work.isPicked ? std::optional(Flag::Pick) : std::nullopt,
                                               .flagFollowsStars = !work.isPicked}});
        }
    }
    // Every file that there is, connected or not.
    QStringList photos() const
    {
        QStringList photos;
        QDirIterator all(m_copies.path({}), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (all.hasNext()) {
            if (const QString path = all.next(); FileNames::nameOf(path).startsWith(u'p'))
                photos << path;
        }
        return photos;
    }
    // For each that went, one of the same photo is as large, and has what the user did with it.
    void expectNothingLost(const QHash<QString, qint64> &before) const
    {
        const QStringList left = photos();
        const auto workOf = [&](QString path) {
            return m_works.value(path.replace(QStringLiteral("/."), QStringLiteral("/")));
        };
        for (auto gone = before.cbegin(); gone != before.cend(); ++gone) {
            const auto makesUp = [&](const QString &path) {
                return FileNames::nameOf(path) == FileNames::nameOf(gone.key()) && before[path] >= *gone &&
                       workOf(gone.key()).isIn(workOf(path));
            };
            EXPECT_TRUE(std::any_of(left.begin(), left.end(), makesUp)) << gone.key().toStdString();
        }
    }
    QHash<QString, qint64> sizes() const
    {
        QHash<QString, qint64> sizes;
        for (const QString &path : photos())
            sizes[path] = QFileInfo(path).size();
        return sizes;
    }
    QHash<int, int> counts() const
    {
        QHash<int, int> counts;
        for (const QString &path : photos())
            ++counts[FileNames::nameOf(path).mid(1, 1).toInt()];
        return counts;
    }

    Copies m_copies{{QStringLiteral("home"), QStringLiteral("card"), QStringLiteral("disk")}};
    QTemporaryDir m_trash;
    std::atomic<int> m_moves = 0;
    std::atomic<bool> m_isReadOnly = false;
    DuplicatesModel m_model{m_copies.place(), DuplicateTrash([this](const QString &path) { return toTrash(path); })};
    QHash<QString, UserWork> m_works; // by path
};

TEST_F(DuplicatesModelTest, WhatGoesToTheTrashLeavesItsGroup)
{
    const QByteArray photo = PhotoFiles::jpeg(Copies::photo(1));
    for (const char *name : {"home/a.jpg", "home/b.jpg", "card/c.jpg"})
        m_copies.write(QString::fromLatin1(name), photo);
    m_copies.catalogue();
    search();
    ASSERT_EQ(m_model.copyCount(), 1);
    const DuplicateGroup group = m_model.groups(false).first();
    m_model.choose(group, group.files[2].id);
    EXPECT_EQ(m_model.keepOf(group), group.files[2].id);

    m_model.trash(group, {group.files[2].id}); // the one that was to stay
    finish();
    ASSERT_EQ(m_model.copyCount(), 1);
    EXPECT_EQ(m_model.groups(false).first().files.size(), 2);
    EXPECT_FALSE(m_model.isChosen(m_model.groups(false).first()));

    QSignalSpy failed(&m_model, &DuplicatesModel::trashFailed);
    m_isReadOnly = true;
    m_model.trash(m_model.groups(false).first(), {group.files[0].id});
    finish();
    ASSERT_EQ(failed.size(), 1);
    EXPECT_EQ(failed.takeFirst(), (QVariantList{1, 0, 0}));
    m_isReadOnly = false;
    m_model.trash(group, {group.files[0].id, group.files[1].id});
    finish();
    ASSERT_EQ(failed.size(), 1);
    EXPECT_EQ(failed.first(), (QVariantList{0, 2, 0})) << "nothing would be left";
    EXPECT_TRUE(QFile::exists(group.files[0].path));
}

TEST_F(DuplicatesModelTest, FollowsWhatTheUserDidSinceTheSearch)
{
    const QByteArray photo = PhotoFiles::jpeg(Copies::photo(1));
    m_copies.write(QStringLiteral("home/a.jpg"), photo);
    m_copies.write(QStringLiteral("card/b.jpg"), photo);
    m_copies.catalogue();
    search();
    const DuplicateGroup group = m_model.groups(false).value(0);
    ASSERT_EQ(group.files.size(), 2);
    ASSERT_EQ(group.keep, group.files[0].id);
    const auto isKept = [&](int file) {
        m_model.refresh();
        return eventually([&] { return m_model.groups(false).value(0).keep == group.files[file].id; });
    };
    Copies::decide(group.files[1].path, {.decision = {.rating = 3}});
    EXPECT_TRUE(isKept(1));
    Copies::decide(group.files[1].path, {});
    EXPECT_TRUE(isKept(0));
    m_copies.drives().disconnect(QStringLiteral("card"));
    m_model.refresh();
    EXPECT_TRUE(eventually([&] { return !m_model.groups(false).value(0).files.value(1).online; }));
    m_copies.drives().connect(QStringLiteral("card"));
    ASSERT_TRUE(QFile::remove(group.files[0].path));
    m_model.refresh();
    EXPECT_TRUE(eventually([&] { return m_model.copyCount() == 0; }));
}

// Whatever is clicked, whichever drive is away, each photo stays somewhere; and the button for all others leaves the
// best file and everything that the user did, also since the search.
TEST_F(DuplicatesModelTest, NoSequenceOfClicksLosesAnything)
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
    QRandomGenerator random(42);
    int removed = 0;
    for (int step = 0; step < 250; ++step) {
        const QString drive = drives[random.bounded(3)];
        const int what = random.bounded(12);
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
        } else if (what < 4) {
            finish();
            work(random);
        } else if (!group.files.isEmpty()) {
            const qint64 file = group.files[random.bounded(group.files.size())].id;
            if (what < 6) {
                m_model.choose(group, file);
            } else if (what < 8) {
                m_model.trash(group, {file});
            } else {
                QSet<qint64> others;
                for (const DuplicateFile &other : group.others(m_model.keepOf(group)))
                    others << other.id;
                finish();
                const auto before = sizes();
                m_model.trashOthers(group, others);
                finish();
                expectNothingLost(before);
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

TEST(DuplicateTrashTest, TakesPhotosWithNamesOfOldSystemsAndNoOthers)
{
    Copies copies({QStringLiteral("home")});
    for (const char *name : {"home/a.jpg", "home/b.jpg"})
        copies.write(QString::fromLatin1(name), PhotoFiles::jpeg(Copies::photo(1)));
    copies.catalogue();
    DuplicateGroup group = copies.find().duplicates.value(0);
    ASSERT_EQ(group.files.size(), 2);
    DuplicateFile &file = group.files[0];
    const QString folder = FileNames::folderOf(file.path);
    const QString old = FileNames::join(folder, FileNames::fromBytes("\xFC.jpg"));
    ASSERT_TRUE(Files::moveWithoutReplacing(file.path, old));
    file.path = old;
    const QString other = FileNames::join(folder, QStringLiteral("\uFFFD.jpg"));
    ASSERT_TRUE(Files::writeAtomically(other, "another photo"));

    const QByteArray home = qgetenv("XDG_DATA_HOME");
    const QString share = FileNames::join(folder, QStringLiteral(".share"));
    ASSERT_TRUE(Files::makeFolder(share));
    qputenv("XDG_DATA_HOME", FileNames::toBytes(share));
    EXPECT_EQ(DuplicateTrash().move(group, {file.id}).failed, 1);
    EXPECT_TRUE(Files::exists(old) && Files::exists(other));
    ASSERT_TRUE(Files::remove(other));
    EXPECT_EQ(DuplicateTrash().move(group, {file.id}).moved.size(), 1);
    EXPECT_TRUE(Files::isGone(old) && Files::isGone(other));
    qputenv("XDG_DATA_HOME", home);
}
} // namespace
