/*
 * Collects what a photo's file status and Exif data tell into one value, and words parts of it for
 * display. Reading starts with the status: without it there is no result, while a file without
 * Exif data still gets its format, size and date. The Exif values are tidied on the way in: blanks
 * around names go, the size is set upright, and a position of zeros is left out.
 */
#include "PhotoInfo.h"

#include "Photos/InterfaceLocale.h"
#include "Photos/Photo.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <cmath>

namespace
{
// Strips tabs and Unicode space separators from both ends and leaves line breaks alone. A text of
// nothing but blanks comes out empty, which cameraName treats as absent.
QString withoutBlanks(const QString &text)
{
    const auto isBlank = [](QChar c) { return c == u'\t' || c.category() == QChar::Separator_Space; };
    qsizetype start = 0;
    qsizetype end = text.size();
    while (start < end && isBlank(text[start]))
        ++start;
    while (end > start && isBlank(text[end - 1]))
        --end;
    return text.mid(start, end - start);
}

// Many models name their maker already.
std::optional<QString> cameraName(const ExifData &data)
{
    const QString make = withoutBlanks(data.make);
    const QString model = withoutBlanks(data.model);
    // With one of the two empty, joining them gives the other one unchanged.
    if (model.isEmpty() || make.isEmpty())
        return model.isEmpty() && make.isEmpty() ? std::nullopt : std::optional(model + make);
    // Compared without regard to case: "ACME" with "Acme X1" gives "Acme X1", and "Acme" with "X1"
    // gives "Acme X1" too.
    return model.toLower().startsWith(make.toLower()) ? model : make + u' ' + model;
}

// At most one decimal, and none where it would be 0; as people write it.
QString number(double value)
{
    QLocale locale = interfaceLocale();
    locale.setNumberOptions(QLocale::OmitGroupSeparator);
    // Rounding to whole tenths comes first, so that the test for a decimal sees the rounded value:
    // 2.96 becomes 30 tenths and reads "3", 2.84 becomes 28 and reads "2.8".
    const double tenths = std::round(value * 10);
    return locale.toString(tenths / 10, 'f', std::fmod(tenths, 10) == 0 ? 0 : 1);
}

void take(PhotoInfo &info, const ExifData &data)
{
    if (!data.pixelSize.isEmpty()) {
        // Exif orientations 5 to 8 swap the sides: 4000 by 3000 with orientation 6 becomes 3000 by
        // 4000.
        const QSize upright = data.orientation >= 5 ? data.pixelSize.transposed() : data.pixelSize;
        info.width = upright.width();
        info.height = upright.height();
    }
    info.camera = cameraName(data);
    if (!data.lens.isEmpty())
        info.lens = data.lens;
    info.focalLength = data.focalLength;
    info.focalLength35 = data.focalLength35;
    info.aperture = data.aperture;
    info.exposureTime = data.exposureTime;
    info.iso = data.iso;
    info.flashFired = data.flashFired;
    // Devices without a fix write zeros.
    if (data.latitude && data.longitude && (*data.latitude != 0 || *data.longitude != 0)) {
        info.latitude = data.latitude;
        info.longitude = data.longitude;
    }
}
} // namespace

std::optional<PhotoInfo> PhotoInfo::read(const QString &path)
{
    const auto status = Files::status(path);
    if (!status)
        return std::nullopt;
    PhotoInfo info;
    info.format = formatOf(path);
    info.fileSize = status->size;
    // The status counts in seconds, Qt in milliseconds.
    info.modified = QDateTime::fromMSecsSinceEpoch(qint64(status->modified * 1000));
    if (const auto data = ExifReader::read(path))
        take(info, *data);
    return info;
}

QStringList PhotoInfo::exposureParts() const
{
    QStringList parts;
    if (aperture)
        parts.append(QStringLiteral("f/") + number(*aperture));
    // A time of zero is left out, which also keeps it from the division below. 0.004 reads "1/250
    // s" and 2.5 reads "2.5 s".
    if (exposureTime && *exposureTime > 0)
        parts.append((*exposureTime < 1 ? QStringLiteral("1/%1 s").arg(std::round(1 / *exposureTime), 0, 'f', 0)
                                        : number(*exposureTime) + QStringLiteral(" s")));
    if (iso)
        parts.append(QStringLiteral("ISO ") + QString::number(*iso));
    if (focalLength) {
        // The second length is shown only when it is at least 1 mm away: 35 with 52 reads "35 mm
        // (52 mm)", 50 with 50 just "50 mm".
        const bool differs = focalLength35 && std::abs(*focalLength35 - *focalLength) >= 1;
        parts.append(number(*focalLength) + QStringLiteral(" mm") +
                     (differs ? QStringLiteral(" (%1 mm)").arg(*focalLength35) : QString()));
    }
    if (flashFired)
        parts.append(tr("Flash"));
    return parts;
}

QString PhotoInfo::formatOf(const QString &path)
{
    const QString extension = FileNames::extensionOf(path);
    if (extension == QStringLiteral("heic") || extension == QStringLiteral("heif"))
        return QStringLiteral("HEIC");
    if (extension == QStringLiteral("jpg") || extension == QStringLiteral("jpeg"))
        return QStringLiteral("JPEG");
    return Photo::rawExtensions().contains(extension) ? QStringLiteral("RAW (%1)").arg(extension.toUpper())
                                                      : extension.toUpper();
}
