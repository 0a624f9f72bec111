#pragma once

#include "Catalog/Duplicates/DuplicateGroup.h"
#include "Platform/System/MountTable.h"

// What speaks for keeping one copy rather than another: what the user did with it, wherever that was, and whether the
// camera itself wrote it.
namespace DuplicateMerits
{
// Reads it for the files of these groups and suggests anew which to keep. Copies that are gone leave their groups,
// those on drives that are away say so. Waits for disks. `directory` is the catalog's.
void read(const QString &directory, const MountTable &mounts, const QList<QList<DuplicateGroup> *> &lists);
} // namespace DuplicateMerits
