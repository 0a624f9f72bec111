#pragma once

#include "Files/Databases/SQLiteDB.h"

// How many people the index knows, and who is seen most.
namespace PeopleCounts
{
struct Person {
    qint64 id = 0;
    qint64 faces = 0;
    qint64 photos = 0;
};

qint64 faces(SQLiteDB &people);
qint64 persons(SQLiteDB &people);
// The one with the most faces first. Faces that are nobody's yet count as person 0.
QList<Person> mostSeen(SQLiteDB &people, int most);
// Other ones each time.
QList<qint64> someFaces(SQLiteDB &people, qint64 person, int most);
} // namespace PeopleCounts
