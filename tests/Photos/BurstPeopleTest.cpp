/*
 * Frames with made-up faces are joined into people, and the tests check who is found, under which
 * anchor, and what the verdict says about the frames. Likeness of prints and place in the picture
 * decide together, but names and the pairs merged by the user come before both. Faces are
 * addressed by photo id and face index, joined by a bar.
 */
#include "Photos/BurstPeople.h"

#include <gtest/gtest.h>

namespace
{
// A print that has the given cosine with the first axis; persons lie on axes of their own.
QList<float> print(int person, float cosine = 1)
{
    QList<float> values(8, 0);
    values[person] = cosine;
    // The last axis fills the print up to length 1, so print(0, 0.44f) and print(0) have a product
    // of 0.44. Persons must stay below 7 to leave that axis free.
    values[7] = std::sqrt(1 - cosine * cosine);
    return values;
}

// x is the middle of the face, not its left edge.
Face face(int person, double x = 0.5, double eyes = 0.9, double side = 0.2)
{
    Face result;
    result.rect = QRectF(x - side / 2, 0.4, side, side);
    result.eyesOpen = eyes;
    result.sharpness = 0.9;
    result.identity = print(person);
    return result;
}

Photo frame(const char *id, const QList<Face> &faces)
{
    Photo photo;
    photo.id = QString::fromLatin1(id);
    photo.faces = faces;
    return photo;
}
} // namespace

TEST(BurstPeople, FollowsPeopleThroughTheFrames)
{
    // Frame b lists the two faces the other way round, hence the indexes 0, 1, 0 for the first
    // person. The second has nearly closed eyes in b and is absent from c, which leaves a as the
    // only good frame.
    const BurstPeople people({frame("a", {face(0, 0.2), face(1, 0.8)}), frame("b", {face(1, 0.8, 0.3), face(0, 0.2)}),
                              frame("c", {face(0, 0.25)})});
    ASSERT_EQ(people.people().size(), 2);
    EXPECT_EQ(people.people()[0].faces,
              (QMap<QString, int>{{QStringLiteral("a"), 0}, {QStringLiteral("b"), 1}, {QStringLiteral("c"), 0}}));
    EXPECT_EQ(people.people()[1].anchor(), QStringLiteral("a|1"));
    EXPECT_EQ(people.centers(1).keys().size(), 2);
    EXPECT_EQ(people.verdict(),
              QStringLiteral("#1 is the only frame with everyone visible, sharp and with open eyes."));
    const auto missing = people.problems(people.frames()[2]);
    ASSERT_EQ(missing.size(), 1);
    EXPECT_EQ(missing[0].what, QStringLiteral("not visible"));
}

TEST(BurstPeople, StrangersStayApartAndNamesDecide)
{
    // Alike enough only together with the place.
    Face near = face(0, 0.5);
    near.identity = print(0, 0.44f);
    EXPECT_EQ(BurstPeople({frame("a", {face(0)}), frame("b", {near})}).people().size(), 1);
    // The middle moves from 0.5 to 0.1, too far for the place to make up for a likeness of 0.44.
    near.rect.moveLeft(0.0);
    EXPECT_EQ(BurstPeople({frame("a", {face(0)}), frame("b", {near})}).people().size(), 2);

    Face anna = face(0);
    // The second value decides: equal prints with 10 and 20 stay apart, while different prints
    // that share 10 are joined.
    anna.people = PeopleMatch{1, 10, true, {}};
    Face ben = face(0);
    ben.people = PeopleMatch{2, 20, true, {}};
    EXPECT_EQ(BurstPeople({frame("a", {anna}), frame("b", {ben})}).people().size(), 2) << "named apart";
    Face turnedAway = face(3, 0.9);
    turnedAway.people = PeopleMatch{3, 10, true, {}};
    EXPECT_EQ(BurstPeople({frame("a", {anna}), frame("b", {turnedAway})}).people().size(), 1) << "named the same";
}

TEST(BurstPeople, MergesWhatTheUserSaysIsOnePerson)
{
    // The first id contains a bar itself, so a key has to be split at its last one.
    const QList<Photo> frames{frame("a|b", {face(0, 0.2)}), frame("c", {face(1, 0.8, 0.9, 0.3)})};
    ASSERT_EQ(BurstPeople(frames).people().size(), 2);
    const BurstPeople merged(frames, {{QStringLiteral("a|b|0"), QStringLiteral("c|0")}});
    ASSERT_EQ(merged.people().size(), 1);
    EXPECT_EQ(merged.people()[0].faces.size(), 2);
    EXPECT_EQ(merged.people()[0].anchor(), QStringLiteral("a|b|0"));
    // Keys that don't lead to a face are ignored and merge nobody.
    for (const char *key : {"a|b", "nobody|0", "|", "", "c|x"})
        EXPECT_EQ(BurstPeople(frames, {{QStringLiteral("c|0"), QString::fromLatin1(key)}}).people().size(), 2) << key;
}

TEST(BurstPeople, NamesTheFewestProblemsWhenNoFrameIsGood)
{
    QList<Face> first;
    QList<Face> second;
    // All ten pairs of eyes are a problem, but 0.5 is milder than 0.1, so the second frame wins.
    // The verdict spells out three of its five problems and counts the rest.
    for (int i = 0; i < 5; ++i) {
        first.append(face(i, 0.1 + i * 0.2, 0.1));
        second.append(face(i, 0.1 + i * 0.2, 0.5));
    }
    BurstPeople people({frame("a", first), frame("b", second)});
    EXPECT_EQ(people.verdict(),
              QStringLiteral("No frame has everyone good. #2 has the fewest problems: person 1: eyes half-closed, "
                             "person 2: eyes half-closed, "
                             "person 3: eyes half-closed and 2 more."));
    // Names go by the index from 0, the text counts from 1: index 1 is "person 2".
    people.setNames({{1, QStringLiteral("Anna")}});
    EXPECT_TRUE(people.verdict().contains(QStringLiteral("person 1: eyes half-closed, Anna: eyes half-closed")));
    EXPECT_EQ(BurstPeople({frame("a", first)}).verdict(), QString());
}
