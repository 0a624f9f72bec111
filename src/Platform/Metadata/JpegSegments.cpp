#include "JpegSegments.h"

#include "Platform/Metadata/ByteReader.h"

namespace
{
struct Marker {
    quint8 code = 0;
    qint64 dataAt = 0;
    qint64 dataSize = 0;

    qint64 end() const { return dataAt + dataSize; }
};

// The segment that begins at the given place, fill bytes passed over.
std::optional<Marker> markerAt(const ByteSource &source, qint64 at)
{
    constexpr int mostFill = 64 * 1024;
    for (int fill = 0; fill < mostFill; ++fill, ++at) {
        const auto start = source.read(at, 4);
        if (!start || quint8(start->at(0)) != 0xFF)
            return std::nullopt;
        const quint8 code = start->at(1);
        if (code == 0xFF)
            continue;
        const qint64 length = quint8(start->at(2)) << 8 | quint8(start->at(3));
        if (length < 2 || at + 2 + length > source.size())
            return std::nullopt;
        return Marker{code, at + 4, length - 2};
    }
    return std::nullopt;
}

// Decoders pass over what a damaged card or a careless program left between the segments.
qint64 nextMarker(const ByteSource &source, qint64 at)
{
    constexpr qint64 farthest = 64 * 1024;
    const QByteArray bytes = source.read(at, std::min(farthest, source.size() - at)).value_or(QByteArray());
    for (qsizetype i = 0; i + 1 < bytes.size(); ++i) {
        if (quint8(bytes[i]) == 0xFF && quint8(bytes[i + 1]) >= 0xC0 && quint8(bytes[i + 1]) != 0xFF)
            return at + i;
    }
    return at;
}

bool holdsMetadata(quint8 marker)
{
    return (marker >= 0xE0 && marker <= 0xEF) || marker == 0xFE;
}

// Of the header: a scan, the end of the picture, or a mark that belongs into a scan.
bool isEnd(quint8 marker)
{
    return marker >= 0xD0 && marker <= 0xDA;
}

bool isFrame(quint8 marker)
{
    return marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
}
} // namespace

QByteArray JpegHead::block(quint8 marker, QByteArrayView identifier) const
{
    for (const JpegSegment &segment : segments) {
        if (segment.marker == marker && segment.data.startsWith(identifier))
            return segment.data.sliced(identifier.size());
    }
    return {};
}

QSize JpegHead::pictureSize() const
{
    const auto frame = std::find_if(segments.begin(), segments.end(), [](const auto &s) { return isFrame(s.marker); });
    if (frame == segments.end())
        return {};
    ByteReader reader(frame->data);
    reader.take(1);
    const int height = int(reader.number(2));
    const int width = int(reader.number(2));
    return reader.ok() ? QSize(width, height) : QSize();
}

bool JpegSegments::isJpeg(const ByteSource &source)
{
    const auto start = source.read(0, 3);
    return start && *start == "\xFF\xD8\xFF";
}

Result<JpegHead> JpegSegments::head(const ByteSource &source)
{
    constexpr int mostGaps = 8;
    if (!isJpeg(source))
        return Failure{QStringLiteral("not a JPEG")};
    JpegHead head;
    head.end = 2;
    bool hasTables = false;
    for (;;) {
        const auto marker = markerAt(source, head.end);
        const qint64 next = marker || head.gaps == mostGaps ? head.end : nextMarker(source, head.end);
        if (next > head.end) {
            ++head.gaps;
            head.end = next;
            continue;
        }
        if (marker && isEnd(marker->code)) {
            head.end = marker->dataAt - 4; // behind fill bytes, which others leave out
            return head;
        }
        if (!marker && hasTables)
            return head;
        const auto data = marker ? source.read(marker->dataAt, marker->dataSize) : std::nullopt;
        if (!data)
            return Failure{QStringLiteral("damaged JPEG header")};
        hasTables |= !holdsMetadata(marker->code);
        head.segments.append({marker->code, *data});
        head.end = marker->end();
    }
}
