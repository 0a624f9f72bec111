#pragma once

#include "Albums/Planning/AlbumCandidate.h"
#include "Catalog/Database/PhotoLookup.h"
#include "Edits/Crop.h"

// What a photo folder's own database says of its photos: measurements, faces and decisions.
namespace FolderDetails
{
// Nothing when the database can't be read now: then nobody knows which of the photos the user has rejected. Photos of a
// folder without a database are described as far as the catalog knows them.
std::optional<QList<AlbumCandidate>> describe(const QString &folder, const QList<PhotoLookup::Photo> &photos);
// What may have changed since a photo joined an album, by name; nothing when that can't be read now.
struct Changes {
    QHash<QString, int> turns; // the user's quarter turns, where there are any
    QHash<QString, Crop> crops;
    QSet<QString> edited; // also those that aren't cropped
    QSet<QString> damaged;
};
std::optional<Changes> changes(const QString &folder);
// Width to height of a photo as it is shown, turned and cropped.
double aspectOf(const QSizeF &size, int turns, const std::optional<Crop> &crop);
// Shows a whole photo of an album as it is cropped.
void crop(AlbumPhoto &photo, const Crop &crop);
// Photos of this folder. What can't be read any more is left out.
void addLooks(const QString &folder, const QList<AlbumCandidate *> &photos);
} // namespace FolderDetails
