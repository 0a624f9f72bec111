#pragma once

#include "Files/Databases/FolderWriter.h"

#include <optional>

// A photo's rotation is partly in its file and partly in its folder's database. When turns move from the database into
// the file, the program may die between the two, and the photo would be turned twice. So the database first notes what
// is about to happen, and the note goes together with the turns. Everything here waits for disks.
namespace PendingTurns
{
// Before the photo is written. Its file must not be touched when this fails. False when it has these turns already: a
// share that is mounted twice shows each photo in two places.
Result<bool> note(FolderWriter &databases, const QString &photo, int turns);
// After the photo was written, for a transaction of its folder: takes the turns off the stored rotation, once.
void settle(SQLiteDB::Transaction &transaction, const QString &filename);
// After the photo was not written.
void forget(SQLiteDB::Transaction &transaction, const QString &filename);

// Whether an earlier run of the program left such notes behind. Rotations read from this database can't be trusted
// then.
bool areLeft(SQLiteDB &db);
// Settles or forgets them, by what the files say now. Costs next to nothing when there are none.
void recover(FolderWriter &databases, const QString &folder);
} // namespace PendingTurns
