/*
 * Tests the audit that groups the photos of a folder into bursts and sets the new ranking beside
 * the stored one. Each test works in a temporary folder; the first fills a database there, closes
 * it and then reads the audit's JSON. The audit must leave the folder as it found it.
 */
#include "App/Tools/BurstAudit.h"

#include "Files/DatabaseWriter.h"
#include "Files/Tables/PhotoTable.h"

#include <QDir>
#include <QJsonArray>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace
{
using PhotoRow = PhotoTable::Row;

PhotoRow photo(const char *name, double time, double score, const QList<float> &embedding)
{
    return {.filename = QString::fromLatin1(name),
            .capturedAt = time,
            .analyzed = 1,
            .embedding = embedding,
            .scoreBase = score};
}

// A failed assertion here leaves only this function, and the test goes on with an incomplete
// database.
void store(const QString &folder, const QList<PhotoRow> &rows)
{
    DatabaseWriter databases;
    // A field that is set in a row but missing from this list isn't stored.
    const auto save = PhotoTable::table().insert({&PhotoRow::filename, &PhotoRow::capturedAt, &PhotoRow::analyzed,
                                                  &PhotoRow::embedding, &PhotoRow::scoreBase, &PhotoRow::reasonsBase,
                                                  &PhotoRow::scoreOverall, &PhotoRow::groupRank, &PhotoRow::category});
    ASSERT_TRUE(databases.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
        for (const PhotoRow &row : rows)
            save(transaction, row);
    }));
}
} // namespace

TEST(BurstAudit, ListsThePhotosOfBurstsWithWhatWasStored)
{
    const QTemporaryDir home;
    PhotoRow good = photo("a.jpg", 100, 80, {1, 0});
    good.scoreOverall = 81.5;
    good.groupRank = 1;
    good.category = QStringLiteral("best");
    PhotoRow blurry = photo("b.jpg", 101, 60, {1, 0});
    blurry.reasonsBase = QStringLiteral("[\"blurry\"]");
    PhotoRow odd = photo("odd.jpg", 102, 60, {1, 0});
    odd.reasonsBase = QStringLiteral("[\"blurry\",7]");
    PhotoRow unmeasured = photo("c.jpg", 103, 60, {1, 0});
    // Takes the photo out of the audit, although its time and embedding fit the burst. The missing
    // base score of the next one does the same.
    unmeasured.analyzed = 0;
    PhotoRow unjudged = photo("d.jpg", 104, 60, {1, 0});
    unjudged.scoreBase.reset();
    // Six rows are stored, out of order. Two are left out, which makes 4 photos; the one at 9000
    // is far from the rest in time and content, which leaves a burst of 3.
    store(home.path(), {photo("alone.jpg", 9000, 70, {0, 1}), blurry, good, odd, unmeasured, unjudged});
    // Taken after the database was written, so that a file left behind by the audit itself shows
    // up in the comparison at the end.
    const QStringList before = QDir(home.path()).entryList(QDir::AllEntries | QDir::Hidden);

    const auto audit = BurstAudit::compare(home.path(), {});
    ASSERT_TRUE(audit) << audit.reason().toStdString();
    EXPECT_EQ(audit->value("event"), "burst_audit");
    EXPECT_EQ(audit->value("photo_count"), 4);
    EXPECT_EQ(audit->value("burst_photo_count"), 3);
    // QJsonObject sorts its keys, so a new one belongs at its alphabetical place here.
    EXPECT_EQ(audit->keys(), (QStringList{"burst_photo_count", "event", "folder", "new_ms", "old_ms", "photo_count",
                                          "photos", "version"}));
    const QJsonArray photos = audit->value("photos").toArray();
    ASSERT_EQ(photos.size(), 3);
    EXPECT_EQ(photos[0]["filename"], "a.jpg") << "in the order in which they were taken";
    EXPECT_EQ(photos[0].toObject().size(), 18);
    EXPECT_EQ(photos[0]["size"], 3);
    EXPECT_EQ(photos[0]["new_rank"], 1);
    EXPECT_EQ(photos[0]["old_category"], "best");
    EXPECT_EQ(photos[0]["base_quality"], 80);
    EXPECT_EQ(photos[0]["stored"], (QJsonObject{{"score", 81.5}, {"rank", 1}, {"category", "best"}}));
    EXPECT_TRUE(photos[0]["sharpness"].isNull());
    // Values that were never stored are null rather than 0, which could be taken for a real score.
    EXPECT_TRUE(photos[1]["stored"]["score"].isNull());
    EXPECT_TRUE(photos[1]["new_reasons"].toArray().contains("blurry"));
    // The number 7 in the stored list makes the whole list invalid, so its valid text is dropped
    // too.
    EXPECT_FALSE(photos[2]["new_reasons"].toArray().contains("blurry")) << "not a list of texts";
    EXPECT_EQ(QDir(home.path()).entryList(QDir::AllEntries | QDir::Hidden), before);

    // The photos are a second apart, more than the gap of half a second, so no burst is left.
    EXPECT_EQ(BurstAudit::compare(home.path(), {.maxGap = 0.5})->value("burst_photo_count"), 0);
}

TEST(BurstAudit, NamesTheDatabaseThatItCantRead)
{
    const QTemporaryDir home;
    // Nothing was stored in this folder, so there is no database to open.
    const auto audit = BurstAudit::compare(home.path(), {});
    ASSERT_FALSE(audit);
    EXPECT_EQ(audit.reason(), QStringLiteral("Cannot read %1/.pickframe-native.db").arg(home.path()));
}
