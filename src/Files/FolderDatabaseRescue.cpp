#include "Files/FolderDatabaseRescue.h"

#include "Files/Databases/DatabaseRescue.h"
#include "Files/Identity/PhotoPlaces.h"
#include "Files/Identity/RowNames.h"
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
    if (!photo.file.isSame(lost.file) || RowNames(transaction).claim(photo) != lost.name)
        return; // its name is another photo's now, or nobody's
    if (isDecisionLost)
        DecisionTable::put(transaction, lost.decision);
    if (isEditLost)
        EditTable::put(transaction, {lost.name, *lost.edit});
}
} // namespace

bool FolderDatabaseRescue::isDamaged(const QString &database)
{
    return DatabaseRescue::isDamaged(database, FolderDatabase::tables());
}

Result<QString> FolderDatabaseRescue::rescue(const QString &database)
{
    const auto correct = [&](SQLiteDB::Transaction &transaction) {
        // Bursts may have lost photos: all are scored anew.
        MetaTable::set(transaction, MetaTable::ScoredWith, std::nullopt);
        // At once: later, what is missing would look like taken back by the user.
        for (const QString &folder : PhotoPlaces::folders()) {
            for (const PhotoPlace &place :
                 FolderDatabase::isOf(folder, database) ? PhotoPlaces::in(folder) : QList<PhotoPlace>())
                bringBack(place, folder, transaction);
        }
        FolderDatabase::bringBackLost(transaction);
    };
    return DatabaseRescue::rescue(database, {&FolderDatabase::migrate, FolderDatabase::tables(), correct});
}
