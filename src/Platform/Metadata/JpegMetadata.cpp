#include "JpegMetadata.h"

#include "Platform/Metadata/ByteReader.h"
#include "Platform/Metadata/ExifEditor.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/ExtendedXmp.h"
#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/IptcRecords.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Platform/Metadata/MultiPictureIndex.h"

#include <QCoreApplication>

namespace
{
using namespace JpegSegments;

constexpr qsizetype largestSegment = 65533;
const XmpName extendedName{Xmp::Note, "HasExtendedXMP"};
const XmpName legacyDigest{Xmp::Photoshop, "LegacyIPTCDigest"};

bool isExif(const JpegSegment &segment)
{
    return segment.marker == App1 && segment.data.startsWith(ExifIdentifier);
}

bool isXmp(const JpegSegment &segment)
{
    return segment.marker == App1 && segment.data.startsWith(XmpIdentifier);
}

void readXmp(PhotoMetadata &metadata, const JpegHead &head)
{
    QStringList more; // names of further packets
    for (const JpegSegment &segment : head.segments) {
        if (!isXmp(segment))
            continue;
        // Careless programs add a packet of their own: the first one says what holds.
        auto tree = XmpTree::parse(QByteArrayView(segment.data).sliced(XmpIdentifier.size()));
        metadata.isDamaged |= !tree;
        if (!tree)
            continue;
        if (const auto name = tree->text(extendedName)) {
            more.append(*name);
            tree->remove(extendedName);
        }
        if (metadata.xmp)
            metadata.xmp->merge(*tree);
        else
            metadata.xmp = std::move(tree);
    }
    if (more.isEmpty())
        return;
    ExtendedXmp extended;
    for (const JpegSegment &segment : head.segments) {
        if (segment.marker == App1 && segment.data.startsWith(ExtendedXmp::Identifier))
            extended.collect(QByteArrayView(segment.data).sliced(ExtendedXmp::Identifier.size()));
    }
    for (const QString &name : std::as_const(more)) {
        if (!extended.has(name.toLatin1())) // another program dropped it and left its name
            continue;
        const auto packet = XmpTree::parse(extended.packet(name.toLatin1()));
        metadata.isDamaged |= !packet;
        if (packet)
            metadata.xmp->merge(*packet);
    }
}

// The new packet, in as many segments as it takes.
QList<JpegSegment> xmpSegments(XmpTree &tree)
{
    constexpr qsizetype room = largestSegment - XmpIdentifier.size();
    constexpr qsizetype nameRoom = 200;
    const auto segment = [](const QByteArray &packet) {
        return JpegSegment{App1, XmpIdentifier.toByteArray() + packet};
    };
    QByteArray packet = tree.packet();
    if (packet.size() > room)
        packet = tree.packet(0);
    if (packet.size() <= room)
        return {segment(packet)};
    const QByteArray extended = tree.splitOff(room - nameRoom).body();
    tree.set(extendedName, QString::fromLatin1(ExtendedXmp::nameOf(extended)));
    QList<JpegSegment> segments{segment(tree.packet(0))};
    for (const QByteArray &piece : ExtendedXmp::segments(extended))
        segments.append({App1, piece});
    return segments;
}

qint64 sizeOf(const QList<JpegSegment> &segments, qsizetype from = 0)
{
    qint64 size = 0;
    for (qsizetype i = from; i < segments.size(); ++i)
        size += segments[i].data.size() + 4;
    return size;
}

qsizetype multiPicturePlace(const QList<JpegSegment> &segments)
{
    for (qsizetype i = 0; i < segments.size(); ++i) {
        if (segments[i].marker == App2 && segments[i].data.startsWith(MultiPictureIndex::Identifier))
            return i;
    }
    return -1;
}

// New blocks stand behind the file's own identification, where readers look first.
qsizetype placeForNew(const QList<JpegSegment> &segments, bool behindExif)
{
    qsizetype at = 0;
    while (at < segments.size() && (segments[at].marker == App0 || (behindExif && isExif(segments[at]))))
        ++at;
    return at;
}

bool changeExif(QList<JpegSegment> &segments, const ExifEditor::Values &values)
{
    const auto exif = std::find_if(segments.begin(), segments.end(), isExif);
    if (exif == segments.end()) {
        if (values.orientation)
            segments.insert(placeForNew(segments, false),
                            {App1, ExifIdentifier.toByteArray() + ExifEditor::fresh(*values.orientation)});
        return true;
    }
    const QByteArray block = ExifEditor::changed(exif->data.sliced(ExifIdentifier.size()), values);
    if (!block.isEmpty())
        exif->data = ExifIdentifier.toByteArray() + block;
    return !block.isEmpty() || !values.orientation;
}

void changeXmp(QList<JpegSegment> &segments, XmpTree &tree)
{
    const auto old = std::find_if(segments.begin(), segments.end(), isXmp);
    qsizetype at = old == segments.end() ? placeForNew(segments, true) : old - segments.begin();
    // Pieces that no packet names weren't read: they stay.
    QByteArray packets;
    for (const JpegSegment &segment : std::as_const(segments))
        packets += isXmp(segment) ? segment.data : QByteArray();
    segments.removeIf([&](const JpegSegment &segment) {
        return isXmp(segment) || (segment.marker == App1 && ExtendedXmp::isNamed(segment.data, packets));
    });
    for (const JpegSegment &segment : xmpSegments(tree))
        segments.insert(at++, segment);
}

// In the first segment that has such fields: those of further ones weren't read.
void changeIptc(QList<JpegSegment> &segments, const QStringList &keywords, XmpTree *tree)
{
    for (JpegSegment &segment : segments) {
        IptcRecords records(segment.marker == App13 ? segment.data : QByteArray());
        if (!records.isPresent())
            continue;
        if (records.texts(IptcRecords::Keywords) == keywords)
            return;
        const QByteArray oldDigest = records.digest();
        records.setTexts(IptcRecords::Keywords, keywords);
        segment.data = records.segment();
        // Some readers take a block whose digest doesn't fit for newer than the XMP.
        if (tree && tree->text(legacyDigest) == QString::fromLatin1(oldDigest))
            tree->set(legacyDigest, QString::fromLatin1(records.digest()));
        return;
    }
}

QByteArray bytesOf(const QList<JpegSegment> &segments)
{
    QByteArray bytes("\xFF\xD8");
    for (const JpegSegment &segment : segments) {
        bytes += '\xFF';
        bytes += static_cast<char>(segment.marker);
        appendNumber(bytes, segment.data.size() + 2, 2);
        bytes += segment.data;
    }
    return bytes;
}
} // namespace

Result<PhotoMetadata> JpegMetadata::read(const ByteSource &source)
{
    const auto head = JpegSegments::head(source);
    if (!head)
        return head.failure();
    PhotoMetadata metadata;
    metadata.orientation = ExifReader::readBlock(head->block(App1, ExifIdentifier)).orientation;
    readXmp(metadata, *head);
    for (const JpegSegment &segment : head->segments) {
        const IptcRecords records(segment.marker == App13 ? segment.data : QByteArray());
        if (records.isPresent() && !metadata.iptcKeywords)
            metadata.iptcKeywords = records.texts(IptcRecords::Keywords);
    }
    return metadata;
}

Result<QList<FilePiece>> JpegMetadata::edit(const ByteSource &source, const MetadataChange &change)
{
    const auto head = JpegSegments::head(source);
    if (!head)
        return head.failure();
    // The places of further pictures are counted from here; fill bytes would shift them.
    const bool isMoved = multiPicturePlace(head->segments) >= 0 && sizeOf(head->segments) + 2 != head->end;
    if (head->gaps > 0 || isMoved)
        return Failure{QCoreApplication::translate("MetadataWriter", "damaged container")};
    QList<JpegSegment> segments = head->segments;
    ExifEditor::Values values{std::nullopt, change.rating};
    if (change.turns & 3) {
        const int old = ExifReader::readBlock(head->block(App1, ExifIdentifier)).orientation;
        values.orientation = Orientation::turned(old, change.turns);
    }
    if (!changeExif(segments, values))
        return Failure{QCoreApplication::translate("MetadataWriter", "damaged EXIF data")};
    if (change.iptcKeywords)
        changeIptc(segments, *change.iptcKeywords, change.xmp);
    if (change.xmp)
        changeXmp(segments, *change.xmp);

    if (const qsizetype place = multiPicturePlace(segments); place >= 0) {
        const qsizetype oldPlace = multiPicturePlace(head->segments);
        const qint64 behind = sizeOf(segments, place) - sizeOf(head->segments, oldPlace);
        const qint64 whole = sizeOf(segments) - sizeOf(head->segments);
        segments[place].data = MultiPictureIndex::moved(segments[place].data, behind, whole);
    }
    for (const JpegSegment &segment : std::as_const(segments)) {
        if (segment.data.size() > largestSegment)
            return Failure{QCoreApplication::translate("MetadataWriter", "too much metadata")};
    }
    return QList<FilePiece>{FilePiece::fresh(bytesOf(segments)), FilePiece::kept(head->end, source.size() - head->end)};
}
