#pragma once

#include "Files/Identity/SeenPhoto.h"
#include "Files/Tables/DecisionTable.h"

// All that a folder's database holds of one photo, under its name: measurements and faces, decision, edit, and the
// notes on its file. Only here do names change, so that nothing of a photo stays behind for the next one.
namespace PhotoRows
{
// What somebody did with photos stands in these tables.
inline const QStringList Work{QStringLiteral("decisions"), QStringLiteral("edits")};
QSet<QString> namesWithWork(SQLiteDB &db);

// Unless another photo has the new name.
void rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now);
// The same without the measurements: decision, edit and notes.
void renameWork(SQLiteDB::Transaction &transaction, const QString &before, const QString &now);
void forgetWork(SQLiteDB::Transaction &transaction, const QString &name);
// Other systems write the same name in another Unicode form, and what they stored belongs to the same file.
void takeOverSpelling(SQLiteDB::Transaction &transaction, const QString &path);

// What counts of a photo's decisions under its new name and under the former one: the newer, unless that was only taken
// over from the photo's file meanwhile.
DecisionTable::Row merged(const DecisionTable::Row &own, const DecisionTable::Row &former, const QString &path);
// Gives a photo what somebody did with it elsewhere. What its folder's database says itself is newer. Answers whether
// that has learnt something.
bool give(SQLiteDB::Transaction &transaction, const SeenPhoto &photo, const std::optional<DecisionTable::Row> &decision,
          const std::optional<QString> &edit);
} // namespace PhotoRows
