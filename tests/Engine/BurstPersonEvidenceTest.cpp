#include "Engine/BurstPersonEvidence.h"

#include "Files/SQLiteDB.h"
#include "Platform/System/Files.h"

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
    ASSERT_TRUE(Files::writeAtomically(file, "photo"));
    const FileStatus status = *Files::status(file);
    const auto db = *SQLiteDB::open(people, SQLiteDB::Access::Create);
    const QString statements[] = {
        QStringLiteral("CREATE TABLE persons (id INTEGER, hidden INTEGER, unknown INTEGER)"),
        QStringLiteral("CREATE TABLE faces (file_id, x, y, w, h, person_id, rotation)"),
        QStringLiteral("CREATE TABLE scanned (file_id, size, mtime)"),
        QStringLiteral("INSERT INTO persons VALUES (7, 0, 0), (8, 0, 0), (9, 1, 0), (10, 0, 1)"),
        QStringLiteral("INSERT INTO faces VALUES (1, .1, .1, .2, .2, 7, 0), (1, .5, .1, .2, .2, 8, 0), "
                       "(1, .1, .6, .2, .2, 9, 0), (1, .5, .6, .2, .2, 10, 0), (2, .1, .1, .2, .2, 7, 0)"),
    };
    for (const QString &statement : statements)
        ASSERT_TRUE(db->exec(statement));
    ASSERT_TRUE(db->exec(QStringLiteral("INSERT INTO scanned VALUES (1, ?, ?), (2, 5, 9)"),
                         {status.size, status.modified + 0.001}));

    const BurstPersonEvidence evidence(people, [&](const QString &folder) {
        EXPECT_EQ(folder, home.path());
        return QHash<QString, BurstPersonEvidence::CatalogFile>{
            {QStringLiteral("a.jpg"), {1, status.size, status.modified}}, {QStringLiteral("away.jpg"), {2, 5, 9}}};
    });
    const QRectF first(.1, .1, .2, .2), near(.12, .1, .2, .2), second(.5, .15, .2, .2), beside(.62, .1, .2, .2);
    PhotoList photos = {photo(file, {first, near, second}),
                        photo(file, {beside, QRectF(.1, .6, .2, .2), QRectF(.5, .6, .2, .2)}), photo(file, {first}, 1),
                        photo(home.path() + QStringLiteral("/away.jpg"), {first}),
                        photo(home.path() + QStringLiteral("/new.jpg"), {first})};
    evidence.fill(photos);
    EXPECT_EQ(persons(photos[0]), (QList<int>{7, 0, 8}));
    EXPECT_EQ(persons(photos[1]), (QList<int>{0, 0, 0})); // too far, hidden, unknown
    EXPECT_EQ(persons(photos[2]), QList<int>{0});         // seen turned
    EXPECT_EQ(persons(photos[3]), QList<int>{7});         // on a drive that is away
    EXPECT_EQ(persons(photos[4]), QList<int>{0});

    const QString stamp = evidence.stamp();
    EXPECT_TRUE(stamp.endsWith(QStringLiteral("|0.0:0"))) << stamp.toStdString();
    ASSERT_TRUE(Files::writeAtomically(people + QStringLiteral("-wal"), "more"));
    EXPECT_NE(evidence.stamp(), stamp);
    EXPECT_EQ(BurstPersonEvidence().stamp(), "0.0:0|0.0:0");

    // The file has changed since it was catalogued.
    ASSERT_TRUE(Files::writeAtomically(file, "another photo"));
    PhotoList changed = {photo(file, {first})};
    evidence.fill(changed);
    EXPECT_EQ(persons(changed[0]), QList<int>{0});
}
