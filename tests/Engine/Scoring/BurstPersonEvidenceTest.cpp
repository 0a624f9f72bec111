/*
 * Checks how faces in photos get the number of a person from an index of faces found earlier, and
 * how a stamp shows that the people database has changed. The lambda stands in for the index of a
 * folder; fill writes the numbers into the photos, and persons reads them back. A face is
 * recognised by its place in the picture, provided that the photo is still the file that was
 * indexed.
 */
#include "Engine/Scoring/BurstPersonEvidence.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
Photo photo(const QString &path, const QList<QRectF> &faces, int rotation = 0)
{
    Photo photo;
    photo.path = path;
    photo.analyzedRotation = rotation;
    for (const QRectF &face : faces)
        photo.faces.append({.rect = face});
    return photo;
}

QList<int> persons(const Photo &photo)
{
    QList<int> result;
    // A face without a person becomes 0, so the lists below show at which position it stands.
    for (const Face &face : photo.faces)
        result << face.selectionPerson.value_or(0);
    return result;
}
} // namespace

TEST(BurstPersonEvidence, KnowsFacesAtTheSamePlaceOfTheSameFile)
{
    const QTemporaryDir home;
    const QString people = home.path() + QStringLiteral("/people.db");
    const QString file = home.path() + QStringLiteral("/a.jpg");
    ASSERT_TRUE(Files::writeAtomically(people, "faces"));
    ASSERT_TRUE(Files::writeAtomically(file, "photo"));
    // Both first and near lie over the indexed face of person 7, but one indexed face serves one
    // face of a photo, and the exact place wins. The second shares 0.6 of the joint area with
    // person 8, beside only 0.25.
    const QRectF first(.1, .1, .2, .2), near(.12, .1, .2, .2), second(.5, .15, .2, .2), beside(.62, .1, .2, .2);
    const FileStamp stamp = FileStamp::of(*Files::status(file));
    const BurstPersonEvidence evidence(people, [&](const QString &folder) {
        EXPECT_EQ(folder, home.path());
        return QHash<QString, BurstPersonEvidence::IndexedPhoto>{
            {QStringLiteral("a.jpg"), {stamp, {{first, 7, 0}, {{.5, .1, .2, .2}, 8, 0}}}},
            {QStringLiteral("away.jpg"), {{5, 9}, {{first, 7, 0}}}}};
    });
    PhotoList photos = {photo(file, {first, near, second}), photo(file, {beside}), photo(file, {first}, 1),
                        photo(home.path() + QStringLiteral("/away.jpg"), {first}),
                        photo(home.path() + QStringLiteral("/new.jpg"), {first})};
    evidence.fill(photos);
    EXPECT_EQ(persons(photos[0]), (QList<int>{7, 0, 8}));
    EXPECT_EQ(persons(photos[1]), QList<int>{0}); // too far
    EXPECT_EQ(persons(photos[2]), QList<int>{0}); // seen turned
    EXPECT_EQ(persons(photos[3]), QList<int>{7}); // on a drive that is away
    EXPECT_EQ(persons(photos[4]), QList<int>{0});

    const QString before = evidence.stamp();
    // The last part belongs to the write-ahead log, which doesn't exist yet. Writing it must
    // change the stamp although the database file itself stays as it was.
    EXPECT_TRUE(before.endsWith(QStringLiteral("|0.0:0"))) << before.toStdString();
    ASSERT_TRUE(Files::writeAtomically(people + QStringLiteral("-wal"), "more"));
    EXPECT_NE(evidence.stamp(), before);
    EXPECT_EQ(BurstPersonEvidence().stamp(), "0.0:0|0.0:0");

    // The file has changed since it was catalogued.
    ASSERT_TRUE(Files::writeAtomically(file, "another photo"));
    // Name and place are as before, but the stamp in the index was taken from the earlier content,
    // so person 7 no longer applies.
    PhotoList changed = {photo(file, {first})};
    evidence.fill(changed);
    EXPECT_EQ(persons(changed[0]), QList<int>{0});
}
