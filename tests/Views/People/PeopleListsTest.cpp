/*
 * Checks the lists of people that searching, correcting and merging offer, and the names that go
 * with the faces in a photo. The lists are made from a crowd with known ids, so the expected sizes
 * can be worked out by hand. No screen or database is needed: each function gets its data as
 * arguments and returns a result.
 */
#include "Views/Catalog/PeopleRows.h"
#include "Views/Editing/FaceNames.h"
#include "Views/People/PersonChoices.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
// So many with a name, so many without, and the faces of nobody worth knowing.
QList<CatalogPerson> crowd(int named, int unnamed, bool withNobody)
{
    QList<CatalogPerson> people;
    // Ids start at 1 and the named come first: with 20 named and 20 unnamed, the unnamed are 21 to
    // 40. Counts fall from 100, so the order is also that of the most photos.
    for (int i = 0; i < named + unnamed; ++i) {
        const QString name = i < named ? QStringLiteral("Anna %1").arg(i) : QString();
        people.append({.id = i + 1, .name = name, .count = 100 - i});
    }
    if (withNobody)
        people.append({.id = 999, .count = 5000, .unknown = true});
    return people;
}

QStringList texts(const QList<PersonChoices::Choice> &choices)
{
    QStringList texts;
    for (const auto &choice : choices)
        texts.append(choice.kind == PersonChoices::Divider ? QStringLiteral("-") : choice.text);
    return texts;
}
} // namespace

TEST(PeopleLists, CutTheListButNeverThoseWhoAreNobody)
{
    // Of 4 named and 9 unnamed one is cut, which leaves 12, and the row for nobody makes 13. With
    // all set, the 14 stay.
    const struct {
        QList<CatalogPerson> people;
        bool all;
        int rows;
    } cases[] = {{crowd(0, 0, false), false, 0}, {crowd(4, 8, false), false, 12}, {crowd(4, 8, true), false, 13},
                 {crowd(4, 9, true), false, 13}, {crowd(4, 9, true), true, 14},   {crowd(0, 2000, true), true, 2001}};
    for (const auto &one : cases) {
        // A search of blanks counts as no search, so the limit holds.
        const auto rows = PeopleRows::matching(one.people, QStringLiteral("  "), one.all);
        EXPECT_EQ(rows.size(), one.rows) << one.people.size();
        if (!one.people.isEmpty() && one.people.last().unknown)
            EXPECT_TRUE(rows.last().unknown);
    }
}

TEST(PeopleLists, FindByPartOfTheNameWhateverTheAccents)
{
    QList<CatalogPerson> people = crowd(20, 20, true);
    people[15].name = QStringLiteral("René");
    EXPECT_EQ(PeopleRows::matching(people, QStringLiteral(" rene "), false), QList{people[15]});
    EXPECT_EQ(PeopleRows::matching(people, QStringLiteral("ANNA"), false).size(), 19) << "without a limit";
    // The unnamed have the ids 21 to 40. Person 3 isn't found, as that id belongs to somebody with
    // a name.
    EXPECT_EQ(PeopleRows::matching(people, QStringLiteral("person 3"), false).size(), 10)
        << "by their number: 30 to 39";
    EXPECT_TRUE(PeopleRows::matching(people, QStringLiteral("Zo"), false).isEmpty());
}

TEST(PeopleLists, AMenuOffersEverybodyElse)
{
    // Person 1, called Anna 0, has the face already and is left out.
    EXPECT_THAT(texts(PersonChoices::forFace(crowd(2, 1, true), 1)),
                ElementsAre(QStringLiteral("Anna 1"), QStringLiteral("-"),
                            testing::Property(&QString::toStdString, testing::HasSubstr("Person 3")),
                            QStringLiteral("-"), testing::_, testing::_));
    EXPECT_EQ(texts(PersonChoices::forFace(crowd(0, 0, false), 0)).size(), 2) << "someone new, nobody";
    // Of the 25 unnamed 20 are left. The other three are two dividers and the line for someone
    // new.
    const auto many = PersonChoices::forFace(crowd(300, 25, true), 999);
    EXPECT_EQ(many.size(), 300 + 1 + 20 + 1 + 1) << "named ones are never cut, and these are nobody already";
    EXPECT_EQ(many.last().kind, PersonChoices::SomeoneNew);

    // Without person 5 and nobody, 59 people remain, cut to 40.
    const auto merging = PersonChoices::forMerging(crowd(10, 50, true), 5);
    EXPECT_EQ(merging.size(), 40);
    for (const auto &choice : merging)
        EXPECT_TRUE(choice.person.id != 5 && !choice.person.unknown);
}

TEST(FaceNames, StandWithTheNearestFaceOfATurnedPhoto)
{
    // Anna at the left edge as the photo was taken; turned clockwise she is at the top.
    const QList<CatalogNeighbour::IndexedFace> found{
        {.face = 1, .person = 1, .personName = QStringLiteral("Anna"), .rect = {0.1, 0.4, 0.1, 0.2}},
        {.face = 2, .person = 2, .personName = {}, .rect = {0.7, 0.4, 0.1, 0.2}},
        {.face = 3, .person = 3, .personName = QStringLiteral("Ben"), .rect = {0.8, 0.4, 0.1, 0.2}}};
    // The second face touches Ben's but lies exactly on face 2, which has no name. The third is
    // far from all of them.
    const QList<QRectF> upright{{0.1, 0.4, 0.1, 0.2}, {0.7, 0.4, 0.1, 0.2}, {0.4, 0.4, 0.1, 0.2}};
    EXPECT_THAT(FaceNames::match(upright, found, 0), ElementsAre(QStringLiteral("Anna"), QString(), QString()))
        << "a face without a name doesn't take its neighbour's";
    // One turn clockwise puts the old left edge on top: x becomes 1 - 0.4 - 0.2 = 0.4 and y
    // becomes 0.1, with width and height swapped. The other way round, y is 1 - 0.1 - 0.1 = 0.8.
    EXPECT_THAT(FaceNames::match({{0.4, 0.1, 0.2, 0.1}}, found, 1), ElementsAre(QStringLiteral("Anna")));
    EXPECT_THAT(FaceNames::match({{0.4, 0.8, 0.2, 0.1}}, found, -1), ElementsAre(QStringLiteral("Anna")));
}
