#pragma once

#include "Files/Tables/FileStamp.h"

#include <QHash>
#include <QSet>

class FolderWriter;

// Lets photos that are moved to another folder keep their measurements, faces, decisions and edits.
namespace PhotoMoves
{
struct Adoption {
    int count = 0;        // files that took rows over
    QSet<QString> givers; // folders that rows came from, as they were passed
    // Files whose original is still there: perhaps a copy, perhaps a move that hasn't ended. Or all, while decisions
    // wait for the lock on another folder's database.
    QSet<QString> waiting;
};
// Finds out where the photos of these new files were, and carries their rows into the folder's own database. Decisions
// and edits come from folders that are gone, too. What the others know is learnt first. For workers.
Adoption adopt(const QHash<QString, FileStamp> &files, const QString &folder, const QStringList &others,
               FolderWriter &writer);
} // namespace PhotoMoves
