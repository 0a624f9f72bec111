#pragma once

#include <QStringList>

// Prints what an analysed folder's photos are grouped and suggested as, with --explain why, with --people who is on
// them, with --review what a guided review would ask. Writes nothing; answers the program's exit status.
int dumpGroups(const QString &folder, const QStringList &arguments);
