#pragma once

#include "Files/DecisionTable.h"
#include "Files/PhotoNames.h"

#include <QSet>

class DatabaseWriter;

// Lets photos that are moved to another folder keep their measurements, faces, decisions and edits.
namespace PhotoMoves
{
// A photo that somebody decides on or edits has a row in `photos`, with `analyzed` 0 until it is measured: moves are
// told by the name, size and time that stand there. This adds what is missing: for files that changed since, or where
// an earlier version stored the decision; and for all others in a folder where somebody has decided: when photos are
// numbered anew, only those that are known are told from each other.
// A photo that was measured before its file changed keeps that stamp in its row: what the file is like now stands in
// `meta`. Where the file may be another photo by now, what was decided is kept for the former one as well, wherever it
// went. Where it is another one for sure, nothing else is left of that: the answer says whether there is such a photo.
// For workers.
enum class Former { None, Possible, Certain };
Former noteFiles(const QHash<QString, FileStamp> &files, const QString &folder, DatabaseWriter &writer);

// What counts of a photo's decisions under its new name and under the former one: the newer, unless that was only taken
// over from the photo's file meanwhile.
DecisionTable::Row merged(const DecisionTable::Row &own, const DecisionTable::Row &former, const QString &path);

// Gives a photo what somebody did with it elsewhere. What its folder's database says itself is newer. Answers whether
// that has learnt something.
bool give(const SeenPhoto &photo, const std::optional<DecisionTable::Row> &decision, const std::optional<QString> &edit,
          SQLiteDB::Transaction &transaction);

// What is still as it was kept for a photo that had this name before is that photo's: the next one doesn't take it.
void forgetFormers(const QString &name, SQLiteDB::Transaction &transaction);

struct Adoption {
    int count = 0;        // files that took rows over
    QSet<QString> givers; // folders that rows came from, as they were passed
    // Files whose original is still there: perhaps a copy, perhaps a move that hasn't ended. Or all, while decisions
    // wait for the lock on another folder's database.
    QSet<QString> waiting;
};
// Looks through the databases of other folders for the photos that these new files were, by name, size and time, and
// carries their rows into the folder's own database. Decisions and edits come from folders that are gone, too. For
// workers.
Adoption adopt(const QHash<QString, FileStamp> &files, const QString &folder, const QStringList &others,
               DatabaseWriter &writer);
} // namespace PhotoMoves
