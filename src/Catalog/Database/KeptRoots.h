#pragma once

#include "Catalog/Database/CatalogDatabase.h"

// A copy of what the user added to the library and took out of it, in a file of its own beside the catalog. Photos can
// be found again when the catalog is lost, but not which drives belong to it while they are away.
namespace KeptRoots
{
bool exist(const QString &directory);
// After any change to them.
Result<void> store(CatalogDatabase &catalog, const QString &directory);
// Those that the catalog lacks come back.
void restore(SQLiteDB::Transaction &catalog, const QString &directory);
} // namespace KeptRoots
