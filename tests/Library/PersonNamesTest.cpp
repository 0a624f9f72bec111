/*
 * Checks how a face gets a name from indexed faces: by position in the photo, by vote among
 * several answers, and across a change of rotation. The helper builds an indexed face centred at x
 * and 0.5, which lets the cases state distances through x alone.
 */
#include "Library/People/PersonNames.h"

#include <gtest/gtest.h>

using PersonNames::Person;

namespace
{
CatalogNeighbour::IndexedFace found(double x, std::optional<qint64> person, const QString &name, bool unknown = false)
{
    return {
        .face = 1, .person = person, .personName = name, .rect = QRectF(x - 0.1, 0.4, 0.2, 0.2), .unknown = unknown};
}
} // namespace

TEST(PersonNamesTest, OnlyANamedFaceAtTheSamePlaceSaysWhoItIs)
{
    const QRectF face(0.4, 0.4, 0.2, 0.1); // its middle lies at 0.5, 0.45
    struct Case {
        const char *what;
        PersonNames::Faces found;
        std::optional<Person> who;
    };
    const QString anna = QStringLiteral("Anna");
    const Case cases[] = {
        {"the same place", {found(0.5, 7, anna)}, Person{7, anna}},
        {"too far", {found(0.61, 7, anna)}, {}},
        {"the nearest decides, though it has no name", {found(0.55, 7, anna), found(0.5, 8, {})}, {}},
        {"a name of blanks", {found(0.5, 7, QStringLiteral("  "))}, {}},
        {"nobody's", {found(0.5, {}, anna)}, {}},
        {"filed as unknown", {found(0.5, 7, anna, true)}, {}},
        {"no faces", {}, {}},
    };
    for (const Case &one : cases)
        EXPECT_EQ(PersonNames::at(one.found, face), one.who) << one.what;
}

TEST(PersonNamesTest, TheMostVotesWinThenTheSmallestId)
{
    const Person anna{7, QStringLiteral("Anna")}, ben{3, QStringLiteral("Ben")};
    PersonNames::Votes votes;
    EXPECT_EQ(votes.winner(), std::nullopt);
    votes.add(anna);
    votes.add(std::nullopt);
    votes.add(ben);
    // Anna and Ben have one vote each, the empty vote counts for nobody, and id 3 beats 7.
    EXPECT_EQ(votes.winner(), ben);
    votes.add(anna);
    EXPECT_EQ(votes.winner(), anna);
}

TEST(PersonNamesTest, AFaceIsFoundOnAPhotoThatWasTurnedSince)
{
    Photo photo;
    photo.id = photo.path = QStringLiteral("a");
    photo.rotation = 3;
    photo.analyzedRotation = 2;
    // The rotations 3 and 2 differ by the one turn applied here. Only with it undone does the
    // middle return to 0.9, 0.5, close to the indexed face at 0.85, 0.5.
    photo.faces = {Face{.rect = Face::turned(QRectF(0.8, 0.4, 0.2, 0.2), 1), .identity = QList<float>(8, 1)}};
    const Person anna{7, QStringLiteral("Anna")};
    EXPECT_EQ(PersonNames::of(BurstPeople({photo}), {{photo.path, {found(0.85, anna.id, anna.name)}}}).value(0), anna);
}
