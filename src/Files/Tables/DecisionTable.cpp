#include "Files/Tables/DecisionTable.h"

#include <algorithm>

namespace
{
const QString HasOwnFlag = QStringLiteral("coalesce(source = 'user', flag IS NOT NULL)");

// A photo can be on show before its row was read. So a new flag leaves the row's stars, new stars its flag, unless that
// one follows the stars. And a suggestion was made for a photo without stars: where the row has some by now, they stay,
// also when somebody confirms suggestions who hasn't seen them. A first guess leaves other suggestions as well: they
// may come from whoever has looked at the whole folder.
QString updateOf(const StoredDecision &before, const StoredDecision &after)
{
    const DecisionParts parts = after.differences(before);
    const bool isSuggestion = before.decision.ratingAuto ? after.decision.ratingAuto || after.decision.ratingConfirmed
                                                         : after.decision.ratingAuto && before.decision.rating == 0;
    const bool isFirst = isSuggestion && !before.decision.ratingAuto;
    const QString hasStars = isFirst ? QStringLiteral("rating > 0")
                                     : QStringLiteral("(rating > 0 AND coalesce(rating_source, 'user') != 'auto')");
    const QString keepsStars = !parts.stars   ? QStringLiteral("rating IS NOT NULL")
                               : isSuggestion ? hasStars
                                              : QStringLiteral("0");
    const QString keepsFlag = parts.flag     ? QStringLiteral("0")
                              : isSuggestion ? HasOwnFlag + QStringLiteral(" OR ") + hasStars
                                             : HasOwnFlag;
    const auto change = [](const QString &column, const QString &keeps) {
        return QStringLiteral("%1 = CASE WHEN %2 THEN %1 ELSE excluded.%1 END").arg(column, keeps);
    };
    return QStringList{change(QStringLiteral("rating"), keepsStars),
                       change(QStringLiteral("rating_source"), keepsStars), change(QStringLiteral("flag"), keepsFlag),
                       change(QStringLiteral("source"), keepsFlag)}
        .join(QStringLiteral(", "));
}
} // namespace

const Table<DecisionTable::Row> &DecisionTable::table()
{
    static const Table<Row> table("decisions", {{"filename", "TEXT PRIMARY KEY", &Row::filename},
                                                {"flag", "TEXT", &Row::flag},
                                                {"rating", "INTEGER", &Row::rating},
                                                {"source", "TEXT", &Row::source},
                                                {"rating_source", "TEXT", &Row::ratingSource},
                                                {"rotation", "INTEGER", &Row::rotation}});
    return table;
}

int DecisionTable::Row::stars() const
{
    return int(std::clamp<qint64>(rating.value_or(0), 0, 5));
}

StoredDecision DecisionTable::Row::decision() const
{
    return {.decision = {.rating = stars(),
                         .ratingAuto = areSuggestedStars(),
                         .ratingConfirmed = ratingSource == QLatin1String("confirmed"),
                         .flag = flagFrom(flag.value_or(QString())),
                         .flagFollowsStars = !isOwnFlag()},
            .hasDecision = rating.has_value(),
            .rotation = int(rotation.value_or(0) & 3),
            .rotationSet = rotation.has_value()};
}

DecisionTable::Row DecisionTable::Row::of(const QString &filename, const StoredDecision &stored)
{
    const DecisionSnapshot &decision = stored.decision;
    return {.filename = filename,
            .flag = decision.flag ? std::optional(textOf(*decision.flag)) : std::nullopt,
            .rating = decision.rating,
            .source = decision.flagFollowsStars ? QStringLiteral("suggested") : QStringLiteral("user"),
            .ratingSource = decision.ratingAuto        ? QStringLiteral("auto")
                            : decision.ratingConfirmed ? QStringLiteral("confirmed")
                                                       : QStringLiteral("user"),
            .rotation = stored.rotation};
}

void DecisionTable::save(SQLiteDB::Transaction &transaction, const QString &filename, const StoredDecision &before,
                         const StoredDecision &after)
{
    const Row row = Row::of(filename, after);
    if (!after.hasSameStarsAndFlag(before))
        transaction.exec(QStringLiteral("INSERT INTO decisions (filename, flag, rating, source, rating_source) "
                                        "VALUES (?, ?, ?, ?, ?) ON CONFLICT(filename) DO UPDATE SET ") +
                             updateOf(before, after),
                         {filename, row.flag, row.rating, row.source, row.ratingSource});
    static const auto saveRotation = table().upsert(&Row::filename, {&Row::rotation});
    if (!after.hasSameRotation(before))
        saveRotation(transaction, row);
}

bool DecisionTable::Row::isOnlySuggested() const
{
    return (!rating || areSuggestedStars()) && !isOwnFlag();
}

QString DecisionTable::isDecided()
{
    return QStringLiteral("((rating IS NOT NULL AND coalesce(rating_source, 'user') != 'auto') OR %1)").arg(HasOwnFlag);
}

DecisionTable::Row DecisionTable::Row::over(const Row &older) const
{
    Row row = isOnlySuggested() && !older.isOnlySuggested() ? older : *this;
    row.filename = filename;
    row.rotation = rotation ? rotation : older.rotation;
    return row;
}

std::optional<DecisionTable::Row> DecisionTable::find(SQLiteDB &db, const QString &filename)
{
    std::optional<Row> found;
    const Members all{&Row::filename, &Row::flag, &Row::rating, &Row::source, &Row::ratingSource, &Row::rotation};
    (void)table().read(db, all, QStringLiteral("WHERE filename = ?"), {filename}, [&](const Row &row) { found = row; });
    return found;
}

void DecisionTable::put(SQLiteDB::Transaction &transaction, const Row &row)
{
    static const auto write =
        table().upsert(&Row::filename, {&Row::flag, &Row::rating, &Row::source, &Row::ratingSource, &Row::rotation});
    write(transaction, row);
}

void DecisionTable::setFlag(SQLiteDB::Transaction &transaction, const QString &filename, std::optional<Flag> flag)
{
    transaction.exec(QStringLiteral("UPDATE decisions SET flag = ? WHERE filename = ? AND NOT ") + HasOwnFlag,
                     {flag ? SQLiteDB::Value(textOf(*flag)) : SQLiteDB::Value(), filename});
}
