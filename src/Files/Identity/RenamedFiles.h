#pragma once

#include "Files/Identity/RenamePlan.h"

class FolderWriter;
class Lending;

// Which photo a file is. Other programs rename photos, exchange their names, write into them, and put the camera's next
// ones in their place: the picture itself tells them from each other. See Imprint.
namespace RenamedFiles
{
struct Settled {
    QSet<QString> renamed; // new names of photos, whose rows have followed them
    QStringList replaced;  // names that belong to other photos now, which have nothing of the former ones

    bool isNews() const { return !replaced.isEmpty() || !renamed.isEmpty(); }
};
// Gives each photo file of the folder the rows of its own photo. Files that are as their rows say aren't read. For
// workers.
Settled settle(const QString &folder, FolderWriter &writer);
Settled settle(const QString &folder, SQLiteDB::Transaction &transaction, const RenamePlan::Renames &seen = {});

// Notes the imprints of those that somebody decided on before they were measured, and of all that earlier versions
// noted. For workers; ends when the writer isn't lent any more.
void noteImprints(const QString &folder, FolderWriter &writer, Lending &lending);
} // namespace RenamedFiles
