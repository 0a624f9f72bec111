#include "Platform/Metadata/Imprint.h"

#include "Platform/Metadata/HeicTables.h"
#include "Platform/Metadata/JpegSegments.h"
#include "Platform/Metadata/TiffReader.h"

#include <QCryptographicHash>
#include <QHash>
#include <QtEndian>

// Each format tells where its encoded picture stands. What is looked at of it comes back as one block of bytes, which
// is empty when the picture isn't all there.
namespace
{
constexpr qint64 PieceLength = 4096;

struct Stretch { // of the file
    qint64 at = 0;
    qint64 length = 0;
};

// At most so many bytes as a piece has, and no more are read.
QByteArray piece(const ByteSource &source, qint64 at, qint64 length = PieceLength)
{
    const ByteSource part = source.part(at, std::min(length, PieceLength));
    return part.read(0, part.size()).value_or(QByteArray());
}

// A file that is being copied may have its full length already: zeros stand for what is still to come.
bool isMissing(const QByteArray &piece, qint64 length = PieceLength)
{
    return piece.size() < std::min(length, PieceLength) || piece.count('\0') == piece.size();
}

// How long the picture is, how it begins, and a piece from deep inside: many begin with a clear sky. Files are copied
// from their start, so that the last piece tells whether the others are there.
QByteArray sample(const ByteSource &source, qint64 length, const Stretch &first, const Stretch &middle)
{
    const qint64 half = middle.length / 2, rest = middle.length - half;
    const QByteArray start = piece(source, first.at, first.length), deeper = piece(source, middle.at + half, rest);
    return isMissing(deeper, rest) ? QByteArray() : QByteArray::number(length) + ' ' + start + deeper;
}

QByteArray sample(const ByteSource &source, const Stretch &picture)
{
    return sample(source, picture.length, picture, picture);
}

// Some makers don't tell how long the sensor's data is: some megabytes in any case.
QByteArray sensorSample(const ByteSource &source, qint64 at)
{
    return sample(source, {at, 2 << 20});
}

// Where the picture ends would have to be searched. One that shows nothing takes less than a byte for 32 pixels: behind
// so many there is something to be seen.
QByteArray jpegSample(const ByteSource &source)
{
    constexpr qint64 pixelsPerByte = 32;
    constexpr QByteArrayView scan("\xFF\xDA", 2);
    constexpr QByteArrayView end("\xFF\xD9", 2); // other data may follow, and change
    const auto head = JpegSegments::head(source);
    if (!head)
        return {};
    const QSize size = head->pictureSize();
    const QByteArray sides = QByteArray::number(size.width()) + 'x' + QByteArray::number(size.height());
    const qint64 deep = qint64(size.width()) * size.height() / pixelsPerByte;
    const QByteArray start = piece(source, head->end), deeper = piece(source, head->end + deep);
    if (!start.startsWith(scan))
        return {};
    if (deeper.size() == PieceLength && !start.contains(end) && !deeper.contains(end))
        return isMissing(deeper) ? QByteArray() : sides + start + deeper;
    // It ends before that, as small and smooth ones do.
    const ByteSource rest = source.part(head->end, deep + PieceLength);
    const QByteArray all = rest.read(0, rest.size()).value_or(QByteArray());
    const qsizetype length = all.indexOf(end);
    return length < 0 ? QByteArray() : sides + all.first(length);
}

// Phones cut their pictures into tiles.
QByteArray heicSample(const ByteSource &source)
{
    const auto tables = HeicTables::read(source);
    if (!tables)
        return {};
    QList<quint32> tiles{tables->primary};
    for (const HeicTables::Reference &reference : tables->references) {
        if (reference.type == boxType("dimg") && reference.from == tables->primary)
            tiles = reference.to;
    }
    QHash<quint32, const HeicTables::Location *> places;
    for (const HeicTables::Location &location : tables->locations)
        places.insert(location.id, &location);
    QList<Stretch> data;
    quint64 length = 0;
    for (const quint32 tile : std::as_const(tiles)) {
        const HeicTables::Location *place = places.value(tile);
        if (!place || place->method != 0 || place->reference != 0 || place->extents.isEmpty())
            return {};
        const HeicTables::Extent &extent = place->extents.first();
        const quint64 at = place->base + extent.offset;
        const quint64 size = extent.length ? extent.length : quint64(source.size()) - at;
        data.append({qint64(at), qint64(size)});
        length += size;
    }
    return data.isEmpty() ? QByteArray() : sample(source, qint64(length), data.first(), data[data.size() / 2]);
}

// Canon's newer raws: all their pictures stand in one box.
QByteArray canonSample(const ByteSource &source)
{
    const auto boxes = HeicTables::boxes(source);
    for (const IsoBox &box : boxes ? *boxes : QList<IsoBox>()) {
        if (box.type == boxType("mdat"))
            return sample(source, {box.at + box.head, box.size - box.head});
    }
    return {};
}

QByteArray fujiSample(const ByteSource &source)
{
    const auto place = source.read(100, 8);
    return place ? sample(source, {qFromBigEndian<quint32>(place->constData()),
                                   qFromBigEndian<quint32>(place->constData() + 4)})
                 : QByteArray();
}

struct TiffPicture {
    int rank = 0; // the higher, the less other programs touch it
    qint64 length = 0;
    Stretch first;
    Stretch middle;
};

// Of one directory. It stands in strips or in tiles.
TiffPicture pictureOf(const TiffReader &tiff, const TiffReader::Directory &directory)
{
    constexpr quint16 photometric = 0x0106, strips = 0x0111, stripLengths = 0x0117, tiles = 0x0144,
                      tileLengths = 0x0145;
    constexpr qint64 sensorsData = 32803, madeOfIt = 34892;
    constexpr quint32 most = 100'000;
    const TiffReader::Entry *places = directory.find(strips), *lengths = directory.find(stripLengths);
    if (!places || !lengths) {
        places = directory.find(tiles);
        lengths = directory.find(tileLengths);
    }
    if (!places || !lengths || places->count != lengths->count || places->count > most)
        return {};
    const auto part = [&](quint32 i) {
        return Stretch{tiff.integer(places, i).value_or(0), tiff.integer(lengths, i).value_or(0)};
    };
    const auto kind = tiff.integer(directory.find(photometric));
    const int rank = kind == sensorsData ? 2 : kind == madeOfIt ? 1 : 0;
    TiffPicture picture{rank, 0, part(0), part(places->count / 2)};
    for (quint32 i = 0; i < lengths->count; ++i)
        picture.length += tiff.integer(lengths, i).value_or(0);
    return picture;
}

// Of all pictures in the file, the sensor's data or else the longest: other programs add some and exchange previews.
QByteArray tiffSample(const ByteSource &source, const TiffReader &tiff)
{
    constexpr quint16 subDirectories = 0x014A, strips = 0x0111, panasonicData = 0x0118;
    constexpr quint32 mostDirectories = 32;
    if (source.read(0, 3) == "IIU") {
        const TiffReader::Directory first = tiff.directory(tiff.firstDirectory());
        const TiffReader::Entry *data = first.find(panasonicData);
        return sensorSample(source, tiff.integer(data ? data : first.find(strips)).value_or(source.size()));
    }
    TiffPicture best;
    QList<qint64> places{tiff.firstDirectory()};
    for (qsizetype i = 0; i < places.size() && i < mostDirectories; ++i) {
        const TiffReader::Directory directory = tiff.directory(places[i]);
        const TiffPicture picture = pictureOf(tiff, directory);
        if (std::pair(picture.rank, picture.length) > std::pair(best.rank, best.length))
            best = picture;
        places << directory.next;
        const TiffReader::Entry *inner = directory.find(subDirectories);
        for (quint32 sub = 0; inner && sub < std::min(inner->count, mostDirectories); ++sub)
            places << tiff.integer(inner, sub).value_or(0);
    }
    return sample(source, best.length, best.first, best.middle);
}

QByteArray sampleOf(const ByteSource &source)
{
    if (JpegSegments::isJpeg(source))
        return jpegSample(source);
    if (HeicTables::isHeic(source))
        return heicSample(source);
    if (const auto tiff = TiffReader::open(source))
        return tiffSample(source, *tiff);
    const QByteArray head = source.read(0, 16).value_or(QByteArray());
    if (head.mid(4, 8) == "ftypcrx ")
        return canonSample(source);
    if (head.startsWith("FUJIFILMCCD-RAW"))
        return fujiSample(source);
    if (head.mid(6, 8) == "HEAPCCDR") // Canon's oldest ones
        return sensorSample(source, qFromLittleEndian<quint32>(head.constData() + 2));
    if (head.startsWith(QByteArrayView("\0MRM", 4))) // Minolta
        return sensorSample(source, 8 + qint64(qFromBigEndian<quint32>(head.constData() + 4)));
    return sample(source, {0, source.size()}); // of a maker whose files nobody writes into
}
} // namespace

std::optional<qint64> Imprint::of(const ByteSource &source)
{
    const QByteArray sample = sampleOf(source);
    if (sample.isEmpty() || source.hasFailed())
        return {};
    const QByteArray hash = QCryptographicHash::hash(sample, QCryptographicHash::Sha1);
    const qint64 number = qFromBigEndian<qint64>(hash.constData());
    return number ? number : 1; // so that 0 can stand for none
}

std::optional<qint64> Imprint::read(const QString &path)
{
    const auto source = ByteSource::open(path);
    return source ? of(*source) : std::nullopt;
}
