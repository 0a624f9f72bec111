// What the user does to people, from the screen to the database and back.
#include "Views/People/PersonEdits.h"

#include "Catalog/Catalog.h"
#include "Catalog/People/PeopleIndex.h"
#include "Catalog/People/PhotographedPeople.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/UndoHistory.h"
#include "Support/Screen.h"
#include "Views/People/LookAlikeFaces.h"

#include <QTest>

namespace
{
// Anna is on eight photos, Ben on five others; a later analysis filed three of Anna's faces under Ben.
class PeopleOnScreen : public testing::Test
{
protected:
    // Runs after the members below are built, so the catalog and the index exist before the first
    // photo does. That is why SetUp has to wait for the people to arrive.
    PeopleOnScreen()
    {
        const QList<float> anna = m_world.crowd.anyone(), ben = m_world.crowd.anyone();
        for (int i = 0; i < 13; ++i) {
            const auto print = m_world.crowd.again(i < 8 ? anna : ben, 0.95f);
            m_world.photograph(path(i), {{print, {0.3, 0.3, 0.2, 0.3}}});
        }
        // EXPECT and not ASSERT, which returns from the function and can't be used in a
        // constructor.
        EXPECT_TRUE(m_world.update());
        // Photos 0 to 7 are Anna's and 8 to 12 are Ben's, so the first and the last stand for one
        // person each.
        m_anna = m_world.faces(path(0))[0].person;
        m_ben = m_world.faces(path(12))[0].person;
        EXPECT_NE(m_anna, m_ben);
    }
    void SetUp() override
    {
        ASSERT_TRUE(eventually([&] { return m_index.people().size() == 2; }));
        m_edits.setProperty("library", QVariant::fromValue(m_screen.library()));
        m_edits.setProperty("people", QVariant::fromValue(&m_index));
    }
    QString path(int photo) const
    {
        return m_world.drives.path(QStringLiteral("home")) + QStringLiteral("/%1.jpg").arg(photo);
    }
    // A person who is gone, for example after a merge, gives the count of an empty CatalogPerson
    // instead of a crash.
    int countOf(qint64 person) const { return m_index.person(person).value_or(CatalogPerson()).count; }
    void expectCount(qint64 person, int wanted) const
    {
        EXPECT_TRUE(eventually([&] { return countOf(person) == wanted; })) << countOf(person);
    }

    // The order matters: the catalog is built from the world, the index from the catalog, and the
    // screen from both. They are destroyed the other way round, so none outlives what it points
    // to.
    PhotographedPeople m_world{5};
    qint64 m_anna = 0, m_ben = 0;
    Catalog m_catalog{m_world.catalog, m_world.mounts};
    Vision m_vision{QStringList()};
    PeopleIndex m_index{&m_catalog, m_vision, {}, m_world.mounts};
    Screen m_screen{&m_catalog, &m_index};
    PersonEdits m_edits;
};
} // namespace

TEST_F(PeopleOnScreen, EveryEditOfAPersonComesBack)
{
    const PeopleCorrections *people = m_screen.library()->people();
    UndoHistory *history = m_screen.library()->undoHistory();

    const auto *visible = m_screen.library()->visible();
    // The page of the person who is about to disappear is open, so the merge has to take the page
    // along to Anna.
    m_screen.library()->loading()->openCollection({LibraryCollection::Person, QString::number(m_ben), {}});
    EXPECT_TRUE(eventually([&] { return visible->count() == 5; }));
    // Ids are passed as double, the number type of QML, which is exact for whole numbers up to
    // 2^53. Anna gets 8 + 5 = 13.
    m_edits.merge(double(m_ben), double(m_anna));
    expectCount(m_anna, 13);
    EXPECT_TRUE(eventually([&] { return visible->count() == 13; })) << "all photos of both";
    EXPECT_TRUE(eventually([&] { return people->canUndoNote(); }));
    EXPECT_TRUE(history->canUndo()) << "also after the other one was opened";
    // The note and the history offer the same step, so taking it back by the note must use it up
    // in the history too.
    m_screen.library()->people()->undoNote();
    expectCount(m_ben, 5);
    EXPECT_FALSE(history->canUndo()) << "once is enough";
    EXPECT_TRUE(eventually([&] { return visible->count() == 8; })) << "Anna's own";

    // What comes to the person on show comes to the page.
    m_index.merge(m_ben, m_anna);
    // This merge goes straight to the index, past PersonEdits, and the open page still has to
    // follow.
    EXPECT_TRUE(eventually([&] { return visible->count() == 13; }));
    m_index.bringBack(m_ben);
    EXPECT_TRUE(eventually([&] { return visible->count() == 8; }));

    m_edits.hide(double(m_ben));
    EXPECT_TRUE(eventually([&] { return m_index.hiddenPeople().size() == 1; }));
    history->undo();
    EXPECT_TRUE(eventually([&] { return m_index.hiddenPeople().isEmpty(); }));

    m_edits.markUnknown(double(m_ben));
    // Whoever is unknown comes last in the list. The check for an empty list comes first because
    // last() needs an entry.
    EXPECT_TRUE(eventually([&] { return !m_index.people().isEmpty() && m_index.people().last().unknown; }));
    EXPECT_TRUE(m_edits.isNobody(double(m_index.people().last().id)));
    history->undo();
    expectCount(m_ben, 5);

    // The blanks around the name are dropped before it is stored.
    m_edits.rename(double(m_anna), QStringLiteral(" Anna "));
    EXPECT_TRUE(eventually([&] { return m_index.person(m_anna)->name == QStringLiteral("Anna"); }));
    // Anna had no name before, so undo brings back an empty one.
    history->undo();
    EXPECT_TRUE(eventually([&] { return m_index.person(m_anna)->name.isEmpty(); }));
    history->redo();
    EXPECT_TRUE(eventually([&] { return m_index.person(m_anna)->name == QStringLiteral("Anna"); }));
}

TEST_F(PeopleOnScreen, OnlyFacesThatWereSeenAreAnsweredFor)
{
    m_edits.rename(double(m_anna), QStringLiteral("Anna"));
    m_edits.rename(double(m_ben), QStringLiteral("Ben"));
    EXPECT_TRUE(eventually([&] { return m_index.person(m_ben)->name == QStringLiteral("Ben"); }));
    // Written straight into the database, as if an analysis had done it. Anna keeps 8 - 3 = 5
    // faces and Ben has 8.
    for (int i = 0; i < 3; ++i)
        ASSERT_TRUE(m_world.people->exec(QStringLiteral("UPDATE faces SET person_id = ? WHERE id = ?"),
                                         {m_ben, m_world.faces(path(i))[0].id}));

    LookAlikeFaces faces;
    faces.setProperty("library", QVariant::fromValue(m_screen.library()));
    faces.setProperty("people", QVariant::fromValue(&m_index));
    // Loads afresh at each call, since the answers already saved decide what is still offered.
    const auto load = [&] {
        faces.load(double(m_anna), QStringLiteral("Anna"));
        EXPECT_TRUE(eventually([&] { return !faces.isLoading(); }));
        return faces.count();
    };
    ASSERT_EQ(load(), 3);
    faces.save();
    EXPECT_EQ(load(), 3) << "nothing was seen, nothing is answered";

    // The first face is seen and left as it is, the second is toggled, and the third is never
    // touched.
    faces.see(0);
    faces.toggle(1);
    faces.save();
    const auto *people = m_screen.library()->people();
    EXPECT_TRUE(eventually([&] { return people->canUndoNote(); }));
    // Only the first joins Anna: 5 + 1 = 6. The toggled one is answered as well, so it isn't
    // offered again, but it doesn't count for her.
    expectCount(m_anna, 6);
    EXPECT_EQ(load(), 1) << "the third was never in sight";

    m_screen.library()->people()->undoNote();
    expectCount(m_anna, 5);
    // The load is repeated inside the wait, because a single one might come before the undo has
    // reached the faces.
    EXPECT_TRUE(eventually([&] { return load() == 3; }));
}
