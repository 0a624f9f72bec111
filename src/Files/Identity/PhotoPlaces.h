#pragma once

#include "Files/Identity/PhotoPlace.h"

// Which photos this computer has seen in which folders, told by their pictures, and what somebody did with them there.
// It stands among the program's own data: photos that were moved are known again, though their old folder and its
// database may be gone. For workers.
namespace PhotoPlaces
{
// Of these files, by name. The one with the last decision comes first; rejects come last, as perhaps only one copy was
// rejected.
QHash<QString, QList<PhotoPlace>> of(const QHash<QString, FileStamp> &files, const QHash<QString, qint64> &imprints);
QList<PhotoPlace> in(const QString &folder);
QStringList folders();
// Places from which photos were moved with all that is known of them.
void forget(const QList<PhotoPlace> &places);

// Of these files in a folder, by name. Each is read once, on several threads; or again, where files that look alike may
// have got each other's names.
enum class Reading { Once, Again };
QHash<QString, qint64> imprints(const QHash<QString, FileStamp> &files, const QString &folder,
                                Reading reading = Reading::Once);
} // namespace PhotoPlaces
