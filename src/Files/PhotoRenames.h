#pragma once

#include "Platform/System/Files.h"

class DatabaseWriter;

// Photographers give whole shoots other names after the import: each photo keeps its measurements, faces, decisions and
// edits.
namespace PhotoRenames
{
// Looks in the folder's own database for the photos that these new files were: a name that has gone and one new file
// alone share a size and a time. Answers with those that were found again. For workers.
QSet<QString> follow(const QHash<QString, FileStatus> &files, const QString &folder, DatabaseWriter &writer);
} // namespace PhotoRenames
