#include "ExifReader.h"

#include "Platform/Metadata/ByteReader.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/IptcRecords.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Platform/Metadata/RawContainer.h"

#include <QDateTime>
#include <algorithm>
#include <cmath>

namespace
{
enum Tag : quint16 {
    SubfileType = 0x00FE,
    ImageWidth = 0x0100,
    ImageLength = 0x0101,
    ImageDescription = 0x010E,
    Make = 0x010F,
    Model = 0x0110,
    OrientationTag = 0x0112,
    DateTime = 0x0132,
    SubDirectories = 0x014A,
    ThumbnailOffset = 0x0201,
    ThumbnailLength = 0x0202,
    ExposureTime = 0x829A,
    FNumber = 0x829D,
    ExifDirectory = 0x8769,
    GpsDirectory = 0x8825,
    IsoSpeed = 0x8827,
    DateTimeOriginal = 0x9003,
    Flash = 0x9209,
    FocalLength = 0x920A,
    SubSecTimeOriginal = 0x9291,
    NotedWidth = 0xA002,
    NotedHeight = 0xA003,
    FocalLength35 = 0xA405,
    LensModel = 0xA434,
    DefaultCropSize = 0xC620,
    // Panasonic's raw files have the sensitivity among the picture's own values, and its edges instead of its size.
    PanasonicIso = 0x0017,
    PanasonicLargeIso = 0x0037,
    TopEdge = 0x0004,
    LeftEdge = 0x0005,
    BottomEdge = 0x0006,
    RightEdge = 0x0007,
};

using Directory = TiffReader::Directory;

const QString DateFormat = QStringLiteral("yyyy:MM:dd HH:mm:ss");

std::optional<int> whole(const std::optional<qint64> &value)
{
    return value && *value <= std::numeric_limits<int>::max() ? std::optional(int(*value)) : std::nullopt;
}

// Degrees, minutes and seconds, with a letter for the half of the globe.
std::optional<double> degrees(const TiffReader &tiff, const Directory &gps, quint16 tag, QChar negative)
{
    const TiffReader::Entry *entry = gps.find(tag);
    const auto whole = tiff.number(entry, 0);
    if (!whole)
        return std::nullopt;
    const double value = *whole + tiff.number(entry, 1).value_or(0) / 60 + tiff.number(entry, 2).value_or(0) / 3600;
    return tiff.text(gps.find(tag - 1)).value_or(QString()) == negative ? -value : value;
}

void readPosition(ExifData &data, const TiffReader &tiff, const Directory &gps)
{
    data.latitude = degrees(tiff, gps, 2, u'S');
    data.longitude = degrees(tiff, gps, 4, u'W');
}

void readCapture(ExifData &data, const TiffReader &tiff, const Directory &exif)
{
    data.dateTimeOriginal = tiff.text(exif.find(DateTimeOriginal));
    data.subSecTimeOriginal = tiff.text(exif.find(SubSecTimeOriginal));
    data.notedSize = {whole(tiff.integer(exif.find(NotedWidth))).value_or(0),
                      whole(tiff.integer(exif.find(NotedHeight))).value_or(0)};
    data.lens = tiff.text(exif.find(LensModel)).value_or(QString());
    data.focalLength = tiff.number(exif.find(FocalLength));
    data.focalLength35 = whole(tiff.integer(exif.find(FocalLength35)));
    data.aperture = tiff.number(exif.find(FNumber));
    data.exposureTime = tiff.number(exif.find(ExposureTime));
    data.iso = whole(tiff.integer(exif.find(IsoSpeed)));
    data.flashFired = tiff.integer(exif.find(Flash)).value_or(0) & 1;
}

void readThumbnail(ExifData &data, const TiffReader &tiff, const Directory &directory)
{
    constexpr qint64 largest = 1 << 20;
    const qint64 at = tiff.integer(directory.find(ThumbnailOffset)).value_or(0);
    const qint64 length = tiff.integer(directory.find(ThumbnailLength)).value_or(0);
    if (at <= 0 || length <= 0 || length > largest)
        return;
    const auto bytes = tiff.bytes(at, length);
    if (bytes && bytes->startsWith("\xFF\xD8"))
        data.thumbnail = *bytes;
}

void readMain(ExifData &data, const TiffReader &tiff, const Directory &first)
{
    const qint64 orientation = tiff.integer(first.find(OrientationTag)).value_or(1);
    data.orientation = orientation >= 1 && orientation <= 8 ? int(orientation) : 1;
    data.make = tiff.text(first.find(Make)).value_or(QString());
    data.model = tiff.text(first.find(Model)).value_or(QString());
    data.dateTime = tiff.text(first.find(DateTime));
    data.caption = tiff.text(first.find(ImageDescription)).value_or(QString());
    readCapture(data, tiff, tiff.directory(tiff.integer(first.find(ExifDirectory)).value_or(0)));
    readPosition(data, tiff, tiff.directory(tiff.integer(first.find(GpsDirectory)).value_or(0)));
    readThumbnail(data, tiff, tiff.directory(first.next));
}

QSize pictureSize(const TiffReader &tiff, const Directory &directory)
{
    const auto number = [&](quint16 tag, quint32 index = 0) {
        return whole(tiff.integer(directory.find(tag), index)).value_or(0);
    };
    if (directory.find(DefaultCropSize))
        return {number(DefaultCropSize, 0), number(DefaultCropSize, 1)};
    if (directory.find(ImageWidth))
        return {number(ImageWidth), number(ImageLength)};
    return {number(RightEdge) - number(LeftEdge), number(BottomEdge) - number(TopEdge)};
}

// Raw files hold several pictures: the photo is the largest.
QSize largestPicture(const TiffReader &tiff, const Directory &first)
{
    constexpr int mostDirectories = 16;
    QList<Directory> directories{first};
    const TiffReader::Entry *inner = first.find(SubDirectories);
    for (quint32 i = 0; inner && i < std::min<quint32>(inner->count, mostDirectories); ++i)
        directories.append(tiff.directory(tiff.integer(inner, i).value_or(0)));
    for (qint64 next = first.next; next > 0 && directories.size() < 2 * mostDirectories; next = directories.last().next)
        directories.append(tiff.directory(next));
    QSize largest;
    for (const Directory &directory : std::as_const(directories)) {
        const QSize size = pictureSize(tiff, directory);
        if (qint64(size.width()) * size.height() > qint64(largest.width()) * largest.height())
            largest = size;
    }
    return largest;
}

std::optional<ExifData> readJpeg(const ByteSource &source)
{
    const auto head = JpegSegments::head(source);
    if (!head)
        return std::nullopt;
    ExifData data = ExifReader::readBlock(head->block(JpegSegments::App1, JpegSegments::ExifIdentifier));
    data.pixelSize = head->pictureSize();
    data.hasJfif = !head->block(JpegSegments::App0, JpegSegments::JfifIdentifier).isNull();
    for (const JpegSegment &segment : head->segments) {
        if (segment.marker != JpegSegments::App13)
            continue;
        if (const QString text = IptcRecords(segment.data).texts(IptcRecords::Caption).value(0); !text.isEmpty())
            data.caption = text;
    }
    return data;
}

std::optional<ExifData> readHeic(const ByteSource &source)
{
    const auto tables = HeicTables::read(source);
    if (!tables)
        return std::nullopt;
    ExifData data;
    if (const quint32 id = tables->describing(boxType("Exif"))) {
        // The block says first how many bytes stand before its TIFF header.
        const QByteArray item = tables->itemData(source, id).value_or(QByteArray());
        ByteReader reader(item);
        reader.take(qsizetype(reader.number(4)));
        if (reader.ok())
            data = ExifReader::readBlock(reader.rest().toByteArray());
    }
    data.orientation = tables->orientation(tables->primary);
    data.pixelSize = tables->shownPart(tables->primary).size();
    return data;
}

std::optional<ExifData> readRaw(const ByteSource &source)
{
    const auto raw = RawContainer::open(source);
    if (!raw)
        return std::nullopt;
    ExifData data;
    data.pixelSize = raw->size;
    if (raw->main) {
        const Directory first = raw->main->directory(raw->main->firstDirectory());
        readMain(data, *raw->main, first);
        if (data.pixelSize.isEmpty()) {
            data.pixelSize = largestPicture(*raw->main, first);
            // Canon's older files describe only their previews there. The photo's size stands in its notes.
            if (!first.find(SubDirectories) && data.notedSize.expandedTo(data.pixelSize) == data.notedSize)
                data.pixelSize = data.notedSize;
        }
        for (const quint16 tag : {PanasonicIso, PanasonicLargeIso}) {
            const auto iso = raw->hasPanasonicTags ? whole(raw->main->integer(first.find(tag))) : std::nullopt;
            if (!data.iso && iso && *iso > 0 && *iso != 0xFFFF)
                data.iso = iso;
        }
    }
    data.orientation = raw->orientation();
    if (raw->capture)
        readCapture(data, *raw->capture, raw->capture->directory(raw->capture->firstDirectory()));
    if (raw->position)
        readPosition(data, *raw->position, raw->position->directory(raw->position->firstDirectory()));
    if (raw->taken)
        data.dateTimeOriginal = QDateTime::fromSecsSinceEpoch(*raw->taken, Qt::UTC).toString(DateFormat);
    return data;
}
} // namespace

std::optional<ExifData> ExifReader::read(const QString &path)
{
    const auto source = ByteSource::open(path);
    return source ? read(*source) : std::nullopt;
}

std::optional<ExifData> ExifReader::read(const QByteArray &file)
{
    return read(ByteSource(file));
}

std::optional<ExifData> ExifReader::read(const ByteSource &file)
{
    if (JpegSegments::isJpeg(file))
        return readJpeg(file);
    if (HeicTables::isHeic(file))
        return readHeic(file);
    return readRaw(file);
}

ExifData ExifReader::readBlock(const QByteArray &exif)
{
    ExifData data;
    if (const auto tiff = TiffReader::open(ByteSource(exif)))
        readMain(data, *tiff, tiff->directory(tiff->firstDirectory()));
    return data;
}

// Texts in files may end in spaces and zero bytes.
static QString trimmed(const QString &text)
{
    const auto isFill = [](QChar c) { return c == u' ' || c == u'\0'; };
    const auto first = std::ranges::find_if_not(text, isFill);
    const auto last = std::find_if_not(text.rbegin(), text.rend(), isFill).base();
    return first < last ? QString(first, last - first) : QString();
}

std::optional<double> ExifReader::captureTime(const ExifData &exif)
{
    // The date of the last change only stands in where the camera wrote none at all.
    const auto &text = exif.dateTimeOriginal ? exif.dateTimeOriginal : exif.dateTime;
    if (!text)
        return {};
    const QDateTime date = QDateTime::fromString(trimmed(*text), DateFormat);
    // The clock of this computer skips an hour in spring. Cameras from elsewhere, or still on winter time, don't.
    if (!date.date().isValid() || !date.time().isValid())
        return {};
    const double seconds = double(date.toSecsSinceEpoch());
    const QString part = trimmed(exif.subSecTimeOriginal.value_or(QString()));
    const bool isNumber = std::ranges::all_of(part, [](QChar c) { return c >= u'0' && c <= u'9'; });
    bool fits = false;
    const qlonglong value = part.toLongLong(&fits);
    return fits && isNumber ? seconds + double(value) / std::pow(10., double(part.size())) : seconds;
}

bool ExifReader::namesAdobeRgb(const ByteSource &source)
{
    constexpr quint16 interoperability = 0xA005;
    constexpr quint16 index = 0x0001;
    constexpr quint16 previewSpace = 0xC71A; // by a converter, which made a preview of its own
    const auto tiff = TiffReader::open(source);
    if (!tiff)
        return false;
    const auto below = [&](const TiffReader::Directory &directory, quint16 tag) {
        return tiff->directory(tiff->integer(directory.find(tag)).value_or(0));
    };
    const TiffReader::Directory first = tiff->directory(tiff->firstDirectory());
    const auto names = below(below(first, ExifDirectory), interoperability);
    if (tiff->text(names.find(index)) != QStringLiteral("R03"))
        return false;
    const TiffReader::Entry *const others = first.find(SubDirectories);
    bool isConverted = first.find(previewSpace);
    for (quint32 i = 0; others && i < std::min(others->count, 8U); ++i)
        isConverted |= tiff->directory(tiff->integer(others, i).value_or(0)).find(previewSpace) != nullptr;
    return !isConverted;
}
