/*
 * Checks that rows of the folder database survive the way into SQLite and back. One generic check
 * gives the mapped members of a row numbered values, writes the row and reads it back through the
 * same member list, so a wrong mapping shows up as a differing value. The other tests cover a
 * hand-made table with fewer columns, and saving a decision when the stored one may have changed
 * since it was read. Each test opens its own database in memory, and migrate has to run first
 * where the real tables are needed.
 */
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/GroupTable.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"

#include <gtest/gtest.h>

namespace
{
// The overloads of put turn a column's number into a value of the member's type, so std::visit can
// pick the right one for each column. A new member type in a table needs an overload here.
void put(qint64 &value, int number)
{
    value = number;
}
void put(QString &value, int number)
{
    value = QString::number(number);
}
void put(std::optional<qint64> &value, int number)
{
    value = number;
}
void put(std::optional<double> &value, int number)
{
    // The half is exact in binary, so the value can be compared with EXPECT_EQ, and it would be
    // lost if the column were read as a whole number.
    value = number + 0.5;
}
void put(std::optional<QString> &value, int number)
{
    value = QString::number(number);
}
void put(std::optional<QList<float>> &value, int number)
{
    value = {float(number), 0.5f};
}

// Each column gets a value of its own and must give it back: two columns of one member wouldn't, nor one that the
// database doesn't have.
template <typename Row>
void keepsEachColumn(SQLiteDB &db, const Table<Row> &table)
{
    Row written;
    typename Table<Row>::Members members;
    for (const auto &column : table.columns()) {
        // A column without a definition is neither written nor counted, so the size compared at
        // the end is that of the defined columns.
        if (!column.definition)
            continue;
        members.append(column.member);
        // The member has been appended already, so numbers start at 1 and no integer is written as
        // the 0 that an unset one might hold.
        std::visit([&](auto member) { put(written.*member, int(members.size())); }, column.member);
    }
    SQLiteDB::Transaction transaction(db);
    EXPECT_TRUE(table.replace(members)(transaction, written)) << qPrintable(table.name());
    ASSERT_TRUE(transaction.commit());
    int rows = 0;
    const auto compare = [&](const Row &read) {
        ++rows;
        for (const auto &member : members)
            std::visit([&](auto each) { EXPECT_EQ(read.*each, written.*each) << qPrintable(table.columnOf(member)); },
                       member);
    };
    EXPECT_TRUE(table.read(db, members, {}, {}, compare));
    EXPECT_EQ(rows, 1) << qPrintable(table.name());
    // Finds the opposite mistake too: a column that the database has but the table's list doesn't
    // define.
    EXPECT_EQ(db.columns(table.name()).size(), members.size()) << qPrintable(table.name());
}
} // namespace

TEST(TablesTest, EachColumnKeepsItsOwnValue)
{
    const auto db = SQLiteDB::open(QStringLiteral(":memory:"), SQLiteDB::Access::Create);
    ASSERT_TRUE(db && FolderDatabase::migrate(**db));
    keepsEachColumn(**db, PhotoTable::table());
    keepsEachColumn(**db, FaceTable::table());
    keepsEachColumn(**db, GroupTable::table());
    keepsEachColumn(**db, DecisionTable::table());
    keepsEachColumn(**db, EditTable::table());
    keepsEachColumn(**db, MetaTable::table());
}

TEST(TablesTest, OlderDatabasesLackColumnsAndTables)
{
    const auto db = SQLiteDB::open(QStringLiteral(":memory:"), SQLiteDB::Access::Create);
    ASSERT_TRUE(db && (*db)->exec(QStringLiteral("CREATE TABLE decisions (filename, flag, rating)")));
    // The rating of 9 is out of range on purpose: it has to come back as 5.
    ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO decisions VALUES ('a', 'pick', 9), ('b', NULL, 2)")));
    using Row = DecisionTable::Row;
    QList<StoredDecision> read;
    EXPECT_TRUE(DecisionTable::table().read(
        **db, {&Row::filename, &Row::flag, &Row::rating, &Row::source, &Row::ratingSource, &Row::rotation},
        QStringLiteral("ORDER BY filename"), {}, [&](const Row &row) { read.append(row.decision()); }));
    ASSERT_EQ(read.size(), 2);
    // With no source column to say otherwise, what is stored counts as said by the user.
    EXPECT_EQ(read[0], (StoredDecision{{5, false, false, Flag::Pick, false}, true, 0, false})) << "the user's own";
    EXPECT_EQ(read[1], (StoredDecision{{2, false, false, {}, true}, true, 0, false}));
    // The photos table doesn't exist here. Reading it still has to succeed, without a single row.
    EXPECT_TRUE(PhotoTable::table().read(**db, {&PhotoTable::Row::id}, {}, {}, [](const auto &) { FAIL(); }));
}

// Another window, or the analysis in the background, may have read the photo before it was decided.
TEST(TablesTest, ASuggestionNeverReplacesWhatTheUserSaid)
{
    const auto db = SQLiteDB::open(QStringLiteral(":memory:"), SQLiteDB::Access::Create);
    ASSERT_TRUE(db && FolderDatabase::migrate(**db));
    const StoredDecision open;
    const StoredDecision suggested{{2, true, false, {}, true}, true, 0, false};
    const StoredDecision own{{5, false, false, Flag::Pick, true}, true, 0, false};
    const StoredDecision rejected{{2, true, false, Flag::Reject, false}, true, 0, false};
    const QString name = QStringLiteral("a.jpg");
    // Empties the table, saves the changes in their order and returns what is stored in the end.
    // In each pair the first decision is what the writer believes to be stored, the second what it
    // wants. The lookup uses the same connection while the transaction is open, so it sees the
    // uncommitted rows.
    const auto after = [&](const QList<std::pair<StoredDecision, StoredDecision>> &changes) {
        SQLiteDB::Transaction transaction(**db);
        transaction.exec(QStringLiteral("DELETE FROM decisions"));
        for (const auto &[before, now] : changes)
            DecisionTable::save(transaction, name, before, now);
        return DecisionTable::find(**db, name)->decision();
    };
    EXPECT_EQ(after({{open, suggested}}), suggested);
    // The second writer still believes that nothing was decided, so its suggestion must not win
    // over the stored one.
    EXPECT_EQ(after({{open, own}, {open, suggested}}), own);
    EXPECT_EQ(after({{open, rejected}, {open, suggested}}), rejected);
    // Here the writer knows the user's decision and replaces it knowingly, so the same suggestion
    // is stored.
    EXPECT_EQ(after({{open, own}, {own, suggested}}), suggested) << "the user takes his stars back";
    const StoredDecision better{{4, true, false, {}, true}, true, 0, false};
    EXPECT_EQ(after({{open, better}, {open, suggested}}), better) << "by somebody who has seen the whole folder";
    EXPECT_EQ(after({{open, suggested}, {suggested, better}}), better);
    EXPECT_EQ(after({{open, suggested}, {suggested, own}}), own);
    const StoredDecision confirmed{{2, false, true, {}, true}, true, 0, false};
    EXPECT_EQ(after({{open, suggested}, {suggested, confirmed}}), confirmed);
    EXPECT_EQ(after({{open, own}, {suggested, confirmed}}), own) << "by somebody who hasn't seen them";
}
