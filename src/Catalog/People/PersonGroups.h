#pragma once

#include "Files/SQLiteDB.h"

#include <stop_token>

// Which person each face of people.db belongs to. For the people index's own thread. Each answers whether all went
// well; otherwise the transaction can't be committed, or mustn't be.
namespace PersonGroups
{
// Faces of photos that went away and came back, perhaps in another place, are whose they were. So are those of a copy
// whose original the user has sorted.
bool takeBack(SQLiteDB::Transaction &transaction);
// Gives a person to each face with a print that has none, and looks again at people with few faces of whom the user
// said nothing. False also when it was stopped.
bool group(SQLiteDB::Transaction &transaction, const std::stop_token &stop = {});
// The same for all faces that the user didn't place; names go to the persons that have most of their faces.
bool regroup(SQLiteDB::Transaction &transaction, bool keepNames, const std::stop_token &stop = {});
// How well each face fits its person, where that isn't known.
bool fillConfidence(SQLiteDB::Transaction &transaction);
// Drops remembered prints that tell nothing new, except of faces that the user had placed.
bool forgetTwins(SQLiteDB::Transaction &transaction);
// Drops people without faces, unless there is something to know of them.
bool dropEmpty(SQLiteDB::Transaction &transaction);
} // namespace PersonGroups
