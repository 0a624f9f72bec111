/*
 * Checks the order of a person's photos, the notes shown after corrections, and which people of a
 * burst are merged automatically. The fixture opens one person's collection and waits until it is
 * read before handing over the faces, so its tests start from the same loaded state. The merge
 * test needs no library and drives its object directly.
 */
#include "Library/LibraryFixture.h"
#include "Library/People/BurstMerges.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class PeopleCorrectionsTest : public LibraryTest
{
protected:
    PeopleCorrectionsTest()
    {
        const QString root = folder("a", {"1.jpg", "2.jpg", "3.jpg"});
        m_catalog.known = CatalogListing{
            .path = root, .entries = {entry("", "1.jpg", 1), entry("", "2.jpg", 2), entry("", "3.jpg", 3)}};
        m_library->loading()->openCollection({LibraryCollection::Person, "7", "Anna"});
        waitUntilRead();
        m_people->setFaces({{root + "/1.jpg", {11, 0.4}}, {root + "/3.jpg", {13, 0.9}}});
    }
    PeopleCorrections *m_people = m_library->people();
};

TEST_F(PeopleCorrectionsTest, OrdersByConfidence)
{
    m_people->setPersonSort(PeopleCorrections::PersonSort::Confidence);
    // 2.jpg was given no face and so has no confidence; it comes last, after 0.9 and 0.4.
    EXPECT_THAT(shown(), ElementsAre("3.jpg", "1.jpg", "2.jpg"));
    m_people->setPersonSort(PeopleCorrections::PersonSort::Date);
    EXPECT_THAT(shown(), ElementsAre("1.jpg", "2.jpg", "3.jpg"));
}

TEST_F(PeopleCorrectionsTest, NotesSayWhatHappened)
{
    m_people->correctionStarted("Anna");
    EXPECT_EQ(m_people->working(), 1);
    m_people->correctionSaved();
    // One start meets two saves: the count drops from 1 to 0 and must stay there, not reach -1.
    m_people->correctionSaved();
    EXPECT_EQ(m_people->working(), 0);

    m_people->notePeopleMoved({{13, 7}}, "Ben", true, {});
    EXPECT_TRUE(m_people->noteText().contains("Ben: moved too"));
    EXPECT_EQ(m_people->movedTo("3.jpg"), "Ben");
    m_library->selection()->select("1.jpg", false, false);
    m_library->selection()->select("3.jpg", false, true);
    EXPECT_THAT(m_people->personTargets("1.jpg"), ElementsAre(Pair("1.jpg", 11))) << "not who was moved or isn't there";
    m_people->notePeopleMoved({}, {}, true, {});
    EXPECT_EQ(m_people->noteText(), "No other photos looked enough like the new person");
    m_people->noteReviewed({}, {{11, 3}}, "Anna");
    EXPECT_EQ(m_people->noteText(), "Answers saved");
    EXPECT_EQ(m_people->note()->restore.size(), 1);
}

TEST(BurstMerges, MergesPeopleWhoNeverMeet)
{
    BurstMerges people;
    const QList<BurstMerges::Row> rows{{"a", {"F1"}, 7}, {"b", {"F2"}, 7}, {"c", {"F1", "F3"}, 7}};
    people.autoMerge("burst", rows);
    people.autoMerge("burst", rows);
    // a and c both hold F1, so they can't be one person; the second run with equal rows adds no
    // second pair.
    EXPECT_THAT(people.merges("burst"), ElementsAre(Pair("a", "b")));
    people.resetMerges("burst");
    // A reset outlasts the next automatic run, so the same rows no longer merge a with b.
    people.autoMerge("burst", rows);
    EXPECT_THAT(people.merges("burst"), IsEmpty());
}
