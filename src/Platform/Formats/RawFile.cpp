#include "RawFile.h"

#include "Platform/Formats/JpegDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/Image/ToneMatch.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Platform/Metadata/PhotoMetadata.h"
#include "Platform/System/Module.h"

#include <QColorSpace>
#include <cmath>

namespace
{
// What the raw families begin with. Anything else never reaches the library, which also guesses by a file's size.
bool looksRaw(const ByteSource &source)
{
    struct Beginning {
        int at;
        QByteArrayView bytes;
    };
    static const Beginning beginnings[] = {
        {0, {"II*\0", 4}},      // ARW, CR2, DNG, ERF, IIQ, MOS, NEF, NRW, PEF, RWL, SR2, SRF, SRW, 3FR
        {0, {"MM\0*", 4}},      // the same from the other byte order
        {0, "IIRO"},            // ORF
        {0, "IIRS"},            // ORF
        {0, "MMOR"},            // ORF
        {0, {"IIU\0", 4}},      // RW2, RAW, RWL
        {0, "FUJIFILMCCD-RAW"}, // RAF
        {0, {"\0MRM", 4}},      // MRW
        {6, "HEAPCCDR"},        // CRW
        {4, "ftypcrx "},        // CR3
        {0, "FOVb"},            // X3F
    };
    const QByteArray start = source.read(0, std::min<qint64>(source.size(), 32)).value_or(QByteArray());
    return std::any_of(std::begin(beginnings), std::end(beginnings),
                       [&](const Beginning &b) { return start.mid(b.at).startsWith(b.bytes); });
}

RawDecoder::Answer read(const ByteSource &source, RawDecoder::Kind kind)
{
    static const auto readRaw = Module::findOrWarn<RawDecoder::Read>(QStringLiteral("raw"), "readRaw");
    RawDecoder::Answer answer;
    if (readRaw)
        readRaw(source, kind, answer);
    return answer;
}

int orientationOf(const RawDecoder::Header &header)
{
    static constexpr int values[] = {1, 2, 4, 3, 5, 8, 6, 7};
    return values[header.flip & 7];
}

// Sensors are a few pixels larger than the picture that the camera makes. The size of that picture is the photo's: it
// is what other programs say, and what the preview in the file covers.
QSize pictureSize(const RawDecoder::Header &header)
{
    const auto isPicture = [&sensor = header.sensor](const QSize &size) {
        return size.width() <= sensor.width() && size.height() <= sensor.height() &&
               size.width() >= sensor.width() * 0.95 && size.height() >= sensor.height() * 0.95;
    };
    return isPicture(header.crop) ? header.crop : isPicture(header.preview) ? header.preview : header.sensor;
}

bool isAdobeRgb(const ByteSource &preview, const ByteSource &raw)
{
    const auto head = JpegSegments::head(preview);
    if (!head || !head->block(JpegSegments::App2, JpegSegments::ProfileIdentifier).isNull())
        return false;
    const QByteArray exif = head->block(JpegSegments::App1, JpegSegments::ExifIdentifier);
    return ExifReader::namesAdobeRgb(exif.isNull() ? raw : ByteSource(exif));
}

constexpr int worthShowing = 900;

int longSide(const QSize &size)
{
    return std::max(size.width(), size.height());
}

// Empty without a preview. The library may name the size of another one than it gives.
QSize previewSize(const RawDecoder::Header &header, const ByteSource &source)
{
    if (header.previewLength == 0)
        return {0, 0};
    if (longSide(header.preview) >= worthShowing)
        return header.preview;
    const ByteSource jpeg = source.part(header.previewAt, header.previewLength);
    const auto head = JpegSegments::head(jpeg);
    const QSize size = head ? head->pictureSize() : QSize();
    return longSide(size) > longSide(header.preview) ? size : header.preview;
}

// Lightroom crops the preview in a DNG as well, and notes the crop for everybody who reads the sensor.
bool isCroppedLater(const ByteSource &source)
{
    const auto metadata = PhotoMetadata::read(source);
    return metadata && metadata->xmp &&
           metadata->xmp->text({Xmp::CameraRaw, "HasCrop"}).value_or(QString()).toLower() == QLatin1String("true");
}

// Whatever their tones are.
bool showTheSame(const QImage &one, const QImage &other)
{
    constexpr int side = 16;
    constexpr double alike = 0.95; // the same picture reaches 0.97 and more, nine tenths of it rarely this
    const QImage a = Raster::scaled(one, {side, side});
    const QImage b = Raster::scaled(other, {side, side});
    double sumA = 0, sumB = 0, squaresA = 0, squaresB = 0, products = 0;
    for (int i = 0; i < side * side; ++i) {
        const double greyA = qGray(a.pixel(i % side, i / side));
        const double greyB = qGray(b.pixel(i % side, i / side));
        sumA += greyA;
        sumB += greyB;
        squaresA += greyA * greyA;
        squaresB += greyB * greyB;
        products += greyA * greyB;
    }
    constexpr double count = side * side;
    const double varied = (squaresA - sumA * sumA / count) * (squaresB - sumB * sumB / count);
    return products - sumA * sumB / count > alike * std::sqrt(std::max(0., varied));
}
} // namespace

std::unique_ptr<ImageFile> RawFile::open(const ByteSource &source)
{
    if (!looksRaw(source))
        return nullptr;
    const auto header = read(source, RawDecoder::Kind::Header).header;
    if (!header)
        return nullptr;
    const QSize preview = previewSize(*header, source);
    const bool isCropped = isCroppedLater(source);
    const auto sized = [&](const QSize &size, int previewSide) {
        return std::unique_ptr<RawFile>(
            new RawFile(source, *header, size, orientationOf(*header), previewSide, isCropped));
    };
    std::unique_ptr<RawFile> file = sized(pictureSize(*header), longSide(preview));
    const QSize framed = file->framedSize(preview);
    if (framed == file->storedSize())
        return file;
    return isCropped ? sized(file->storedSize(), OtherPicture) : sized(framed, longSide(preview));
}

// Told to make square or wide photos, cameras crop the preview and keep all that the sensor saw. What the photographer
// framed is the photo.
QSize RawFile::framedSize(const QSize &preview) const
{
    const QSize whole = storedSize();
    const auto framed = [&](const QSize &size) {
        // Some programs turn the preview when they convert a file.
        const bool isTurned = orientation() > 4 && (size.width() < size.height()) != (whole.width() < whole.height());
        const QSize shown = isTurned ? size.transposed() : size;
        const QSize part = shown.scaled(whole, Qt::KeepAspectRatio);
        if (part.width() > 0.95 * whole.width() && part.height() > 0.95 * whole.height())
            return whole;
        // The sensor is a little larger than the picture.
        return shown.width() > 0.95 * part.width() && shown.width() < part.width() ? shown : part;
    };
    if (readsSensor(longSide(whole), DecodeMode::Standard) || framed(preview) == whole)
        return whole;
    // Only the preview itself is sure to tell.
    const auto head = JpegSegments::head(m_source.part(m_header.previewAt, m_header.previewLength));
    return head ? framed(head->pictureSize()) : whole;
}

QRectF RawFile::framedPart() const
{
    const QSizeF whole = pictureSize(m_header);
    QRectF part(0, 0, std::min(storedSize().width() / whole.width(), 1.0),
                std::min(storedSize().height() / whole.height(), 1.0));
    part.moveCenter({0.5, 0.5});
    return part;
}

// Phones and some converters store nothing but a thumbnail, which says nothing about the photo's sharpness.
bool RawFile::readsSensor(int maxPixels, DecodeMode mode) const
{
    const int wanted = std::min(maxPixels, longSide(storedSize()));
    return mode == DecodeMode::FullDecode ||
           (mode != DecodeMode::EmbeddedOnly && m_previewSide < std::clamp(wanted / 2, 1, worthShowing));
}

// Many a crop has the shape of the whole photo, and not every program crops the preview: only the pictures tell.
bool RawFile::showsAllInPreview() const
{
    if (!m_isCropped || m_previewSide == OtherPicture)
        return !m_isCropped;
    const QImage preview = storedPreview(worthShowing);
    const QImage whole = preview.isNull() ? QImage() : fromSensor(worthShowing);
    return whole.isNull() || showTheSame(whole, preview);
}

QImage RawFile::preview(int maxPixels) const
{
    // Nearly all previews are plain JPEGs. Read here, damaged ones don't reach the library's own JPEG code.
    const auto jpeg = m_source.read(m_header.previewAt, m_header.previewLength);
    if (jpeg && jpeg->startsWith("\xFF\xD8")) {
        QImage image = JpegDecoder::decode(ByteSource(*jpeg), maxPixels);
        if (!image.isNull() && isAdobeRgb(ByteSource(*jpeg), m_source))
            image.setColorSpace(QColorSpace::AdobeRgb);
        return image;
    }
    QImage image = read(m_source, RawDecoder::Kind::Preview).image;
    image.setColorSpace(QColorSpace::SRgb);
    return image;
}

// Whoever wants this wants it soon: whether the preview shows all of a cropped photo takes long to find out.
QImage RawFile::decodeEmbedded(int maxPixels) const
{
    return m_isCropped ? QImage() : storedPreview(maxPixels);
}

QImage RawFile::storedPreview(int maxPixels) const
{
    const QImage image = preview(maxPixels);
    // Some programs turn the preview when they convert a file.
    const bool isTurned = orientation() > 4 && storedSize().width() != storedSize().height() &&
                          (image.width() < image.height()) == (pixelSize().width() < pixelSize().height());
    return isTurned ? Raster::stored(image, orientation()) : image;
}

QImage RawFile::decodeFull(int maxPixels, DecodeMode mode) const
{
    const bool showsAll = showsAllInPreview();
    const QImage preview = showsAll && !readsSensor(maxPixels, mode) ? storedPreview(maxPixels) : QImage();
    const QImage image = preview.isNull() ? developed(maxPixels, showsAll ? storedPreview(512) : QImage()) : preview;
    return image.isNull() && mode != DecodeMode::FullDecode ? storedPreview(maxPixels) : image;
}

QImage RawFile::fromSensor(int maxPixels) const
{
    const bool isHalf = maxPixels <= std::max(storedSize().width(), storedSize().height()) / 2;
    QImage image = read(m_source, isHalf ? RawDecoder::Kind::HalfPhoto : RawDecoder::Kind::Photo).image;
    if (image.isNull())
        return {};
    const QSize shown = isHalf ? storedSize() / 2 : storedSize();
    const QSize border = image.size() - shown;
    if (border.width() >= 0 && border.height() >= 0)
        image = image.copy(QRect(QPoint(border.width() / 2, border.height() / 2), shown));
    return image.convertToFormat(QImage::Format_RGB32);
}

QImage RawFile::developed(int maxPixels, const QImage &preview) const
{
    QImage image = fromSensor(maxPixels);
    if (image.isNull())
        return {};
    // Small previews of other proportions have black bars, which would darken the photo.
    if (std::abs(preview.width() * storedSize().height() - preview.height() * storedSize().width()) <
        storedSize().width() * 4)
        ToneMatch::apply(image, Raster::inSrgb(preview));
    image.setColorSpace(QColorSpace::SRgb);
    return image;
}
