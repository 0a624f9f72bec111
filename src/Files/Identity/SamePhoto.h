#pragma once

#include "Files/Identity/NotedFile.h"

// Cameras count anew, and give the next photo the name of a former one. Others retouch a photo and save it under its
// name. Pictures and dates tell the two from each other. Reads files.
namespace SamePhoto
{
// As the file says, nothing when it doesn't.
std::optional<double> captureTime(const QString &path);

// Whether the file under the photo's name is another photo than the one that was noted there.
bool isAnother(const NotedFile &photo, const QString &path, std::optional<qint64> imprint,
               std::optional<double> captured);
bool isAnother(const NotedFile &photo, const QString &path, std::optional<qint64> imprint); // reads its date if need be
} // namespace SamePhoto
