#include "Library/Review/ReviewAnchor.h"

#include "Files/Tables/FolderDatabase.h"
#include "Library/Review/AnchorIndex.h"

#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
void execute(const QString &path, std::initializer_list<const char *> statements)
{
    const auto db = SQLiteDB::open(path, SQLiteDB::Access::Create);
    ASSERT_TRUE(db);
    for (const char *statement : statements)
        ASSERT_TRUE((*db)->exec(QString::fromUtf8(statement))) << statement;
}

// A unit vector with the given cosine to the first axis.
QList<float> embedding(float cosine)
{
    return {cosine, std::sqrt(1 - cosine * cosine)};
}

Photo rated(const char *name, double time, int stars)
{
    Photo photo;
    photo.id = QString::fromLatin1(name);
    photo.path = QStringLiteral("/open/") + photo.id;
    photo.capturedAt = time;
    photo.rating = stars;
    return photo;
}

QString described(const QList<ReviewAnchor> &anchors)
{
    QStringList texts;
    for (const ReviewAnchor &anchor : anchors)
        texts.append(anchor.photo.filename.isEmpty() ? anchor.photo.id + u':' + anchor.reasons.join(u',')
                                                     : anchor.photo.filename + u':' + anchor.reasons.join(u','));
    return texts.join(u' ');
}
} // namespace

TEST(AnchorIndex, HoldsWhatTheUserRatedInAnyFolderOfTheCatalog)
{
    QTemporaryDir disk;
    const QString folder = disk.filePath(QStringLiteral("trip"));
    ASSERT_TRUE(QDir().mkpath(folder));
    {
        const auto db = FolderDatabase::open(folder);
        ASSERT_TRUE(db);
        const auto photo = [&](const char *name, std::optional<int> rating, const char *source, const char *flag) {
            const QString filename = QString::fromLatin1(name);
            ASSERT_TRUE(
                (*db)->exec(QStringLiteral("INSERT INTO photos (filename, analyzed, embedding) VALUES (?, 1, ?)"),
                            {filename, QList<float>{3, 4}}));
            ASSERT_TRUE((*db)->exec(
                QStringLiteral("INSERT INTO decisions (filename, rating, rating_source, flag) VALUES (?, ?, ?, ?)"),
                {filename, rating, QString::fromLatin1(source), QString::fromLatin1(flag)}));
        };
        photo("user.jpg", 4, "user", "reject");
        photo("suggested.jpg", 4, "auto", "");
        photo("unrated.jpg", 0, "user", "");
    }
    execute(disk.filePath(QStringLiteral("catalog.db")),
            {"CREATE TABLE volumes (id INTEGER, key TEXT)",
             "CREATE TABLE folders (id INTEGER, volume_id INTEGER, rel_path TEXT, analyzed_count INTEGER)",
             "CREATE TABLE files (id INTEGER, folder_id INTEGER, name TEXT, captured_at REAL)",
             "INSERT INTO volumes VALUES (1, 'here'), (2, 'away')",
             "INSERT INTO folders VALUES (10, 1, 'trip', 3), (11, 2, 'trip', 3)",
             "INSERT INTO files VALUES (100, 10, 'user.jpg', 5), (101, 11, 'user.jpg', 5)"});
    execute(disk.filePath(QStringLiteral("people.db")),
            {"CREATE TABLE faces (file_id INTEGER, person_id INTEGER)",
             "CREATE TABLE persons (id INTEGER, name TEXT, hidden INTEGER, unknown INTEGER)",
             "INSERT INTO faces VALUES (100, 7), (100, 6), (100, NULL)",
             "INSERT INTO persons VALUES (6, NULL, 0, 1), (7, 'Anna', 0, 0), (8, 'Ben', 1, 0), (9, '', 0, 0)"});

    AnchorIndex::Cache cache;
    const QHash<QString, QString> volumes{{QStringLiteral("here"), disk.path()}};
    const AnchorIndex index = AnchorIndex::build(disk.path(), volumes, cache);
    ASSERT_EQ(index.entries.size(), 1);
    EXPECT_EQ(index.entries[0].path, folder + QStringLiteral("/user.jpg"));
    EXPECT_EQ(index.entries[0].capturedAt, 5);
    EXPECT_TRUE(index.entries[0].rejected);
    EXPECT_FLOAT_EQ(index.entries[0].embedding[0], 0.6f);
    EXPECT_EQ(index.fileIDs.size(), 1);
    EXPECT_EQ(index.persons.value(100), QSet<qint64>{7});
    EXPECT_EQ(index.personNames, (QHash<qint64, QString>{{7, QStringLiteral("Anna")}}));

    // A changed database is read again, also when the change is still in its log.
    const auto db = FolderDatabase::open(folder);
    ASSERT_TRUE((*db)->exec(QStringLiteral("UPDATE decisions SET rating_source = 'user'")));
    EXPECT_EQ(AnchorIndex::build(disk.path(), volumes, cache).entries.size(), 2);
}

TEST(ReviewAnchor, TellsWhyAPhotoIsWorthComparing)
{
    const double day = 1'700'000'000;
    const Photo asked = rated("asked.jpg", day, 0);
    Photo suggested = rated("suggested.jpg", day, 5);
    suggested.ratingAuto = true;
    const PhotoList open{asked, suggested, rated("near.jpg", day + 600, 3), rated("weak.jpg", day, 3)};
    const Embeddings embeddings{{asked.id, embedding(1)},
                                {suggested.id, embedding(1)},
                                {QStringLiteral("near.jpg"), embedding(0.9f)},
                                {QStringLiteral("weak.jpg"), embedding(0.72f)}};
    AnchorIndex index;
    index.fileIDs = {{asked.path, 1}, {QStringLiteral("/a/friend.jpg"), 2}, {QStringLiteral("/a/topic.jpg"), 3}};
    index.persons = {{1, {7, 8, 9}}, {2, {7, 8, 9}}};
    index.personNames = {{7, QStringLiteral("Carla")}, {8, QStringLiteral("Anna")}, {9, QStringLiteral("Ben")}};
    index.topics = {{1, {{QStringLiteral("golden_hour"), 0.9f}, {QStringLiteral("sea"), 0.2f}}},
                    {3, {{QStringLiteral("golden_hour"), 0.1f}}}};
    const auto entry = [&](const char *path, float cosine) {
        index.entries.append({QString::fromLatin1(path), {}, 4, false, embedding(cosine)});
    };
    entry("/a/friend.jpg", 0.72f);
    entry("/a/topic.jpg", 0.8f);
    entry("/open/weak.jpg", 0.99f); // the open view speaks for its own photos
    entry("/a/other.jpg", 0.75f);
    index.entries.append({QStringLiteral("/a/older.jpg"), {}, 4, false, {1}}); // of another network

    EXPECT_EQ(described(ReviewAnchor::find(asked, open, embeddings, index, 6)),
              QStringLiteral("near.jpg:Looks alike,Same outing topic.jpg:Golden hour friend.jpg:With Anna and Ben"));
    EXPECT_EQ(ReviewAnchor::find(asked, open, embeddings, index, 1).size(), 1);
    EXPECT_TRUE(ReviewAnchor::find(asked, open, {}, index, 6).isEmpty());
}

TEST(ReviewAnchor, KnowsTheOpenFolderByItsTrueName)
{
    QTemporaryDir disk;
    const QString folder = QFileInfo(disk.path()).canonicalFilePath() + QStringLiteral("/trip");
    ASSERT_TRUE(QDir().mkdir(folder));
    ASSERT_TRUE(QFile::link(folder, disk.filePath(QStringLiteral("Pictures"))));
    PhotoList open{rated("asked.jpg", 0, 0), rated("friend.jpg", 1e6, 3)};
    AnchorIndex index;
    index.persons = {{0, {7}}, {1, {7}}};
    index.personNames = {{7, QStringLiteral("Anna")}};
    for (int i = 0; i < 2; ++i) {
        open.edit(i).path = disk.filePath(QStringLiteral("Pictures/")) + open[i].id;
        index.fileIDs.insert(folder + u'/' + open[i].id, i);
    }
    index.entries.append({folder + QStringLiteral("/friend.jpg"), {}, 3, false, embedding(0.8f)});
    const Embeddings embeddings{{open[0].id, embedding(1)}, {open[1].id, embedding(0.8f)}};
    EXPECT_EQ(described(ReviewAnchor::find(open[0], open, embeddings, index, 6)),
              QStringLiteral("friend.jpg:With Anna"));
}
