#include "RawContainer.h"

#include "Platform/Metadata/ByteReader.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/JpegSegments.h"

#include <QtEndian>

namespace
{
constexpr qint64 largestXmp = 16 << 20;

// Most makers build their files like a TIFF.
std::optional<RawContainer> openTiff(const ByteSource &source)
{
    constexpr quint16 xmpTag = 0x02BC;
    RawContainer raw;
    raw.main = TiffReader::open(source);
    const auto first = raw.main ? raw.main->directory(raw.main->firstDirectory()) : TiffReader::Directory();
    if (first.entries.isEmpty())
        return std::nullopt;
    raw.hasPanasonicTags = source.read(0, 3) == QByteArray("IIU");
    if (const TiffReader::Entry *xmp = first.find(xmpTag); xmp && xmp->count <= largestXmp)
        raw.xmp = raw.main->bytes(xmp->at, xmp->count).value_or(QByteArray());
    return raw;
}

// Fujifilm: a JPEG with all metadata comes first, then a short list of the sensor's measures.
QSize fujiSize(const ByteSource &source, qint64 at)
{
    constexpr quint64 croppedSize = 0x0111;
    const QByteArray list = source.read(at, std::min<qint64>(4096, source.size() - at)).value_or(QByteArray());
    ByteReader reader(list);
    for (quint64 count = reader.number(4); count > 0 && reader.ok(); --count) {
        const quint64 tag = reader.number(2);
        ByteReader value(reader.take(qsizetype(reader.number(2))));
        if (tag != croppedSize)
            continue;
        const int height = int(value.number(2));
        return {int(value.number(2)), height};
    }
    return {};
}

std::optional<RawContainer> openFuji(const ByteSource &source)
{
    const auto places = source.read(84, 12);
    if (!places || source.read(0, 15) != QByteArray("FUJIFILMCCD-RAW"))
        return std::nullopt;
    ByteReader reader(*places);
    const qint64 jpegAt = qint64(reader.number(4));
    const ByteSource jpeg = source.part(jpegAt, qint64(reader.number(4)));
    const auto head = JpegSegments::head(jpeg);
    if (!head)
        return std::nullopt;
    RawContainer raw;
    raw.main = TiffReader::open(ByteSource(head->block(JpegSegments::App1, JpegSegments::ExifIdentifier)));
    raw.xmp = head->block(JpegSegments::App1, JpegSegments::XmpIdentifier);
    raw.size = fujiSize(source, qint64(reader.number(4)));
    return raw;
}

// Canon's newer files: boxes, in one of which each directory has a block of its own.
std::optional<RawContainer> openCanon(const ByteSource &source)
{
    constexpr QByteArrayView directories("\x85\xC0\xB6\x87\x82\x0F\x11\xE0\x81\x11\xF4\xCE\x46\x2B\x6A\x48", 16);
    constexpr QByteArrayView xmp("\xBE\x7A\xCF\xCB\x97\xA9\x42\xE8\x9C\x71\x99\x94\x91\xE3\xAF\xAC", 16);
    constexpr qint64 largestMovie = 16 << 20;
    const auto top = source.read(4, 8) == QByteArray("ftypcrx ") ? HeicTables::boxes(source) : Failure{};
    if (!top)
        return std::nullopt;
    RawContainer raw;
    for (const IsoBox &box : *top) {
        const qint64 length = box.size - box.head;
        if (box.type == boxType("uuid") && length > xmp.size() && length <= largestXmp) {
            const QByteArray body = source.read(box.at + box.head, length).value_or(QByteArray());
            if (body.startsWith(xmp))
                raw.xmp = body.sliced(xmp.size());
        }
        if (box.type != boxType("moov") || length > largestMovie)
            continue;
        const QByteArray movie = source.read(box.at + box.head, length).value_or(QByteArray());
        for (const IsoBox &child : HeicTables::boxes(QByteArrayView(movie)).value_or(QList<IsoBox>())) {
            if (child.type != boxType("uuid") || !child.body.startsWith(directories))
                continue;
            const auto blocks = HeicTables::boxes(child.body.sliced(directories.size()));
            for (const IsoBox &block : blocks.value_or(QList<IsoBox>())) {
                const ByteSource bytes(block.body.toByteArray());
                if (block.type == boxType("CMT1"))
                    raw.main = TiffReader::open(bytes);
                else if (block.type == boxType("CMT2"))
                    raw.capture = TiffReader::open(bytes);
                else if (block.type == boxType("CMT4"))
                    raw.position = TiffReader::open(bytes);
            }
        }
    }
    return raw.main ? std::optional(raw) : std::nullopt;
}

// Minolta: blocks with a name and a length, one of them a TIFF structure.
std::optional<RawContainer> openMinolta(const ByteSource &source)
{
    const auto head = source.read(0, 8);
    if (!head || !head->startsWith(QByteArrayView("\0MRM", 4)))
        return std::nullopt;
    const qint64 end = 8 + qint64(ByteReader(QByteArrayView(*head).sliced(4)).number(4));
    for (qint64 at = 8; at < end;) {
        const auto block = source.read(at, 8);
        if (!block)
            return std::nullopt;
        if (block->startsWith(QByteArrayView("\0TTW", 4))) {
            RawContainer raw;
            raw.main = TiffReader::open(source, at + 8);
            return raw.main ? std::optional(raw) : std::nullopt;
        }
        at += 8 + qint64(ByteReader(QByteArrayView(*block).sliced(4)).number(4));
    }
    return std::nullopt;
}

// Canon's oldest files: parts inside parts, each with a list of its records at its end.
std::optional<ByteSource> recordOf(const ByteSource &part, quint16 wanted)
{
    constexpr qint64 rowSize = 10;
    const auto number = [&](qint64 at) {
        const auto bytes = part.read(at, 4);
        return bytes ? qint64(qFromLittleEndian<quint32>(bytes->constData())) : -1;
    };
    const qint64 list = number(part.size() - 4);
    const qint64 count = number(list) & 0xFFFF;
    const QByteArray rows = part.read(list + 2, count * rowSize).value_or(QByteArray());
    for (qsizetype row = 0; row < rows.size(); row += rowSize) {
        if (qFromLittleEndian<quint16>(rows.constData() + row) == wanted)
            return part.part(number(list + 2 + row + 6), number(list + 2 + row + 2));
    }
    return std::nullopt;
}

std::optional<RawContainer> openOldCanon(const ByteSource &source)
{
    constexpr quint16 properties = 0x300A;
    constexpr quint16 picture = 0x1810;
    constexpr quint16 moment = 0x180E;
    const auto head = source.read(0, 14);
    if (!head || !head->startsWith("II") || !head->endsWith("HEAPCCDR"))
        return std::nullopt;
    const qint64 start = qFromLittleEndian<quint32>(head->constData() + 2);
    const auto inner = recordOf(source.part(start, source.size()), properties);
    const auto record = inner ? recordOf(*inner, picture) : std::nullopt;
    RawContainer raw;
    if (const auto values = record ? record->read(0, 16) : std::nullopt) {
        raw.size = {qFromLittleEndian<qint32>(values->constData()), qFromLittleEndian<qint32>(values->constData() + 4)};
        raw.rotation = qFromLittleEndian<qint32>(values->constData() + 12);
    }
    const auto taken = inner ? recordOf(*inner, moment) : std::nullopt;
    if (const auto seconds = taken ? taken->read(0, 4) : std::nullopt)
        raw.taken = qFromLittleEndian<quint32>(seconds->constData());
    return raw;
}

// Since its third version, the format's preview is a JPEG with the camera's EXIF block. A list at the end of the file
// says where each part is.
std::optional<TiffReader> sigmaExif(const ByteSource &source)
{
    constexpr qint64 partHead = 28;
    constexpr quint32 mostParts = 64;
    constexpr quint32 jpegFormat = 18;
    const auto number = [](const QByteArray &bytes, qsizetype at) {
        return qFromLittleEndian<quint32>(bytes.constData() + at);
    };
    const auto place = source.read(source.size() - 4, 4);
    const auto list = place ? source.read(number(*place, 0), 12) : std::nullopt;
    if (!list || !list->startsWith("SECd"))
        return std::nullopt;
    for (quint32 i = 0; i < std::min(number(*list, 8), mostParts); ++i) {
        const auto row = source.read(qint64(number(*place, 0)) + 12 + 12 * i, 12);
        const auto head = row && row->endsWith("IMA2") ? source.read(number(*row, 0), partHead) : std::nullopt;
        if (!head || !head->startsWith("SECi") || number(*head, 12) != jpegFormat)
            continue;
        const ByteSource jpeg = source.part(number(*row, 0) + partHead, qint64(number(*row, 4)) - partHead);
        const auto segments = JpegSegments::head(jpeg);
        const QByteArray exif =
            segments ? segments->block(JpegSegments::App1, JpegSegments::ExifIdentifier) : QByteArray();
        if (!exif.isEmpty())
            return TiffReader::open(ByteSource(exif));
    }
    return std::nullopt;
}

std::optional<RawContainer> openSigma(const ByteSource &source)
{
    const auto head = source.read(0, 8);
    if (!head || !head->startsWith("FOVb"))
        return std::nullopt;
    // Since version 4, more stands in front of the picture's measures.
    const int version = qFromLittleEndian<quint16>(head->constData() + 6);
    const auto values = source.read(version < 4 ? 28 : 40, 12);
    if (!values)
        return std::nullopt;
    RawContainer raw;
    raw.size = {qFromLittleEndian<qint32>(values->constData()), qFromLittleEndian<qint32>(values->constData() + 4)};
    raw.rotation = qFromLittleEndian<qint32>(values->constData() + 8);
    raw.main = sigmaExif(source);
    return raw;
}
} // namespace

int RawContainer::orientation() const
{
    constexpr quint16 orientationTag = 0x0112;
    if (rotation || !main)
        return Orientation::turned(1, (rotation.value_or(0) % 360 + 360) % 360 / 90);
    const TiffReader::Directory first = main->directory(main->firstDirectory());
    const qint64 value = main->integer(first.find(orientationTag)).value_or(1);
    return value >= 1 && value <= 8 ? int(value) : 1;
}

std::optional<RawContainer> RawContainer::open(const ByteSource &source)
{
    for (const auto &openKind : {openTiff, openFuji, openCanon, openMinolta, openOldCanon, openSigma}) {
        if (auto raw = openKind(source))
            return raw;
    }
    return std::nullopt;
}
