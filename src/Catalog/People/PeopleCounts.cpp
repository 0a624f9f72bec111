/*
 * Answers a few counting questions with single SQL queries on the database it is given, keeping no
 * state between calls. Failed queries aren't reported: a count falls back to 0 and a list holds
 * only the rows read so far.
 */
#include "PeopleCounts.h"

namespace
{
QList<qint64> numbers(SQLiteDB &people, const QString &sql, const SQLiteDB::Values &values = {})
{
    QList<qint64> found;
    (void)people.query(sql, values, [&](const SQLiteDB::Row &row) { found << row.integer(0).value_or(0); });
    return found;
}
} // namespace

qint64 PeopleCounts::faces(SQLiteDB &people)
{
    return numbers(people, QStringLiteral("SELECT COUNT(*) FROM faces")).value(0);
}

qint64 PeopleCounts::persons(SQLiteDB &people)
{
    return numbers(people, QStringLiteral("SELECT COUNT(*) FROM persons")).value(0);
}

// Two faces on one photo count as 2 faces and 1 photo. The group of faces without an owner has a
// NULL id, which value_or() turns into 0.
QList<PeopleCounts::Person> PeopleCounts::mostSeen(SQLiteDB &people, int most)
{
    QList<Person> persons;
    (void)people.query(QStringLiteral("SELECT person_id, COUNT(*) n, COUNT(DISTINCT file_id) FROM faces "
                                      "GROUP BY person_id ORDER BY n DESC LIMIT ?"),
                       {most}, [&](const SQLiteDB::Row &row) {
                           const auto number = [&](int column) { return row.integer(column).value_or(0); };
                           persons.append({number(0), number(1), number(2)});
                       });
    return persons;
}

QList<qint64> PeopleCounts::someFaces(SQLiteDB &people, qint64 person, int most)
{
    return numbers(people, QStringLiteral("SELECT id FROM faces WHERE person_id = ? ORDER BY random() LIMIT ?"),
                   {person, most});
}
