/*
 * Tries out corrections of faces on a person's page with a fake catalog and a fake people index.
 * Photo i carries face 100 + i, so the faces in a correction can be read back as photo numbers.
 * The catalog answers at once, while the index keeps its answers to corrections until the test
 * gives them, which lets a test look at the page before and after the reply. A move shows on the
 * page before the index has confirmed it, and the undo history sends faces back through restore.
 */
#include "Views/People/FaceCorrections.h"

#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"

#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
// Person 5 is in the first photos, but for some.
class PersonCatalog : public CatalogNeighbour
{
public:
    explicit PersonCatalog(const QString &folder) : m_folder(folder) {}
    void listing(const Request &, std::function<void(std::optional<CatalogListing>)> answer) override
    {
        CatalogListing listing;
        listing.path = m_folder;
        // The numbers in others are photos that aren't this person's. With count 5 and others {0},
        // photos 1 to 4 are listed.
        for (int i = 0; i < count; ++i) {
            if (!others.contains(i))
                listing.entries.append({{}, name(i), {}, {}});
        }
        answer(listing);
    }
    void facesOfPerson(qint64, std::function<void(QHash<QString, PersonFace>)> answer) override
    {
        // Leaves out the same photos as listing, so that the two answers agree. The key is the
        // whole path.
        QHash<QString, PersonFace> faces;
        for (int i = 0; i < count; ++i) {
            if (!others.contains(i))
                faces.insert(m_folder + u'/' + name(i), {100 + i, 1});
        }
        answer(faces);
    }

    // Changed by a test while the screen is up, and followed by partsChanged so that the page
    // reads the catalog again.
    int count = 4;
    QSet<int> others;

private:
    static QString name(int i) { return QStringLiteral("%1.jpg").arg(i, 4, 10, QChar(u'0')); }
    QString m_folder;
};

class PeopleIndex : public PeopleNeighbour
{
public:
    // Keeps the callback at the same index as its correction, so answers[2] replies to
    // corrections[2]. An empty optional means it failed; a list names the faces that went along.
    void correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)> done) override
    {
        corrections.append(correction);
        answers.append(done);
    }
    void restore(const QList<Move> &moves, std::function<void(bool)> done) override
    {
        // A face that came from no person is noted with 0. The moves are noted even when
        // canRestore turns the answer into a failure.
        for (const Move &move : moves)
            restored.append({move.face, move.from.value_or(0)});
        done(canRestore);
    }
    bool canRestore = true;
    QList<std::pair<qint64, qint64>> restored;
    QList<Correction> corrections;
    QList<std::function<void(std::optional<QList<Move>>)>> answers;
};
} // namespace

TEST(FaceCorrections, ApplyToTheWholeSelectionAndAreTakenBackWhenTheyArentKept)
{
    const PhotoFolder folder(4);
    PersonCatalog catalog(folder.path());
    PeopleIndex index;
    Screen screen(&catalog, &index);
    Library *library = screen.library();
    library->loading()->openCollection({LibraryCollection::Person, QStringLiteral("5"), QStringLiteral("Anna")});
    ASSERT_TRUE(eventually([&] { return library->visible()->count() == 4; }));
    // Photo i goes with face 100 + i as long as the page keeps the order of the file names.
    const auto id = [&](int i) { return library->visible()->at(i).id; };
    FaceCorrections corrections;
    corrections.setProperty("library", QVariant::fromValue(library));

    library->selection()->select(id(0), false, false);
    library->selection()->select(id(2), true, false);
    EXPECT_EQ(corrections.count(id(2)), 2);
    EXPECT_EQ(corrections.count(id(1)), 1) << "clicked beside the selection";

    // The clicked photo is part of the selection, so the faces of photos 0 and 2 both go.
    corrections.assign(id(0), 7, QStringLiteral("Ben"));
    EXPECT_EQ(library->people()->movedTo(id(2)), QStringLiteral("Ben")) << "at once";
    ASSERT_EQ(index.corrections.size(), 1);
    EXPECT_THAT(index.corrections[0].faces, ElementsAre(100, 102));
    EXPECT_EQ(index.corrections[0].person, 7);
    // The index refuses, so the move that was shown in advance has to vanish again.
    index.answers[0](std::nullopt);
    EXPECT_EQ(library->people()->movedTo(id(2)), QString());
    EXPECT_FALSE(library->status()->note().isEmpty()) << "and says so";

    // Photo 1 is outside the selection and goes alone. No person in the correction means unknown.
    corrections.markUnknown(id(1));
    EXPECT_THAT(index.corrections[1].faces, ElementsAre(101));
    EXPECT_EQ(index.corrections[1].person, std::nullopt);
    // An empty list is a success in which nothing else moved, so the mark stays.
    index.answers[1](QList<PeopleNeighbour::Move>());
    EXPECT_FALSE(library->people()->movedTo(id(1)).isEmpty());

    // Ben's photo 3 looked like Clara's: it went along, and comes back with the correction.
    corrections.assignToSomeoneNew(id(0), QStringLiteral("Clara"));
    EXPECT_EQ(index.corrections[2].newName, QStringLiteral("Clara"));
    index.answers[2](QList<PeopleNeighbour::Move>{{103, 5}});
    EXPECT_EQ(library->people()->movedTo(id(3)), QStringLiteral("Clara"));
    // Each face goes back to where it came from: 100 and 102 to person 5, whose page is open, and
    // 103 to the person named in the reply.
    library->undoHistory()->undo();
    EXPECT_THAT(index.restored, ElementsAre(std::pair(100, 5), std::pair(102, 5), std::pair(103, 5)));
    EXPECT_EQ(library->people()->movedTo(id(0)), QString());
    EXPECT_EQ(library->people()->movedTo(id(3)), QString());

    // Taken back before the index was ready: what followed goes back as soon as it's known.
    index.restored.clear();
    // Redo sends a fourth correction, answered by answers[3]. The undo comes before that reply,
    // when it isn't known yet that face 103 goes along.
    library->undoHistory()->redo();
    library->undoHistory()->undo();
    index.answers[3](QList<PeopleNeighbour::Move>{{103, 5}});
    EXPECT_EQ(index.restored.last(), std::pair(qint64(103), qint64(5)));
    EXPECT_EQ(library->people()->movedTo(id(3)), QString());

    library->undoHistory()->redo();
    index.answers[4](QList<PeopleNeighbour::Move>{{103, 5}});
    // An older note would let the check below pass without a new one.
    library->status()->clear();
    index.canRestore = false;
    library->undoHistory()->undo();
    EXPECT_FALSE(library->status()->note().isEmpty()) << "an undo that can't be stored says so";
    // The faces weren't put back, so both the selected one and the one that went along must still
    // be shown as Clara's.
    EXPECT_EQ(library->people()->movedTo(id(0)), QStringLiteral("Clara"));
    EXPECT_EQ(library->people()->movedTo(id(3)), QStringLiteral("Clara"));
}

TEST(FaceCorrections, WhatWasMovedStaysOnThePageAndWhatComesJoinsIt)
{
    const PhotoFolder folder(5);
    PersonCatalog catalog(folder.path());
    PeopleIndex index;
    Screen screen(&catalog, &index);
    Library *library = screen.library();
    library->loading()->openCollection({LibraryCollection::Person, QStringLiteral("5"), QStringLiteral("Anna")});
    const auto shows = [&](const QStringList &names) {
        Q_EMIT catalog.partsChanged(CatalogNeighbour::People);
        return eventually([&] {
            QStringList shown;
            // Takes the last digit before the dot, so 0003.jpg becomes 3. Sorting makes the check
            // independent of the order on the page.
            for (int i = 0; i < library->visible()->count(); ++i)
                shown << library->visible()->at(i).id.section(u'.', 0, 0).right(1);
            shown.sort();
            return shown == names;
        });
    };
    const QString a = QStringLiteral("0"), b = QStringLiteral("1"), c = QStringLiteral("2"), d = QStringLiteral("3"),
                  e = QStringLiteral("4");
    ASSERT_TRUE(shows({a, b, c, d}));
    FaceCorrections corrections;
    corrections.setProperty("library", QVariant::fromValue(library));
    // Kept by its id, since places on the page can shift when it is read again.
    const QString moved = library->visible()->at(0).id;
    corrections.assign(moved, 7, QStringLiteral("Ben"));
    index.answers[0](QList<PeopleNeighbour::Move>());
    // Photo 4 is new, and photo 0 is no longer listed. It stays all the same because it was moved
    // from this page.
    catalog.count = 5;
    catalog.others = {0};
    EXPECT_TRUE(shows({a, b, c, d, e}));
    EXPECT_EQ(library->people()->movedTo(moved), QStringLiteral("Ben"));
    catalog.others = {0, 1}; // by somebody else
    EXPECT_TRUE(shows({a, c, d, e}));
    catalog.others = {1}; // Ben turned out to be Anna
    EXPECT_TRUE(shows({a, c, d, e}));
    // The page shows the same four photos as before, so the check above can pass before the new
    // listing has been read. The mark may go a little later.
    EXPECT_TRUE(eventually([&] { return library->people()->movedTo(moved).isEmpty(); }));
}
