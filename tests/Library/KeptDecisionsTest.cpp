#include "Library/LibraryFixture.h"

#include "Files/Identity/RowNames.h"
#include "Library/Decisions/Decisions.h"
#include "Platform/System/Files.h"

#include <random>

namespace
{
// Photos in three folders that two computers share. They are rated here and there, moved by a file manager, and the
// program is closed and opened, all in an order that only the seed knows.
class KeptDecisionsTest : public LibraryTest, public testing::WithParamInterface<unsigned>
{
protected:
    static constexpr int Photos = 12;

    KeptDecisionsTest()
    {
        m_services.history = &m_history;
        for (const char *name : {"first", "second", "third"})
            m_folders << folder(QString::fromLatin1(name), {});
        for (int photo = 0; photo < Photos; ++photo) {
            const QString name = QStringLiteral("%1.jpg").arg(photo);
            m_places[name] = m_folders[photo % 3];
            // None is like another one: they would be taken for photos that got other names.
            (void)Files::writeAtomically(m_places[name] + u'/' + name, QByteArray(1 + photo, 'x'));
        }
        for (const QString &folder : m_folders)
            m_history.opened(folder);
        makeLibrary();
        open(m_folders[0]);
    }
    ~KeptDecisionsTest() override { m_library.reset(); }

    int any(int count) { return std::uniform_int_distribution<int>(0, count - 1)(m_random); }
    QString anyPhoto() { return QStringLiteral("%1.jpg").arg(any(Photos)); }
    QString shownFolder() const { return m_library->loading()->folder(); }

    void rateHere()
    {
        const QString name = anyPhoto();
        const Photo *photo = m_library->photos()->photo(name);
        const int stars = 1 + any(5);
        if (!photo || photo->rating == stars)
            return; // the stars that it shows would be taken away
        m_library->selection()->setSelectedID(name);
        m_library->decisions()->setRating(stars, false);
        m_stars[name] = stars;
    }
    void rateElsewhere()
    {
        const QString name = anyPhoto();
        const int stars = 1 + any(5);
        const QString folder = m_places[name];
        store(folder,
              "INSERT INTO decisions (filename, rating, source, rating_source) VALUES (?, ?, 'suggested', 'user') "
              "ON CONFLICT(filename) DO UPDATE SET rating = excluded.rating, rating_source = 'user'",
              {name, stars});
        const auto note = [&](SQLiteDB::Transaction &transaction) {
            RowNames(transaction).claim({FileNames::join(folder, name)});
        };
        ASSERT_TRUE(m_databases.writeAndWait(folder, note));
        m_stars[name] = stars;
        comeBack(); // to the window
    }
    void comeBack()
    {
        m_library->rescan()->rescanFolder();
        QTest::qWait(20);
        waitUntilRead();
    }
    void move()
    {
        m_databases.wait();
        const QString name = anyPhoto();
        const QString to = m_folders[any(3)];
        ASSERT_TRUE(to == m_places[name] || QFile::rename(m_places[name] + u'/' + name, to + u'/' + name));
        m_places[name] = to;
    }
    void restart()
    {
        makeLibrary();
        open(m_folders[any(3)]);
    }
    // The photos of a folder whose stars on the screen aren't those that were given.
    QString wrong(const QString &folder) const
    {
        QStringList wrong;
        for (auto place = m_places.cbegin(); place != m_places.cend(); ++place) {
            const Photo *photo = m_library->photos()->photo(place.key());
            if (*place == folder && (!photo || photo->rating != m_stars.value(place.key())))
                wrong << QStringLiteral("%1 has %2 in place of %3")
                             .arg(place.key())
                             .arg(photo ? photo->rating : -1)
                             .arg(m_stars.value(place.key()));
        }
        return wrong.join(u'\n');
    }

    std::mt19937 m_random{GetParam()};
    FolderHistory m_history{m_settings};
    QStringList m_folders;
    QMap<QString, QString> m_places; // of the photos, by name
    QHash<QString, int> m_stars;     // that were given last
};
} // namespace

TEST_P(KeptDecisionsTest, EndWithTheStarsThatWereGiven)
{
    for (int step = 0; step < 60; ++step) {
        switch (any(10)) {
        case 0:
            move();
            break;
        case 1:
            comeBack();
            break;
        case 2:
            open(m_folders[any(3)]);
            break;
        case 3:
            restart();
            break;
        case 4:
        case 5:
            rateElsewhere();
            break;
        default:
            rateHere();
        }
    }
    // Whoever looks at a folder finds what was moved there.
    restart();
    for (const QString &folder : m_folders + m_folders) {
        open(folder);
        EXPECT_TRUE(eventually([&] { return wrong(folder).isEmpty(); })) << folder.toStdString() << ":\n"
                                                                         << wrong(folder).toStdString();
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, KeptDecisionsTest, testing::Range(1U, 7U));
