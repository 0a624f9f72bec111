#include "Catalog/People/LookAlikes.h"
#include "Catalog/People/Crowd.h"
#include "Catalog/People/PeopleChanges.h"
#include "Catalog/People/PeopleDatabase.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
struct LookAlikesTest : testing::Test {
    QTemporaryDir folder;
    const std::shared_ptr<SQLiteDB> db = *PeopleDatabase::open(folder.path());
    Crowd crowd{5};
    PeopleChanges changes;
    int photo = 0;

    qint64 person(const char *name)
    {
        const SQLiteDB::Value text = *name ? SQLiteDB::Value(QString::fromLatin1(name)) : SQLiteDB::Value();
        EXPECT_TRUE(db->exec(QStringLiteral("INSERT INTO persons (name) VALUES (?)"), {text}));
        return db->lastInsertRowID();
    }
    qint64 face(const QList<float> &print, qint64 person, int manual = 0, int inPhoto = 0)
    {
        EXPECT_TRUE(db->exec(QStringLiteral("INSERT INTO faces (file_id, embedding, person_id, manual, confidence) "
                                            "VALUES (?, ?, ?, ?, 1)"),
                             {inPhoto ? inPhoto : ++photo, print, person, manual}));
        return db->lastInsertRowID();
    }
    // Somebody whose pictures are like those of the other one.
    QList<float> relative(const QList<float> &of, float likeness) { return crowd.again(of, likeness); }
};
} // namespace

// Anna's and her sister's faces lie in one person; one is moved to the sister.
TEST_F(LookAlikesTest, ThoseOfTheMovedOneFollowAndNoOthers)
{
    const QList<float> anna = crowd.anyone(), sister = relative(anna, 0.5f);
    const qint64 mixed = person("Anna");
    QList<qint64> annas, sisters;
    for (int i = 0; i < 20; ++i)
        annas << face(crowd.again(anna), mixed);
    for (int i = 0; i < 10; ++i)
        sisters << face(crowd.again(sister), mixed);
    const qint64 byHand = face(crowd.again(sister), mixed, 1);
    const auto moves = changes.newPerson(*db, QStringLiteral("Eva"), {sisters.takeFirst()});
    ASSERT_TRUE(moves);
    for (const auto &move : *moves) {
        EXPECT_TRUE(sisters.contains(move.face));
        EXPECT_EQ(move.from, mixed);
    }
    EXPECT_GE(moves->size(), 7);
    EXPECT_TRUE(std::ranges::none_of(*moves, [&](const auto &move) { return move.face == byHand; }));
}

TEST_F(LookAlikesTest, ANamedPersonIsNotEmptiedByOneFace)
{
    for (const char *name : {"Anna", ""}) {
        const QList<float> print = crowd.anyone();
        const qint64 from = person(name);
        const qint64 first = face(crowd.again(print), from);
        for (int i = 0; i < 10; ++i)
            face(crowd.again(print), from);
        const auto moves = changes.newPerson(*db, QStringLiteral("Eva"), {first});
        ASSERT_TRUE(moves);
        EXPECT_EQ(moves->size(), *name ? 0 : 10);
    }
}

TEST_F(LookAlikesTest, NobodyFollowsIntoAPhotoTwice)
{
    const QList<float> print = crowd.anyone();
    const qint64 from = person("");
    const qint64 first = face(crowd.again(print), from);
    face(crowd.again(print), from, 0, 100);
    face(crowd.again(print), from, 0, 100);
    const auto moves = changes.newPerson(*db, QStringLiteral("Eva"), {first});
    ASSERT_TRUE(moves);
    EXPECT_EQ(moves->size(), 1);
}

TEST_F(LookAlikesTest, OffersMisfiledFacesButNoRelatives)
{
    const QList<float> anna = crowd.anyone(), sister = relative(anna, 0.75f);
    const qint64 first = person("Anna"), second = person("Eva"), hidden = person("Otto"), nameless = person("");
    QList<qint64> misfiled;
    for (int i = 0; i < 10; ++i) {
        face(crowd.again(anna), first);
        face(crowd.again(sister), second);
        face(crowd.again(anna), nameless);
        face(crowd.again(anna), hidden);
    }
    ASSERT_TRUE(changes.setHidden(*db, hidden, true));
    for (int i = 0; i < 3; ++i)
        misfiled << face(crowd.again(anna), second);
    const qint64 declined = face(crowd.again(sister), second, 1);
    const auto found = LookAlikes::suggestions(*db, first);
    QList<qint64> faces;
    for (const FaceSuggestion &suggestion : found) {
        faces << suggestion.face;
        EXPECT_EQ(suggestion.fromName, QStringLiteral("Eva"));
        EXPECT_NE(suggestion.face, declined);
    }
    std::ranges::sort(faces);
    EXPECT_EQ(faces, misfiled);
    // Once looked through, none of them comes again.
    ASSERT_TRUE(changes.review(*db, {misfiled[0]}, misfiled.mid(1), first));
    EXPECT_TRUE(LookAlikes::suggestions(*db, first).isEmpty());
    EXPECT_TRUE(LookAlikes::suggestions(*db, person("New")).isEmpty());
}

TEST_F(LookAlikesTest, OffersTheThreeHundredLikeliest)
{
    const QList<float> anna = crowd.anyone();
    const qint64 first = person("Anna"), second = person("Eva");
    face(anna, first);
    face(crowd.anyone(), second, 1);
    for (int i = 0; i < 350; ++i)
        face(crowd.again(anna, i % 2 ? 0.9f : 0.6f), second);
    const auto found = LookAlikes::suggestions(*db, first);
    ASSERT_EQ(found.size(), 300);
    EXPECT_GT(found[174].score, 0.8f);
    EXPECT_LT(found[175].score, 0.8f);
}
