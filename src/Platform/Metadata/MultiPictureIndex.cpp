#include "MultiPictureIndex.h"

#include "Platform/Metadata/TiffReader.h"

#include <QtEndian>

namespace
{
void grow(QByteArray &bytes, qint64 at, qint64 by, bool little)
{
    char *place = bytes.data() + at;
    const quint32 value = little ? qFromLittleEndian<quint32>(place) : qFromBigEndian<quint32>(place);
    const quint32 grown = quint32(value + by);
    little ? qToLittleEndian(grown, place) : qToBigEndian(grown, place);
}
} // namespace

QByteArray MultiPictureIndex::moved(const QByteArray &segment, qint64 behind, qint64 whole)
{
    constexpr quint16 pictures = 0xB002;
    constexpr qint64 rowSize = 16; // attributes, size, offset, dependent pictures
    const qint64 start = Identifier.size();
    const auto tiff = TiffReader::open(ByteSource(segment), start);
    if (!tiff)
        return segment;
    const TiffReader::Directory directory = tiff->directory(tiff->firstDirectory());
    const TiffReader::Entry *rows = directory.find(pictures);
    QByteArray result = segment;
    for (qint64 i = 0; rows && i < rows->count / rowSize; ++i) {
        const qint64 at = start + rows->at + i * rowSize;
        if (at + rowSize > segment.size())
            break;
        const bool isFirst = segment.mid(at + 8, 4) == QByteArray(4, '\0');
        if (isFirst)
            grow(result, at + 4, whole, tiff->isLittleEndian());
        else
            grow(result, at + 8, behind, tiff->isLittleEndian());
    }
    return result;
}
