#pragma once

#include "Files/Databases/SQLiteDB.h"

#include <stop_token>

// Which person each face of people.db belongs to. For the people index's own thread. Each answers whether all went
// well; otherwise the transaction can't be committed, or mustn't be.
namespace PersonGroups
{
// Faces of photos that went away and came back, perhaps in another place, are whose they were. So are those of a copy
// whose original the user has sorted.
bool takeBack(SQLiteDB::Transaction &transaction);
// Finds a person for each face with a print that has none, and looks again at people with few faces of whom the user
// said nothing. This can take seconds, so it writes nothing yet. Nothing also when it was stopped.
struct Assignment {
    qint64 face = 0;
    qint64 person = 0; // below 0: somebody new, the same number for all faces
    double confidence = 1;
};
std::optional<QList<Assignment>> group(SQLiteDB &db, const std::stop_token &stop = {});
bool assign(SQLiteDB::Transaction &transaction, const QList<Assignment> &faces);
// The same for all faces that the user didn't place; names go to the persons that have most of their faces.
bool regroup(SQLiteDB::Transaction &transaction, bool keepNames, const std::stop_token &stop = {});
// How well each face fits its person, where that isn't known.
bool fillConfidence(SQLiteDB::Transaction &transaction);
// Drops remembered prints that tell nothing new, except of faces that the user had placed.
bool forgetTwins(SQLiteDB::Transaction &transaction);
// Drops people without faces, unless there is something to know of them.
bool dropEmpty(SQLiteDB::Transaction &transaction);
} // namespace PersonGroups
