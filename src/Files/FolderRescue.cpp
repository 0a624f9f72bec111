#include "Files/FolderRescue.h"

#include "Files/Databases/DatabaseRescue.h"
#include "Files/Identity/PhotoNames.h"
#include "Files/Identity/PhotoPlaces.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"

namespace
{
void bringBack(const PhotoPlace &lost, const QString &folder, SQLiteDB::Transaction &transaction)
{
    const bool isDecisionLost = lost.isDecided() && !DecisionTable::find(transaction.database(), lost.name);
    const bool isEditLost = lost.edit && !EditTable::find(transaction, lost.name);
    if (!isDecisionLost && !isEditLost)
        return;
    const SeenPhoto photo = SeenPhoto::now(FileNames::join(folder, lost.name));
    if (!photo.file.isSame(lost.file) || PhotoNames(transaction).claim(photo) != lost.name)
        return; // the next one of its name
    if (isDecisionLost)
        DecisionTable::put(transaction, lost.decision);
    if (isEditLost)
        EditTable::put(transaction, {lost.name, *lost.edit});
}
} // namespace

bool FolderRescue::isDamaged(const QString &database)
{
    return DatabaseRescue::isDamaged(database, FolderDatabase::tables());
}

Result<QString> FolderRescue::rescue(const QString &database)
{
    const auto correct = [&](SQLiteDB::Transaction &transaction) {
        // What was scored together may not be complete any more.
        MetaTable::set(transaction, MetaTable::ScoredWith, std::nullopt);
        // At once: later it would look like what the user has taken back.
        for (const QString &folder : PhotoPlaces::folders()) {
            for (const PhotoPlace &place :
                 FolderDatabase::isOf(folder, database) ? PhotoPlaces::in(folder) : QList<PhotoPlace>())
                bringBack(place, folder, transaction);
        }
        FolderDatabase::bringBackLost(transaction);
    };
    return DatabaseRescue::rescue(database, {&FolderDatabase::migrate, FolderDatabase::tables(), correct});
}
