#include "Files/Identity/SamePhoto.h"

#include "Files/Identity/PhotoPlaces.h"
#include "Files/Identity/SeenPhoto.h"
#include "Platform/Metadata/ExifReader.h"

#include <cmath>

namespace
{
constexpr qint64 MostNotes = 32 << 10; // bytes that keywords and the like add to a file
constexpr double LongestWriting = 60;  // seconds after the capture
constexpr double Rounded = 2;          // seconds, on memory cards

// But for quarters of an hour: this computer may have been in another time zone.
bool isSameMoment(double a, double b, double most = Rounded)
{
    constexpr double quarter = 15 * 60, day = 26 * 3600;
    return std::abs(a - b) < day && std::abs(std::remainder(a - b, quarter)) <= most;
}

// Whether the same picture was in another folder, and has left it.
bool comesFromElsewhere(const QString &path, const FileStamp &file, qint64 imprint)
{
    const auto hasLeft = [&](const PhotoPlace &place) {
        return place.folder != FileNames::standardized(FileNames::folderOf(path)) &&
               !SeenPhoto::now(FileNames::join(place.folder, place.name)).file.isSame(place.file);
    };
    const QList<PhotoPlace> places = PhotoPlaces::of({{path, file}}, {{path, imprint}})[path];
    return std::any_of(places.begin(), places.end(), hasLeft);
}
} // namespace

std::optional<double> SamePhoto::captureTime(const QString &path)
{
    const auto exif = ExifReader::read(path);
    return exif && exif->dateTimeOriginal ? ExifReader::captureTime(*exif) : std::nullopt;
}

bool SamePhoto::isAnother(const NotedFile &photo, const QString &path, std::optional<qint64> imprint)
{
    return !(photo.imprint && photo.imprint == imprint) && isAnother(photo, path, imprint, captureTime(path));
}

bool SamePhoto::isAnother(const NotedFile &photo, const QString &path, std::optional<qint64> imprint,
                          std::optional<double> captured)
{
    if (photo.imprint && photo.imprint == imprint)
        return false;
    const FileStamp file = SeenPhoto::now(path).file;
    const bool isFromCamera = captured && isSameMoment(file.mtime, *captured, LongestWriting);
    // Else nobody has read its date, or its file is of the very second of the capture.
    const bool isDated = photo.capturedAt && photo.capturedAt != photo.first.mtime;
    if (!captured || !isDated) { // unless it comes from a camera or from elsewhere, somebody has retouched it
        const bool isNext = isFromCamera && photo.first.size >= 0 && !isSameMoment(photo.last.mtime, file.mtime);
        return isNext || (imprint && comesFromElsewhere(path, file, *imprint));
    }
    // Another camera's photo may be hours younger to the second.
    const bool isLater = photo.imprint && isFromCamera && std::abs(*photo.capturedAt - *captured) > Rounded;
    if (!isLater && isSameMoment(*photo.capturedAt, *captured))
        return false;
    // Earlier versions noted no pictures. Somebody may have set the clock right, which makes the file newer.
    return photo.imprint || std::abs(file.size - photo.last.size) > MostNotes || isFromCamera;
}
