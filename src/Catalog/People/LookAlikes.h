#pragma once

#include "Catalog/People/CatalogPerson.h"
#include "Catalog/PeopleNeighbour.h"
#include "Files/Databases/SQLiteDB.h"

// Faces that are more like another person than like the one they are filed under. Not for the main thread.
namespace LookAlikes
{
// After the user moved faces from one person to another, those that are clearly more like the other one follow. A named
// person of whom hardly anything would remain keeps them all: then the two can't be told apart.
QList<PeopleNeighbour::Move> reassess(SQLiteDB::Transaction &transaction, qint64 from, qint64 to);

// Faces of other named persons that may be this one, the likeliest first, and never those that the user placed.
QList<FaceSuggestion> suggestions(SQLiteDB &db, qint64 person);
} // namespace LookAlikes
