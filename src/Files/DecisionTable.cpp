#include "Files/DecisionTable.h"

#include <algorithm>

namespace
{
QString updateOf(const DecisionParts &parts)
{
    const QString stars = parts.stars
                              ? QStringLiteral("rating = excluded.rating, rating_source = excluded.rating_source")
                              : QStringLiteral("rating = coalesce(rating, excluded.rating), "
                                               "rating_source = coalesce(rating_source, excluded.rating_source)");
    const QString isOwn = QStringLiteral("coalesce(source = 'user', flag IS NOT NULL)");
    const QString flag = parts.flag ? QStringLiteral("flag = excluded.flag, source = excluded.source")
                                    : QStringLiteral("flag = CASE WHEN %1 THEN flag ELSE excluded.flag END, "
                                                     "source = CASE WHEN %1 THEN source ELSE excluded.source END")
                                          .arg(isOwn);
    return stars + QStringLiteral(", ") + flag;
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
                             updateOf(after.differences(before)),
                         {filename, row.flag, row.rating, row.source, row.ratingSource});
    static const auto saveRotation = table().upsert(&Row::filename, {&Row::rotation});
    if (!after.hasSameRotation(before))
        saveRotation(transaction, row);
}

void DecisionTable::setFlag(SQLiteDB::Transaction &transaction, const QString &filename, std::optional<Flag> flag)
{
    static const auto save = table().update(&Row::filename, {&Row::flag});
    save(transaction, {.filename = filename, .flag = flag ? std::optional(textOf(*flag)) : std::nullopt});
}
