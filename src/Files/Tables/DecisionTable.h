#pragma once

#include "Files/Databases/Table.h"
#include "Photos/DecisionSnapshot.h"

// The table `decisions` of a folder's database: stars, flag and turns of each photo, and whose they are. What the
// columns mean is decided here alone.
namespace DecisionTable
{
struct Row {
    QString filename;
    std::optional<QString> flag;
    std::optional<qint64> rating;
    std::optional<QString> source;       // whose the flag is
    std::optional<QString> ratingSource; // whose the stars are
    std::optional<qint64> rotation;

    // The first versions didn't say whose a decision was: their flags and stars were the user's.
    bool isOwnFlag() const { return source ? *source == QLatin1String("user") : flag.has_value(); }
    // Suggested stars that the user only confirmed, many at once, aren't his own: nobody has weighed them.
    bool areOwnStars() const { return ratingSource.value_or(QStringLiteral("user")) == QLatin1String("user"); }
    bool areSuggestedStars() const { return ratingSource == QLatin1String("auto"); }
    int stars() const; // 0 to 5

    StoredDecision decision() const;
    static Row of(const QString &filename, const StoredDecision &decision);
    // Nobody has decided on the photo.
    bool isOnlySuggested() const;
    // What this row says; where nobody has decided here yet, what the older one says.
    Row over(const Row &older) const;
};
using Members = Table<Row>::Members;
const Table<Row> &table();

// In SQL: somebody has decided on the row's photo.
QString isDecided();

std::optional<Row> find(SQLiteDB &db, const QString &filename);
void put(SQLiteDB::Transaction &transaction, const Row &row);
// Stores what differs from before. A photo can be on show before its row was read: so a new flag leaves the row's
// stars, new stars its flag, unless that one follows the stars. Suggested stars never replace others.
void save(SQLiteDB::Transaction &transaction, const QString &filename, const StoredDecision &before,
          const StoredDecision &after);
// For a flag that follows the stars, when the rules for that have changed. One that the user has set meanwhile stays.
void setFlag(SQLiteDB::Transaction &transaction, const QString &filename, std::optional<Flag> flag);
} // namespace DecisionTable
