#include "Rendering/Masks/MaskFile.h"

#include "Rendering/Masks/FaceFeatures.h"
#include "Rendering/Masks/MaskRaster.h"

#include <QDataStream>
#include <QIODevice>
#include <QtEndian>
#include <algorithm>

namespace
{
constexpr quint32 Mark = 0x514d534b; // "QMSK"
constexpr quint16 Version = 4;
constexpr int MostFaces = 100;
const QSize Largest(1024, 1024);

void write(QDataStream &stream, const QImage &image)
{
    const QImage grey = image.convertToFormat(QImage::Format_Grayscale8);
    QByteArray pixels;
    pixels.reserve(qsizetype(grey.width()) * grey.height());
    for (int y = 0; y < grey.height(); ++y)
        pixels.append(reinterpret_cast<const char *>(grey.constScanLine(y)), grey.width());
    stream << quint16(grey.width()) << quint16(grey.height()) << qCompress(pixels, 1);
}

bool read(QDataStream &stream, QImage &image)
{
    quint16 width = 0, height = 0;
    QByteArray packed;
    stream >> width >> height >> packed;
    const qsizetype count = qsizetype(width) * height;
    // The packed bytes begin with the size that they ask for.
    if (stream.status() != QDataStream::Ok || count == 0 || width > Largest.width() || height > Largest.height() ||
        packed.size() < 4 || qFromBigEndian<quint32>(packed.constData()) != quint32(count))
        return false;
    const QByteArray pixels = qUncompress(packed);
    if (pixels.size() != count)
        return false;
    image = QImage(width, height, QImage::Format_Grayscale8);
    for (int y = 0; y < height; ++y)
        std::copy_n(pixels.constData() + qsizetype(y) * width, width, reinterpret_cast<char *>(image.scanLine(y)));
    return true;
}

bool isShare(double value)
{
    return value >= 0 && value <= 1;
}

// The areas in the order in which they are stored.
template <typename Masks, typename Body>
bool forAreas(Masks &masks, const Body &body)
{
    return body(masks.vegetation) && body(masks.subject) && body(masks.people) && body(masks.faces);
}

bool read(QDataStream &stream, std::optional<AreaMask> &area)
{
    bool isThere = false;
    stream >> isThere;
    if (!isThere)
        return stream.status() == QDataStream::Ok;
    area.emplace();
    stream >> area->coverage >> area->inverted;
    return read(stream, area->image) && isShare(area->coverage);
}

bool read(QDataStream &stream, std::optional<SkyMask> &sky)
{
    bool isThere = false;
    stream >> isThere;
    if (!isThere)
        return stream.status() == QDataStream::Ok;
    sky.emplace();
    stream >> sky->coverage >> sky->color[0] >> sky->color[1] >> sky->color[2] >> sky->luma;
    return read(stream, sky->image) && isShare(sky->coverage) && isShare(sky->luma) &&
           std::ranges::all_of(sky->color, isShare);
}

bool read(QDataStream &stream, FaceRegionMasks &face)
{
    stream >> face.rect;
    const QRectF &rect = face.rect;
    return read(stream, face.skin) && read(stream, face.eyes) && read(stream, face.eyebrows) &&
           read(stream, face.lips) && isShare(rect.left()) && isShare(rect.top()) && isShare(rect.right() - 1e-9) &&
           isShare(rect.bottom() - 1e-9) && !rect.isEmpty();
}
} // namespace

QByteArray MaskFile::encode(const PhotoMasks &masks)
{
    QByteArray bytes;
    QDataStream stream(&bytes, QIODevice::WriteOnly);
    stream.setVersion(QDataStream::Qt_6_4);
    stream << Mark << Version << masks.subjectIsPeople << masks.sky.has_value();
    if (masks.sky) {
        const SkyMask &sky = *masks.sky;
        stream << sky.coverage << sky.color[0] << sky.color[1] << sky.color[2] << sky.luma;
        write(stream, sky.image);
    }
    forAreas(masks, [&](const std::optional<AreaMask> &area) {
        stream << area.has_value();
        if (area) {
            stream << area->coverage << area->inverted;
            write(stream, area->image);
        }
        return true;
    });
    stream << qint32(masks.faceRegions.size());
    for (const FaceRegionMasks &face : masks.faceRegions) {
        stream << face.rect;
        for (const QImage *part : {&face.skin, &face.eyes, &face.eyebrows, &face.lips})
            write(stream, *part);
    }
    return bytes;
}

std::optional<PhotoMasks> MaskFile::decode(const QByteArray &bytes)
{
    QDataStream stream(bytes);
    stream.setVersion(QDataStream::Qt_6_4);
    quint32 mark = 0;
    quint16 version = 0;
    PhotoMasks masks;
    stream >> mark >> version >> masks.subjectIsPeople;
    if (mark != Mark || version != Version || !read(stream, masks.sky) ||
        !forAreas(masks, [&](std::optional<AreaMask> &area) { return read(stream, area); }))
        return {};
    qint32 faces = -1;
    stream >> faces;
    if (stream.status() != QDataStream::Ok || faces < 0 || faces > MostFaces)
        return {};
    for (; faces > 0; --faces) {
        if (!read(stream, masks.faceRegions.emplaceBack()))
            return {};
    }
    return masks;
}
