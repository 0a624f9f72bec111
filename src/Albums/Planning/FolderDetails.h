#pragma once

#include "Albums/Planning/AlbumCandidate.h"
#include "Catalog/Database/PhotoLookup.h"

// What a photo folder's own database says of its photos: measurements, faces and decisions.
namespace FolderDetails
{
// Nothing when the database can't be read now: then nobody knows which of the photos the user has rejected. Photos of a
// folder without a database are described as far as the catalog knows them.
std::optional<QList<AlbumCandidate>> describe(const QString &folder, const QList<PhotoLookup::Photo> &photos);
// The user's quarter turns of those photos that have any, by name. Nothing when they can't be read now.
std::optional<QHash<QString, int>> turns(const QString &folder);
// Photos of this folder. What can't be read any more is left out.
void addLooks(const QString &folder, const QList<AlbumCandidate *> &photos);
} // namespace FolderDetails
